import { useQueryClient } from '@tanstack/react-query'
import { type HeldOrder, useDeleteHeld, useHoldOrder } from '@/data/counter/counter'
import { useResumeHeld } from '@/data/counter/registers'
import { joinAddress } from '@/data/delivery/delivery-rules'
import { tellFailure } from '@/data/lost-answer'
import { type GeneratedOrderLink, useGenerateOrderLink } from '@/data/orders/orders'
import { sounds } from '@/lib/sounds'
import { toast } from '@/lib/toast'
import type { CartSaver } from './cart-saver'
import { enteredIn } from './delivery'
import { readSavedCart, tellNewCosts } from './opening'
import { cartBody } from './sale-body'
import { restoreCart } from './saved-cart'
import type { Counter } from './use-sale'

/** Puts carts aside, brings them back, and hands them to customers as links. */
export function useHeldCarts(counter: Counter, saver: CartSaver | undefined) {
  const { sale, store, fill, reset, takeBack, tax } = counter
  const cache = useQueryClient()
  const hold = useHoldOrder()
  const drop = useDeleteHeld()
  const link = useGenerateOrderLink()
  const resume = useResumeHeld()
  const putAside = () => hold.mutateAsync({ ...cartBody(sale, counter), sale_key: counter.saleKey })

  return {
    holdCart: () =>
      sale.lines.length > 0 &&
      store(async () => {
        try {
          await putAside()
          toast.success('Order held')
          sounds.clickLow()
          reset()
        } catch (error) {
          tellFailure(error, 'Could not hold order')
        }
      }),

    /** Answers nothing where no link could be made; the cart then stays. */
    async generateOrderLink(requiresOnlinePayment: boolean, recipientPhone?: string, recipientEmail?: string) {
      if (sale.lines.length === 0) return null
      const made = await store(async (): Promise<GeneratedOrderLink | null> => {
        let orderId: number | undefined
        try {
          orderId = (await putAside()).data.id
          const { data } = await link.mutateAsync({ orderId, requiresOnlinePayment, recipientPhone, recipientEmail })
          sounds.clickLow()
          reset()
          return data
        } catch (error) {
          // A refused link has told its reason itself.
          if (orderId) await drop.mutateAsync(orderId).catch(() => {})
          else tellFailure(error, 'Could not generate order link')
          return null
        }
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
          takeBack(restoreCart({ ...cart, ...entered }, tax, records), cart.sale_key)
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
