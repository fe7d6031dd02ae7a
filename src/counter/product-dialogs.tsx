import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { OnDemand } from '@/ui/overlay/on-demand'
import { cartCounts } from './cart/cart-counts'
import type { Sale } from './sale/sale'
import type { CartActions } from './sale/use-cart'

const loadVariants = () => import('./browse/variant-picker')
const loadTiers = () => import('./browse/wholesale-tier-dialog')

interface ProductDialogsProps {
  cart: CartActions
  lines: Sale['lines']
}

/** What is asked about a product before it comes into the cart. */
export function ProductDialogs({ cart, lines }: ProductDialogsProps) {
  const { row: asked, panel } = cart.dialogs
  return (
    <>
      <OnDemand
        load={loadVariants}
        {...panel('variants')}
        asked={asked}
        cartQtyByVariant={cartCounts(lines).qtyByVariant}
        onPick={cart.addVariantPicks}
      />
      <OnDemand load={loadTiers} {...panel('tiers')} product={asked?.product} lines={lines} onAdd={cart.addTierLine} />
      <StockDialog {...cart.questions} />
    </>
  )
}

function StockDialog({ row: question, panel, close }: CartActions['questions']) {
  const isAllowed = question?.goOn !== undefined
  return (
    <ConfirmDialog
      {...panel('stock')}
      title={isAllowed ? 'Not enough stock' : 'Out of stock'}
      description={<span className="whitespace-pre-line">{question?.text}</span>}
      confirmLabel={isAllowed ? 'Add anyway' : 'OK'}
      variant={isAllowed ? 'default' : 'destructive'}
      onConfirm={() => {
        close()
        question?.goOn?.()
      }}
    />
  )
}
