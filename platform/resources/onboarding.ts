/*
 * Tells how far a shop has come with its setup and tour. The milestones are one stored value that
 * changes in place, while the three facts about products, orders and tills are worked out anew for
 * each answer.
 */
import type { OnboardingStatus } from '@/data/shell/onboarding'
import { define } from '../core/module'
import { invalid } from '../core/refusal'
import type { Shop } from '../core/world'
import { tills } from '../engines/counter/tills'
import { orders } from '../records/orders'
import { products } from '../records/stock'

type Milestones = OnboardingStatus['state']

/**
 * The empty state is what a shop without one starts from. Callers change the object they get and
 * then ask again, so shop.value has to hand back the same object.
 */
const milestones = (shop: Shop) =>
  shop.value(
    'onboarding',
    (): Milestones => ({ setup_done_at: null, tour_done_at: null, tour_skipped_at: null, tour_last_step: null }),
  )

/**
 * Deleted products and draft orders don't count; for the till, having any record at all is enough.
 */
const status = (shop: Shop): OnboardingStatus => ({
  state: milestones(shop),
  has_product: products(shop).where((product) => !product.deleted_at).length > 0,
  has_order: orders(shop).where((order) => order.status !== 'draft').length > 0,
  has_pos_session: tills(shop).all().length > 0,
})

export default define({
  routes: {
    'GET /v1/onboarding/status': ({ shop }) => status(shop),
    'PATCH /v1/onboarding/state': ({ shop, body }) => {
      // Only the first field of the body is looked at. An empty body gives no milestone and ends
      // in the refusal below.
      const [milestone, value] = Object.entries(body)[0] ?? []
      const state = milestones(shop)
      if (milestone === 'tour_last_step') state.tour_last_step = Number(value)
      else if (milestone === 'setup_done_at' || milestone === 'tour_done_at' || milestone === 'tour_skipped_at') {
        // The time is the shop's own; whatever value was sent is ignored.
        state[milestone] = shop.stamp()
      } else throw invalid('There is no such milestone.')
      return status(shop)
    },
  },
  seed: (shop) => {
    const longAgo = shop.stamp(-60)
    // The skipped time and the last step stay null.
    Object.assign(milestones(shop), { setup_done_at: longAgo, tour_done_at: longAgo })
  },
})
