import type { Addon } from '@/data/addons'
import { trail } from '../core/activity'
import type { Call } from '../core/call'
import { define } from '../core/module'
import { cents } from '../core/money'
import { invalid, notFound } from '../core/refusal'
import type { Shop } from '../core/world'
import { spend } from '../engines/wallet'
import { rightsChanged } from './roles'

type Offer = Omit<Addon, 'installed'>

const free = (slug: string, name: string, category: string, description = ''): Offer => ({
  slug,
  name,
  description,
  category,
  icon_url: null,
  is_free: true,
  price_label: 'Free',
  pricing_model: 'per_use',
  price: null,
  input_price: null,
  output_price: null,
  usage_unit: null,
  install_fee: null,
  due_on_install: '0.00',
})

const OFFERS: Offer[] = [
  free('bkash', 'bKash', 'gateway'),
  free('sslcommerz', 'SSLCommerz', 'gateway'),
  free('nagad', 'Nagad', 'gateway'),
  free('pathao', 'Pathao', 'courier'),
  free('steadfast', 'Steadfast', 'courier'),
  free('redx', 'RedX', 'courier'),
  free('carrybee', 'Carrybee', 'courier'),
  free('email_notifications', 'E-mail', 'notification'),
  free('sms_notifications', 'SMS', 'notification'),
  {
    ...free('ai_assistant', 'AI assistant', 'feature', 'Answers questions about your shop and does work for you.'),
    is_free: false,
    price_label: 'Pay as you use it',
    input_price: '0.40',
    output_price: '1.60',
    usage_unit: '1k_tokens',
  },
  {
    ...free('fraud_protection', 'Fraud protection', 'feature', 'Checks a buyer’s delivery history before you ship.'),
    is_free: false,
    price_label: '৳60 a month',
    pricing_model: 'monthly',
    price: '60.00',
    due_on_install: '60.00',
  },
  {
    ...free('delivery_automation', 'Delivery automation', 'feature', 'Books couriers by itself, by your rules.'),
    is_free: false,
    price_label: '৳500 a month',
    pricing_model: 'monthly',
    price: '500.00',
    install_fee: '200.00',
    due_on_install: '700.00',
  },
  free('meta', 'Meta Pixel', 'feature', 'Reports your shop’s visits and sales to Meta.'),
  free('ga4', 'Google Analytics', 'feature', 'Reports your shop’s visits and sales to Google Analytics.'),
  free('gtm', 'Google Tag Manager', 'feature', 'Loads your own tags in your shop.'),
  free('google_ads', 'Google Ads', 'feature', 'Reports sales that came from your advertisements.'),
]

const installed = (shop: Shop) => shop.value('addons', () => new Set(['email_notifications', 'sms_notifications']))

function offerOf({ params }: Call) {
  const offer = OFFERS.find((one) => one.slug === params.slug)
  if (!offer) throw notFound('This add-on')
  return offer
}

const subject = (shop: Shop, { name }: Offer) => ({ type: 'addon', id: shop.id, label: name })

export default define({
  routes: {
    'GET /v1/billing/addons': ({ shop }) => ({
      data: OFFERS.map((offer): Addon => ({ ...offer, installed: installed(shop).has(offer.slug) })),
    }),
    'POST /v1/billing/addons/{slug}/install': (call) => {
      const { shop, user } = call
      const offer = offerOf(call)
      const { slug, name, due_on_install: amount } = offer
      if (installed(shop).has(slug)) throw invalid(`${name} is already installed.`)
      if (cents(amount) > 0) {
        const meta = { addon: name, by: user.name }
        spend(shop, { source: 'addon', amount, label: name, reference: `addon:${slug}`, meta })
      }
      installed(shop).add(slug)
      trail(call, 'created', subject(shop, offer))
      rightsChanged(shop)
      return { data: null }
    },
    'DELETE /v1/billing/addons/{slug}': (call) => {
      const offer = offerOf(call)
      installed(call.shop).delete(offer.slug)
      trail(call, 'deleted', subject(call.shop, offer))
      rightsChanged(call.shop)
    },
  },
  seed: (shop) => {
    for (const slug of ['bkash', 'pathao', 'ai_assistant', 'fraud_protection']) installed(shop).add(slug)
  },
})
