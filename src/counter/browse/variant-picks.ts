import { type PosVariant, variantPrice } from '@/data/counter/counter-products'
import { sumMoney } from '@/lib/money'

export interface VariantPick {
  variant: PosVariant
  quantity: number
}

/** Axis to value: {Color: "Red"}. */
export type ChosenValues = Record<string, string>

/** The attributes that tell the variants apart; none when they don't all have the same ones. */
export function axesOf(variants: PosVariant[]): string[] {
  const axes = Object.keys(variants[0]?.attributes ?? {})
  const isWhole = ({ attributes }: PosVariant) =>
    Object.keys(attributes ?? {}).length === axes.length && axes.every((axis) => attributes[axis])
  return variants.every(isWhole) ? axes : []
}

/** The first variant that can be sold decides what the picker begins with. */
export function startValues(variants: PosVariant[], axes: string[]): ChosenValues {
  const first = variants.find(({ stock }) => stock > 0) ?? variants[0]
  return Object.fromEntries(axes.map((axis) => [axis, first.attributes[axis]]))
}

export const byPrice = (variants: PosVariant[]) => [...variants].sort((a, b) => variantPrice(a) - variantPrice(b))

export const unitsOf = (picks: VariantPick[]) => picks.reduce((sum, { quantity }) => sum + quantity, 0)

export const amountOf = (picks: VariantPick[]) =>
  sumMoney(picks.map(({ variant, quantity }) => variantPrice(variant) * quantity))
