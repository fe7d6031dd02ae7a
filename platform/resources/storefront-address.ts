import { trail } from '../core/activity'
import { define } from '../core/module'
import { invalid, wrongField } from '../core/refusal'
import { addressesOf, addressRecord, domainProblem } from '../engines/storefront/storefront-address'
import { settings } from '../records/settings'
import { slugProblem } from './settings'

const plain = (text: unknown) =>
  String(text ?? '')
    .trim()
    .toLowerCase()

const answer = (reason?: string) => (reason ? { available: false, reason } : { available: true })

export default define({
  routes: {
    'GET /v1/storefront/config': ({ shop }) => ({ data: addressesOf(shop) }),
    'PUT /v1/storefront/config': (call) => {
      const { world, shop, body } = call
      const { url_mode } = body
      if (!['path', 'subdomain', 'custom'].includes(url_mode)) {
        throw invalid('Choose how customers reach your store.', { url_mode: 'Choose one of the three ways.' })
      }
      const slug = body.slug === undefined ? settings(shop).slug : plain(body.slug)
      const domain = body.custom_domain === undefined ? addressRecord(shop).custom_domain : plain(body.custom_domain)
      const wrongSlug = body.slug !== undefined && slugProblem(world, slug, shop)
      if (wrongSlug) throw wrongField('slug', wrongSlug)
      const wrongDomain = (domain || url_mode === 'custom') && domainProblem(world, domain ?? '', shop)
      if (wrongDomain) throw wrongField('custom_domain', wrongDomain)

      const before = addressesOf(shop)
      Object.assign(addressRecord(shop), { url_mode, custom_domain: domain || null })
      settings(shop).slug = slug
      const data = addressesOf(shop)
      trail(call, 'updated', { type: 'storefront_address', id: shop.id, label: data.public_url }, before, data)
      return { data }
    },
    'GET /v1/storefront/config/availability': ({ world, shop, query }) => {
      const domain = query.text('domain')
      if (domain !== undefined) return { domain: answer(domainProblem(world, plain(domain), shop)) }
      return { slug: answer(slugProblem(world, plain(query.text('slug')), shop)) }
    },
  },
})
