/*
 * Lets the user pick a campaign preset and see it on their own campaign before applying it. The
 * list comes from the platform or the built-in presets, a click only selects a card, and the
 * preview lays that preset's patch over the current form. The form itself is not changed here: the
 * button hands the shown preset to onApply, and the caller does the rest.
 */
import { useQuery } from '@tanstack/react-query'
import { WandSparkles } from 'lucide-react'
import { useState } from 'react'
import type { List } from '@/data/query'
import { get } from '@/lib/api'
import { ChoiceCard } from '@/ui/base/choice-card'
import type { CampaignForm } from './campaign-form'
import { BUILT_IN_CAMPAIGN_PRESETS, type CampaignPreset } from './presets'
import { TemplateSheet } from './template-sheet'

/** The platform's presets, or the built-in ones for as long as it has none. */
function useCampaignPresets() {
  // Once loaded, the list never counts as stale, so reopening the sheet while it is cached does
  // not fetch it again.
  const read = useQuery({
    queryKey: ['campaign-presets'],
    queryFn: () => get<List<CampaignPreset>>('/v1/sales/campaign-presets'),
    staleTime: Number.POSITIVE_INFINITY,
  })
  // While loading, after a failed first read and for an empty list, the length is undefined or 0,
  // so the built-in presets appear. The list can therefore change while the sheet is open.
  return read.data?.data.length ? read.data.data : BUILT_IN_CAMPAIGN_PRESETS
}

interface CampaignPresetsSheetProps {
  open: boolean
  onOpenChange: (open: boolean) => void
  form: CampaignForm
  onApply: (preset: CampaignPreset) => void
}

export function CampaignPresetsSheet({ open, onOpenChange, form, onApply }: CampaignPresetsSheetProps) {
  const presets = useCampaignPresets()
  // Holds the id rather than the preset, so that the choice is looked up again when the list
  // changes. An id the new list lacks simply leaves nothing selected.
  const [clicked, setClicked] = useState<string>()
  const selected = presets.find((preset) => preset.id === clicked)
  // Before a click, the first preset is previewed and can be applied though no card is marked.
  // This requires a list with at least one entry, built-in presets included.
  const shown = selected ?? presets[0]
  return (
    <TemplateSheet
      open={open}
      onOpenChange={onOpenChange}
      icon={WandSparkles}
      title="Campaign presets"
      description="A complete combination — layout, colours, copy, urgency and ordering rules. Your products, cover, gallery and reviews are never touched."
      preview={{ ...form, ...shown.patch }}
      applyLabel={`Apply “${shown.name}”`}
      onApply={() => onApply(shown)}
    >
      {presets.map((preset) => (
        <PresetCard
          key={preset.id}
          preset={preset}
          selected={preset === selected}
          onSelect={() => setClicked(preset.id)}
        />
      ))}
    </TemplateSheet>
  )
}

interface PresetCardProps {
  preset: CampaignPreset
  selected: boolean
  onSelect: () => void
}

/**
 * The strip runs from the accent to the secondary colour. A patch without a secondary one uses the
 * accent twice, giving a plain strip.
 */
const PresetCard = ({ preset: { name, summary, traits, patch }, selected, onSelect }: PresetCardProps) => (
  <ChoiceCard chosen={selected} title={name} hint={summary} onClick={onSelect} className="relative pl-5">
    <span
      aria-hidden
      className="absolute inset-y-2.5 left-2 w-1 rounded-full"
      style={{
        background: `linear-gradient(${patch.accent_color}, ${patch.secondary_color || patch.accent_color})`,
      }}
    />
    <span className="mt-1.5 flex flex-wrap gap-1">
      {traits.map((trait) => (
        <span key={trait} className="rounded-full bg-secondary px-2 py-0.5 text-small text-text">
          {trait}
        </span>
      ))}
    </span>
  </ChoiceCard>
)
