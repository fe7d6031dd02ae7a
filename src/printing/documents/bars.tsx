import JsBarcode from 'jsbarcode'
import { cn } from '@/ui/cn'

/** The modules of a Code 128, "1" for black, or null for text that it can't hold, such as Bengali. */
export function code128(value: string): string | null {
  // Letters such as Ñ pass for its control characters: they would be left out, or break the drawing.
  if (!/^[ -~]+$/.test(value)) return null
  const drawing: { encodings?: { data: string }[] } = {}
  let holds = false
  JsBarcode(drawing, value, {
    format: 'CODE128',
    valid: (valid) => {
      holds = valid
    },
  })
  return holds ? (drawing.encodings ?? []).map(({ data }) => data).join('') : null
}

/** Scanners find a code by the white beside it; as many modules as its standard wants. */
const QUIET = 10

/** A barcode as wide and high as its caller makes it. */
export function Bars({ value, className, heightMm }: { value: string; className?: string; heightMm?: number }) {
  const modules = code128(value)
  if (!modules) return null
  const bars = [...modules.matchAll(/1+/g)].map(({ index, 0: bar }) => `M${index} 0h${bar.length}v1h-${bar.length}z`)
  return (
    <svg
      role="img"
      aria-label={`Barcode ${value}`}
      viewBox={`${-QUIET} 0 ${modules.length + 2 * QUIET} 1`}
      preserveAspectRatio="none"
      shapeRendering="crispEdges"
      className={cn('shrink-0', className)}
      style={{ height: heightMm && `${heightMm}mm` }}
    >
      <path d={bars.join('')} fill="#000000" />
    </svg>
  )
}
