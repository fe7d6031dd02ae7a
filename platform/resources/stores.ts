import { define } from '../core/module'
import { addMember } from '../core/people'
import type { User, World } from '../core/world'
import { settings, slugIsTaken } from './settings'

const toSlug = (name: string) =>
  name
    .trim()
    .toLowerCase()
    .replaceAll(/[^\p{L}\p{M}\p{N}]+/gu, '-')
    .replaceAll(/^-|-$/g, '')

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
    'POST /v1/stores': ({ world, user, body }) => ({ data: { id: createStore(world, user, body.name).id } }),
  },
})
