import { Info } from 'lucide-react'
import type { ReactNode } from 'react'
import { Popover, PopoverContent, PopoverTrigger } from '@/ui/overlay/popover'

interface LabelWithHelpProps {
  label: ReactNode
  /** Its line breaks are kept. */
  help: string
  /** Names the help button. */
  helpLabel?: string
}

export const LabelWithHelp = ({ label, help, helpLabel = 'What this means' }: LabelWithHelpProps) => (
  <span className="flex min-w-0 items-center gap-1">
    <span className="lg:truncate">{label}</span>
    <Popover>
      <PopoverTrigger>
        <button
          type="button"
          aria-label={helpLabel}
          className="relative -m-1.25 shrink-0 rounded-full p-1.25 text-muted-text touch-target hover:text-heading"
        >
          <Info aria-hidden className="size-3.5" />
        </button>
      </PopoverTrigger>
      <PopoverContent className="w-64 md:p-3">
        <p className="text-table whitespace-pre-line text-muted-text">{help}</p>
      </PopoverContent>
    </Popover>
  </span>
)
