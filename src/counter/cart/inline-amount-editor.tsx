import { Check, Pencil } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import { MoneyInput } from '@/ui/input/money-input'
import type { AmountMode } from './adjustments'
import { AmountModeToggle } from './amount-mode-toggle'
import { BillRow } from './billing-summary'

interface InlineAmountEditorProps {
  label: string
  value: string
  onChange: (value: string) => void
  /** The figure while nobody edits it. */
  display: string
  mode?: AmountMode
  onModeChange?: (mode: AmountMode) => void
  accessory?: ReactNode
  locked?: boolean
}

/** A row of the bill whose figure turns into a field when it is pressed. */
export function InlineAmountEditor({ label, display, accessory, locked = false, ...editing }: InlineAmountEditorProps) {
  const [isEditing, setEditing] = useState(false)
  /** Who has ended it by Enter goes on from here. */
  const [isDone, setDone] = useState(false)
  const edit = (next: boolean, byKey = false) => {
    setEditing(next)
    setDone(byKey)
  }
  if (isEditing && !locked) {
    return (
      <BillRow label={label}>
        <AmountField {...editing} label={label} onDone={(byKey) => edit(false, byKey)} />
      </BillRow>
    )
  }
  return (
    <BillRow label={label} accessory={accessory}>
      {locked ? (
        display
      ) : (
        <button
          type="button"
          // biome-ignore lint/a11y/noAutofocus: it stands where the field was
          autoFocus={isDone}
          aria-label={`Edit ${label.toLowerCase()}, ${display}`}
          onClick={() => edit(true)}
          className="relative flex items-center gap-1.5 before:absolute before:-inset-y-1 before:inset-x-0 hover:text-primary"
        >
          <Pencil aria-hidden className="size-3 text-muted-text" />
          {display}
        </button>
      )}
    </BillRow>
  )
}

type AmountFieldProps = Pick<InlineAmountEditorProps, 'label' | 'value' | 'onChange' | 'mode' | 'onModeChange'> & {
  onDone: (byKey?: boolean) => void
}

const AmountField = ({ label, value, onChange, mode, onModeChange, onDone }: AmountFieldProps) => (
  <div
    role="group"
    className="contents"
    // The buttons beside the field belong to it. It goes once the focus has arrived elsewhere, or that would get lost.
    onBlur={({ currentTarget, relatedTarget }) => {
      if (!currentTarget.contains(relatedTarget)) setTimeout(onDone)
    }}
  >
    {mode && onModeChange && <AmountModeToggle mode={mode} onModeChange={onModeChange} />}
    <MoneyInput
      autoFocus
      aria-label={label}
      value={value}
      onChange={onChange}
      onKeyDown={(event) => {
        if (event.key !== 'Enter') return
        event.preventDefault()
        onDone(true)
      }}
      className="h-8 w-24 px-2 md:h-6.5"
    />
    <button
      type="button"
      aria-label="Done editing"
      onClick={() => onDone(true)}
      className="relative touch-target -mr-1 grid size-8 place-items-center rounded-small text-primary hover:bg-hover md:size-6"
    >
      <Check aria-hidden className="size-4" />
    </button>
  </div>
)
