import { useQueryClient } from '@tanstack/react-query'
import { type HeldOrder, useDeleteHeld, useHoldOrder } from '@/data/counter/counter'
import { useResumeHeld } from '@/data/counter/registers'
import { joinAddress } from '@/data/delivery/delivery-rules'
import { tellFailure } from '@/data/lost-answer'
import { type GeneratedOrderLink, useGenerateOrderLink } from '@/data/orders/checkout-links'
import { remarkOf } from '@/data/orders/recipient'
import { sounds } from '@/lib/sounds'
import { toast } from '@/lib/toast'
import type { CartSaver } from './cart-saver'
import { enteredIn } from './delivery'
import { readSavedCart, tellNewCosts } from './opening'
import { cartBody } from './sale-body'
import { discountPercentOf, restoreCart } from './saved-cart'
import type { Counter } from './use-sale'

/** Puts carts aside, brings them back, and hands them to customers as links. */
export function useHeldCarts(counter: Counter, saver: CartSaver | undefined) {
  const { sale, store, fill, reset, takeBack, tax } = counter
  const cache = useQueryClient()
  const hold = useHoldOrder()
  const drop = useDeleteHeld()
  const link = useGenerateOrderLink()
  const resume = useResumeHeld()
  const putAside = () =>
    hold.mutateAsync(
      (counter.mayBe && hold.variables) || {
        ...cartBody(sale, counter),
        discount_percent: discountPercentOf(sale),
        sale_key: counter.saleKey,
      },
    )

  return {
    /** A cart has just been put aside: a second press would take the next customer's along. */
    isResting: hold.isSuccess && hold.isResting,

    holdCart: () =>
      sale.lines.length > 0 &&
      store({
        as: 'put aside',
        send: async () => {
          await putAside()
          toast.success('Order held')
          sounds.clickLow()
          reset()
        },
        tell: (error) => tellFailure(error, 'Could not hold order'),
      }),

    /** Answers nothing where no link could be made; the cart then stays. */
    async generateOrderLink(requiresOnlinePayment: boolean, recipientPhone?: string, recipientEmail?: string) {
      if (sale.lines.length === 0) return null
      const made = await store({
        as: 'put aside',
        send: async (): Promise<GeneratedOrderLink | null> => {
          const orderId = (await putAside()).data.id
          try {
            const { data } = await link.mutateAsync({ orderId, requiresOnlinePayment, recipientPhone, recipientEmail })
            sounds.clickLow()
            reset()
            return data
          } catch {
            // A refused link has told its reason itself.
            await drop.mutateAsync(orderId).catch(() => {})
            return null
          }
        },
        tell: (error) => tellFailure(error, 'Could not generate order link'),
      })
      return made ?? null
    },

    /** Answers whether the cart is back. */
    async resumeHeldCart({ id, order_number }: HeldOrder) {
      if (sale.lines.length > 0) {
        toast.error('Hold or clear the current sale before resuming')
        return false
      }
      const isBack = await fill(async () => {
        try {
          const { cart, order } = await resume.mutateAsync(id)
          // The server has put it into the till, as far as it knows it.
          saver?.forget()
          const records = await readSavedCart(cache, cart)
          const entered = order && enteredIn(order, records.customer)
          takeBack(
            restoreCart({ ...cart, ...entered, remark: order ? remarkOf(order) : cart.remark }, tax, records),
            cart.sale_key,
          )
          if (order || cart.fulfillment === 'pickup') {
            const place = entered && joinAddress([entered.address, entered.location?.path])
            toast.success(`Resumed ${order_number}`, {
              description: place && `It goes to ${place}, as when it was put aside.`,
            })
          } else {
            toast.warning(`Resumed ${order_number}`, {
              description: 'Check its address: what was entered for this sale could not be read.',
              duration: 20_000,
            })
          }
          tellNewCosts(cart, records)
          sounds.click()
          return true
        } catch (error) {
          tellFailure(error, 'Could not resume the order')
          return false
        }
      })
      return isBack ?? false
    },
  }
}

export type HeldCarts = ReturnType<typeof useHeldCarts>
