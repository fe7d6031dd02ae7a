/*
 * Converts a campaign between the shape the platform stores and the one its form edits.
 * campaignFormFromLink fills each gap with a default, so that inputs get a text, list or flag
 * instead of undefined; campaignLinkBody goes the other way, trimming texts, turning empty ones
 * into null and dropping unfinished rows. Pictures are saved by id alone, and their addresses come
 * back with the stored campaign. A field added to CampaignForm has to be handled in both
 * directions, or it is lost on the next save.
 */
import type { MediaRef } from '@/data/catalogue/media'
import type {
  CAMPAIGN_PAYMENT_MODES,
  CampaignItem,
  CampaignLink,
  CampaignLinkInput,
  CampaignReview,
  CampaignSettings,
} from '@/data/orders/order-links'

export type HeroStyle = NonNullable<CampaignSettings['hero_style']>
export type SelectionMode = CampaignSettings['selection_mode']
export type PaymentMode = (typeof CAMPAIGN_PAYMENT_MODES)[number]

/**
 * A review with a blank name stays in the form but is not saved, even if it has a text, rating or
 * photo.
 */
export interface ReviewDraft {
  name: string
  text: string
  rating: number | null
  media: MediaRef | null
  video_url: string
}

/**
 * The address decides whether the row is saved: a title alone is dropped, while an address with a
 * blank title is kept with a null title.
 */
export interface VideoDraft {
  url: string
  title: string
}

/** A campaign as its form holds it. Numbers are texts here, so that an empty field means "not set". */
export interface CampaignForm {
  name: string
  /**
   * A loaded form holds the stored campaign's own array here, not a copy, so a change must build a
   * new list instead of altering this one.
   */
  items: CampaignItem[]
  /**
   * The coupon's id as text; '' means no coupon and is saved as null.
   */
  coupon_id: string
  channel: string
  requires_online_payment: boolean
  /** YYYY-MM-DD. */
  expires_at: string
  max_orders: string
  is_active: boolean
  /**
   * Only the id is saved. The address is there for showing the picture.
   */
  cover: MediaRef | null
  badge_text: string
  headline: string
  subheadline: string
  description: string
  cta_label: string
  accent_color: string
  secondary_color: string
  hero_style: HeroStyle
  video_url: string
  /**
   * May contain blank lines while being edited. They are trimmed away on saving, so [' Free gift
   * ', ''] becomes ['Free gift'].
   */
  highlights: string[]
  show_savings: boolean
  gallery: MediaRef[]
  videos: VideoDraft[]
  reviews: ReviewDraft[]
  selection_mode: SelectionMode
  /**
   * Stays in the form when another selection mode is chosen, but is saved as null unless the mode
   * is 'multi'.
   */
  min_select: string
  allow_quantity_change: boolean
  show_countdown: boolean
  show_stock: boolean
  max_per_customer: string
  free_delivery: boolean
  /**
   * An amount kept as text in both directions, so '0' is saved as '0' and differs from '', which
   * is saved as null.
   */
  delivery_charge: string
  min_order_value: string
  /**
   * An empty list is saved as null, and null is loaded as an empty list again.
   */
  payment_modes: PaymentMode[]
  meta_pixel_id: string
  ga_measurement_id: string
  tiktok_pixel_id: string
  gtm_container_id: string
  utm_source: string
  utm_medium: string
  utm_campaign: string
}

export const DEFAULT_ACCENT_COLOR = '#2563EB'

/**
 * Treats 0 like a missing value: 5 becomes '5', while 0, null and undefined become ''.
 */
const figure = (value: number | null | undefined) => (value ? String(value) : '')

