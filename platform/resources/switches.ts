import type { PublicCall } from '../core/call'
import { define } from '../core/module'

/** The same switches as tests have, for a running platform: they lie beside the API, at "/api/switches/…". */
const flip = (act: (call: PublicCall) => unknown) => (call: PublicCall) => {
  act(call)
  return { ok: true }
}

export default define({
  open: {
    'POST /switches/fail': flip(({ world, body }) => world.switches.fail(body)),
    'POST /switches/delay': flip(({ world, body }) => world.switches.delay(body)),
    'POST /switches/drop': flip(({ world, body }) => world.switches.drop(body)),
    'POST /switches/slow': flip(({ world, body }) => {
      world.switches.slowness = body.milliseconds
    }),
    'POST /switches/terse': flip(({ world, body }) => {
      world.switches.isTerse = body.is_terse ?? true
    }),
    'POST /switches/expire': flip(({ world, body }) =>
      body.token ? world.sessions.delete(body.token) : world.sessions.clear(),
    ),
    'POST /switches/clock': flip(({ world: { clock }, body }) => {
      if (body.set) clock.set(body.set)
      if (body.advance) clock.advance(body.advance)
      if (body.freeze) clock.freeze()
    }),
    'POST /switches/demo': flip(({ world, body }) => {
      const shop = world.shops.get(body.store_id)
      if (shop) shop.isDemo = body.is_demo
    }),
    /** Moves a parcel, a payment link or any other record to a chosen state. */
    'POST /switches/record': flip(({ world, body: { store_id, table, id, ...values } }) =>
      world.shops.get(store_id)?.table(table).change(id, values),
    ),
    'POST /switches/restore': flip(({ world }) => world.restore()),
  },
})
