import type { SavedCart } from '@/data/counter/registers'

/** How long a cart rests before it is saved, in milliseconds. */
const REST = 700

/** Keeps the cart of a till on the server: its last state, once it rests, and one save at a time. */
export class CartSaver {
  private waiting?: SavedCart
  private timer?: number
  private running = Promise.resolve()
  /** What the server holds, as text. */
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

  /** The page is being closed: there is no time to wait for a save that runs. */
  leave = () => {
    clearTimeout(this.timer)
    void this.sendWaiting(true)
  }

  /** The server has emptied the cart itself, as it does with a sale. */
  forget() {
    this.kept = ''
  }

  /** The next change saves the whole cart again, so that a failure needs no word. */
  private async sendWaiting(isLeaving: boolean) {
    const cart = this.waiting
    if (!cart) return
    this.waiting = undefined
    this.kept = JSON.stringify(cart)
    await this.send(cart, isLeaving).catch(() => this.forget())
  }
}
