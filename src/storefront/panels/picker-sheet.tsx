import { Lightbulb, type LucideIcon, Pencil } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import { Alert } from '@/ui/base/alert'
import { Button } from '@/ui/base/button'
import { Card } from '@/ui/base/card'
import { ChoiceCard } from '@/ui/base/choice-card'
import { cn } from '@/ui/cn'
import { TONES, type Tone } from '@/ui/editor/setup-card'
import { Sheet, SheetContent, SheetDescription, SheetHeader, SheetTitle } from '@/ui/overlay/sheet'
import { PanelHead } from './panel-card'
import { RadioGroup, radio } from './radio-group'

export interface PickerOption<Value extends string = string> {
  value: Value
  label: string
  note?: string
  /** What the choice looks like. */
  preview?: ReactNode
  /** Shown, but not to be chosen. */
  disabled?: boolean
}

interface PickerSheetProps<Value extends string> {
  title: string
  description: string
  hint?: string
  icon?: LucideIcon
  tone?: Tone
  value: Value
  options: PickerOption<Value>[]
  onChange: (value: Value) => void
  columns?: 1 | 3
  /** Stands in a card already. */
  bare?: boolean
}

/** One of a few named looks: a card with the current one, and a sheet in which all can be seen. */
export function PickerSheet<Value extends string>({
  title,
  description,
  hint,
  icon,
  tone = 'primary',
  value,
  options,
  onChange,
  columns = 1,
  bare = false,
}: PickerSheetProps<Value>) {
  const [open, setOpen] = useState(false)
  const current = options.find((option) => option.value === value)
  const change = `Change ${title.toLowerCase()}`
  return (
    <Card
      className={cn(
        bare ? 'grid gap-2 border-0' : 'overflow-hidden transition-colors duration-(--time-press)',
        !bare && TONES[tone].hover,
      )}
    >
      <div className={bare ? '-mr-1' : 'py-2.5 pr-2 pl-3'}>
        <PanelHead
          icon={icon}
          tone={tone}
          title={title}
          text={description}
          actions={
            <Button variant="ghost" size="icon" aria-label={change} onClick={() => setOpen(true)}>
              <Pencil aria-hidden />
            </Button>
          }
        />
      </div>
      <div className={cn('grid gap-2 bg-muted px-3 pt-2.5 pb-3', bare ? 'rounded-control' : 'border-t')}>
        <p className="text-table text-muted-text">
          Currently using <b className="font-semibold text-heading">{current?.label ?? '—'}</b>
        </p>
        {current?.preview}
      </div>
      <Sheet open={open} onOpenChange={setOpen}>
        <SheetContent>
          <SheetHeader>
            <SheetTitle>{title}</SheetTitle>
            <SheetDescription>{description}</SheetDescription>
          </SheetHeader>
          {hint && (
            <Alert variant="info" role="note" icon={Lightbulb}>
              {hint}
            </Alert>
          )}
          <RadioGroup label={title} className={cn('grid gap-2', columns === 3 && 'grid-cols-3')}>
            {options.map((option) => (
              <Choice
                key={option.value}
                option={option}
                chosen={option === current}
                previewFirst={columns === 3}
                onChoose={() => {
                  onChange(option.value)
                  setOpen(false)
                }}
              />
            ))}
          </RadioGroup>
        </SheetContent>
      </Sheet>
    </Card>
  )
}

interface ChoiceProps {
  option: PickerOption
  chosen: boolean
  previewFirst: boolean
  onChoose: () => void
}

function Choice({ option, chosen, previewFirst, onChoose }: ChoiceProps) {
  const { label, note, preview, disabled } = option
  const picture = preview && <span className={cn('block', previewFirst ? 'mb-2' : 'mt-2')}>{preview}</span>
  return (
    <ChoiceCard
      {...radio(chosen)}
      chosen={chosen}
      disabled={disabled}
      onClick={onChoose}
      title={previewFirst && note ? `${label} · ${note}` : label}
      aside={!previewFirst && note && <span className="truncate text-small text-muted-text">{note}</span>}
      picture={previewFirst && picture}
    >
      {!previewFirst && picture}
    </ChoiceCard>
  )
}
