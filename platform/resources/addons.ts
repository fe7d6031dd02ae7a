import type { Addon } from '@/data/settings/addons'
import { trail } from '../core/activity'
import type { Call } from '../core/call'
import { define } from '../core/module'
import { cents } from '../core/money'
import { invalid, notFound } from '../core/refusal'
import type { Shop } from '../core/world'
import { installedFeatures, isInstalled, OFFERS, type Offer } from '../engines/billing/addons'
import { spend } from '../engines/billing/wallet'
import { rightsChanged } from './roles'

function offerOf({ params }: Call) {
  const offer = OFFERS.find((one) => one.slug === params.slug)
  if (!offer) throw notFound('This add-on')
  if (offer.category === 'gateway' || offer.category === 'courier') {
    throw invalid(`${offer.name} comes and goes with the credentials that you give it.`)
  }
  return offer
}

const subject = (shop: Shop, { name }: Offer) => ({ type: 'addon', id: shop.id, label: name })

export default define({
  routes: {
    'GET /v1/billing/addons': ({ shop }) => ({
      data: OFFERS.map((offer): Addon => ({ ...offer, installed: isInstalled(shop, offer.slug) })),
    }),
    'POST /v1/billing/addons/{slug}/install': (call) => {
      const { shop, user } = call
      const offer = offerOf(call)
      const { slug, name, due_on_install: amount } = offer
      if (isInstalled(shop, slug)) throw invalid(`${name} is already installed.`)
      if (cents(amount) > 0) {
        const meta = { addon: name, by: user.name }
        spend(shop, { source: 'addon', amount, label: name, reference: `addon:${slug}`, meta })
      }
      installedFeatures(shop).add(slug)
      trail(call, 'created', subject(shop, offer))
      rightsChanged(shop)
      return { data: null }
    },
    'DELETE /v1/billing/addons/{slug}': (call) => {
      const offer = offerOf(call)
      installedFeatures(call.shop).delete(offer.slug)
      trail(call, 'deleted', subject(call.shop, offer))
      rightsChanged(call.shop)
    },
  },
  seed: (shop) => {
    for (const slug of ['ai_assistant', 'fraud_protection', 'meta']) installedFeatures(shop).add(slug)
  },
})
