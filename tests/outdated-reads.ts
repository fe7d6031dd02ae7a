import { partialMatchKey, type Query, type QueryClient, type QueryKey } from '@tanstack/react-query'

/** Reads that may lag behind what the platform holds, each with the reason. */
const MAY_LAG: QueryKey[] = [
  // What the counter began with; from then on it keeps its own sale.
  ['pos', 'opening'],
  // Says whether a name was free as it was typed.
  ['username-available'],
  // The profit names its VAT from the shop's first taxed order on: minutes later is early enough for the menu's read.
  ['report-definitions'],
]

/** The same for parts of an answer. */
const PARTS_MAY_LAG = new Set([
  // How much a warehouse holds, beside its name in a picker.
  'stock_totals',
  // Of a till: the counter itself has the newest one.
  'cart',
  // Given by the courier some time after it was asked.
  'tracking_number',
])

/** Asked anew every few seconds or minutes, whatever happens. */
const isRepeated = (read: Query) =>
  read.observers.some(({ options: { refetchInterval: every } }) => (typeof every === 'function' ? every(read) : every))

/** Whether a read shows what it has to show: it is on screen, has been answered, and nobody is about to ask it again. */
const isSettled = (read: Query) =>
  read.isActive() && read.state.status === 'success' && read.state.fetchStatus === 'idle' && !read.state.isInvalidated

const isComparable = (read: Query) =>
  typeof read.options.queryFn === 'function' &&
  !('initialPageParam' in read.options) &&
  !isRepeated(read) &&
  !MAY_LAG.some((key) => partialMatchKey(read.queryKey, key))

/** The same for equal data, however its keys are ordered. */
const textOf = (data: unknown) =>
  JSON.stringify(data, (key, value) => {
    if (PARTS_MAY_LAG.has(key)) return
    const isRecord = value && typeof value === 'object' && !Array.isArray(value)
    return isRecord ? Object.fromEntries(Object.entries(value).sort(([a], [b]) => (a < b ? -1 : 1))) : value
  })

const rest = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds))

/** Asks a read again, and answers in what it differs from what is on screen. */
async function compare(read: Query, client: QueryClient) {
  const shown = textOf(read.state.data)
  const ask = read.options.queryFn as (context: object) => unknown
  const context = { client, queryKey: read.queryKey, signal: new AbortController().signal }
  try {
    const held = textOf(await ask(context))
    return held === shown ? '' : `${JSON.stringify(read.queryKey)} shows ${firstDifference(shown, held)}`
  } catch {
    // Whoever is no longer allowed to see it is told so elsewhere.
    return ''
  }
}

function firstDifference(shown = '', held = '') {
  let at = 0
  while (shown[at] === held[at]) at++
  return `…${shown.slice(Math.max(0, at - 60), at + 50)}… where the platform holds …${held.slice(at, at + 50)}…`
}

/**
 * Reads on screen that no longer show what the platform holds: some change has not named them. `isBusy` says whether
 * anything that the page has asked is still to be answered.
 */
export async function outdatedReads(client: QueryClient, isBusy: () => boolean) {
  const reads = client.getQueryCache().findAll({ type: 'active' }).filter(isComparable)
  const compareAll = async (some: Query[]) => {
    const found = await Promise.all(some.map(async (read) => ({ read, text: await compare(read, client) })))
    return found.filter(({ read, text }) => text && isSettled(read))
  }
  const found = await compareAll(reads.filter(isSettled))
  if (found.length === 0) return []
  // A change may have been on its way as the test ended.
  await rest(1000)
  for (let waits = 0; isBusy() && waits < 100; waits++) await rest(100)
  return (await compareAll(found.map(({ read }) => read))).map(({ text }) => text)
}
