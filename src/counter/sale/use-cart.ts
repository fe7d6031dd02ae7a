import type { CouponValidation } from '@/data/counter/counter'
import { type CartLine, lineKey } from '@/data/counter/counter-cart'
import {
  availableStock,
  findOversoldLines,
  type PosProduct,
  type PosVariant,
  type PosWholesaleTier,
  type StockCheck,
} from '@/data/counter/counter-products'
import { toNumber } from '@/lib/money'
import { sounds } from '@/lib/sounds'
import { toast } from '@/lib/toast'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { hasVariants, isSoldOut } from '../browse/product-facts'
import type { VariantPick } from '../browse/variant-picks'
import type { CartAdjustments } from '../cart/adjustments'
import { addLines, productLine, setLineQuantity, tierLine } from '../cart/lines'
import type { FoundProduct } from '../scan/find-product'
import { EMPTY_CART } from './sale'
import type { Counter } from './use-sale'

/** More is wanted than there is. Without a way to go on, the shop forbids it. */
export interface StockQuestion {
  text: string
  goOn?: () => void
}

/** A product that is sold through a dialog. */
interface AskedProduct extends FoundProduct {
  /** Each asking begins afresh, though it may be for the same product. */
  key?: string
}

/** What the cashier does with the cart. */
export function useCart({ sale, change, replace, settings, figures, scans, isStoring, mayBe }: Counter) {
  const dialogs = useOpenRecord<AskedProduct, 'variants' | 'tiers'>()
  const questions = useOpenRecord<StockQuestion, 'stock'>()
  const { lines } = sale
  const quantityOf = (key: string) => lines.find((line) => line.key === key)?.quantity ?? 0

  const add = (added: CartLine[]) => {
    sounds.click()
    change((now) => ({ ...now, lines: addLines(now.lines, added) }))
  }

  /** Goes on at once where the stock suffices or the shop doesn't mind. */
  const checkStockPolicy = (wanted: StockCheck[], goOn: () => void) => {
    const policy = settings.pos_oversell_policy
    const short = policy === 'allow' ? [] : findOversoldLines(wanted)
    if (short.length === 0) return goOn()
    const text = short
      .map(({ name, available, requested }) => `${name}: only ${available} in stock, ${requested} requested.`)
      .join('\n')
    questions.show('stock', { text, goOn: policy === 'block' ? undefined : goOn })
  }

  const refusesEmpty = (product: PosProduct, variant: PosVariant | null) => {
    const isOut = isSoldOut(product, variant)
    if (isOut) toast.error(`${product.name} is out of stock`)
    return isOut
  }

  const addUnlessShort = (product: PosProduct, variant: PosVariant | null, line: CartLine) => {
    if (refusesEmpty(product, variant)) return
    const name = variant ? `${product.name} — ${variant.name}` : product.name
    const requested = quantityOf(line.key) + line.quantity
    checkStockPolicy([{ name, available: availableStock(product, variant), requested }], () => add([line]))
  }

  const setQuantity = (key: string, quantity: number) => {
    const before = quantityOf(key)
    if (quantity <= 0) sounds.remove()
    else if (quantity > before) sounds.click()
    else if (quantity < before) sounds.clickLow()
    change((now) => ({ ...now, lines: setLineQuantity(now.lines, key, quantity) }))
  }

  return {
    dialogs,
    questions,
    /** What is scanned waits until the cashier has answered. */
    isBusy: isStoring || questions.panel('stock').open || dialogs.panel('variants').open,

    addProduct(product: PosProduct, variant?: PosVariant) {
      if (hasVariants(product)) return dialogs.show('variants', { product, variant, key: crypto.randomUUID() })
      addUnlessShort(product, null, productLine(product, null, 1))
    },

    addVariantPicks(product: PosProduct, picks: VariantPick[]) {
      const wanted = picks.map(({ variant, quantity }) => ({
        name: `${product.name} — ${variant.name}`,
        available: availableStock(product, variant),
        requested: quantityOf(lineKey(product.id, variant.id)) + quantity,
      }))
      checkStockPolicy(wanted, () => {
        add(picks.map(({ variant, quantity }) => productLine(product, variant, quantity)))
        dialogs.close()
      })
    },

    addTierLine: (product: PosProduct, variant: PosVariant | null, tier: PosWholesaleTier) =>
      addUnlessShort(product, variant, tierLine(product, variant, tier.min_qty)),

    /** From a tile, which speaks for a product's only line. */
    setProductQuantity(product: PosProduct, quantity: number) {
      const [line, ...others] = lines.filter((one) => one.product_id === product.id)
      if (!line || others.length > 0) return
      if (quantity <= line.quantity) return setQuantity(line.key, quantity)
      const more = productLine(product, null, quantity - line.quantity)
      checkStockPolicy([{ name: product.name, available: availableStock(product), requested: quantity }], () =>
        more.key === line.key ? add([more]) : setQuantity(line.key, quantity),
      )
    },

    setQuantity,

    removeLine(key: string) {
      sounds.remove()
      change((now) => ({ ...now, lines: setLineQuantity(now.lines, key, 0) }))
    },

    /** Gives the sale up, also one that nobody has answered. */
    clearCart() {
      if (isStoring) return
      if (lines.length > 0) sounds.remove()
      if (mayBe) {
        const lost = `The cart that you gave up may have been ${mayBe}.`
        toast.warning(`${lost} Look for its order before you sell it again.`, { duration: 20_000 })
      }
      replace((now) => ({ ...now, ...EMPTY_CART }))
      scans.dropAll()
    },

    updateAdjustments(adjustments: CartAdjustments) {
      const { tax, taxMode } = figures.adjustments
      // A field that was only visited writes its amount with two decimals.
      const isTaxSet = toNumber(adjustments.tax) !== toNumber(tax) || adjustments.taxMode !== taxMode
      change((now) => ({ ...now, adjustments, isTaxManual: now.isTaxManual || isTaxSet }))
    },

    applyCoupon(coupon: CouponValidation) {
      sounds.click()
      change({ coupon })
    },

    clearCoupon: () => change({ coupon: null }),
  }
}

export type CartActions = ReturnType<typeof useCart>
