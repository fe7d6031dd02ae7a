import { chartColor } from './chart-points'

/** Ties a name to what is drawn in the colour of its position. */
export const ColorDot = ({ position }: { position: number }) => (
  <span aria-hidden className="size-2.5 shrink-0 rounded-full" style={{ background: chartColor(position) }} />
)
