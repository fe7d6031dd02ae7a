import { planPrice } from '@/data/billing/billing-plans'
import { define } from '../core/module'
import { cents } from '../core/money'
import { addMember } from '../core/people'
import { notFound, wrongField } from '../core/refusal'
import { toSlug } from '../core/slug'
import type { User, World } from '../core/world'
import { planById, startPlan } from '../engines/billing/plans'
import { deliveryMethods, zones } from '../records/delivery'
import { settings } from '../records/settings'
import { payPlanOnline } from './billing'
import { slugIsTaken } from './settings'

/** Opens a shop and makes the user its owner. */
export function createStore(world: World, owner: User, name: string) {
  const shop = world.openShop()
  const slug = toSlug(name) || `shop-${shop.id}`
  Object.assign(settings(shop), { name, slug: slugIsTaken(world, slug, shop) ? `${slug}-${shop.id}` : slug })
  addMember(shop, owner, 'owner')
  return shop
}

export default define({
  open: {
    'GET /v1/public/store-slug-availability': ({ world, query }) => {
      const slug = toSlug(query.text('slug') ?? '')
      if (!slug) return { available: false, reason: 'Type at least one letter or number.' }
      return slugIsTaken(world, slug)
        ? { available: false, reason: 'This address is already taken.' }
        : { available: true }
    },
  },
  routes: {
    'POST /v1/stores': (call) => {
      const { world, user, body } = call
      if (!String(body.name ?? '').trim()) throw wrongField('name', 'Name your store.')
      const plan = planById(body.plan_id)
      if (!plan) throw notFound('This plan')
      const shop = createStore(world, user, body.name)
      if (cents(planPrice(plan)) > 0) {
        // Whoever comes back from the payment page sets up his own delivery there.
        for (const table of [zones(shop), deliveryMethods(shop)]) for (const { id } of table.all()) table.remove(id)
        return { redirect_url: payPlanOnline(call, shop, plan) }
      }
      startPlan(shop, plan)
      return { data: { id: shop.id } }
    },
  },
})
