import { Copy, WandSparkles } from 'lucide-react'
import { useCan } from '@/lib/me'
import { toast } from '@/lib/toast'
import { Button } from '@/ui/base/button'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { useOpenRecord } from '@/ui/overlay/open-record'
import type { SectionProps } from './campaign-fields'
import { CampaignPresetsSheet } from './campaign-presets-sheet'
import { CopyCampaignSheet } from './copy-campaign-sheet'
import { allowedPatch, type CampaignPatch, replacesWork, templateFromCampaign } from './template'

interface Choice {
  label: string
  patch: CampaignPatch
  warning?: string
}

const PRESET_WARNING =
  'This replaces the headline, subheadline, highlights, colours, layout and ordering rules. Your products, cover, gallery and reviews stay as they are.'

/** Two ways to fill the form in one step. What somebody has put together is only replaced after a question. */
export function CampaignTemplates({ form, campaignId }: SectionProps & { campaignId?: number }) {
  const can = useCan()
  const { row: held, show, close, panel } = useOpenRecord<Choice, 'presets' | 'copy' | 'question'>()

  const apply = ({ label, patch }: Choice) => {
    close()
    form.reset({ ...form.getValues(), ...patch }, { keepDefaultValues: true })
    toast.success(`Applied “${label}”`)
  }
  const choose = (choice: Choice) => {
    const allowed = { ...choice, patch: allowedPatch(choice.patch, can) }
    if (replacesWork(form.getValues(), allowed.patch)) show('question', allowed)
    else apply(allowed)
  }
  return (
    <>
      <Button variant="outline" size="sm" onClick={() => show('presets')}>
        <WandSparkles aria-hidden />
        Presets
      </Button>
      <Button variant="outline" size="sm" onClick={() => show('copy')}>
        <Copy aria-hidden />
        Copy from previous
      </Button>
      <CampaignPresetsSheet
        {...panel('presets')}
        form={form.getValues()}
        onApply={({ name, patch }) => choose({ label: name, patch, warning: PRESET_WARNING })}
      />
      <CopyCampaignSheet
        {...panel('copy')}
        form={form.getValues()}
        excludeId={campaignId}
        onApply={(campaign) => choose({ label: campaign.name, patch: templateFromCampaign(campaign) })}
      />
      <ConfirmDialog
        {...panel('question')}
        title={`Apply “${held?.label}”?`}
        description={held?.warning}
        confirmLabel="Apply"
        onConfirm={() => held && apply(held)}
      />
    </>
  )
}
