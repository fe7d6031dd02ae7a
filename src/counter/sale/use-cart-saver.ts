import { useEffect, useState } from 'react'
import { type PosSession, replaceSessionCart, type SavedCart } from '@/data/counter/registers'
import { CartSaver } from './cart-saver'

const isSamePrice = (kept: SavedCart, restored: SavedCart) =>
  JSON.stringify(kept.items.map((item) => item.price)) === JSON.stringify(restored.items.map((item) => item.price))

/** Keeps the cart on the server while the cashier's till is open, and answers whether that has worked the last time. */
export function useCartSaver(session: PosSession | null, cart: SavedCart, isPaused: boolean) {
  const [{ saver, id }, begin] = useState<{ saver?: CartSaver; id?: number }>({})
  const [isKept, setKept] = useState(true)
  if (session?.id !== id) {
    const send = async (changed: SavedCart, isLeaving: boolean) => {
      try {
        await replaceSessionCart(session?.id as number, changed, isLeaving)
        setKept(true)
      } catch (error) {
        setKept(false)
        throw error
      }
    }
    // An empty cart need not be written back, nor one that has just been restored and costs what it did.
    const isKept = session?.cart ? isSamePrice(session.cart, cart) : cart.items.length === 0
    begin({ id: session?.id, saver: session ? new CartSaver(isKept ? cart : null, send) : undefined })
  }

  const text = JSON.stringify(cart)
  useEffect(() => {
    if (!isPaused) saver?.keep(JSON.parse(text))
  }, [saver, text, isPaused])

  useEffect(() => {
    if (!saver) return
    window.addEventListener('pagehide', saver.leave)
    return () => {
      window.removeEventListener('pagehide', saver.leave)
      void saver.handOver()
    }
  }, [saver])
  return { saver, isKept: saver !== undefined && isKept }
}
