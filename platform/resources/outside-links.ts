import { define } from '../core/module'
import type { World } from '../core/world'
import { handOff } from './auth'
import { planPayLink } from './billing'

const demoShop = (world: World) => [...world.shops.values()].filter((shop) => shop.isDemo)[0]

const goTo = (address: string) => new Response(null, { status: 302, headers: { Location: address } })

/** Ways into the dashboard that the platform's own staff hands out; here each opens the demo shop. */
export default define({
  open: {
    'GET /switches/hand-off': ({ world }) => goTo(`/impersonate?code=${handOff(demoShop(world))}`),
    'GET /switches/plan-payment': ({ world, query }) => goTo(planPayLink(demoShop(world), query.number('plan') ?? 3)),
  },
})
