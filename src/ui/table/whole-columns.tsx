import { MoveHorizontal } from 'lucide-react'
import { type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react'
import { Button } from '@/ui/base/button'
import { columnId } from './columns'
import type { TableState } from './table-state'
import { isOwnColumn } from './wide-cells'

const stayingWidth = (head: HTMLElement) => (getComputedStyle(head).position === 'sticky' ? head.offsetWidth : 0)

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

  // Whenever the table is drawn, since it may have other rows by then.
  useLayoutEffect(() => {
    for (const { cells } of rows()) {
      for (const cell of cells) cell.toggleAttribute('data-cut', cell.colSpan === 1 && cut.includes(cell.cellIndex))
    }
  })

  // biome-ignore lint/correctness/useExhaustiveDependencies: other columns have other headings
  useEffect(() => {
    const heads = [...rows()[0].cells]
    const scroller = box.current?.firstElementChild as HTMLElement
    let watch: IntersectionObserver | undefined
    const sizes = new ResizeObserver(() => {
      const [left, right] = [stayingWidth(heads[first]), stayingWidth(heads[heads.length - 1])]
      // So whatever gets the focus is scrolled free.
      scroller.style.scrollPaddingInline = `${left}px ${right}px`
      scroller.style.scrollBehavior = 'smooth'
      const seen = new Map<Element, boolean>()
      watch?.disconnect()
      watch = new IntersectionObserver(
        (changes) => {
          for (const { target, intersectionRatio, boundingClientRect, rootBounds } of changes) {
            const { width } = boundingClientRect
            seen.set(target, intersectionRatio === 1 || width === 0 || width >= Number(rootBounds?.width))
          }
          setCut(heads.flatMap((head, place) => (seen.get(head) === false ? place : [])))
        },
        // A pixel is left to rounding.
        { root: scroller, rootMargin: `0px ${1 - right}px 0px ${1 - left}px`, threshold: 1 },
      )
      for (const head of heads.slice(first + 1, hasActions ? -1 : undefined)) watch.observe(head)
    })
    for (const element of [scroller, ...heads]) sizes.observe(element)
    return () => {
      sizes.disconnect()
      watch?.disconnect()
    }
  }, [first, ids.join()])

  /** Leads to the next columns, and from the last ones back. */
  const turn = () => {
    const heads = [...rows()[0].cells]
    const end = hasActions
      ? heads[heads.length - 1].getBoundingClientRect().left
      : box.current?.getBoundingClientRect().right
    const next = cut.map((place) => heads[place]).find((head) => head.getBoundingClientRect().right > Number(end))
    if (next) next.scrollIntoView({ inline: 'start', block: 'nearest' })
    else box.current?.firstElementChild?.scrollTo({ left: 0 })
  }

  // Without buttons below it, it has room only above a column that isn't drawn.
  const canTurn = hasActions ? cut.length > 0 : cut.includes(before + ids.length - 1)
  return (
    <div ref={box} className="relative @container border-t last:overflow-hidden last:rounded-b-card">
      {children}
      {canTurn && (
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
