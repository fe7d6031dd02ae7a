const RADIUS = 13
const AROUND = 2 * Math.PI * RADIUS

interface ChecklistProgressRingProps {
  done: number
  total: number
}

/** How many of all steps are done, clockwise from twelve o'clock. */
export const ChecklistProgressRing = ({ done, total }: ChecklistProgressRingProps) => (
  <span className="relative grid size-8 shrink-0 place-items-center">
    <svg aria-hidden viewBox="0 0 32 32" strokeWidth="3" className="absolute inset-0 -rotate-90 fill-none">
      <circle cx="16" cy="16" r={RADIUS} className="stroke-secondary" />
      <circle
        cx="16"
        cy="16"
        r={RADIUS}
        strokeLinecap="round"
        strokeDasharray={AROUND}
        strokeDashoffset={AROUND * (1 - (total && done / total))}
        className="stroke-primary transition-[stroke-dashoffset] duration-200 ease-out"
      />
    </svg>
    <b className="text-small font-semibold text-heading tabular-nums">{done}</b>
  </span>
)
