import { useWalletBalance } from '@/data/billing/billing'
import { leftOfLimit } from '@/data/billing/message-count'
import { tellFailure } from '@/data/lost-answer'
import type { MessageChannel } from '@/data/settings/notification-templates'
import { useSettings, useUpdateSettings } from '@/data/settings/settings'
import { useCan, useKnowsRights } from '@/lib/me'
import { Link } from '@/lib/navigation'
import { toast } from '@/lib/toast'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'
import { SwitchField } from '@/ui/base/switch-field'
import { formatTaka } from '@/ui/format'
import { LookOnly, SettingsPanel } from '@/ui/settings/settings-card'
import { CHANNEL_NAMES } from './channel-names'

/** The switch for everything that goes out on a channel, beside the wallet that pays for it. */
export function ChannelDelivery({ channel }: { channel: MessageChannel }) {
  const name = CHANNEL_NAMES[channel]
  const mayChange = useCan()('settings.store.update')
  const isReadOnly = useKnowsRights() && !mayChange
  return (
    <SettingsPanel
      title={`${name} delivery`}
      description={`A store-wide switch. Turning it off stops every ${name} message, whatever the individual templates below say. Verification codes and staff invites are never affected.`}
    >
      <div className="px-4 py-3">
        <ChannelSwitch channel={channel} disabled={!mayChange} />
      </div>
      <div className="px-4 py-3">
        <WalletLine />
      </div>
      {isReadOnly && <LookOnly className="px-4 py-3" />}
    </SettingsPanel>
  )
}

function ChannelSwitch({ channel, disabled }: { channel: MessageChannel; disabled: boolean }) {
  const settings = useSettings()
  const update = useUpdateSettings()
  const price = useWalletBalance().data?.data.prices?.[channel]
  const name = CHANNEL_NAMES[channel]
  const key = `${channel}_notifications_enabled` as const

  const turn = async (on: boolean) => {
    try {
      await update.mutateAsync({ [key]: on })
      toast.success(`${name} notifications ${on ? 'enabled' : 'disabled'}`)
    } catch (error) {
      tellFailure(error, 'Failed to update')
    }
  }
  if (settings.data) {
    return (
      <SwitchField
        label={`${name} notifications`}
        hint={`Order and payment updates sent by ${name}${price == null ? '' : ` — ${formatTaka(price)} each, from your wallet`}.`}
        value={settings.data.data[key] ?? true}
        disabled={disabled || update.isResting}
        onChange={turn}
      />
    )
  }
  if (settings.isPending) return <Skeleton className="h-10" />
  return <LoadFailed form="notice" what="The settings" read={settings} />
}

function WalletLine() {
  const wallet = useWalletBalance()
  if (wallet.isLoadingError) {
    return <LoadFailed form="notice" what="The wallet" read={wallet} />
  }
  const limited = wallet.data && leftOfLimit(wallet.data.data)
  return (
    <p className="flex flex-wrap items-center gap-x-2 text-table text-muted-text">
      Wallet balance:
      <span className="font-semibold text-heading tabular-nums">
        {wallet.data ? formatTaka(wallet.data.data.balance) : '—'}
      </span>
      {limited !== undefined && `${formatTaka(limited)} left of the spending limit`}
      <Link href="/dashboard/billing" className="text-primary hover:underline">
        Recharge
      </Link>
    </p>
  )
}
