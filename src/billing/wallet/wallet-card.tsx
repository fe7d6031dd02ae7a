/*
 * Shows the wallet's balance, the price of an SMS and of an email, and the spending limit, and
 * opens the sheets that add funds or change the limit. WalletCard makes the balance query and
 * passes its answer down; the parts below it keep no state and report clicks through callbacks.
 * Which sheet is open is held by useOpenRecord, so the names given to show and panel have to
 * match.
 */
import { type LucideIcon, Mail, MessageSquare, Plus, Shield, Wallet as WalletIcon } from 'lucide-react'
import { useWalletBalance, type Wallet } from '@/data/billing/billing'
import { leftOfLimit, messagesLeft } from '@/data/billing/message-count'
import { toNumber } from '@/lib/money'
import { Alert } from '@/ui/base/alert'
import { Button } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { Card } from '@/ui/base/card'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'
import { cn } from '@/ui/cn'
import { formatTaka } from '@/ui/format'
import { OnDemand } from '@/ui/overlay/on-demand'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { countText } from '@/ui/table/labels'
import { UsageBar } from '../plan/usage-bar'

/**
 * Dynamic imports let the sheets load apart from the card. At module level they stay the same
 * functions from one render to the next.
 */
const loadFunds = () => import('./add-funds-sheet')
const loadLimit = () => import('./spending-limit-sheet')

/** The shop's prepaid money: what is left, what it pays for, and how much of it may be spent. */
export function WalletCard() {
  const read = useWalletBalance()
  const { data } = read
  const { show, panel } = useOpenRecord<never, 'funds' | 'limit'>()
  // True when the first load failed. A failed refetch with data in hand leaves it false, so the
  // card stays up with the last balance it got.
  if (read.isLoadingError) {
    return (
      <Card className="flex flex-col">
        <LoadFailed what="Your wallet" read={read} className="flex-1 border-0" />
      </Card>
    )
  }
  // Neither failed nor answered yet; past this line there is a wallet to draw.
  if (!data) return <Skeleton aria-busy className="h-80 rounded-card" />
  const wallet = data.data
  return (
    <Card className="flex flex-col">
      <Balance wallet={wallet} onAddFunds={() => show('funds')} />
      <SpendingLimit limit={wallet.spending_limit} onEdit={() => show('limit')} />
      <OnDemand load={loadFunds} {...panel('funds')} smsPrice={toNumber(wallet.prices?.sms)} />
      <OnDemand load={loadLimit} {...panel('limit')} />
    </Card>
  )
}

function Balance({ wallet, onAddFunds }: { wallet: Wallet; onAddFunds: () => void }) {
  // Converted to a number for the comparison that brings up the empty-balance alert, which shows
  // at exactly 0 and below it.
  const balance = toNumber(wallet.balance)
  return (
    <div className="flex-1 rounded-t-card bg-muted px-4 pt-3.5 pb-4">
      <p className="flex items-center gap-1.5 text-small text-muted-text">
        <WalletIcon aria-hidden className="size-4" />
        Marquelo wallet
      </p>
      <p className="text-title-large font-semibold text-heading tabular-nums">{formatTaka(balance)}</p>
      <p className="text-small text-muted-text">Pays for your package, SMS, email and paid addons.</p>
      <div className="mt-3 grid grid-cols-2 divide-x border-y *:py-2 [&>*+*]:pl-3">
        <MessagePriceTile icon={MessageSquare} label="per SMS" channel="sms" wallet={wallet} />
        <MessagePriceTile icon={Mail} label="per email" channel="email" wallet={wallet} />
      </div>
      <Can ability="settings.billing.update">
        <Button className="mt-3.5 w-full" onClick={onAddFunds}>
          <Plus aria-hidden />
          Add funds
        </Button>
      </Can>
      {balance <= 0 && (
        <Alert variant="warning" role="note" className="mt-3 text-table">
          Balance is empty — SMS and email notifications won't be sent, and you can't pay for a package from the wallet,
          until you top up.
        </Alert>
      )}
    </div>
  )
}

interface MessagePriceTileProps {
  icon: LucideIcon
  label: string
  /**
   * Tied to the keys of the price list, so the compiler refuses a tile for a channel that has no
   * price field.
   */
  channel: keyof Wallet['prices']
  wallet: Wallet
}

function MessagePriceTile({ icon: Icon, label, channel, wallet }: MessagePriceTileProps) {
  // Undefined hides the line, while 0 is still shown as "≈ 0 left". The price above it falls back
  // to 0 when there is none.
  const left = messagesLeft(wallet, channel)
  return (
    <div className="min-w-0 tabular-nums">
      <p className="flex items-center gap-1.5 text-small text-muted-text">
        <Icon aria-hidden className="size-4" />
        {label}
      </p>
      <p className="font-semibold text-heading">{formatTaka(wallet.prices?.[channel] ?? 0)}</p>
      {left !== undefined && <p className="text-small text-muted-text">≈ {countText(left)} left</p>}
    </div>
  )
}

function SpendingLimit({ limit, onEdit }: { limit?: Wallet['spending_limit']; onEdit: () => void }) {
  const cap = toNumber(limit?.amount)
  // The check for undefined has to be explicit, since undefined !== 'unlimited' is true; it also
  // lets TypeScript treat limit as defined wherever isSet holds. A cap above 0 keeps the division
  // below from a zero divisor, and a period without such an amount reads as no limit.
  const isSet = limit !== undefined && limit?.period !== 'unlimited' && cap > 0
  // A whole percentage, held at 100 so the bar cannot overrun: 250 of 1000 gives 25, and 1300 of
  // 1000 gives 130, cut to 100. As 996 of 1000 also rounds to 100, the notice that messages stop
  // does not go by this figure but asks leftOfLimit.
  const share = isSet ? Math.min(100, Math.round((toNumber(limit.spent) / cap) * 100)) : 0
  return (
    <div className="grid gap-2 border-t px-4 pt-2 pb-3.5">
      <div className="flex items-center justify-between gap-3">
        <p className="flex items-center gap-1.5 font-semibold text-heading">
          <Shield aria-hidden className="size-4" />
          Spending limit
        </p>
        {/* It is one of the shop's settings. */}
        <Can ability="settings.store.update">
          <Button variant="ghost" size="sm" className="-mr-3" onClick={onEdit}>
            {isSet ? 'Edit' : 'Set limit'}
          </Button>
        </Can>
      </div>
      {isSet ? (
        <>
          <p className="flex flex-wrap justify-between gap-x-3 text-small text-muted-text">
            Used this {limit.period === 'yearly' ? 'year' : 'month'}
            <span className="tabular-nums">
              <b className={cn('font-semibold', share >= 100 ? 'text-destructive' : 'text-heading')}>
                {formatTaka(limit.spent)}
              </b>{' '}
              / {formatTaka(cap)}
            </span>
          </p>
          <UsageBar pct={share} tone={share >= 100 ? 'destructive' : 'primary'} />
          {leftOfLimit({ spending_limit: limit }) === 0 && (
            <p className="text-small text-destructive">
              No SMS or email leaves before the next {limit.period === 'yearly' ? 'year' : 'month'}, verification codes
              included, unless you raise the limit.
            </p>
          )}
        </>
      ) : (
        <p className="text-small text-muted-text">No cap — the wallet can be debited up to its full balance.</p>
      )}
    </div>
  )
}
