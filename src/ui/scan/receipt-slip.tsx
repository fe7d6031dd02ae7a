import { cn } from '@/ui/cn'

const NO_BREAK_SPACE = '\u00a0'

/** Text lines as a narrow slip of paper: how a receipt or message will look when it is shared. */
export const ReceiptSlip = ({ lines, className }: { lines: string[]; className?: string }) => (
  <div
    className={cn(
      'light mx-auto w-full max-w-[300px] rounded-small border bg-card p-4 font-mono text-small leading-tight text-[#000] shadow-field',
      className,
    )}
  >
    {lines.map((line, row) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: lines have no other identity, and never move
      <div key={row} className="wrap-anywhere whitespace-pre-wrap">
        {line || NO_BREAK_SPACE}
      </div>
    ))}
  </div>
)
