import { useQuery } from '@tanstack/react-query'
import { type One, type Paged, queryString, useChange } from '@/data/query'
import type { Unpromised } from '@/data/unpromised'
import { get, post, put, remove } from '@/lib/api'

/** The layout of the page's top section; "classic" when unset. */
export const CAMPAIGN_HERO_STYLES = ['classic', 'split', 'spotlight'] as const
/** The whole basket as listed, exactly one item, or several of the customer's choice. */
export const CAMPAIGN_SELECTION_MODES = ['all', 'single', 'multi'] as const
export const CAMPAIGN_PAYMENT_MODES = ['cod', 'online'] as const

export const CAMPAIGN_MAX_GALLERY = 12
export const CAMPAIGN_MAX_HIGHLIGHTS = 6
export const CAMPAIGN_MAX_REVIEWS = 12
export const CAMPAIGN_MAX_VIDEOS = 6

/** Where a sale came from. */
export const ORDER_LINK_CHANNELS = [
  'pos',
  'facebook',
  'instagram',
  'whatsapp',
  'tiktok',
  'phone',
  'website',
  'messenger',
  'referral',
  'other',
] as const
export type OrderLinkChannel = (typeof ORDER_LINK_CHANNELS)[number]

export interface CampaignItem {
  product_id: number
  variant_id: number | null
  quantity: number
  /** Null: the product's own price. */
  price_override: string | null
}

export interface CampaignVideo {
  url: string
  title: string | null
}

export interface CampaignReview {
  name: string
  text: string | null
  rating: number | null
  media_id: number | null
  video_url: string | null
}

export interface CampaignSettings {
  cover_media_id: number | null
  badge_text: string | null
  headline: string | null
  subheadline: string | null
  description: string | null
  cta_label: string | null
  accent_color: string | null
  secondary_color: string | null
  hero_style: (typeof CAMPAIGN_HERO_STYLES)[number] | null
  video_url: string | null
  highlights: string[]
  show_savings: boolean
  gallery_media_ids: number[]
  videos: CampaignVideo[]
  reviews: CampaignReview[]
  selection_mode: (typeof CAMPAIGN_SELECTION_MODES)[number]
  /** Only for "multi". */
  min_select: number | null
  allow_quantity_change: boolean
  show_countdown: boolean
  show_stock: boolean
  max_per_customer: number | null
  free_delivery: boolean
  delivery_charge: string | null
  min_order_value: string | null
  /** Null: the shop's usual ones. */
  payment_modes: (typeof CAMPAIGN_PAYMENT_MODES)[number][] | null
  meta_pixel_id: string | null
  ga_measurement_id: string | null
  tiktok_pixel_id: string | null
  gtm_container_id: string | null
  utm_source: string | null
  utm_medium: string | null
  utm_campaign: string | null
}

/** A landing page of the storefront from which chosen products can be ordered. */
export interface CampaignLink {
  id: number
  name: string
  /** The public part of its address. */
  token: string
  /** Follows from the switch, the expiry and the cap. */
  status: 'active' | 'paused' | 'expired' | 'cap_reached'
  is_active: boolean
  items: CampaignItem[]
  coupon_id: number | null
  channel: OrderLinkChannel | null
  requires_online_payment: boolean
  expires_at: string | null
  max_orders: number | null
  order_count: number
  revenue: string
  cover_url: string | null
  /** From media id, as text, to the address of the picture. */
  media_urls: Record<string, string>
  settings: CampaignSettings
}

export type CampaignLinkInput = Pick<
  CampaignLink,
  | 'name'
  | 'items'
  | 'coupon_id'
  | 'channel'
  | 'requires_online_payment'
  | 'expires_at'
  | 'max_orders'
  | 'is_active'
  | 'settings'
>

/** The address that customers open, with the tracking words of the link's settings. */
export function orderLinkPublicUrl(
  storefront: string,
  token: string,
  settings?: Partial<Pick<CampaignSettings, 'utm_source' | 'utm_medium' | 'utm_campaign'>> | null,
) {
  const { utm_source, utm_medium, utm_campaign } = settings ?? {}
  return `${storefront.replace(/\/+$/, '')}/l/${token}${queryString({ utm_source, utm_medium, utm_campaign })}`
}

const LINKS = '/v1/sales/order-links'

export const useOrderLinks = (page = 1, perPage = 20) =>
  useQuery({
    queryKey: ['order-links', page, perPage],
    queryFn: () => get<Paged<CampaignLink>>(`${LINKS}?page=${page}&per_page=${perPage}`),
  })

export const useOrderLink = (id: number) =>
  useQuery({
    queryKey: ['order-links', id],
    queryFn: () => get<One<CampaignLink>>(`${LINKS}/${id}`),
    enabled: Number.isFinite(id) && id > 0,
  })

export const useCreateOrderLink = () =>
  useChange(
    (body: CampaignLinkInput, request_key) => post<One<CampaignLink>>(LINKS, { ...body, request_key }),
    [['order-links']],
    { done: 'Campaign created', failed: 'Failed to create campaign' },
  )

export const useUpdateOrderLink = () =>
  useChange(({ id, body }: { id: number; body: CampaignLinkInput }) => put(`${LINKS}/${id}`, body), [['order-links']], {
    done: 'Campaign updated',
    failed: 'Failed to update campaign',
  })

export const useDeleteOrderLink = () =>
  useChange((id: number) => remove(`${LINKS}/${id}`), [['order-links']], {
    done: 'Campaign link deleted',
    failed: 'Failed to delete campaign link',
  })

/** Pauses an active link and activates a paused one. */
export const useToggleOrderLink = () =>
  useChange(
    // Repeated after a lost answer without its key, it would turn the link back.
    ({ id }: CampaignLink, request_key) => post<Unpromised<CampaignLink>>(`${LINKS}/${id}/toggle`, { request_key }),
    [['order-links']],
    {
      // As it stands now: a colleague may have turned it over just before.
      done: (answer, { is_active }) =>
        (answer?.data?.is_active ?? !is_active) ? 'Campaign link activated' : 'Campaign link paused',
      failed: 'Failed to update campaign link',
    },
  )
