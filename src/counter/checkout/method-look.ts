import { Banknote, Building, CreditCard, type LucideIcon, Package, QrCode } from 'lucide-react'
import type { PaymentMethod } from '@/data/payments/payment-methods'
import type { ChoiceLook } from './choice-chip'

const ICONS: Record<PaymentMethod['type'], LucideIcon> = {
  cash: Banknote,
  cod: Package,
  manual: Building,
  gateway: CreditCard,
}

const iconOf = ({ type, config }: PaymentMethod) => (config.sub_type === 'mfs' ? QrCode : ICONS[type])

/** The colours by which people here know their wallets, then those of the kinds of payment. */
const HUES: [word: RegExp, hue: string][] = [
  [/bkash/, 'chart-7'],
  [/nagad/, 'chart-2'],
  [/rocket/, 'chart-5'],
  [/^(cash|cod) /, 'success'],
  [/card|visa|master/, 'chart-1'],
  [/bank|^gateway /, 'chart-5'],
]

export function methodLook(method: PaymentMethod): ChoiceLook {
  const text = `${method.type} ${method.label}`.toLowerCase()
  return { icon: iconOf(method), hue: HUES.find(([word]) => word.test(text))?.[1] ?? 'chart-8' }
}

export const ON_DELIVERY_LOOK: ChoiceLook = { icon: Package, hue: 'success' }
