import { type Amount, toNumber } from '@/lib/money'
import type { PartRead } from '@/ui/base/part-read'
import { Skeleton } from '@/ui/base/skeleton'
import { cn } from '@/ui/cn'
import { countText } from '@/ui/table/labels'
import { Figure, FigureSection, figureClass } from './figure-section'
import { LabelWithHelp } from './label-with-help'
import { Money } from './money'

export interface FigureSpec {
  /** The field of the values that it shows. */
  key: string
  label: string
  help: string
  /** Money unless told. */
  format?: 'money' | 'count'
  tone?: 'signed' | 'warning' | 'destructive'
}

interface FigureStripProps {
  title: string
  hint?: string
  specs: FigureSpec[]
  values: Record<string, Amount> | undefined
  read?: PartRead
  isLoading?: boolean
}

/** How things stand today, in one row. */
export const FigureStrip = ({
  title,
  hint = 'as of today — the date filter does not change these',
  specs,
  values,
  read,
  isLoading = read?.isPending,
}: FigureStripProps) => (
  <FigureSection
    title={title}
    hint={hint}
    read={values ? undefined : read}
    className="tiles-2 @xl:tiles-3 @4xl:tiles-5"
  >
    {specs.map(({ key, label, help, format, tone }) => {
      const value = values?.[key]
      return (
        <Figure key={key} label={<LabelWithHelp label={label} help={help} />}>
          {isLoading ? (
            <Skeleton className="my-0.5 h-5 w-24" />
          ) : (
            <p className={cn(figureClass, toneClass(tone, toNumber(value)))}>
              {format !== 'count' ? <Money value={value} /> : value == null ? '—' : countText(toNumber(value))}
            </p>
          )}
        </Figure>
      )
    })}
  </FigureSection>
)

function toneClass(tone: FigureSpec['tone'], value: number) {
  if (tone === 'signed') return value < 0 ? 'text-destructive' : 'text-success'
  if (tone === 'warning') return 'text-warning'
  return tone === 'destructive' && value > 0 ? 'text-destructive' : 'text-heading'
}
