/*
 * Keeps a shop's campaign links and finds one by its token for other modules. What a form sends is
 * laid over a full set of defaults and checked by one function, which throws before anything is
 * stored. Status and picture addresses are not stored but worked out whenever a link is shown, so
 * they follow the date, the order count and the media of the moment. The routes take neither
 * token, order count nor revenue from a form. Creating, changing and deleting a link each leave an
 * entry in the trail.
 */
import type { CampaignLink, CampaignLinkInput, CampaignSettings } from '@/data/orders/order-links'
import { trail } from '../core/activity'
import type { Call } from '../core/call'
import { define } from '../core/module'
import { cents, checkAmount, money } from '../core/money'
import { paged } from '../core/query'
import { invalid, wrongField } from '../core/refusal'
import { refuseScriptLinks } from '../core/script-links'
import type { Shop } from '../core/world'
import { checkLine, findSku } from '../engines/orders/order-lines'
import { holdsMedia, pictureOf } from '../records/media'
import { products } from '../records/stock'

/**
 * Leaves out the fields that are worked out on showing, so that no outdated status or address can
 * be stored.
 */
type LinkRecord = Omit<CampaignLink, 'status' | 'cover_url' | 'media_urls'>

const links = (shop: Shop) => shop.table<LinkRecord>('campaign_links', 'This campaign link')

/**
 * The order of the checks decides which status wins: an expired link says so even when it is full
 * or switched off as well. The last day still counts, so a link that ends on 2024-02-01 expires on
 * the 2nd. Without a date it does not expire, and with max_orders null it has no cap; with a cap
 * of 100 the hundredth order closes it.
 */
function statusOf(shop: Shop, { is_active, expires_at, max_orders, order_count }: LinkRecord): CampaignLink['status'] {
  if (expires_at && shop.today() > expires_at.slice(0, 10)) return 'expired'
  if (max_orders !== null && order_count >= max_orders) return 'cap_reached'
  return is_active ? 'active' : 'paused'
}

/**
 * Both the addresses that are shown and the report of which media are in use rely on this list, so
 * a new setting that holds a media id has to be added here. An id that is used twice appears
 * twice.
 */
const mediaOf = ({ cover_media_id, gallery_media_ids, reviews }: CampaignSettings) => [
  ...(cover_media_id ? [cover_media_id] : []),
  ...gallery_media_ids,
  ...reviews.flatMap((review) => review.media_id ?? []),
]

const show = (shop: Shop, link: LinkRecord): CampaignLink => ({
  ...link,
  status: statusOf(shop, link),
  cover_url: pictureOf(shop, link.settings.cover_media_id)?.url ?? null,
  media_urls: Object.fromEntries(
    mediaOf(link.settings).flatMap((id) => {
      // An id without a picture is left out of the map, so whoever reads it must expect gaps.
      const picture = pictureOf(shop, id)
      return picture ? [[id, picture.url]] : []
    }),
  ),
})

/**
 * Every setting with its default. The same object serves as the starting point of new links and of
 * the samples below, so it must be spread into a new one and never changed in place.
 */
const EMPTY: CampaignSettings = {
  cover_media_id: null,
  badge_text: null,
  headline: null,
  subheadline: null,
  description: null,
  cta_label: null,
  accent_color: null,
  secondary_color: null,
  hero_style: 'classic',
  video_url: null,
  highlights: [],
  show_savings: true,
  gallery_media_ids: [],
  videos: [],
  reviews: [],
  selection_mode: 'all',
  min_select: null,
  allow_quantity_change: false,
  show_countdown: false,
  show_stock: false,
  max_per_customer: null,
  free_delivery: false,
  delivery_charge: null,
  min_order_value: null,
  payment_modes: null,
  meta_pixel_id: null,
  ga_measurement_id: null,
  tiktok_pixel_id: null,
  gtm_container_id: null,
  utm_source: null,
  utm_medium: null,
  utm_campaign: null,
}

/** Written into scripts of the storefront, so that they may hold nothing else. */
const TRACKING = ['meta_pixel_id', 'ga_measurement_id', 'tiktok_pixel_id', 'gtm_container_id'] as const

/** The values of a list that are not, or not as often, in another one. */
function added<Value>(now: Value[], before: Value[]) {
  // Compared as JSON text, because two objects with the same content are not equal to each other.
  // The order of their properties counts as well.
  const left = before.map((value) => JSON.stringify(value))
  return now.filter((value) => {
    const at = left.indexOf(JSON.stringify(value))
    // A match is used up, so that repeats count: [a, a] against [a] gives one added a.
    if (at >= 0) left.splice(at, 1)
    return at < 0
  })
}

