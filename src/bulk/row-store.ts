import { useSyncExternalStore } from 'react'
import type { BulkCells, BulkConfig } from '@/data/bulk/bulk-entry'
import { countOf } from '@/lib/count-of'
import { createListeners } from '@/lib/listeners'
import { toast } from '@/lib/toast'
import { holdRunning } from '@/ui/form/outlast-session'
import { type BulkKind, type BulkRow, hasData, newRow, startRows } from './bulk-row'
import { markDebts } from './duplicates'
import { editRow } from './edit-row'
import { appendImportedRows } from './import-rows'
import type { ImportedRow } from './read-table'
import { validateRow } from './validation'

const DRAFT_DELAY = 1000

/** Nothing else that is kept here is large. Without room for it, nobody could even sign in again. */
function leaveRoom() {
  const key = 'room'
  localStorage.setItem(key, ' '.repeat(20_000))
  localStorage.removeItem(key)
}

interface GridState {
  rows: BulkRow[]
  /** Whether the draft holds rows of another visit, until the user has said what becomes of them. */
  hasSaved: boolean
  isCreating: boolean
  /** What a create run is doing. */
  progress: string | null
}

/** The rows of one grid and their draft in this browser. It outlives its page, since a create run does. */
export class RowStore {
  #state: GridState
  #listeners = createListeners()
  #timer?: ReturnType<typeof setTimeout>
  /** The rows that the draft has from this grid. Others there are of an earlier visit, or of another window. */
  #own = new Set<string>()
  /** Whether the grid is on screen. */
  isOpen = false

  constructor(
    private draftKey: string,
    readonly kind: BulkKind,
  ) {
    const hasSaved = this.#readSaved().length > 0
    this.#state = { rows: startRows(kind), hasSaved, isCreating: false, progress: null }
  }

  read = () => this.#state

  subscribe = this.#listeners.subscribe

  #set(changes: Partial<GridState>) {
    this.#state = { ...this.#state, ...changes }
    this.#listeners.tell()
  }

  /** Changes the rows as they are by now. The draft follows within a second. */
  change(update: (rows: BulkRow[]) => BulkRow[]) {
    const { rows } = this.#state
    const next = markDebts(update(rows))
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

  removeRow = (id: string) => this.#remove((row) => row.id === id)

  /** Takes rows out and offers them back: a bin is easily pressed by mistake, and minutes of typing are gone. */
  #remove(isOut: (row: BulkRow) => boolean) {
    const before = [...this.#state.rows.entries()]
    this.change((rows) => rows.filter((row) => !isOut(row)))
    const removed = before.filter(([, row]) => isOut(row) && hasData(row, this.kind))
    if (removed.length === 0) return
    const putBack = () =>
      this.change((rows) =>
        removed.reduce((latest, [at, row]) => [...latest.slice(0, at), row, ...latest.slice(at)], rows),
      )
    toast.message(`${countOf(removed.length, 'row')} removed`, { action: { label: 'Undo', onClick: putBack } })
  }

  addRow = () => this.change((rows) => [...rows, newRow(this.kind)])

  addImported = (imported: ImportedRow[]) => this.change((rows) => appendImportedRows(rows, imported, this.kind))

  removeTitles = () => this.#remove((row) => row.mayBeTitle !== undefined)

  /** What may be titles are records: all of them, or one. */
  keepTitles = (id?: string) =>
    this.change((rows) =>
      rows.map((row) => (row.mayBeTitle && (id ?? row.id) === row.id ? { ...row, mayBeTitle: undefined } : row)),
    )

  /** Tests the rows afresh whose request failed, so that they can be sent again. */
  testFailed = () =>
    this.change((rows) =>
      rows.map((row) => {
        if (!row.errors.general) return row
        return { ...row, errors: validateRow(row.cells, this.kind.columns), conflicts: {} }
      }),
    )

  /** The rows in the draft that are not this grid's. */
  #readSaved(): BulkRow[] {
    try {
      const rows: BulkRow[] = JSON.parse(localStorage.getItem(this.draftKey) ?? '[]')
      return rows.filter(({ id }) => !this.#own.has(id))
    } catch {
      localStorage.removeItem(this.draftKey)
      return []
    }
  }

  /** Answers the saved rows, which from now on are this grid's to keep or to drop. */
  #takeSaved() {
    const saved = this.#readSaved()
    for (const { id } of saved) this.#own.add(id)
    this.#set({ hasSaved: false })
    return saved
  }

  #store(rows: BulkRow[]) {
    if (rows.length > 0) localStorage.setItem(this.draftKey, JSON.stringify(rows))
    else localStorage.removeItem(this.draftKey)
  }

  writeDraft = () => {
    clearTimeout(this.#timer)
    this.#timer = undefined
    const rows = this.#state.rows.filter((row) => hasData(row, this.kind))
    for (const { id } of rows) this.#own.add(id)
    const saved = this.#readSaved()
    try {
      this.#store([...saved, ...rows])
      leaveRoom()
    } catch {
      // An older draft would bring back rows that have been created since.
      this.#store(saved)
      toast.error('This browser has no room for a draft of so many rows. Create them before you leave.', {
        id: this.draftKey,
      })
    }
  }

  /** Writes what still waits to be written. */
  flushDraft() {
    if (this.#timer !== undefined) this.writeDraft()
  }

  /** Takes the saved rows into the grid, tested afresh, ahead of what was typed since. */
  resumeDraft = () => {
    const saved = this.#takeSaved().map((row) => ({
      ...row,
      errors: validateRow(row.cells, this.kind.columns),
      conflicts: {},
    }))
    this.change((rows) => [...saved, ...rows].filter((row) => hasData(row, this.kind)))
  }

  discardDraft = () => {
    this.#takeSaved()
    this.writeDraft()
  }

  /** Goes on in another draft: which store it belongs to may only get known once the page stands. */
  follow(draftKey: string) {
    if (draftKey === this.draftKey) return
    this.#store(this.#readSaved())
    if (running.delete(this.draftKey)) running.set(draftKey, this)
    this.draftKey = draftKey
    this.#set({ hasSaved: this.#readSaved().length > 0 })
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
    const letGo = holdRunning({
      title: 'Leave while rows are being created?',
      description: 'Those that are not created yet stay in the draft of their page.',
      confirmLabel: 'Leave',
    })
    this.#set({ isCreating: true })
    try {
      return await work()
    } finally {
      running.delete(this.draftKey)
      letGo()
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
