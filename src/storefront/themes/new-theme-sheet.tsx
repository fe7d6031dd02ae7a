import { useState } from 'react'
import { applyPreset, type ThemePreset } from '@/data/storefront/theme-presets'
import { THEME_DEFAULTS } from '@/data/storefront/theme-settings'
import { useCreateTheme } from '@/data/storefront/themes'
import { ChoiceCard } from '@/ui/base/choice-card'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { useRecordForm } from '@/ui/form/record-form'
import { FormSheet } from '@/ui/overlay/form-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { PresetPreview } from '../editor/preset-preview'

/** Makes a draft from a preset. A name alone counts as work that could be lost. */
export default function NewThemeSheet({ presets, ...sheet }: OverlayProps & { presets: ThemePreset[] }) {
  const create = useCreateTheme()
  const [picked, setPicked] = useState('')
  const preset = presets.find(({ key }) => key === picked) ?? presets[0]
  const form = useRecordForm({ open: sheet.open, start: () => ({ name: '' }) })
  const changeOpen = (open: boolean) => {
    if (!open) setPicked('')
    sheet.onOpenChange(open)
  }
  return (
    <FormSheet
      open={sheet.open}
      onOpenChange={changeOpen}
      title="New theme"
      description="Pick a starting look. It saves as a draft — nothing changes for customers until you publish it."
      saveLabel="Create theme"
      asks={form.watch('name').trim() !== ''}
      form={form}
      onSubmit={({ name }) =>
        create.mutateAsync({
          name: name.trim() || preset.label,
          preset_key: preset.key,
          settings: applyPreset(THEME_DEFAULTS, preset),
        })
      }
    >
      <Field label="Name" hint="For your own reference. Defaults to the preset name.">
        <Input autoFocus maxLength={120} placeholder={preset.label} {...form.text('name')} />
      </Field>
      <section aria-label="Starting look" className="grid grid-cols-1 gap-2">
        <h3 className="text-table font-medium text-heading">Starting look</h3>
        {presets.map((one) => (
          <ChoiceCard
            key={one.key}
            chosen={one === preset}
            title={one.label}
            hint={one.vertical}
            onClick={() => setPicked(one.key)}
          >
            <span className="mt-2 block">
              <PresetPreview preset={one} />
            </span>
          </ChoiceCard>
        ))}
      </section>
    </FormSheet>
  )
}
