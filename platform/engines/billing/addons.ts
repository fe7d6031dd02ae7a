/*
 * Lists the add-ons that the platform offers and tells whether a shop has one. Features are kept
 * as a set of slugs for each shop, while gateways and couriers are not stored there but follow
 * from the shop's active payment methods and connected couriers. Code that depends on an add-on
 * calls needAddon, which throws if it is absent.
 */
import type { Addon } from '@/data/settings/addons'
import { invalid } from '../../core/refusal'
import type { Shop } from '../../core/world'
import { couriers } from '../../records/delivery'
import { paymentMethods } from '../../records/payment-methods'

/**
 * The list is shared by all shops, so what differs between them is left out.
 */
export type Offer = Omit<Addon, 'installed'>

/**
 * Also the base of the paid offers: they spread it first and then override its price fields, so
 * the order within those objects matters.
 */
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

/**
 * The slugs of gateways and couriers must equal those in the shop's records, since isInstalled
 * compares them. The sum due on installing is written out by hand and has to follow the other
 * prices: 500.00 for the month and 200.00 for installing make 700.00.
 */
export const OFFERS: Offer[] = [
  free('bkash', 'bKash', 'gateway'),
  free('sslcommerz', 'SSLCommerz', 'gateway'),
  free('nagad', 'Nagad', 'gateway'),
  free('pathao', 'Pathao', 'courier'),
  free('steadfast', 'Steadfast', 'courier'),
  free('redx', 'RedX', 'courier'),
  free('carrybee', 'Carrybee', 'courier'),
  free('email_notifications', 'Email notifications', 'notification'),
  free('sms_notifications', 'SMS notifications', 'notification'),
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

/** What is installed by itself. Gateways and couriers are there as long as they are connected. */
export const installedFeatures = (shop: Shop) =>
  shop.value('addons', () => new Set(['email_notifications', 'sms_notifications']))

/** Whether a shop has an add-on now. Whatever an add-on does asks here first. */
export function isInstalled(shop: Shop, slug: string) {
  // Both lookups are functions so that they run only when needed: neither for an installed
  // feature, and the courier's only if no gateway matches.
  const gateway = () => paymentMethods(shop).first(({ config, is_active }) => is_active && config.gateway_slug === slug)
  const courier = () => couriers(shop).first(({ provider, is_connected }) => is_connected && provider === slug)
  return installedFeatures(shop).has(slug) || Boolean(gateway() ?? courier())
}

/** Refuses what only an add-on does, by its name. */
export function needAddon(shop: Shop, slug: string, refuse: (message: string) => Error = invalid) {
  // The slug should be one from OFFERS, where the message finds its name. The caller may choose
  // the kind of refusal: the wallet passes one that answers 402.
  const name = OFFERS.find((offer) => offer.slug === slug)?.name
  if (!isInstalled(shop, slug)) throw refuse(`“${name}” is not installed. You can install it from Addons.`)
}
