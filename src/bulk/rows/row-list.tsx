import { useVirtualizer } from '@tanstack/react-virtual'
import { type ClipboardEvent, type ComponentType, useCallback, useLayoutEffect, useRef, useState } from 'react'
import { toast } from '@/lib/toast'
import { readCells } from '@/ui/import/cells'
import { withFocused } from '@/ui/with-focused'
import { type BroughtList, isInOwnWords } from '../brought-list'
import { inGridOrder, readRecords, readTable, unreadNote } from '../read-table'
import { type RowStore, useGrid } from '../row-store'
import { BulkRowCard } from './bulk-row-card'
import type { RowCardProps } from './row-card'

const FOLDED = 52
const UNFOLDED = 440

interface RowListProps {
  store: RowStore
  Card?: ComponentType<RowCardProps>
  /** Takes a pasted list whose columns somebody has to name. */
  onAsk: (list: BroughtList) => void
}

/** The cards of all rows, of which only those near the window exist. */
export function RowList({ store, Card = BulkRowCard, onAsk }: RowListProps) {
  const rows = useGrid(store, (state) => state.rows)
  const list = useRef<HTMLDivElement>(null)
  const [folded, setFolded] = useState<ReadonlySet<string>>(new Set())
  const [top, setTop] = useState(0)

  // Whatever stands above the list changes the height of what holds both.
  useLayoutEffect(() => {
    const outer = list.current?.closest('main')
    const holder = list.current?.parentElement
    if (!outer || !holder) return
    const observer = new ResizeObserver(() => {
      const above = (list.current?.getBoundingClientRect().top ?? 0) - outer.getBoundingClientRect().top
      setTop(Math.round(above + outer.scrollTop))
    })
    observer.observe(holder)
    return () => observer.disconnect()
  }, [])

  const virtual = useVirtualizer({
    count: rows.length,
    getScrollElement: () => list.current?.closest('main') ?? null,
    getItemKey: (index) => rows[index].id,
    estimateSize: (index) => (folded.has(rows[index].id) ? FOLDED : UNFOLDED),
    rangeExtractor: (range) => withFocused(range, list.current),
    scrollMargin: top,
    overscan: 3,
    gap: 8,
  })

  const toggle = useCallback(
    (id: string) =>
      setFolded((before) => {
        const after = new Set(before)
        if (!after.delete(id)) after.add(id)
        return after
      }),
    [],
  )

  const paste = (event: ClipboardEvent) => {
    // React also passes on what happens in dialogs that a card has opened.
    if (!list.current?.contains(event.target as Node)) return
    const text = event.clipboardData.getData('text/plain')
    // A single cell is copied with a line break at its end, and belongs into the field.
    if (!/[\n\t]/.test(text.replace(/\r?\n$/, ''))) return
    const { columns } = store.kind
    const brought = readTable(readCells(text), columns)
    // An address out of a chat has several lines, too. A list of nothing but names goes into the first field.
    const field = (event.target as Element).closest<HTMLElement>('[data-column]')?.dataset.column
    const isText = !text.includes('\t') && brought.columns.every(({ mayBe }) => mayBe.length === 0)
    if (isText && field && field !== columns[0].key) return
    event.preventDefault()
    const known = isInOwnWords(brought, columns) ? brought : inGridOrder(brought, columns)
    if (!known) return onAsk(brought)
    const table = readRecords(known, columns)
    store.addImported(table.rows)
    const { description, ...note } = unreadNote(table)
    if (description) toast.info(description, note)
  }

  return (
    <div ref={list} onPaste={paste} className="relative" style={{ height: virtual.getTotalSize() }}>
      {virtual.getVirtualItems().map(({ key, index, start }) => (
        <div
          key={key}
          ref={virtual.measureElement}
          data-index={index}
          className="absolute inset-x-0"
          style={{ top: start - top }}
        >
          <Card
            row={rows[index]}
            index={index}
            isOpen={!folded.has(rows[index].id)}
            onToggle={toggle}
            columns={store.kind.columns}
            updateCell={store.updateCell}
            updateCells={store.updateCells}
            removeRow={store.removeRow}
            keepRow={store.keepTitles}
          />
        </div>
      ))}
    </div>
  )
}
