import { ArrowRight, CreditCard, LoaderCircle, type LucideIcon, Wallet } from 'lucide-react'
import { type Plan, useWalletBalance } from '@/data/billing/billing'
import { formatPlanInterval, planPrice } from '@/data/billing/billing-plans'
import { round2, toNumber } from '@/lib/money'
import { LoadFailed } from '@/ui/base/load-failed'
import { formatTaka } from '@/ui/format'
import { Dialog, DialogContent, DialogDescription, DialogHeader, DialogTitle } from '@/ui/overlay/dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import type { PlanPayment } from './plan-payment'

interface CheckoutDialogProps extends OverlayProps {
  /** Stays while the dialog closes. */
  plan?: Plan
  isCurrent: boolean
  payment: PlanPayment
}

/** Asks how one cycle of a plan is paid. */
export function CheckoutDialog({ open, onOpenChange, plan, ...props }: CheckoutDialogProps) {
  return (
    <Dialog open={open && plan !== undefined} onOpenChange={onOpenChange}>
      <DialogContent>{plan && <Checkout {...props} plan={plan} onClose={() => onOpenChange(false)} />}</DialogContent>
    </Dialog>
  )
}

interface CheckoutProps extends Pick<CheckoutDialogProps, 'isCurrent' | 'payment'> {
  plan: Plan
  onClose: () => void
}

function Checkout({ plan, isCurrent, payment, onClose }: CheckoutProps) {
  const wallet = useWalletBalance()
  const balance = wallet.data && toNumber(wallet.data.data.balance)
  const price = toNumber(planPrice(plan))
  const shortfall = round2(price - (balance ?? 0))
  const isBusy = payment.isPayingFromWallet || payment.isPayingOnline

  const walletDetail = () => {
    if (balance === undefined) return 'Checking balance…'
    if (shortfall > 0) return `Balance ${formatTaka(balance)} — ${formatTaka(shortfall)} short. Add funds first.`
    return `Balance ${formatTaka(balance)} → ${formatTaka(round2(balance - price))} after`
  }
  return (
    <>
      <DialogHeader>
        <DialogTitle>{isCurrent ? `Renew ${plan.name}` : `Subscribe to ${plan.name}`}</DialogTitle>
        <DialogDescription>
          {formatTaka(price)} for one {formatPlanInterval(plan.interval)} cycle. Choose how to pay.
        </DialogDescription>
      </DialogHeader>
      <div className="grid gap-2">
        {wallet.isLoadingError ? (
          <LoadFailed what="Your wallet" form="notice" read={wallet} />
        ) : (
          <PayOptionButton
            icon={Wallet}
            title="Pay from wallet"
            detail={walletDetail()}
            disabled={isBusy || balance === undefined || shortfall > 0}
            loading={payment.isPayingFromWallet}
            onClick={() => payment.payFromWallet(plan, onClose)}
          />
        )}
        <PayOptionButton
          icon={CreditCard}
          title="Pay online"
          detail="Card, bKash, Nagad or bank — via EPS."
          disabled={isBusy}
          loading={payment.isPayingOnline}
          onClick={() => payment.payOnline(plan, onClose)}
        />
      </div>
      {toNumber(plan.wallet_credit) > 0 && (
        <p className="text-small text-muted-text">
          The {formatTaka(plan.wallet_credit)} credit bundled with this package comes with online payments only — a
          package bought from the wallet does not top it back up.
        </p>
      )}
    </>
  )
}

interface PayOptionButtonProps {
  icon: LucideIcon
  title: string
  detail: string
  disabled: boolean
  /** This way is being gone. */
  loading: boolean
  onClick: () => void
}

const PayOptionButton = ({ icon, title, detail, disabled, loading, onClick }: PayOptionButtonProps) => {
  const Icon = loading ? LoaderCircle : icon
  return (
    <button
      type="button"
      disabled={disabled}
      aria-busy={loading || undefined}
      onClick={onClick}
      className="flex items-center gap-3 rounded-control border border-border-strong p-3 text-start transition-colors duration-(--time-press) enabled:hover:border-input enabled:hover:bg-muted disabled:cursor-not-allowed disabled:opacity-50 disabled:aria-busy:opacity-100"
    >
      <span className="grid size-8 shrink-0 place-items-center rounded-full bg-muted text-muted-text">
        <Icon aria-hidden className={loading ? 'size-4 animate-spin' : 'size-4'} />
      </span>
      <span className="grid min-w-0 flex-1">
        <span className="font-semibold text-heading">{title}</span>
        <span className="text-small text-muted-text tabular-nums">{detail}</span>
      </span>
      <ArrowRight aria-hidden className="size-4 shrink-0 text-muted-text" />
    </button>
  )
}
