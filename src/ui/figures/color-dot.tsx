import { chartColor } from './chart-points'

interface ColorDotProps {
  position: number
  /** In place of the palette's colour for this position. */
  color?: string
}

/** Ties a name to what is drawn in the same colour. */
export const ColorDot = ({ position, color = chartColor(position) }: ColorDotProps) => (
  <span aria-hidden className="size-2.5 shrink-0 rounded-full" style={{ background: color }} />
)
