import { useSyncExternalStore } from 'react'
import { toast } from 'sonner'
import type { BulkCells, BulkConfig } from '@/data/bulk-entry'
import { type BulkKind, type BulkRow, hasData, makeRow, newRow, startRows } from './bulk-row'
import { editRow } from './edit-row'
import { appendImportedRows } from './import-rows'
import { validateRow } from './validation'

const DRAFT_DELAY = 1000

interface GridState {
  rows: BulkRow[]
  /** Rows of an earlier visit, until the user has said what becomes of them. */
  saved: BulkRow[]
  isCreating: boolean
  /** What a create run is doing. */
  progress: string | null
}

/** The saved rows, tested afresh. Each gets an id of this page, so that no two rows share one. */
function readDraft(key: string, { columns }: BulkKind): BulkRow[] {
  const text = localStorage.getItem(key)
  if (!text) return []
  try {
    return (JSON.parse(text) as BulkRow[]).map(({ cells, aiFixed }) => ({
      ...makeRow(cells, validateRow(cells, columns)),
      aiFixed,
    }))
  } catch {
    localStorage.removeItem(key)
    return []
  }
}

/** The rows of one grid and their draft in this browser. It outlives its page, since a create run does. */
export class RowStore {
  #state: GridState
  #listeners = new Set<() => void>()
  #timer?: ReturnType<typeof setTimeout>
  /** Whether the grid is on screen. */
  isOpen = false

  constructor(
    readonly draftKey: string,
    readonly kind: BulkKind,
  ) {
    this.#state = { rows: startRows(kind), saved: readDraft(draftKey, kind), isCreating: false, progress: null }
  }

  read = () => this.#state

  subscribe = (listener: () => void) => {
    this.#listeners.add(listener)
    return () => void this.#listeners.delete(listener)
  }

  #set(changes: Partial<GridState>) {
    this.#state = { ...this.#state, ...changes }
    for (const listener of this.#listeners) listener()
  }

  /** Changes the rows as they are by now. The draft follows within a second. */
  change(update: (rows: BulkRow[]) => BulkRow[]) {
    const { rows } = this.#state
    const next = update(rows)
    if (next.length === rows.length && next.every((row, at) => row === rows[at])) return
    this.#set({ rows: next })
    this.#timer ??= setTimeout(this.writeDraft, DRAFT_DELAY)
  }

  updateCells = (id: string, changes: BulkCells) =>
    this.change((rows) =>
      rows.map((row) => {
        // Some fields report their value when they are left. That alone must not call an empty row faulty.
        const isChanged = Object.entries(changes).some(([key, value]) => (row.cells[key] ?? '') !== value)
        return row.id === id && isChanged ? editRow(row, changes, this.kind.columns) : row
      }),
    )

  updateCell = (id: string, key: string, value: unknown) => this.updateCells(id, { [key]: value })

  removeRow = (id: string) => this.change((rows) => rows.filter((row) => row.id !== id))

  addRow = () => this.change((rows) => [...rows, newRow(this.kind)])

  addImported = (imported: BulkCells[]) => this.change((rows) => appendImportedRows(rows, imported, this.kind))

  /** Tests the rows afresh whose request failed, so that they can be sent again. */
  testFailed = () =>
    this.change((rows) =>
      rows.map((row) => {
        if (!row.errors.general) return row
        // New cells, so that they are also looked up on the server again.
        return { ...row, cells: { ...row.cells }, errors: validateRow(row.cells, this.kind.columns), conflicts: {} }
      }),
    )

  writeDraft = () => {
    clearTimeout(this.#timer)
    this.#timer = undefined
    const { rows, saved } = this.#state
    const kept = [...saved, ...rows]
    try {
      if (kept.some((row) => hasData(row, this.kind))) localStorage.setItem(this.draftKey, JSON.stringify(kept))
      else localStorage.removeItem(this.draftKey)
    } catch {
      // An older draft would bring back rows that have been created since.
      localStorage.removeItem(this.draftKey)
      toast.error('This browser has no room for a draft of so many rows. Create them before you leave.', {
        id: this.draftKey,
      })
    }
  }

  /** Writes what still waits to be written. */
  flushDraft() {
    if (this.#timer !== undefined) this.writeDraft()
  }

  /** Takes the saved rows into the grid, ahead of what was typed since. */
  resumeDraft = () => {
    const { rows, saved } = this.#state
    this.#set({ saved: [] })
    this.change(() => [...saved, ...rows].filter((row) => hasData(row, this.kind)))
  }

  discardDraft = () => {
    this.#set({ saved: [] })
    this.writeDraft()
  }

  /** Starts again with blank rows. Saved ones wait until the user has answered for them. */
  reset() {
    this.#set({ rows: startRows(this.kind) })
  }

  /** Forgets everything, saved rows too. */
  clear() {
    this.reset()
    this.discardDraft()
  }

  tellProgress = (progress: string | null) => this.#set({ progress })

  /** Marks the grid as creating while the work runs. */
  async whileCreating<T>(work: () => Promise<T>) {
    running.set(this.draftKey, this)
    this.#set({ isCreating: true })
    try {
      return await work()
    } finally {
      running.delete(this.draftKey)
      this.#set({ isCreating: false, progress: null })
    }
  }
}

/** Grids that are creating, by draft. Whoever comes back meanwhile sees the same rows, and can't create them twice. */
const running = new Map<string, RowStore>()

export const openRowStore = ({ draftKey, entityLabel, columns }: BulkConfig) =>
  running.get(draftKey) ?? new RowStore(draftKey, { entityLabel, columns })

/** Follows one fact about the grid. Who asks for less is drawn less often: every keystroke changes the rows. */
export const useGrid = <Fact>(store: RowStore, select: (state: GridState) => Fact) =>
  useSyncExternalStore(store.subscribe, () => select(store.read()))
