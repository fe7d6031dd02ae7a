/*
 * Draws each segment as a whole circle of which a dash shows only its share, turned back by a
 * quarter because an svg circle starts at three o'clock. With a total of zero a plain ring stands
 * alone, which also avoids dividing by zero.
 */
import { countText } from '@/ui/table/labels'

interface Segment {
  label: string
  value: number
  color: string
}

const RADIUS = 60
const AROUND = 2 * Math.PI * RADIUS

/** Parts of a whole as a ring, clockwise from twelve o'clock, with their sum in the middle. */
export function StatusDonut({ segments }: { segments: Segment[] }) {
  const total = segments.reduce((sum, { value }) => sum + value, 0)
  const ring = { cx: 80, cy: 80, r: RADIUS, fill: 'none', strokeWidth: 20 }
  // What the segments so far have taken up. The map below adds to it in order, so each begins
  // where the one before ended.
  let before = 0
  return (
    <svg width="160" height="160" viewBox="0 0 160 160" role="img" aria-label={`${total} orders by status`}>
      {total === 0 ? (
        <circle {...ring} className="stroke-secondary" />
      ) : (
        <>
          {segments.map(({ label, value, color }) => {
            // Values 3 and 1 on a way round of about 377 give dashes of 283 and 94, the second
            // shifted by 283.
            const length = (value / total) * AROUND
            const offset = -before
            before += length
            return (
              <circle
                key={label}
                {...ring}
                stroke={color}
                strokeDasharray={`${length} ${AROUND - length}`}
                strokeDashoffset={offset}
                transform="rotate(-90 80 80)"
              />
            )
          })}
          <g textAnchor="middle">
            <text
              x="80"
              y="84"
              className="fill-heading text-title-large font-semibold tracking-[-0.018em] tabular-nums"
            >
              {countText(total)}
            </text>
            <text x="80" y="102" className="fill-muted-text text-label font-semibold tracking-[0.06em] uppercase">
              orders
            </text>
          </g>
        </>
      )}
    </svg>
  )
}
