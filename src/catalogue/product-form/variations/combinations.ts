import { emptyRow, type VariationRow } from './variation-row'

/** One way in which the variants differ, with the values that are wanted. */
export interface Axis {
  name: string
  values: string[]
}

/** Every combination of the axes' values; the first axis varies slowest. */
const combine = (axes: Axis[]) =>
  axes.reduce<Record<string, string>[]>(
    (combinations, { name, values }) =>
      combinations.flatMap((combination) => values.map((value) => ({ ...combination, [name]: value }))),
    [{}],
  )

/** The same for equal attributes in any order. */
const keyOf = (attributes: Record<string, string>) =>
  JSON.stringify(
    Object.entries(attributes)
      .map(([name, value]) => [name.toLowerCase(), value])
      .sort(),
  )

/** Finds the first row of each key at once. */
function indexRows(rows: VariationRow[], key: (row: VariationRow) => string) {
  const index = new Map<string, VariationRow>()
  for (const row of rows) if (!index.has(key(row))) index.set(key(row), row)
  return index
}

/**
 * A row for each combination. Rows that are there already keep everything; `replaced` are stored variants that an
 * earlier choice had put aside, and that come back with their combination.
 */
export function rowsFor(axes: Axis[], rows: VariationRow[], replaced: VariationRow[] = []): VariationRow[] {
  const known = [...rows, ...replaced]
  // A stored variant without attributes belongs to the empty choice.
  if (axes.length === 0) return known.filter((row) => row.id && Object.keys(row.attributes).length === 0)

  const wanted = combine(axes)
  const byAttributes = indexRows(known, (row) => keyOf(row.attributes))
  const found = wanted.map((attributes) => byAttributes.get(keyOf(attributes)))
  const others = known.filter((row) => !found.includes(row))
  const byName = indexRows(others, (row) => row.name)
  return wanted.map((attributes, position) => {
    const name = Object.values(attributes).join(' / ')
    return found[position] ?? byName.get(name) ?? emptyRow(name, attributes)
  })
}

/** The attributes that the rows use, with their values, each in the order in which it first appears. */
export function axesIn(rows: VariationRow[]): Axis[] {
  const axes = new Map<string, Set<string>>()
  for (const { attributes } of rows) {
    for (const [name, value] of Object.entries(attributes)) axes.set(name, (axes.get(name) ?? new Set()).add(value))
  }
  return [...axes].map(([name, values]) => ({ name, values: [...values] }))
}
