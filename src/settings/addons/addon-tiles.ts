import type { LucideIcon } from 'lucide-react'
import { Bell, CreditCard, Sparkles, Truck } from 'lucide-react'
import type { Courier } from '@/data/delivery/couriers'
import { COURIER_PROVIDERS, type CourierProvider } from '@/data/delivery/delivery-couriers'
import { PAYMENT_GATEWAYS, type PaymentGateway } from '@/data/payments/payment-gateways'
import type { PaymentMethod } from '@/data/payments/payment-methods'
import type { Addon } from '@/data/settings/addons'
import type { Right } from '@/lib/rights'
import { pageRight } from '@/shell/navigation/active-page'

export type AddonStatus = 'not_installed' | 'installed' | 'needs_attention'
export type AddonKind = 'gateways' | 'couriers' | 'notifications' | 'essentials'

/** What a tile stands for, with the shop's own record of it. */
type Subject =
  | { kind: 'gateways'; slug: PaymentGateway; method?: PaymentMethod }
  | { kind: 'couriers'; slug: CourierProvider; courier?: Courier }
  | { kind: 'notifications'; slug: string; href: string }
  | { kind: 'essentials'; slug: string; addon: Addon }

export type AddonTileSpec = Subject & {
  label: string
  status: AddonStatus
  icon: LucideIcon
  iconUrl?: string | null
  note?: string | null
}

/** Each is undefined while it could not be read. */
interface Sources {
  catalogue?: Addon[]
  methods?: PaymentMethod[]
  couriers?: Courier[]
}

const NOTIFICATION_ADDONS = [
  { slug: 'email_notifications', label: 'Email notifications', href: '/dashboard/settings/notifications' },
  { slug: 'sms_notifications', label: 'SMS notifications', href: '/dashboard/settings/notifications/sms' },
]

/** Everything that the shop can add, in the order of the page. */
export function addonTiles({ catalogue, methods, couriers }: Sources): AddonTileSpec[] {
  const iconOf = (slug: string) => catalogue?.find((addon) => addon.slug === slug)?.icon_url
  const isOffered = (slug: string) => !catalogue || catalogue.some((addon) => addon.slug === slug)

  const gatewayTile = (slug: PaymentGateway, label: string): AddonTileSpec => {
    const method = methods?.find(({ type, config }) => type === 'gateway' && config.gateway_slug === slug)
    const status = method?.is_active ? 'installed' : 'not_installed'
    return { kind: 'gateways', slug, method, label, status, icon: CreditCard, iconUrl: iconOf(slug) }
  }
  const courierTile = (slug: CourierProvider, label: string): AddonTileSpec => {
    const courier = couriers?.find(({ provider, type }) => (provider ?? type) === slug)
    const status = !courier ? 'not_installed' : courier.is_connected ? 'installed' : 'needs_attention'
    return { kind: 'couriers', slug, courier, label, status, icon: Truck, iconUrl: iconOf(slug) }
  }
  // Without the shop's own list nobody knows what is installed, and "Install" would add a second one.
  const services = [
    ...(methods ? PAYMENT_GATEWAYS.map(({ value, label }) => gatewayTile(value, label)) : []),
    ...(couriers ? COURIER_PROVIDERS.map(({ value, label }) => courierTile(value, label)) : []),
  ]
  return [
    ...services.filter(({ slug, status }) => status !== 'not_installed' || isOffered(slug)),
    ...NOTIFICATION_ADDONS.map(({ slug, label, href }): AddonTileSpec => {
      return { kind: 'notifications', slug, href, label, status: 'installed', icon: Bell, iconUrl: iconOf(slug) }
    }),
    ...(catalogue ?? [])
      .filter(({ category }) => category === 'feature')
      .map((addon): AddonTileSpec => {
        const { slug, name, installed, icon_url, price_label } = addon
        const status = installed ? 'installed' : 'not_installed'
        return {
          kind: 'essentials',
          slug,
          addon,
          label: name,
          status,
          icon: Sparkles,
          iconUrl: icon_url,
          note: price_label,
        }
      }),
  ]
}

/** Where an installed feature is set up. The assistant has a panel instead. */
export const SETTINGS_OF: Record<string, string> = {
  fraud_protection: '/dashboard/fraud/settings',
  delivery_automation: '/dashboard/shipping/automation',
  meta: '/dashboard/settings/tracking',
  ga4: '/dashboard/settings/tracking',
  gtm: '/dashboard/settings/tracking',
  google_ads: '/dashboard/settings/tracking',
}

/** What the buttons of a tile ask for. Features and messages are set up on pages of their own. */
export function rightsOf(tile: AddonTileSpec): { action?: Right; uninstall?: Right } {
  if (tile.kind === 'notifications') return { action: pageRight(tile.href) }
  if (tile.kind === 'essentials') {
    const right = 'settings.billing.update'
    const { installed, slug } = tile.addon
    return { action: installed ? pageRight(SETTINGS_OF[slug] ?? '') : right, uninstall: right }
  }
  const [right, record] =
    tile.kind === 'gateways'
      ? (['accounting.payment_methods', tile.method] as const)
      : (['delivery.couriers', tile.courier] as const)
  return { action: `${right}.${record ? 'update' : 'create'}`, uninstall: `${right}.delete` }
}
