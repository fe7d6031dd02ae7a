import {
  Accessibility,
  type DragDropManagerInput,
  type DragEndEvent,
  type DragOverEvent,
  type DragStartEvent,
  KeyboardSensor,
  PointerActivationConstraints,
  PointerSensor,
} from '@dnd-kit/dom'
import { isSortable, type SortableDraggable } from '@dnd-kit/dom/sortable'

export const sortingSensors: DragDropManagerInput['sensors'] = [
  // A press that hardly moves is no drag.
  PointerSensor.configure({ activationConstraints: [new PointerActivationConstraints.Distance({ value: 6 })] }),
  KeyboardSensor,
]

/** "Product Shelf dropped at position 2 of 5." */
const tell = ({ data }: SortableDraggable<{ name?: string; count?: number }>, happened: string, index: number) =>
  `${data.name} ${happened} position ${index + 1} of ${data.count}.`

const announcements = {
  dragstart: ({ operation: { source } }: DragStartEvent) =>
    isSortable(source) ? tell(source, 'picked up from', source.index) : undefined,
  dragover: ({ operation: { source, target } }: DragOverEvent) =>
    isSortable(source) && isSortable(target) && target.id !== source.id
      ? tell(source, 'moved to', target.index)
      : undefined,
  dragend: ({ operation: { source }, canceled }: DragEndEvent) => {
    if (!isSortable(source)) return
    return canceled ? tell(source, 'stays at', source.initialIndex) : tell(source, 'dropped at', source.index)
  },
}

const spoken = Accessibility.configure({
  announcements,
  screenReaderInstructions: {
    draggable:
      'To move this item, press Space, then the arrow keys. Press Space again to drop it, or Escape to leave it where it was.',
  },
})

export const sortingPlugins: DragDropManagerInput['plugins'] = (usual) => [
  ...usual.filter((plugin) => plugin !== Accessibility),
  spoken,
]
