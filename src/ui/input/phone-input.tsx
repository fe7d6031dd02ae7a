import { Check, ChevronDown } from 'lucide-react'
import { type ComponentPropsWithRef, useState } from 'react'
import { fieldClass } from '@/ui/base/input'
import { cn } from '@/ui/cn'
import { Flag } from '@/ui/flag'
import { Popover, PopoverContent, PopoverTrigger } from '@/ui/overlay/popover'
import { Command, CommandEmpty, CommandGroup, CommandInput, CommandItem, CommandList } from '@/ui/picker/command'
import { useComposing } from './composing'
import { callingCode, PHONE_COUNTRIES, plainPhone, readPhone, type ShownPhone, typePhone } from './phone-number'

interface PhoneInputProps extends Omit<ComponentPropsWithRef<'input'>, 'value' | 'onChange'> {
  /** Digits that begin with the calling code, without "+"; empty for no number. */
  value?: string | null
  onChange: (value: string) => void
}

/** The one field for phone numbers. It shows them the way their country writes them. */
export function PhoneInput({
  value = '',
  onChange,
  placeholder = 'Phone number',
  className,
  ...props
}: PhoneInputProps) {
  const [shown, setShown] = useState(() => ({ ...readPhone(value), value }))
  // What the field reported itself comes back as its value, and must not replace what is being typed.
  if ((value ?? '') !== (shown.value ?? '')) setShown({ ...readPhone(value), value })

  const show = (typed: string, country: ShownPhone['country']) => {
    const next = typePhone(typed, country)
    setShown({ ...next, country })
    onChange(next.value)
    return next.text
  }
  const typing = useComposing(shown.text, (event, isComposing) => {
    const { currentTarget: target, nativeEvent } = event
    const before = plainPhone(target.value.slice(0, target.selectionStart ?? undefined))
    const text = show(target.value, shown.country)
    if (text === target.value || isComposing) return
    const forward = (nativeEvent as InputEvent).inputType === 'deleteContentForward'
    const caret = placeAfter(text, before.length, forward)
    target.value = text
    target.setSelectionRange(caret, caret)
  })

  return (
    <div
      className={cn(
        fieldClass,
        '@container flex h-control items-center px-0 ',
        'has-[input:disabled]:border-border has-[input:disabled]:bg-muted has-[input:disabled]:text-muted-text has-[input:disabled]:shadow-none',
        'has-[input:focus]:border-primary has-[input:focus]:ring-[3px] has-[input:focus]:ring-primary/22',
        'has-aria-invalid:border-destructive has-aria-invalid:ring-[3px] has-aria-invalid:ring-destructive/16',
        className,
      )}
    >
      <CountryPicker
        country={shown.country}
        disabled={props.disabled}
        onChoose={(country) => show(shown.text, country)}
      />
      <input
        autoComplete="tel"
        {...props}
        type="tel"
        inputMode="tel"
        placeholder={placeholder}
        {...typing}
        className="h-full min-w-0 flex-1 rounded-r-control bg-transparent px-2.5 tabular-nums @3xs:px-3 outline-none focus-visible:outline-none disabled:cursor-not-allowed"
      />
    </div>
  )
}
PhoneInput.displayName = 'PhoneInput'

/** The place behind so many digits, or before the next one. The signs between them come and go as the number grows. */
function placeAfter(text: string, digits: number, beforeNext: boolean) {
  const places = [...text.matchAll(/[\d+]/g)].map((sign) => sign.index)
  if (beforeNext) return places[digits] ?? text.length
  return digits === 0 ? 0 : (places[digits - 1] ?? text.length - 1) + 1
}

interface CountryPickerProps {
  country: ShownPhone['country']
  onChoose: (country: ShownPhone['country']) => void
  disabled?: boolean
}

function CountryPicker({ country, onChoose, disabled }: CountryPickerProps) {
  const [open, setOpen] = useState(false)
  const code = callingCode(country)
  // Some countries share a code: a number from Guernsey stands under the UK's flag.
  const chosen = PHONE_COUNTRIES.find((one) => callingCode(one.code) === code)
  return (
    <Popover open={open} onOpenChange={setOpen}>
      <PopoverTrigger>
        <button
          type="button"
          disabled={disabled}
          className="flex h-full shrink-0 items-center gap-1.5 rounded-l-control border-r border-border-strong px-2 @3xs:pr-2.5 @3xs:pl-3 text-text tabular-nums enabled:hover:bg-muted"
        >
          <span className="hidden @3xs:contents">{chosen && <Flag country={chosen.code} />}</span>
          <span className="sr-only">Country code</span>
          {code}
          <ChevronDown aria-hidden className="hidden size-4 text-muted-text @3xs:block" />
        </button>
      </PopoverTrigger>
      <PopoverContent align="start" className="w-56 p-0 max-md:p-4">
        <Command>
          <CommandInput autoFocus placeholder="Search country…" />
          <CommandList>
            <CommandEmpty>No results.</CommandEmpty>
            <CommandGroup>
              {PHONE_COUNTRIES.map((one) => (
                <CommandItem
                  key={one.code}
                  value={`${one.name} ${callingCode(one.code)}`}
                  onSelect={() => {
                    setOpen(false)
                    onChoose(one.code)
                  }}
                >
                  <Check aria-hidden className={cn('text-primary', one !== chosen && 'invisible')} />
                  <Flag country={one.code} />
                  <span className="flex-1">{one.name}</span>
                  <span className="text-muted-text tabular-nums">{callingCode(one.code)}</span>
                </CommandItem>
              ))}
            </CommandGroup>
          </CommandList>
        </Command>
      </PopoverContent>
    </Popover>
  )
}
