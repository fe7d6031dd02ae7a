export const differ = (one: unknown, other: unknown) => JSON.stringify(one) !== JSON.stringify(other)

/**
 * What somebody has made of a record, laid over the record as it is by now: whatever they left alone stays as others
 * have stored it meanwhile. Lists are gone through row by row; any other value changes as a whole,
 * and so do the ones that belong together. `moving` names, also in rows, the units that sales move meanwhile: there, what
 * somebody has made of them is a difference.
 */
export function layOver<Values extends object>(
  now: Values,
  opened: Values,
  mine: Values,
  together: (keyof Values)[] = [],
  moving: string[] = [],
): Values {
  const one = together.some((name) => differ(mine[name], opened[name])) ? mine : now
  const names = Object.keys({ ...now, ...mine }) as (keyof Values)[]
  return Object.fromEntries(
    names.map((name) => {
      if (together.includes(name)) return [name, one[name]]
      const lay = moving.includes(String(name)) ? moved : laid
      return [name, lay(now[name], opened[name], mine[name], moving)]
    }),
  ) as Values
}

function moved(now: unknown, opened: unknown, mine: unknown) {
  // Where one of them says nothing, there is no difference.
  if (!differ(mine, opened) || [now, opened, mine].some((text) => !text || Number.isNaN(Number(text)))) {
    return laid(now, opened, mine)
  }
  const [from, to, stored] = [opened, mine, now].map(Number)
  return String(Math.max(Math.min(0, to, stored), stored + to - from))
}

function laid(now: unknown, opened: unknown, mine: unknown, moving?: string[]) {
  if (!differ(mine, opened)) return now
  if (!Array.isArray(mine) || !Array.isArray(now) || !Array.isArray(opened) || !differ(now, opened)) return mine
  return laidRows(now, opened, mine, moving)
}

function laidRows(now: unknown[], opened: unknown[], mine: unknown[], moving?: string[]) {
  const ids = new Set(opened.flatMap((row) => Object(row).id || []))
  const before = keyed(opened, ids)
  const [theirs, own] = [now, mine].map((rows) => recognised(keyed(rows, ids), before, ids))
  // One that either side took out stays out.
  const isLeft = (key: string) => !before.has(key) || (theirs.has(key) && own.has(key))
  return inOrder(theirs, before, own)
    .filter(isLeft)
    .map((key) => {
      const [stored, start, row] = [theirs.get(key), before.get(key), own.get(key)]
      if (start instanceof Object) return layOver(stored as object, start, row as object, [], moving)
      // Added on both sides, or here by an earlier try whose answer got lost: it stands once, as it is wanted here.
      return stored instanceof Object && row instanceof Object ? { ...stored, ...row } : (row ?? stored)
    })
}

type Rows = Map<string, unknown>

/**
 * Whoever moves rows decides on their order; those who only take some out or add some leave it to others. What only one
 * side has added stands before the row that it was put before.
 */
function inOrder(theirs: Rows, before: Rows, own: Rows) {
  const isMoved = differ(
    [...own.keys()].filter((key) => before.has(key)),
    [...before.keys()].filter((key) => own.has(key)),
  )
  const [first, second] = isMoved ? [own, theirs] : [theirs, own]
  const order = [...first.keys()]
  let place = order.length
  for (const key of [...second.keys()].reverse()) {
    if (first.has(key)) place = order.indexOf(key)
    else order.splice(place, 0, key)
  }
  return order
}

/** What a row is called: its id if it was there when somebody began, else its name or its product. */
function nameOf(row: unknown, ids: Set<unknown>) {
  const { id, name, product_id, variant_id, product_variant_id = variant_id } = Object(row)
  if (ids.has(id)) return `#${id}`
  return name === undefined && product_id === undefined ? null : JSON.stringify([name, product_id, product_variant_id])
}

/** Rows by their names, or by all that they say. Equal ones are counted, so that none gets lost. */
function keyed(rows: unknown[], ids: Set<unknown>): Rows {
  const counts: Record<string, number> = {}
  return new Map(
    rows.map((row) => {
      const key = nameOf(row, ids) ?? JSON.stringify(row)
      counts[key] = (counts[key] ?? 0) + 1
      return [`${key} ${counts[key]}`, row]
    }),
  )
}

/** A row without a name that was changed since is the missing one that it is most like, if half of it is left. */
function recognised(rows: Rows, before: Rows, ids: Set<unknown>): Rows {
  const only = (some: Rows, others: Rows) =>
    [...some].filter(([key, row]) => !others.has(key) && row instanceof Object && nameOf(row, ids) === null)
  const missing = only(before, rows)
  const pairs = only(rows, before)
    .flatMap(([key, row]) => missing.map(([was, start]) => ({ key, was, likeness: likenessOf(row, start) })))
    .filter(({ likeness }) => likeness >= 0.5)
    .sort((one, other) => other.likeness - one.likeness)
  const known = new Map<string, string>()
  for (const { key, was } of pairs) {
    if (!known.has(key) && ![...known.values()].includes(was)) known.set(key, was)
  }
  return new Map([...rows].map(([key, row]) => [known.get(key) ?? key, row]))
}

/** How much two rows share of their texts and pictures, from 0 to 1. Numbers and switches are the same in many rows. */
function likenessOf(row: unknown, other: unknown) {
  const [one, two] = [Object(row), Object(other)]
  const said = Object.keys({ ...one, ...two }).filter((name) =>
    [one[name], two[name]].some((value) => value instanceof Object || (typeof value === 'string' && value !== '')),
  )
  return said.filter((name) => !differ(one[name], two[name])).length / said.length
}
