import { type DragDropEventHandlers, DragDropProvider, DragOverlay } from '@dnd-kit/react'
import { isSortable, useSortable } from '@dnd-kit/react/sortable'
import { GripVertical } from 'lucide-react'
import type { ComponentPropsWithRef, ReactNode } from 'react'
import { flushSync } from 'react-dom'
import { cn } from '@/ui/cn'
import { sortingPlugins, sortingSensors } from './sorting'

interface SortableListProps<Item extends { id: string }> {
  items: Item[]
  /** What an item is called, aloud too. */
  nameOf: (item: Item) => string
  /** One item takes the place of another, and those between shift by one. */
  onMove: (id: string, placeOf: string) => void
  /** Draws an item with its grip; the copy that follows the pointer is `lifted`. */
  children: (item: Item, grip: ReactNode, lifted: boolean) => ReactNode
  className?: string
}

/** A list that is put in order by mouse, finger or keyboard, each item by its grip. */
export function SortableList<Item extends { id: string }>({
  items,
  nameOf,
  onMove,
  children,
  className,
}: SortableListProps<Item>) {
  const drop: DragDropEventHandlers['onDragEnd'] = ({ operation, canceled }, { renderer }) => {
    const { source, activatorEvent } = operation
    if (!isSortable(source)) return
    const { handle, index, initialIndex } = source
    if (!canceled && index !== initialIndex) flushSync(() => onMove(items[initialIndex].id, items[index].id))
    // The browser takes the focus from what changes its place, and what was cancelled first goes back to its own.
    const takeFocus = () => handle instanceof HTMLElement && handle.focus()
    if (activatorEvent instanceof KeyboardEvent) setTimeout(() => renderer.rendering.then(takeFocus))
  }
  return (
    <DragDropProvider sensors={sortingSensors} plugins={sortingPlugins} onDragEnd={drop}>
      <div>
        <ul className={className}>
          {items.map((item, index) => (
            <SortableItem key={item.id} id={item.id} index={index} name={nameOf(item)} count={items.length}>
              {(grip) => children(item, grip, false)}
            </SortableItem>
          ))}
        </ul>
        <DragOverlay dropAnimation={null}>
          {({ id }) => {
            const item = items.find((each) => each.id === id)
            return item && children(item, <Grip className="cursor-grabbing" />, true)
          }}
        </DragOverlay>
      </div>
    </DragDropProvider>
  )
}

interface SortableItemProps {
  id: string
  index: number
  name: string
  count: number
  children: (grip: ReactNode) => ReactNode
}

function SortableItem({ id, index, name, count, children }: SortableItemProps) {
  const { ref, handleRef, isDragSource } = useSortable({ id, index, data: { name, count } })
  return (
    <li ref={ref} className={cn(isDragSource && 'rounded-card bg-primary-soft *:opacity-0')}>
      {children(<Grip ref={handleRef} aria-label={`Reorder ${name}`} />)}
    </li>
  )
}

const Grip = ({ className, ...props }: ComponentPropsWithRef<'button'>) => (
  <button
    {...props}
    type="button"
    className={cn(
      'grid h-control w-6 shrink-0 cursor-grab touch-none place-items-center rounded-small text-muted-text hover:text-heading max-md:w-control',
      className,
    )}
  >
    <GripVertical aria-hidden className="size-4" />
  </button>
)
