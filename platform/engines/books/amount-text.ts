import { formatDigits, getCurrencySymbol } from '@/ui/format'
import { cents } from '../../core/money'
import type { Shop } from '../../core/world'
import { settings } from '../../records/settings'

/** An amount in the shop's currency, for a sentence: "৳1,250.00". */
export function amountText(shop: Shop, amount: unknown) {
  const { currency, currency_symbol_position } = settings(shop)
  const [number, symbol] = [formatDigits(cents(amount), 2, 2), getCurrencySymbol(currency)]
  return currency_symbol_position === 'right' ? `${number} ${symbol}` : symbol + number
}

export const tooMuch = (shop: Shop, due: number) => `Only ${amountText(shop, due)} is due.`
