import { useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { type SaleAnswer, usePosSale, useRetainChange } from '@/data/counter/counter'
import type { SaleReceipt } from '@/data/counter/counter-receipt'
import { customerRead, useSaveAddressOf } from '@/data/customers/customers'
import { lostNote } from '@/data/lost-answer'
import { unpaidOf, unverifiedOf } from '@/data/orders/order-figures'
import type { Order } from '@/data/orders/orders'
import { usePaymentMethods } from '@/data/payments/payment-methods'
import { useMissingAddon } from '@/data/settings/addons'
import { fieldErrorText } from '@/lib/api'
import { toMoney, toNumber } from '@/lib/money'
import { sounds } from '@/lib/sounds'
import { toast } from '@/lib/toast'
import { isOwed } from '@/payments/payment-lines'
import { readAlike } from '@/ui/format'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { linesMissingIn } from '../cart/lines'
import type { CartSaver } from './cart-saver'
import { addressAfterSale } from './delivery'
import { rereadRules } from './opening'
import { openingTenders, saleBody } from './sale-body'
import { defaultMethod } from './tenders'
import { usePaymentLink } from './use-payment-link'
import type { Counter } from './use-sale'

interface PlacedSale {
  order: Order
  receipt: SaleReceipt
  /** The total that the cashier saw and asked for, where the order came to another one. */
  asked?: number
  /** Why the courier that was promised isn't booked. */
  unsent?: string
  /** Where the customer can pay what is left. */
  linkUrl?: string
}

/** More was tendered than the order came to. */
interface Extra {
  order: Order
  amount: number
}

/** Why an order that was to leave at once is still here. */
function stayOf(order: Order) {
  const { fulfillment_status: status, dispatch_error: error } = order
  if (status && status !== 'unfulfilled' && status !== 'dispatch_failed') return
  return error ?? (unverifiedOf(order) > 0 ? 'Its payment is to be verified first' : 'The order says why')
}

/** Turns the sale into an order, and shows what came of it. */
export function usePlacing(counter: Counter, saver: CartSaver | undefined, isCouponDue: boolean) {
  const { sale, figures, settings, store, reset } = counter
  const cache = useQueryClient()
  const methods = usePaymentMethods('pos').data?.data ?? []
  const sell = usePosSale(counter.saleKey)
  const saveAddress = useSaveAddressOf()
  const retain = useRetainChange()
  const automation = useMissingAddon(settings.auto_dispatch_pos ? 'delivery_automation' : undefined)
  const isAutomatic = settings.auto_dispatch_pos && !automation.missing
  const [isOpen, setOpen] = useState(false)
  const [placed, setPlaced] = useState<PlacedSale | null>(null)
  const extra = useOpenRecord<Extra, 'keep'>()
  const sendLink = usePaymentLink((orderId, linkUrl) =>
    setPlaced((now) => (now?.order.id === orderId ? { ...now, linkUrl } : now)),
  )

  const openCheckout = () => {
    if (sale.lines.length === 0) return void toast.error('Cart is empty')
    if (counter.refuses('placed')) return
    setOpen(true)
    // What may have been placed is shown as it was sent.
    if (counter.mayBe) return
    // The total follows by itself; without an answer the receipt says if it came to another one.
    rereadRules(cache)
    // The customer may have a new phone number since, or a new address.
    if (sale.customer) void cache.refetchQueries({ ...customerRead(Number(sale.customer)), exact: true })
    counter.change({
      ...openingTenders(sale, figures.totals.total, methods, defaultMethod()),
      dueDate: '',
      instantDispatch: false,
    })
  }

  const finish = ({ data: order, meta }: SaleAnswer) => {
    toast.success(`Order ${order.order_number} placed`)
    for (const { name, available, requested } of meta.stock_warnings) {
      toast.warning(`${name}: only ${available} in stock, ${requested} sold`)
    }
    const amount = toNumber(meta.change)
    if (isOwed(amount)) extra.show('keep', { order, amount })
    sounds.saleComplete()
    setOpen(false)
    const asked = figures.totals.total
    const receipt = { ...meta.receipt, unverified: toMoney(unverifiedOf(order)), due_date: order.due_date }
    const { delivery, customer } = counter
    const isDelivery = sale.fulfillment === 'delivery'
    const { auto_dispatch_timing: timing, auto_dispatch_delay_minutes: minutes } = settings
    const isSentAtOnce = sale.instantDispatch || (isAutomatic && timing === 'per_order' && minutes <= 0)
    setPlaced({
      order,
      receipt,
      asked: readAlike(order.total, asked) ? undefined : asked,
      unsent: isDelivery && isSentAtOnce ? stayOf(order) : undefined,
    })
    if (isDelivery && customer && delivery.line && delivery.isNew) {
      saveAddress.mutate({ customerId: customer.id, ...addressAfterSale(delivery) })
    }
    // Another window may have sold this cart, before more was added to it here.
    const left = linesMissingIn(order.items, sale.lines)
    if (left.length > 0) {
      toast.warning('This order had been placed before. What was added since is still in the cart.', {
        duration: 20_000,
      })
    }
    reset(left)
  }

  const placeSale = () =>
    store({
      as: 'placed',
      send: async () => {
        await saver?.handOver()
        // Without an answer to the last press this one sends the same.
        const answer = await sell.mutateAsync((counter.mayBe && sell.variables) || saleBody(sale, counter, methods))
        saver?.forget()
        finish(answer)
        return answer.data
      },
      tell: (error, isLost) => {
        if (!isLost) saver?.forget()
        toast.error(fieldErrorText(error, 'Could not place order'), {
          description: isLost ? 'It may have been placed. Press "Place order" again: it counts once.' : lostNote(error),
        })
      },
    })

  const placeSaleAndSendLink = async () => {
    const order = await placeSale()
    const amount = order ? unpaidOf(order) : 0
    if (!order || amount <= 0) return
    const failed = "Order placed, but the payment link didn't send — retry from the receipt"
    await sendLink({ orderId: order.id, amount, customer: order.customer }, failed)
  }

  return {
    /** The shop's automation books the couriers of deliveries. */
    isAutomatic,
    /** A till that was closed in another window takes no cash: the checkout comes back with the next one. */
    isOpen: isOpen && !counter.needsTill,
    /** The total may still change by itself. */
    isSettling: counter.isCustomerLoading || isCouponDue || counter.scans.isUnderWay,
    setOpen: (open: boolean) => !counter.isStoring && setOpen(open),
    openCheckout,
    placeSale,
    placeSaleAndSendLink,
    placed,
    closePlaced: () => setPlaced(null),
    /** The receipt or the question after it is open: the next sale waits. */
    isAsking: placed !== null || extra.panel('keep').open,
    /** The next customer's goods are being scanned: the receipt goes, unless it has something to say. */
    beginNext: () => setPlaced((now) => (now?.asked === undefined && !now?.unsent ? null : now)),
    sendLinkFromReceipt: async () => {
      if (!placed) return
      const { order } = placed
      const owed = { orderId: order.id, amount: unpaidOf(order), customer: order.customer }
      await sendLink(owed, 'Failed to send payment link')
    },
    extra,
    isKeeping: retain.isPending,
    keepExtra: ({ order, amount }: Extra) => retain.mutate({ orderId: order.id, amount }, { onSettled: extra.close }),
  }
}

export type Placing = ReturnType<typeof usePlacing>
