import { useState } from 'react'
import type { CartLine } from '@/data/counter/counter-cart'
import { useCustomer } from '@/data/customers/customers'
import { toast } from '@/lib/toast'
import { idOrNull } from '@/ui/field-texts'
import { useMinute } from '@/ui/minute'
import { cartFigures } from '../cart/figures'
import { useScans } from '../scan/use-scans'
import { deliveryOf } from './delivery'
import { type Opening, useRules, useTill } from './opening'
import { EMPTY_CART, newSale, type Sale } from './sale'
import { restoreCart } from './saved-cart'
import { type Storing, useStanding } from './use-standing'
import { useWarehouse } from './use-warehouse'

/** The sale in progress, with all that follows from it. It is not complete while something scanned is under way. */
export function useSale(opening: Opening, onFound: () => void) {
  const { settings, tax } = useRules()
  const fulfillment = settings.pos_default_fulfillment_type === 'delivery' ? 'delivery' : 'pickup'

  /** A till brings its saved cart. Without one, whatever is being sold goes on. */
  const begin = (current?: Sale) => {
    const { session, records } = opening
    if (session?.cart) return restoreCart(session.cart, tax, records)
    return current?.lines.length ? current : newSale(fulfillment)
  }
  const saved = opening.session?.cart
  const [sale, setSale] = useState(() => begin())
  const standing = useStanding(saved?.sale_key)
  const [begun, setBegun] = useState(opening)
  if (begun !== opening) {
    setBegun(opening)
    setSale(begin)
    if (saved) standing.begin(saved.sale_key)
  }

  const scans = useScans(onFound, standing)
  const isEmpty = sale.lines.length === 0
  const [wasEmpty, setWasEmpty] = useState(isEmpty)
  // An emptied cart is the next customer's, sold or not.
  if (wasEmpty !== isEmpty) {
    setWasEmpty(isEmpty)
    if (isEmpty) {
      standing.begin()
      // Whose goods are waiting already has nothing to do with this customer.
      setSale((now) => (scans.isNextWaiting ? newSale(fulfillment) : { ...now, tenders: [], remark: '' }))
    }
  }
  const change = (changes: Partial<Sale> | ((sale: Sale) => Sale)) => {
    if (standing.refuses()) return
    setSale(typeof changes === 'function' ? changes : (now) => ({ ...now, ...changes }))
  }

  const read = useCustomer(idOrNull(sale.customer))
  const customer = sale.customer ? read.data?.data : undefined
  // A label's discount begins and ends while the cart stands here.
  useMinute()
  const till = useTill()
  // Another till counts only once its own cart has been read.
  const session = till && till.id === opening.session?.id ? till : null
  return {
    ...standing,
    sale,
    change,
    /** Runs what stores the cart, which rests until all that was scanned is in it. */
    store: async <Answer>(storing: Storing<Answer>) => {
      if (standing.refuses(storing.as)) return
      if (!scans.isUnderWay) return standing.store(storing)
      toast.info('What was scanned is still being looked up')
    },
    /** Runs what fills the empty cart. What was scanned joins it there. */
    fill: standing.lock,
    scans,
    /** Answers the way back to the tax and the payments that followed the cart, until a scanned code was typed over them. */
    rememberFollowing: () => {
      const { isTaxManual, tenders } = sale
      return () =>
        change((now) => ({
          ...now,
          isTaxManual,
          tenders: now.tenders.map((tender, index) => ({ ...tender, follows_total: tenders[index]?.follows_total })),
        }))
    },
    /** Puts a whole sale in place of this one, also while this one is being stored. */
    replace: setSale,
    /** Goes on with a cart that was put aside, by its own name: it may still stand in another window. */
    takeBack: (cart: Sale, key?: string | null) => {
      setSale(cart)
      if (key) standing.begin(key)
    },
    /** Begins the next sale: the same customer's, where something is left of the cart. What waits goes on waiting then. */
    reset: (left: CartLine[] = []) => {
      standing.begin(undefined, left.length > 0)
      setSale((now) => (left.length > 0 ? { ...now, ...EMPTY_CART, tenders: [], lines: left } : newSale(fulfillment)))
    },
    settings,
    tax,
    customer,
    // Also after a change: until it is read anew, a corrected address is still the old one here.
    isCustomerLoading: read.isFetching,
    figures: cartFigures(sale, tax, customer?.labels),
    delivery: deliveryOf(sale, customer),
    session,
    /** Nobody sells here before a register is open. */
    needsTill: settings.pos_require_open_register && !session,
    warehouse: useWarehouse(),
  }
}

export type Counter = ReturnType<typeof useSale>
