import { MoveHorizontal } from 'lucide-react'
import { type ReactNode, useLayoutEffect, useRef, useState } from 'react'
import { Button } from '@/ui/base/button'
import { cn } from '@/ui/cn'
import { columnId } from './columns'
import type { TableState } from './table-state'
import { isOwnColumn } from './wide-cells'

const stayingWidth = (head: HTMLElement) => (getComputedStyle(head).position === 'sticky' ? head.offsetWidth : 0)

/** Scrolls a column to where the first one ends. */
const leadTo = (head: HTMLElement, first: HTMLElement) =>
  head.closest('table')?.parentElement?.scrollTo({ left: head.offsetLeft - stayingWidth(first) })

interface WholeColumnsProps<Row> {
  table: TableState<Row>
  hasSerial: boolean
  /** The table itself. */
  children: ReactNode
}

/**
 * A sum whose end lies under the row's buttons reads like a smaller one. So what follows the first column is drawn only
 * while it lies whole between those that stay, and a button leads to the rest. What is too wide for that is drawn always.
 */
export function WholeColumns<Row>({ table, hasSerial, children }: WholeColumnsProps<Row>) {
  const { columns, selection, labels } = table
  const ids = columns.map(columnId)
  const hasActions = ids.includes('actions')
  const before = Number(selection.isEnabled) + Number(hasSerial)
  const first = before + columns.findIndex(isOwnColumn)
  const box = useRef<HTMLDivElement>(null)
  const rows = () => [...(box.current?.querySelector('table')?.rows ?? [])]
  /** The places of columns that aren't drawn. */
  const [cut, setCut] = useState<number[]>([])

  const measure = () => {
    const heads = [...rows()[0].cells]
    const scroller = box.current?.firstElementChild as HTMLElement
    const left = stayingWidth(heads[first])
    const start = scroller.scrollLeft + left
    const end = scroller.scrollLeft + scroller.clientWidth - stayingWidth(heads[heads.length - 1])
    const next = heads.flatMap(({ offsetLeft, offsetWidth: width }, place) => {
      const mayBeCut = place >= (left ? first + 1 : first) && !(hasActions && place === heads.length - 1)
      // A pixel is left to rounding.
      const isHalf = offsetLeft < start - 1 || offsetLeft + width > end + 1
      return mayBeCut && width > 0 && width < end - start && isHalf ? place : []
    })
    setCut((now) => (now.join() === next.join() ? now : next))
  }

  // Whenever the table is drawn, since it may have other rows by then.
  useLayoutEffect(() => {
    measure()
    for (const { cells } of rows()) {
      for (const cell of cells) {
        const isCut = cell.colSpan === 1 && cell.cellIndex !== first && cut.includes(cell.cellIndex)
        cell.toggleAttribute('data-cut', isCut)
      }
    }
  })

  // Ends together with the table: what is watched may still change its size while the page goes.
  // biome-ignore lint/correctness/useExhaustiveDependencies: other columns have other headings
  useLayoutEffect(() => {
    const heads = [...rows()[0].cells]
    const scroller = box.current?.firstElementChild as HTMLElement
    scroller.style.scrollBehavior = 'smooth'
    const sizes = new ResizeObserver(measure)
    for (const element of [scroller, ...heads]) sizes.observe(element)
    const free = ({ target }: FocusEvent) => {
      const cell = (target as Element).closest<HTMLTableCellElement>('[data-cut]')
      if (cell) leadTo(heads[cell.cellIndex], heads[first])
    }
    scroller.addEventListener('scroll', measure)
    scroller.addEventListener('focusin', free)
    return () => {
      sizes.disconnect()
      scroller.removeEventListener('scroll', measure)
      scroller.removeEventListener('focusin', free)
    }
  }, [first, ids.join()])

  /** Leads to the next columns, and from the last ones back. */
  const turn = () => {
    const { cells } = rows()[0]
    const end = hasActions
      ? cells[cells.length - 1].getBoundingClientRect().left
      : box.current?.getBoundingClientRect().right
    const next = cut.find((place) => cells[place].getBoundingClientRect().right > Number(end))
    if (next) leadTo(cells[next], cells[first])
    else box.current?.firstElementChild?.scrollTo({ left: 0 })
  }

  return (
    <div
      ref={box}
      className={cn(
        'relative @container border-t last:overflow-hidden last:rounded-b-card',
        // Room for the button.
        cut.length > 0 && !hasActions && '[&_th:last-child]:pr-9',
      )}
    >
      {children}
      {cut.length > 0 && (
        <Button
          variant="ghost"
          size="icon-sm"
          aria-label={labels.moreColumns}
          onClick={turn}
          className="absolute top-1 right-1 h-7"
        >
          <MoveHorizontal aria-hidden />
        </Button>
      )}
    </div>
  )
}
