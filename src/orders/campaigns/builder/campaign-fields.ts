/*
 * Checks the whole campaign form and gives its sections access to single fields. A section
 * receives the form through SectionProps and can read and write one field with useOwnValue, while
 * campaignRules looks at the complete form, because the minimum selection has to be compared with
 * the chosen products. Each rule names a field in its path, so that its message lands there.
 */
import { type PathValue, useWatch } from 'react-hook-form'
import * as z from 'zod/mini'
import type { useRecordForm } from '@/ui/form/record-form'
import { BARCODE_TYPED, isBarcode } from '@/ui/scan/barcode'
import type { CampaignForm } from './campaign-form'

/** The form as its sections take it. */
export type CampaignFields = ReturnType<typeof useRecordForm<CampaignForm>>

export interface SectionProps {
  form: CampaignFields
}

/** As `form.value`, for lists that are typed into: a keystroke draws only the calling component again, not the page. */
export function useOwnValue<Name extends keyof CampaignForm>(
  { control, setValue, formState }: CampaignFields,
  name: Name,
) {
  const value = useWatch({ control, name }) as CampaignForm[Name]
  // Marks the form as changed at once, but validates only after a first submit, so a new form
  // shows no errors while it is being filled.
  const onChange = (next: CampaignForm[Name]) =>
    setValue(name, next as PathValue<CampaignForm, Name>, {
      shouldDirty: true,
      shouldValidate: formState.isSubmitted,
    })
  return { value, onChange }
}

/**
 * Outside 'multi' this is 0, which fits a list of any length. With 'multi', '3' and two products
 * fail, since 3 <= 2 is false.
 */
const mustPick = ({ selection_mode, min_select }: CampaignForm) => (selection_mode === 'multi' ? Number(min_select) : 0)

/** 0 would close the campaign, though whoever types it means "no limit". */
const isCap = (typed: string) => !typed.trim() || (Number(typed) >= 1 && !isBarcode(typed))
/**
 * The name serves as both the field that is read and the place of the error. '' passes, '0' is
 * refused.
 */
const cap = (name: 'max_orders' | 'max_per_customer') =>
  z.refine<CampaignForm>((form) => isCap(form[name]), {
    path: [name],
    error: 'Type a whole number of at least 1, or leave it empty',
  })

export const campaignRules = z.custom<CampaignForm>().check(
  z.refine(({ name }) => name.trim() !== '', { path: ['name'], error: 'Give the campaign a name' }),
  z.refine(({ items }) => items.length > 0, { path: ['items'], error: 'Add at least one product' }),
  z.refine(({ items }) => !items.some(({ quantity }) => isBarcode(String(quantity))), {
    path: ['items'],
    error: `${BARCODE_TYPED}.`,
  }),
  z.refine((form) => mustPick(form) <= form.items.length, {
    path: ['min_select'],
    error: 'The campaign has fewer products than that',
  }),
  cap('max_orders'),
  cap('max_per_customer'),
)
