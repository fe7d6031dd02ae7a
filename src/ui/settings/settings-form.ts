import { useState } from 'react'
import { tellFailure } from '@/data/lost-answer'
import { type SettingsChange, useSettings, useUpdateSettings } from '@/data/settings/settings'
import { EMPTY, type StoreSettings } from '@/data/settings/settings-defaults'
import { toast } from '@/lib/toast'
import { useRecordForm } from '@/ui/form/record-form'

const FAILED = 'Failed to save settings'

/**
 * The form of every page that edits the shop's settings record. It is filled by a read of this opening, so that no save
 * can write defaults, or undo what a colleague has changed meanwhile.
 */
export function useSettingsForm() {
  const update = useUpdateSettings()
  const [saving, setSaving] = useState(false)
  const form = useRecordForm({
    start: (answer?: { data: StoreSettings }): StoreSettings => ({ ...EMPTY, ...answer?.data }),
    read: useSettings(),
  })

  /** Sends these keys and no others, so that pages never overwrite each other. */
  const save = async (
    keys: (keyof StoreSettings)[],
    label: string,
    extra: (values: StoreSettings) => SettingsChange = () => ({}),
  ) => {
    // From here on, since a second press would send it all again.
    setSaving(true)
    toast.dismiss(FAILED)
    let saved: SettingsChange
    try {
      if (!(await form.isUpToDate())) return false
      const values = form.getValues()
      saved = Object.fromEntries(keys.map((key) => [key, values[key]]))
      await update.mutateAsync({ ...saved, ...extra(values) })
    } catch (error) {
      tellFailure(error, FAILED, FAILED)
      return false
    } finally {
      setSaving(false)
    }
    toast.success(`${label} saved`)
    // What was changed while the request ran, or belongs to another card, stays a change.
    form.reset({ ...form.stored(), ...saved }, { keepValues: true })
    return true
  }
  return { ...form, save, saving }
}

export type SettingsForm = ReturnType<typeof useSettingsForm>
