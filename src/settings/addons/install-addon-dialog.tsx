import { Wallet } from 'lucide-react'
import type { ReactNode } from 'react'
import { useWalletBalance } from '@/data/billing/billing'
import type { Addon } from '@/data/settings/addons'
import { toNumber } from '@/lib/money'
import { Alert } from '@/ui/base/alert'
import { Button } from '@/ui/base/button'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'
import { cn } from '@/ui/cn'
import { formatTaka } from '@/ui/format'
import { Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from '@/ui/overlay/dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { addonPricingText } from './addon-pricing'

interface InstallAddonDialogProps extends OverlayProps {
  addon?: Addon
  onConfirm: () => void
  /** The installation is under way. */
  loading: boolean
}

/** Asks before the wallet pays for an add-on. */
export function InstallAddonDialog({ addon, open, onOpenChange, ...offer }: InstallAddonDialogProps) {
  if (!addon) return null
  return (
    <Dialog open={open} onOpenChange={onOpenChange} busy={offer.loading}>
      <DialogContent className="max-w-md">
        <DialogHeader>
          <DialogTitle>Install {addon.name}?</DialogTitle>
          {addon.description && <DialogDescription>{addon.description}</DialogDescription>}
        </DialogHeader>
        <Offer {...offer} addon={addon} onCancel={() => onOpenChange(false)} />
      </DialogContent>
    </Dialog>
  )
}

interface OfferProps extends Pick<InstallAddonDialogProps, 'onConfirm' | 'loading'> {
  addon: Addon
  onCancel: () => void
}

/** It is made anew at each opening, and so reads the balance anew. */
function Offer({ addon, onConfirm, onCancel, loading }: OfferProps) {
  const wallet = useWalletBalance()
  const balance = wallet.data?.data.balance
  const due = toNumber(addon.due_on_install)
  const isCharged = due > 0
  const isShort = isCharged && balance !== undefined && toNumber(balance) < due
  const later = addonPricingText(addon)
  return (
    <>
      <dl className="border-y">
        <Line label="Charged now">{isCharged ? formatTaka(due) : 'Nothing'}</Line>
        {later && <Line label="Then">{later}</Line>}
      </dl>
      <div className="grid gap-1">
        {toNumber(addon.install_fee) > 0 && (
          <p className="text-small text-muted-text">Includes a one-off setup fee of {formatTaka(addon.install_fee)}.</p>
        )}
        <div className="flex items-center justify-between gap-4">
          <span className="flex items-center gap-2 text-muted-text">
            <Wallet aria-hidden className="size-4" />
            Wallet balance
          </span>
          {wallet.isPending ? (
            <Skeleton className="h-4 w-20" />
          ) : (
            <span className={cn('font-semibold tabular-nums', isShort ? 'text-destructive' : 'text-heading')}>
              {balance === undefined ? '—' : formatTaka(balance)}
            </span>
          )}
        </div>
      </div>
      {wallet.isLoadingError && <LoadFailed form="notice" what="The wallet" read={wallet} />}
      {isShort && (
        <Alert variant="destructive">
          Not enough balance — you need {formatTaka(due - toNumber(balance))} more. Add funds and try again.
        </Alert>
      )}
      <DialogFooter>
        <Button variant="outline" disabled={loading} onClick={onCancel}>
          Cancel
        </Button>
        <Button loading={loading} disabled={isShort || (isCharged && balance === undefined)} onClick={onConfirm}>
          {isCharged ? `Pay ${formatTaka(due)} & install` : 'Install'}
        </Button>
      </DialogFooter>
    </>
  )
}

const Line = ({ label, children }: { label: string; children: ReactNode }) => (
  <div className="flex items-baseline justify-between gap-4 py-2.5 not-first:border-t">
    <dt>{label}</dt>
    <dd className="text-end font-semibold text-heading tabular-nums">{children}</dd>
  </div>
)
