import { Refusal } from './refusal'

interface Switch {
  /** "GET /v1/sales/orders", without the query; absent means any call. */
  on?: string
  /** How many calls it catches; one unless told. */
  times?: number
}

/** Whether a call has just arrived, or has been carried out and is about to be answered. */
type Moment = 'arrived' | 'answered'

interface Failure extends Switch {
  status?: number
  message?: string
  errors?: Record<string, string[]>
  code?: string
}

/** What a caller of `fetch` gets when no answer arrives. */
export class ConnectionDropped extends TypeError {
  override message = 'Failed to fetch'
}

/**
 * Changes whose `data` the dashboard goes on with: a new record's id, a secret, a report. Any other one says no more than
 * that it was carried out.
 */
const ANSWERED = new Set([
  'POST /v1/accounting/categories',
  'POST /v1/accounting/daily-close',
  'PATCH /v1/accounting/expenses/{id}',
  'PATCH /v1/accounting/incomes/{id}',
  'POST /v1/accounting/opening-cash',
  'POST /v1/accounting/parties',
  'POST /v1/accounting/payment-links',
  'POST /v1/accounting/payment-methods',
  'POST /v1/accounting/payment-methods/{id}/reveal-credentials',
  'POST /v1/ai/actions/{id}/confirm',
  'POST /v1/catalog/attributes',
  'POST /v1/catalog/brands',
  'POST /v1/catalog/categories',
  'POST /v1/catalog/labels',
  'POST /v1/catalog/products',
  'POST /v1/customer-labels',
  'POST /v1/customers',
  'POST /v1/delivery/couriers',
  'PUT /v1/delivery/couriers/{id}',
  'POST /v1/delivery/couriers/{id}/connect',
  'POST /v1/delivery/couriers/{id}/reset-webhook-secret',
  'POST /v1/delivery/couriers/{id}/reveal-credentials',
  'POST /v1/delivery/dispatch',
  'POST /v1/delivery/dispatch/preflight',
  'POST /v1/delivery/zones',
  'POST /v1/fraud/pending/{id}/release',
  'POST /v1/inventory/cycle-counts',
  'POST /v1/inventory/cycle-counts/{id}/complete',
  'POST /v1/pos/held/{id}/resume',
  'POST /v1/pos/sessions/{id}/close',
  'POST /v1/purchasing/purchase-orders',
  'POST /v1/purchasing/suppliers',
  'POST /v1/sales/order-links',
  'POST /v1/sales/orders/share-links',
  'POST /v1/sales/orders/{id}/share-link',
  'POST /v1/sales/pos',
  'POST /v1/sales/pos/held/{id}/order-link',
  'POST /v1/sales/pos/held/{id}/restore',
  'POST /v1/sales/pos/validate-coupon',
  'PUT /v1/settings',
  'PUT /v1/storefront/themes/live/templates/{scope}',
  'POST /v1/stores',
])

type Act = () => void | Promise<void>

/** Makes the next calls fail, wait or get no answer, since half of what a screen does is its failure paths. */
export class Switches {
  private pending: { act: Act; on?: string; left: number; at: Moment }[] = []
  /** Every call waits this long. */
  slowness = 0
  /** Changes are answered without a body where the dashboard doesn't need one, as servers may do. */
  isTerse = false

  fail({ status = 500, message = 'Something went wrong on the server.', errors, code, ...rest }: Failure = {}) {
    this.add(rest, () => {
      throw new Refusal(status, message, errors, code)
    })
  }

  delay({ milliseconds, ...rest }: Switch & { milliseconds: number }) {
    this.add(rest, () => new Promise((resolve) => setTimeout(resolve, milliseconds)))
  }

  /**
   * Lets calls wait until the answered function is called, however long a busy machine takes until then. With
   * `at: 'answered'` their answers tell how things stood before.
   */
  hold({ at, ...options }: Switch & { at?: Moment } = {}) {
    let letGo = () => {}
    const wait = new Promise<void>((resolve) => {
      letGo = resolve
    })
    this.add(options, () => wait, at)
    return letGo
  }

  /** The connection drops: no answer arrives. With `at: 'answered'` the call was carried out all the same. */
  drop({ at, ...options }: Switch & { at?: Moment } = {}) {
    const drop = () => {
      throw new ConnectionDropped()
    }
    this.add(options, drop, at)
  }

  clear() {
    this.pending = []
    this.slowness = 0
    this.isTerse = false
  }

  /** An answer as it leaves the platform; `route` is "PUT /v1/sales/orders/{id}". */
  async shorten(route: string, answer: Response) {
    if (!this.isTerse || route.startsWith('GET ') || ANSWERED.has(route)) return answer
    if (!answer.headers.get('Content-Type')?.includes('json')) return answer
    const members = Object.keys(await answer.clone().json())
    return members.every((name) => name === 'data' || name === 'ok') ? new Response(null, { status: 204 }) : answer
  }

  private add({ on, times = 1 }: Switch, act: Act, at: Moment = 'arrived') {
    this.pending.push({ act, on, left: times, at })
  }

  async pass(call: string, moment: Moment = 'arrived') {
    if (this.slowness && moment === 'arrived') await new Promise((resolve) => setTimeout(resolve, this.slowness))
    const caught = this.pending.find(({ on, at }) => at === moment && (!on || on === call))
    if (!caught) return
    caught.left -= 1
    if (caught.left === 0) this.pending.splice(this.pending.indexOf(caught), 1)
    await caught.act()
  }
}
