import * as z from 'zod/mini'
import type { useRecordForm } from '@/ui/form/record-form'
import type { CampaignForm } from './campaign-form'

/** The form as its sections take it. */
export type CampaignFields = ReturnType<typeof useRecordForm<CampaignForm>>

export interface SectionProps {
  form: CampaignFields
}

const mustPick = ({ selection_mode, min_select }: CampaignForm) => (selection_mode === 'multi' ? Number(min_select) : 0)

export const campaignRules = z.custom<CampaignForm>().check(
  z.refine(({ name }) => name.trim() !== '', { path: ['name'], error: 'Give the campaign a name' }),
  z.refine(({ items }) => items.length > 0, { path: ['items'], error: 'Add at least one product' }),
  z.refine((form) => mustPick(form) <= form.items.length, {
    path: ['min_select'],
    error: 'The campaign has fewer products than that',
  }),
)
