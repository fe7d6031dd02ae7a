import type { ProductAttribute } from '@/data/catalogue/attributes'
import { toggled } from '@/ui/toggled'
import { type Axis, axesIn } from './combinations'
import type { VariationRow } from './variation-row'

/** By which attributes the product varies, and with which values. */
export interface AttributeChoice {
  attributes: number[]
  /** Attribute id to the chosen values. An attribute that is taken out keeps them. */
  values: Record<number, string[]>
  /** Attributes that the rows use and the shop doesn't have. Their ids are below 0. */
  local: ProductAttribute[]
}

export const NO_CHOICE: AttributeChoice = { attributes: [], values: {}, local: [] }

const isCalled = (name: string) => {
  const wanted = name.toLowerCase()
  return (one: { name: string }) => one.name.toLowerCase() === wanted
}

/** The choice that the rows must have come from. */
export function choiceFrom(rows: VariationRow[], attributes: ProductAttribute[]): AttributeChoice {
  const choice: AttributeChoice = { attributes: [], values: {}, local: [] }
  for (const { name, values } of axesIn(rows)) {
    let attribute = [...attributes, ...choice.local].find(isCalled(name))
    if (!attribute) {
      attribute = { id: -choice.local.length - 1, name, values, is_active: true }
      choice.local.push(attribute)
    }
    const { id, values: listed } = attribute
    const known = listed.filter((value) => values.includes(value))
    if (!choice.attributes.includes(id)) choice.attributes.push(id)
    choice.values[id] = [...known, ...values.filter((value) => !listed.includes(value))]
  }
  return choice
}

/**
 * The chosen attributes that have chosen values, in the shop's order. Stored variants keep the order that they have,
 * so that "Red / M" is not joined by "M / Green".
 */
export function axesOf(choice: AttributeChoice, attributes: ProductAttribute[], rows: VariationRow[]): Axis[] {
  const stored = axesIn(rows.filter((row) => row.id !== undefined))
  const place = ({ name }: Axis) => {
    const found = stored.findIndex(isCalled(name))
    return found < 0 ? stored.length : found
  }
  return [...attributes, ...choice.local]
    .filter(({ id }) => choice.attributes.includes(id) && choice.values[id]?.length > 0)
    .map(({ id, name }) => ({ name, values: choice.values[id] }))
    .sort((a, b) => place(a) - place(b))
}

export const toggleAttribute = (choice: AttributeChoice, id: number): AttributeChoice => ({
  ...choice,
  attributes: toggled(choice.attributes, id),
})

export const toggleValue = (choice: AttributeChoice, id: number, value: string): AttributeChoice => ({
  ...choice,
  values: { ...choice.values, [id]: toggled(choice.values[id] ?? [], value) },
})

export const chooseValue = (choice: AttributeChoice, id: number, value: string) =>
  choice.values[id]?.includes(value) ? choice : toggleValue(choice, id, value)

/** A value that only this product has. */
export const addLocalValue = (choice: AttributeChoice, id: number, value: string): AttributeChoice => ({
  ...toggleValue(choice, id, value),
  local: choice.local.map((one) => (one.id === id ? { ...one, values: [...one.values, value] } : one)),
})

/** Chooses an attribute that was just made. It takes the place of a local one of its name. */
export function chooseNew(choice: AttributeChoice, { id, name }: ProductAttribute): AttributeChoice {
  const replaced = choice.local.filter(isCalled(name)).map((one) => one.id)
  return {
    ...choice,
    attributes: [...choice.attributes.filter((one) => !replaced.includes(one)), id],
    local: choice.local.filter((one) => !replaced.includes(one.id)),
  }
}
