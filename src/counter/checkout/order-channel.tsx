import {
  Clapperboard,
  Image,
  type LucideIcon,
  MessageCircle,
  MousePointer,
  Phone,
  ShoppingBag,
  Users,
} from 'lucide-react'
import { Field } from '@/ui/base/field'
import { useIsMobile } from '@/ui/media-query'
import { Combobox } from '@/ui/picker/combobox'
import { DEFAULT_CHANNEL_KEY, POS_CHANNELS, type PosChannel } from '../channels'
import { ChoiceChip } from './choice-chip'
import { DefaultChoice } from './default-choice'

const LOOKS: Record<PosChannel, [icon: LucideIcon, hue: string]> = {
  pos: [ShoppingBag, 'chart-8'],
  facebook: [Users, 'chart-1'],
  instagram: [Image, 'chart-7'],
  whatsapp: [MessageCircle, 'chart-3'],
  tiktok: [Clapperboard, 'chart-5'],
  phone: [Phone, 'chart-4'],
  website: [MousePointer, 'chart-6'],
}

const OPTIONS = POS_CHANNELS.map(({ id, label }) => ({ value: id, label }))

export interface OrderChannelProps {
  channel: PosChannel
  onChannelChange: (channel: PosChannel) => void
}

/** Where the customer came from. */
export function OrderChannel({ channel, onChannelChange }: OrderChannelProps) {
  const keep = (
    <DefaultChoice id="default-channel-checkbox" value={channel} storageKey={DEFAULT_CHANNEL_KEY} fallback="pos" />
  )
  if (useIsMobile()) {
    return (
      <div>
        <Field label="Channel">
          <Combobox
            placeholder="Select channel…"
            options={OPTIONS}
            value={channel}
            onChange={(id) => onChannelChange(id as PosChannel)}
            clearable={false}
          />
        </Field>
        {keep}
      </div>
    )
  }
  return (
    <section className="grid gap-2">
      <h3 className="text-title-small font-semibold text-heading">Order channel</h3>
      <div className="flex flex-wrap gap-1.5">
        {POS_CHANNELS.map(({ id, label }) => {
          const [icon, hue] = LOOKS[id]
          return (
            <ChoiceChip key={id} look={{ icon, hue }} chosen={id === channel} onChoose={() => onChannelChange(id)}>
              {label}
            </ChoiceChip>
          )
        })}
        <div className="ml-1.5">{keep}</div>
      </div>
    </section>
  )
}
