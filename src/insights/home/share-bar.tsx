/** How long a value is beside the largest of its list. */
export const ShareBar = ({ value, largest }: { value: number; largest: number }) => (
  <span className="block h-1.5 flex-1 overflow-hidden rounded-full bg-secondary">
    <span className="block h-full rounded-full bg-chart-1" style={{ width: `${(value / largest) * 100}%` }} />
  </span>
)

/** Never below 1, so that a list of zeros has bars without length. */
export const largestOf = (values: number[]) => Math.max(1, ...values)
