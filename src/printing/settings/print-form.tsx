/*
 * Shares one form through a context and offers the fields that the print tabs are built from, each
 * tied to a setting by its name. The fields read and write that form directly, so an edit outlives
 * a change of tab and is seen by whatever else watches the form. The types of the names let a
 * field take only settings whose values it can hold. All of it must be rendered below the
 * provider.
 */
import { createContext, type ReactNode, useContext, useState } from 'react'
import type { StoreSettings } from '@/data/settings/settings-defaults'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { SwitchField } from '@/ui/base/switch-field'
import { cn } from '@/ui/cn'
import { NumberInput } from '@/ui/input/number-input'
import { Combobox } from '@/ui/picker/combobox'
import { OptionSelect } from '@/ui/picker/option-select'
import type { ComboboxOption } from '@/ui/picker/options'
import { Fields } from '@/ui/settings/settings-card'
import type { useSettingsForm } from '@/ui/settings/settings-form'

const PrintForm = createContext<ReturnType<typeof useSettingsForm> | null>(null)
export const PrintFormProvider = PrintForm.Provider

/** The one form over all print settings, which every tab edits. */
export function usePrintForm() {
  const form = useContext(PrintForm)
  // The context starts as null, so a field outside the provider stops here with a clear message
  // instead of failing later on a missing form.
  if (!form) throw new Error('Print settings stand in their form')
  return form
}

/**
 * Maps each setting to its own name where its value fits and to never where it doesn't, then reads
 * all entries as one union. The "-?" keeps undefined from optional settings out of that union.
 */
type KeysOf<Value> = {
  [Key in keyof StoreSettings]-?: StoreSettings[Key] extends Value ? Key : never
}[keyof StoreSettings]
/**
 * Takes settings that are plain strings as well as those that may be null.
 */
type TextKey = KeysOf<string | null>

interface SettingProps<Key extends keyof StoreSettings> {
  name: Key
  label: string
  hint?: string
  className?: string
}

/** Fields in pairs; beside the preview there is less room than on other pages. */
export const Pairs = ({ children }: { children: ReactNode }) => (
  <Fields className="@[30rem]:grid-cols-2">{children}</Fields>
)

interface TextSettingProps extends SettingProps<TextKey> {
  placeholder?: string
  maxLength?: number
}

export const TextSetting = ({ name, placeholder, maxLength, ...field }: TextSettingProps) => (
  <Field {...field}>
    <Input {...usePrintForm().text(name)} placeholder={placeholder} maxLength={maxLength} />
  </Field>
)

interface NumberSettingProps extends SettingProps<KeysOf<number>> {
  min: number
  max: number
  decimals?: number
}

/** Holds a number, or null while it is empty. */
export function NumberSetting({ name, min, max, decimals, ...field }: NumberSettingProps) {
  const { value, onChange } = usePrintForm().value(name)
  // A number can't hold "1." on the way to "1.3".
  const [typed, setTyped] = useState<string>()
  return (
    <Field {...field}>
      <NumberInput
        min={min}
        max={max}
        decimals={decimals}
        value={typed ?? value}
        onChange={(text) => {
          // The text is kept beside the number: "1." puts 1 into the form while the field still
          // shows "1.", and "1.3" then puts 1.3. Leaving the field drops the text, so it shows the
          // form's number again.
          setTyped(text)
          // An empty text must become null, because Number('') is 0, a real value for a margin.
          // The cast is needed since the names allowed here have the plain type number.
          onChange((text === '' ? null : Number(text)) as number)
        }}
        onBlur={() => setTyped(undefined)}
        className="text-left"
      />
    </Field>
  )
}

interface ChoiceSettingProps extends SettingProps<TextKey> {
  options: { value: string; label: string }[]
}

export const ChoiceSetting = ({ name, options, ...field }: ChoiceSettingProps) => {
  // A null setting is shown as an empty string, which keeps the select controlled.
  const { value, onChange } = usePrintForm().value(name)
  return (
    <Field {...field}>
      <OptionSelect options={options} value={value ?? ''} onChange={onChange} />
    </Field>
  )
}

interface PaperSettingProps extends Omit<SettingProps<TextKey>, 'label'> {
  options: ComboboxOption[]
}

/**
 * The label is fixed but stands before the spread, and the choice can't be cleared, so a paper can
 * be changed but not emptied from here.
 */
export const PaperSetting = ({ name, options, ...field }: PaperSettingProps) => {
  const { value, onChange } = usePrintForm().value(name)
  return (
    <Field label="Paper size" {...field}>
      <Combobox
        options={options}
        value={value ?? ''}
        onChange={onChange}
        clearable={false}
        placeholder="Select paper…"
      />
    </Field>
  )
}

export const SwitchSetting = ({ name, className, ...field }: SettingProps<KeysOf<boolean>>) => (
  <SwitchField {...field} {...usePrintForm().value(name)} className={cn('items-start', className)} />
)
