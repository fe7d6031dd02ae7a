/*
 * Draws the small square that stands for a payment method in lists and headings. An uploaded logo
 * wins; otherwise `defaultLogoKey` picks an icon and a colour from the table.
 */
import { Banknote, CreditCard, Globe, type LucideIcon, Smartphone, Truck } from 'lucide-react'
import type { CSSProperties } from 'react'
import { defaultLogoKey } from '@/data/payments/payment-gateways'
import type { PaymentMethod } from '@/data/payments/payment-methods'

/**
 * Shared by the gateway entry and by the fallback for a key that the table lacks at run time.
 */
const GATEWAY = { icon: Globe, hue: 'primary' }

/**
 * A hue is the name of a CSS variable without its dashes: `chart-7` is read as `var(--chart-7)`.
 */
const TILES: Record<ReturnType<typeof defaultLogoKey>, { icon: LucideIcon; hue: string }> = {
  bkash: { icon: Smartphone, hue: 'chart-7' },
  sslcommerz: { icon: Globe, hue: 'chart-1' },
  nagad: { icon: Smartphone, hue: 'chart-2' },
  gateway: GATEWAY,
  mfs: { icon: Smartphone, hue: 'chart-5' },
  bank: { icon: CreditCard, hue: 'chart-6' },
  cash: { icon: Banknote, hue: 'chart-3' },
  cod: { icon: Truck, hue: 'chart-4' },
}

/** The method's logo, or a sign for its kind. */
export function MethodPicture({ method }: { method: PaymentMethod }) {
  // An empty address counts as no logo.
  if (method.logo_url) {
    return <img src={method.logo_url} alt="" className="size-9 shrink-0 rounded-control border object-cover" />
  }
  const { icon: Icon, hue } = TILES[defaultLogoKey(method)] ?? GATEWAY
  return (
    <span
      style={{ '--hue': `var(--${hue})` } as CSSProperties}
      className="grid size-9 shrink-0 place-items-center rounded-control bg-[color-mix(in_oklab,var(--card)_86%,var(--hue))] text-[color-mix(in_oklab,var(--hue)_78%,var(--heading))]"
    >
      <Icon aria-hidden className="size-4.5" />
    </span>
  )
}