/** The form of a stored campaign; without one, that of a new campaign. */
export function campaignFormFromLink(link?: CampaignLink): CampaignForm {
  // Partial, because a new campaign has no settings at all. Each field below then falls back on
  // its own default, for new and stored campaigns alike.
  const settings: Partial<CampaignSettings> = link?.settings ?? {}
  // Looks a picture's address up by its id. An id without an address gives null: the gallery then
  // leaves that picture out, while a review stays and merely loses its photo. Saving afterwards
  // stores the campaign without that id.
  const mediaOf = (id: number | null): MediaRef | null => {
    const url = id && link?.media_urls?.[id]
    return url ? { id, url } : null
  }
  return {
    name: link?.name ?? '',
    items: link?.items ?? [],
    coupon_id: figure(link?.coupon_id),
    channel: link?.channel ?? '',
    requires_online_payment: link?.requires_online_payment ?? false,
    expires_at: link?.expires_at?.slice(0, 10) ?? '',
    max_orders: figure(link?.max_orders),
    is_active: link?.is_active ?? true,
    cover: settings.cover_media_id && link?.cover_url ? { id: settings.cover_media_id, url: link.cover_url } : null,
    badge_text: settings.badge_text ?? '',
    headline: settings.headline ?? '',
    subheadline: settings.subheadline ?? '',
    description: settings.description ?? '',
    cta_label: settings.cta_label ?? '',
    accent_color: settings.accent_color ?? DEFAULT_ACCENT_COLOR,
    secondary_color: settings.secondary_color ?? '',
    hero_style: settings.hero_style ?? 'classic',
    video_url: settings.video_url ?? '',
    highlights: settings.highlights ?? [],
    show_savings: settings.show_savings ?? false,
    gallery: (settings.gallery_media_ids ?? []).flatMap((id) => mediaOf(id) ?? []),
    videos: (settings.videos ?? []).map(({ url, title }) => ({ url: url ?? '', title: title ?? '' })),
    reviews: (settings.reviews ?? []).map(({ name, text, rating, media_id, video_url }) => ({
      name: name ?? '',
      text: text ?? '',
      rating: rating ?? null,
      media: mediaOf(media_id),
      video_url: video_url ?? '',
    })),
    selection_mode: settings.selection_mode ?? 'all',
    min_select: figure(settings.min_select),
    allow_quantity_change: settings.allow_quantity_change ?? false,
    show_countdown: settings.show_countdown ?? false,
    show_stock: settings.show_stock ?? false,
    max_per_customer: figure(settings.max_per_customer),
    free_delivery: settings.free_delivery ?? false,
    delivery_charge: settings.delivery_charge ?? '',
    min_order_value: settings.min_order_value ?? '',
    payment_modes: settings.payment_modes ?? [],
    meta_pixel_id: settings.meta_pixel_id ?? '',
    ga_measurement_id: settings.ga_measurement_id ?? '',
    tiktok_pixel_id: settings.tiktok_pixel_id ?? '',
    gtm_container_id: settings.gtm_container_id ?? '',
    utm_source: settings.utm_source ?? '',
    utm_medium: settings.utm_medium ?? '',
    utm_campaign: settings.utm_campaign ?? '',
  }
}

/**
 * Spaces alone count as empty, and other texts are saved trimmed: ' Eid ' becomes 'Eid', ' '
 * becomes null.
 */
const textOrNull = (text: string) => text.trim() || null
/**
 * The blank check comes first because Number('') is 0, which would save an empty field as a figure
 * instead of as "not set". A typed '0' does stay 0.
 */
const numberOrNull = (text: string) => (text.trim() ? Number(text) : null)

/** What is saved: every field, so that an emptied one is cleared on the platform too. */
export const campaignLinkBody = (form: CampaignForm): CampaignLinkInput => ({
  name: form.name.trim(),
  items: form.items,
  coupon_id: numberOrNull(form.coupon_id),
  channel: textOrNull(form.channel) as CampaignLinkInput['channel'],
  requires_online_payment: form.requires_online_payment,
  expires_at: textOrNull(form.expires_at),
  max_orders: numberOrNull(form.max_orders),
  is_active: form.is_active,
  settings: {
    cover_media_id: form.cover?.id ?? null,
    badge_text: textOrNull(form.badge_text),
    headline: textOrNull(form.headline),
    subheadline: textOrNull(form.subheadline),
    description: textOrNull(form.description),
    cta_label: textOrNull(form.cta_label),
    accent_color: textOrNull(form.accent_color),
    secondary_color: textOrNull(form.secondary_color),
    hero_style: form.hero_style,
    video_url: textOrNull(form.video_url),
    highlights: form.highlights.map((line) => line.trim()).filter(Boolean),
    show_savings: form.show_savings,
    gallery_media_ids: form.gallery.map(({ id }) => id),
    videos: form.videos
      .filter(({ url }) => url.trim())
      .map(({ url, title }) => ({ url: url.trim(), title: textOrNull(title) })),
    reviews: form.reviews.filter(({ name }) => name.trim()).map(reviewBody),
    selection_mode: form.selection_mode,
    min_select: form.selection_mode === 'multi' ? numberOrNull(form.min_select) : null,
    allow_quantity_change: form.allow_quantity_change,
    show_countdown: form.show_countdown,
    show_stock: form.show_stock,
    max_per_customer: numberOrNull(form.max_per_customer),
    free_delivery: form.free_delivery,
    delivery_charge: textOrNull(form.delivery_charge),
    min_order_value: textOrNull(form.min_order_value),
    payment_modes: form.payment_modes.length ? form.payment_modes : null,
    meta_pixel_id: textOrNull(form.meta_pixel_id),
    ga_measurement_id: textOrNull(form.ga_measurement_id),
    tiktok_pixel_id: textOrNull(form.tiktok_pixel_id),
    gtm_container_id: textOrNull(form.gtm_container_id),
    utm_source: textOrNull(form.utm_source),
    utm_medium: textOrNull(form.utm_medium),
    utm_campaign: textOrNull(form.utm_campaign),
  },
})

/**
 * Defined below its user, which works because campaignLinkBody reads it when called, after the
 * module has loaded. The rating passes through unchanged, so null remains "not rated".
 */
const reviewBody = ({ name, text, rating, media, video_url }: ReviewDraft): CampaignReview => ({
  name: name.trim(),
  text: textOrNull(text),
  rating,
  media_id: media?.id ?? null,
  video_url: textOrNull(video_url),
})
