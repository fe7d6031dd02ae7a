import { type KeyboardEvent, type PointerEvent, useRef } from 'react'
import { cn } from '@/ui/cn'
import { type Corner, type Crop, moveCrop, pullCorner, scaleCrop } from './image-crop'

interface ImageCropperProps {
  /** The picture below the frame, once it has loaded. */
  picture: HTMLImageElement
  crop: Crop
  onChange: (crop: Crop) => void
}

const CORNERS: (Corner & { place: string })[] = [
  { right: -1, down: -1, place: 'top-0 left-0 cursor-nwse-resize' },
  { right: 1, down: -1, place: 'top-0 left-full cursor-nesw-resize' },
  { right: -1, down: 1, place: 'top-full left-0 cursor-nesw-resize' },
  { right: 1, down: 1, place: 'top-full left-full cursor-nwse-resize' },
]

const percent = (part: number, whole: number) => `${(part / whole) * 100}%`

/** The crop's frame: dragged to move it, pulled at its corners to resize it. */
export function ImageCropper({ picture, crop, onChange }: ImageCropperProps) {
  const size = { width: picture.naturalWidth, height: picture.naturalHeight }

  const move = useDrag(picture, (right, down) => onChange(moveCrop(crop, size, right, down)))
  const press = (event: KeyboardEvent) => {
    const step = size.width * 0.02
    const next = {
      ArrowLeft: () => moveCrop(crop, size, -step, 0),
      ArrowRight: () => moveCrop(crop, size, step, 0),
      ArrowUp: () => moveCrop(crop, size, 0, -step),
      ArrowDown: () => moveCrop(crop, size, 0, step),
      '+': () => scaleCrop(crop, size, 1.05),
      '-': () => scaleCrop(crop, size, 1 / 1.05),
    }[event.key]
    if (!next) return
    event.preventDefault()
    onChange(next())
  }

  return (
    <div
      role="group"
      aria-label="Crop: arrow keys move it, plus and minus resize it"
      // biome-ignore lint/a11y/noNoninteractiveTabindex: the frame is moved by keyboard
      tabIndex={0}
      onKeyDown={press}
      {...move}
      className="absolute cursor-move touch-none shadow-[0_0_0_100vmax_var(--overlay)] outline-1 outline-[#fff]"
      style={{
        left: percent(crop.x, size.width),
        top: percent(crop.y, size.height),
        width: percent(crop.width, size.width),
        height: percent(crop.height, size.height),
      }}
    >
      <Thirds />
      {CORNERS.map((corner) => (
        <Handle
          key={corner.place}
          className={corner.place}
          picture={picture}
          onPull={(to) => onChange(pullCorner(crop, size, corner, to))}
        />
      ))}
    </div>
  )
}

const Thirds = () => (
  <div aria-hidden className="pointer-events-none absolute inset-0 grid grid-cols-3 grid-rows-3">
    {['a', 'b', 'c', 'd', 'e', 'f', 'g', 'h', 'i'].map((cell) => (
      <span key={cell} className="border-[0.5px] border-[#fff]/40" />
    ))}
  </div>
)

interface HandleProps {
  picture: HTMLImageElement
  /** Given the place across the picture to which the corner is pulled. */
  onPull: (to: number) => void
  className: string
}

function Handle({ picture, onPull, className }: HandleProps) {
  const drag = useDrag(picture, (_right, _down, at) => onPull(at))
  return (
    <span {...drag} className={cn('absolute grid size-10 -translate-1/2 place-items-center md:size-7', className)}>
      <span className="size-3 rounded-full border-2 border-[#fff] bg-primary" />
    </span>
  )
}

/** Follows a drag in the picture's own pixels: how far it went since the last report, and how far across it is. */
function useDrag(picture: HTMLImageElement, onDrag: (right: number, down: number, across: number) => void) {
  const last = useRef({ x: 0, y: 0 })
  return {
    onPointerDown: (event: PointerEvent) => {
      event.stopPropagation()
      event.currentTarget.setPointerCapture(event.pointerId)
      last.current = { x: event.clientX, y: event.clientY }
    },
    onPointerMove: (event: PointerEvent) => {
      if (!event.currentTarget.hasPointerCapture(event.pointerId)) return
      const { left, width } = picture.getBoundingClientRect()
      const scale = picture.naturalWidth / width
      const { x, y } = last.current
      last.current = { x: event.clientX, y: event.clientY }
      onDrag((event.clientX - x) * scale, (event.clientY - y) * scale, (event.clientX - left) * scale)
    },
  }
}
