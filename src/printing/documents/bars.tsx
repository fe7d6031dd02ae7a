import JsBarcode from 'jsbarcode'
import type { CSSProperties } from 'react'
import { cn } from '@/ui/cn'

/** The modules of a Code 128, "1" for black, or null for text that it can't hold, such as Bengali. */
function code128(value: string): string | null {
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

/**
 * Widths of a module in millimetres, the best first. Each is a whole number of dots on printers with 8 dots a millimetre,
 * the first two also on those with 12: a module between two dots comes out too wide or too narrow, and can't be read.
 */
const MODULE_WIDTHS = [0.5, 0.25, 0.125]

/** What a code's bars look like on paper of this width; if they can't be read from it, why. */
export function barsFor(value: string, widthMm: number) {
  const modules = code128(value)
  if (!modules) return { problem: 'letters' as const }
  const moduleMm = MODULE_WIDTHS.find((width) => (modules.length + 2 * QUIET) * width <= widthMm)
  return moduleMm ? { modules, moduleMm } : { problem: 'length' as const }
}

const PX_PER_MM = 96 / 25.4

interface BarsProps {
  value: string
  /** Of the paper that they may take. They stand in its middle. */
  widthMm: number
  /** With its unit. */
  height: string
  className?: string
}

/** A barcode that any printer can draw, or nothing where there is none. */
export function Bars({ value, widthMm, height, className }: BarsProps) {
  const { modules, moduleMm } = barsFor(value, widthMm)
  if (!modules) return null
  // Browsers stretch a drawing to whole pixels, which its bars must not follow.
  const width = Math.floor(widthMm * PX_PER_MM)
  const module = moduleMm * PX_PER_MM
  const left = (width - modules.length * module) / 2
  const bars = [...modules.matchAll(/1+/g)].map(({ index, 0: bar }) => {
    const [x, length] = [left + index * module, bar.length * module]
    return `M${x.toFixed(4)} 0h${length.toFixed(4)}v1h-${length.toFixed(4)}z`
  })
  return (
    <svg
      role="img"
      aria-label={`Barcode ${value}`}
      viewBox={`0 0 ${width} 1`}
      preserveAspectRatio="none"
      shapeRendering="crispEdges"
      className={cn('shrink-0', className)}
      style={{ width: `calc(var(--mm, 1mm) * ${width / PX_PER_MM})`, height } as CSSProperties}
    >
      <path d={bars.join('')} fill="#000000" />
    </svg>
  )
}
