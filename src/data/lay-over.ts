export const differ = (one: unknown, other: unknown) => JSON.stringify(one) !== JSON.stringify(other)

/**
 * What somebody has made of a record, laid over the record as it is by now: whatever they left alone stays as others
 * have stored it meanwhile. Lists are gone through row by row; any other value changes as a whole,
 * and so do the ones that belong together.
 */
export function layOver<Values extends object>(
  now: Values,
  opened: Values,
  mine: Values,
  together: (keyof Values)[] = [],
): Values {
  const one = together.some((name) => differ(mine[name], opened[name])) ? mine : now
  const names = Object.keys({ ...now, ...mine }) as (keyof Values)[]
  return Object.fromEntries(
    names.map((name) => [name, together.includes(name) ? one[name] : laid(now[name], opened[name], mine[name])]),
  ) as Values
}

function laid(now: unknown, opened: unknown, mine: unknown) {
  if (!differ(mine, opened)) return now
  if (!Array.isArray(mine) || !Array.isArray(now) || !Array.isArray(opened) || !differ(now, opened)) return mine
  return laidRows(now, opened, mine)
}

function laidRows(...lists: [now: unknown[], opened: unknown[], mine: unknown[]]) {
  const ids = new Set(lists[1].flatMap((row) => Object(row).id || []))
  const [now, opened, mine] = lists.map((rows) => keyed(rows, ids))
  const kept = [...opened.keys()].filter((key) => mine.has(key))
  // Whoever only takes rows out, or adds some at the end, leaves their order to others.
  const isMoved = differ([...mine.keys()].slice(0, kept.length), kept)
  const keys = (isMoved ? [mine, now] : [now, mine]).flatMap((rows) => [...rows.keys()])
  return [...new Set(keys)].flatMap((key) => {
    const [theirs, before, own] = [now.get(key), opened.get(key), mine.get(key)]
    // One that either side took out stays out.
    if (theirs === undefined || own === undefined) return before === undefined ? [theirs ?? own] : []
    if (before instanceof Object) return [layOver(theirs as object, before, own as object)]
    // Added on both sides, or here by an earlier try whose answer got lost: it stands once, as it is wanted here.
    return [own instanceof Object ? { ...(theirs as object), ...own } : own]
  })
}

/**
 * Rows by what tells them apart: the id of those that were there when somebody began; what a new one is called,
 * which product it holds, or all that it says. Equal ones are counted, so that none gets lost.
 */
function keyed(rows: unknown[], ids: Set<unknown>) {
  const counts: Record<string, number> = {}
  return new Map(
    rows.map((row) => {
      const { id, name, product_id, variant_id, product_variant_id = variant_id } = Object(row)
      const said = name === undefined && product_id === undefined ? row : [name, product_id, product_variant_id]
      const key = ids.has(id) ? `#${id}` : JSON.stringify(said)
      counts[key] = (counts[key] ?? 0) + 1
      return [`${key} ${counts[key]}`, row]
    }),
  )
}
