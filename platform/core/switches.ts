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

type Act = () => void | Promise<void>

/** Makes the next calls fail, wait or get no answer, since half of what a screen does is its failure paths. */
export class Switches {
  private pending: { act: Act; on?: string; left: number; at: Moment }[] = []
  /** Every call waits this long. */
  slowness = 0

  fail({ status = 500, message = 'Something went wrong on the server.', errors, code, ...rest }: Failure = {}) {
    this.add(rest, () => {
      throw new Refusal(status, message, errors, code)
    })
  }

  delay({ milliseconds, ...rest }: Switch & { milliseconds: number }) {
    this.add(rest, () => new Promise((resolve) => setTimeout(resolve, milliseconds)))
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