const reviewVideos = ({ reviews }: CampaignSettings) => reviews.flatMap(({ video_url }) => video_url ?? [])

/** Videos have rights of their own. A review may go together with its video. */
function checkVideos({ need }: Call, now: CampaignSettings, before: CampaignSettings) {
  // Changing the address of a video in the list shows up as an added one, while a mere change of
  // order does not count as an edit.
  const isEdited =
    now.video_url !== before.video_url ||
    added(now.videos, before.videos).length > 0 ||
    added(reviewVideos(now), reviewVideos(before)).length > 0
  if (isEdited) need('sales.campaign_links.video.edit')
  // A list that has become shorter is a deletion; one video swapped for another leaves the length
  // as it was and is an edit alone.
  if (now.videos.length < before.videos.length) need('sales.campaign_links.video.delete')
}

/** What a form sends, checked against what is stored. */
function read(call: Call, before = EMPTY) {
  // For a new link the stored settings are the defaults, which hold no videos, so any video in the
  // form counts as added.
  const { shop, body }: { shop: Shop; body: CampaignLinkInput } = call
  if (!body.name?.trim()) throw wrongField('name', 'Type a name.')
  if (!body.items?.length) throw wrongField('items', 'Choose at least one product.')
  // Fields that the form leaves out fall back to their defaults, not to what is stored, so a form
  // has to send all the settings that it wants to keep. The stored ones serve only to judge the
  // videos.
  const settings = { ...EMPTY, ...body.settings }
  checkVideos(call, settings, before)
  refuseScriptLinks([settings.video_url, ...settings.videos.map(({ url }) => url), ...reviewVideos(settings)])
  // Ids that are null or empty pass. The search stops at the first wrong one, and the error is
  // filed under its path, such as "settings.gtm_container_id", where the form can show it.
  const wrong = TRACKING.find((name) => settings[name] && !/^[\w-]+$/.test(settings[name]))
  if (wrong) {
    const text = 'A tracking id holds only letters, digits, “-” and “_”.'
    throw invalid(text, { [`settings.${wrong}`]: text })
  }
  // An amount that is not set is checked as 0 but stays null in the settings.
  for (const field of ['delivery_charge', 'min_order_value'] as const) {
    checkAmount(`settings.${field}`, settings[field] ?? 0)
  }
  const { name, coupon_id, channel, requires_online_payment, expires_at, max_orders, is_active } = body
  // The keys are the paths of the fields in the form, so that the error lands beside the right
  // one.
  for (const [field, cap] of Object.entries({ max_orders, 'settings.max_per_customer': settings.max_per_customer })) {
    const text = 'A limit is a whole number of at least 1.'
    // The loose comparison lets null and undefined pass as "no limit"; 0, 2.5 and the text "3" are
    // refused.
    if (cap != null && !(Number.isInteger(cap) && cap >= 1)) throw wrongField(field, text)
  }
  const items = body.items.map((item) => {
    const { product_id, quantity, price_override } = item
    const product = products(shop).get(product_id)
    const text = `Product #${product_id} was deleted. Take it out of the campaign.`
    if (!product) throw wrongField('items', text)
    checkLine(product.name, quantity, cents(price_override))
    // Without an override the price stays null, which keeps it apart from an override of 0.
    return { ...item, price_override: price_override == null ? null : money(price_override) }
  })
  // The fields are picked by name, so whatever else a body holds, such as a token or a revenue, is
  // not stored.
  return { name, items, coupon_id, channel, requires_online_payment, expires_at, max_orders, is_active, settings }
}

const subject = ({ id, name }: LinkRecord) => ({ type: 'campaign_link', id, label: name })

function change(call: Call, values: Partial<LinkRecord>) {
  const { shop, id } = call
  // Copied first, so that the trail still has the old values even if the table changes its record
  // in place.
  const before = { ...links(shop).find(id) }
  const link = links(shop).change(id, values)
  trail(call, 'updated', subject(link), before, values)
  return { data: show(shop, link) }
}

/** The campaign behind a public address. */
export function findCampaign(shop: Shop, token: string) {
  // Finds a link whatever its status. The caller gets the status with it and has to decide whether
  // the campaign may still be used.
  const link = links(shop).first((one) => one.token === token)
  return link && show(shop, link)
}

const newToken = () => crypto.randomUUID().slice(0, 8)

