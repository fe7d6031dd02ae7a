import type { SavedCart } from '@/data/counter/registers'
import { isRefused } from '@/lib/api'

/** How long a cart rests before it is saved, in milliseconds. */
const REST = 700

/** After so long a save that got lost is tried again. */
const RETRY = 5000

/** Keeps the cart of a till on the server: its last state, once it rests, and one save at a time. */
export class CartSaver {
  private waiting?: SavedCart
  private sending?: SavedCart
  private timer?: number
  private running = Promise.resolve()
  /** What the server holds or is being sent, as text. */
  private kept: string

  constructor(
    kept: SavedCart | null,
    private readonly send: (cart: SavedCart, isLeaving: boolean) => Promise<unknown>,
  ) {
    this.kept = JSON.stringify(kept)
  }

  keep(cart: SavedCart) {
    clearTimeout(this.timer)
    this.waiting = JSON.stringify(cart) === this.kept ? undefined : cart
    if (this.waiting) this.timer = window.setTimeout(() => this.save(), REST)
  }

  /** Saves at once what still waits, and ends when the server holds it. */
  save() {
    clearTimeout(this.timer)
    this.running = this.running.then(() => this.sendWaiting(false))
    return this.running
  }

  /** Saves for the last time. The cart is being sold or left to another page: saved later, it would come back. */
  async handOver() {
    await this.save()
    clearTimeout(this.timer)
    if (this.waiting) this.kept = JSON.stringify(this.waiting)
    this.waiting = undefined
  }

  /** The page is being closed: there is no time to wait for a save that runs, and it may break off. */
  leave = () => {
    clearTimeout(this.timer)
    this.waiting ??= this.sending
    void this.sendWaiting(true)
  }

  /** The server may hold another cart, as after a sale, which empties it. */
  forget() {
    this.kept = ''
  }

  private async sendWaiting(isLeaving: boolean) {
    const cart = this.waiting
    if (!cart) return
    this.waiting = undefined
    this.kept = JSON.stringify(cart)
    this.sending = cart
    try {
      await this.send(cart, isLeaving)
    } catch (error) {
      this.forget()
      // The next change saves the whole cart again, so that a refusal needs no word.
      if (!isRefused(error) && !this.waiting) {
        this.waiting = cart
        this.timer = window.setTimeout(() => this.save(), RETRY)
      }
    }
    this.sending = undefined
  }
}
