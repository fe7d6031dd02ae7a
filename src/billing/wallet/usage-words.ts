import type { WalletUsage, WalletUsageEntry } from '@/data/billing/billing'
import { titleize } from '@/data/orders/order-wording'
import { countText } from '@/ui/table/labels'

const ADDON = 'addon:'

/** Names what a debit was spent on: the add-on where it is known, else the channel. */
export function spendSourceLabel(
  { channel, reference }: Pick<WalletUsageEntry, 'channel' | 'reference'>,
  summary: Pick<WalletUsage['summary'][number], 'source' | 'label'>[],
) {
  const code =
    channel === 'addon' && reference?.startsWith(ADDON) ? reference.slice(ADDON.length) : (channel ?? 'other')
  return summary.find(({ source }) => source === code)?.label ?? code
}

/** Who was written to, what was asked, or what was worked on. */
export function usageDetailText({ meta }: Pick<WalletUsageEntry, 'meta'>) {
  if (!meta) return undefined
  const { address, prompt, entity, rows, addon } = meta
  if (address) return `“${address}”`
  if (prompt) return `“${prompt}”`
  if (entity) {
    return rows ? `${titleize(entity)} · ${countText(rows)} rows` : titleize(entity)
  }
  return addon || undefined
}

/** How large the work of a model was. */
export const usageSizeText = ({ meta }: Pick<WalletUsageEntry, 'meta'>) =>
  [meta?.tokens && `${countText(meta.tokens)} tokens`, meta?.model].filter(Boolean).join(' · ')