export default define({
  routes: {
    'GET /v1/sales/order-links': ({ shop, query }) => {
      // The list is cut to its page first, so that statuses and pictures are looked up only for
      // the links that are sent.
      const answer = paged(links(shop).newest(), query)
      return { ...answer, data: answer.data.map((link) => show(shop, link)) }
    },
    'GET /v1/sales/order-links/{id}': ({ shop, id }) => ({ data: show(shop, links(shop).find(id)) }),
    'POST /v1/sales/order-links': (call) => {
      const { shop, body } = call
      // The form is read before anything is added, so a refused one stores nothing. The starting
      // values follow the spread and would win over fields of the same name.
      const link = links(shop).add({ ...read(call), token: newToken(), order_count: 0, revenue: '0.00' })
      trail(call, 'created', subject(link), {}, body)
      return { data: show(shop, link) }
    },
    'PUT /v1/sales/order-links/{id}': (call) => change(call, read(call, links(call.shop).find(call.id).settings)),
    'DELETE /v1/sales/order-links/{id}': (call) => {
      // Read before it is removed, because the trail still needs its id and name.
      const link = links(call.shop).find(call.id)
      links(call.shop).remove(link.id)
      trail(call, 'deleted', subject(link))
    },
    'POST /v1/sales/order-links/{id}/toggle': (call) =>
      change(call, { is_active: !links(call.shop).find(call.id).is_active }),
    // Without any the dashboard offers its own.
    'GET /v1/sales/campaign-presets': () => ({ data: [] }),
  },
  // Hands over a function and not a list, so that each call of it reads the links as they are by
  // then.
  begin: (shop) =>
    void holdsMedia(shop, () =>
      links(shop)
        .all()
        .map(({ name, settings }) => ({ name, media_ids: mediaOf(settings) })),
    ),
  seed: (shop) => {
    // What a sample passes as its last argument is spread last and so replaces the defaults above
    // it.
    const add = (name: string, skus: string[], more: Partial<LinkRecord>) =>
      links(shop).add({
        name,
        token: name.toLowerCase().replaceAll(/\W+/g, '-'),
        items: skus.map((sku) => ({
          product_id: findSku(shop, sku)?.product_id ?? 0,
          variant_id: findSku(shop, sku)?.product_variant_id ?? null,
          quantity: 1,
          price_override: null,
        })),
        coupon_id: null,
        channel: 'facebook',
        requires_online_payment: false,
        expires_at: null,
        max_orders: null,
        is_active: true,
        order_count: 0,
        revenue: '0.00',
        settings: EMPTY,
        ...more,
      })
    // This sample and the next two show a status each: expired once its day has passed,
    // cap_reached with 100 of 100 orders, and paused because it is switched off.
    add('Winter bedding', ['QUI-WIN', 'BED-KNG-RED'], {
      expires_at: '2024-02-01',
      order_count: 41,
      revenue: '131250.00',
    })
    add('First hundred mugs', ['MUG-CER'], { max_orders: 100, order_count: 100, revenue: '21780.00' })
    add('Boishakh sarees', ['SAR-TNG', 'SAR-HSL'], { is_active: false, order_count: 12, revenue: '26940.00' })
    // The first picture of the matching products becomes the cover and the others the gallery. The
    // products must exist by now, which is why this module is set to come after them.
    const [cover, ...gallery] = products(shop)
      .where(({ variants }) => variants.some(({ sku }) => sku?.startsWith('PAN-')))
      .flatMap(({ media_ids, variants }) => [...media_ids, ...variants.flatMap(({ media_id }) => media_id ?? [])])
    add('Eid panjabi', ['PAN-COT-M', 'PAN-SLK-M'], {
      expires_at: shop.dayOf(shop.stamp(5)),
      order_count: 18,
      revenue: '47210.00',
      settings: {
        ...EMPTY,
        cover_media_id: cover,
        badge_text: 'ঈদ অফার',
        headline: 'ঈদের পাঞ্জাবি, এক ক্লিকে',
        subheadline: 'ঢাকার ভেতরে ফ্রি ডেলিভারি। স্টক সীমিত।',
        cta_label: 'এখনই অর্ডার করুন',
        accent_color: '#8A1C34',
        secondary_color: '#B4552F',
        highlights: ['সুতি ও সিল্ক, হাতের কাজ', '৭ দিনের মধ্যে বদলে নেওয়ার সুযোগ', 'ক্যাশ অন ডেলিভারি'],
        gallery_media_ids: gallery.slice(0, 5),
        videos: [{ url: 'https://www.youtube.com/watch?v=eid-panjabi', title: 'দর্জিঘর থেকে' }],
        reviews: [
          { name: 'শারমিন আক্তার, উত্তরা', text: 'পরের দিনই পেয়েছি।', rating: 5, media_id: gallery[0], video_url: null },
          { name: 'Abdullah Al Mamun', text: 'True to size.', rating: 4, media_id: null, video_url: null },
        ],
        selection_mode: 'single',
        show_countdown: true,
        show_stock: true,
        free_delivery: true,
        utm_source: 'facebook',
      },
    })
  },
  after: ['products'],
})
