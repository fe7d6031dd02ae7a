import { type BulkCells, type BulkCheckResult, type BulkConflict, textOf, variantsOf } from '@/data/bulk/bulk-entry'
import { fold } from '@/lib/fold'
import { formatExactCurrency } from '@/ui/format'
import { type BulkKind, type BulkRow, isFilledRow } from './bulk-row'

const REPEATED = 'Duplicate SKU within this import'
const TAKEN = 'Already in use'
const TAKEN_BY = 'Already used by “'
const SEVERAL_DEBTS = 'This customer has sums in several rows. Keep one row, with what is owed today.'

const isCodeKey = (key: string) => /^(sku|barcode|variants\.\d+\.sku)$/.test(key)
/** Whether a message says that a value is taken. Told by the words, since they are kept with the draft. */
export const saysTaken = (text: string) => [REPEATED, TAKEN, SEVERAL_DEBTS].includes(text) || text.startsWith(TAKEN_BY)

/** The codes of a row, each under the key of its error. Variants are compared among themselves only. */
function codesOf({ cells }: BulkRow) {
  const variants = variantsOf(cells).map(({ sku }, index) => ({ key: `variants.${index}.sku`, group: 'variant', sku }))
  return [{ key: 'sku', group: 'row', sku: cells.sku }, ...variants]
}

/** The codes that came up before, by row. */
function findRepeated(rows: BulkRow[], kind: BulkKind) {
  const seen = new Set<string>()
  const repeated = new Map<string, string[]>()
  for (const row of rows) {
    if (!isFilledRow(row, kind)) continue
    const keys = codesOf(row).flatMap(({ key, group, sku }) => {
      const code = String(sku ?? '')
        .trim()
        .toLowerCase()
      const entry = `${group} ${code}`
      if (code === '') return []
      if (seen.has(entry)) return [key]
      seen.add(entry)
      return []
    })
    repeated.set(row.id, keys)
  }
  return repeated
}

/** Whose a debt is: in a khata many have no phone, and a name is written in any case. */
const debtorOf = ({ phone, first_name, last_name }: BulkCells) =>
  phone || (first_name && fold(`${first_name} ${textOf(last_name)}`))

/** Marks whoever stands in the grid with several debts: a khata has a line for each day, and what is owed after it. */
export function markDebts(rows: BulkRow[]): BulkRow[] {
  const debts = new Map<unknown, unknown>()
  const disputed = new Set<unknown>()
  for (const { cells } of rows) {
    const debtor = debtorOf(cells)
    const debt = cells.opening_balance
    // Only a phone lets the server refuse the second of two equal ones.
    const isOnce = debts.get(debtor) === debt && (cells.phone || !Number(debt))
    if (debtor && debts.has(debtor) && !isOnce) disputed.add(debtor)
    debts.set(debtor, debt)
  }
  return rows.map((row) => {
    const { opening_balance: error, ...errors } = row.errors
    const isDisputed = disputed.has(debtorOf(row.cells))
    if (error ? isDisputed || error !== SEVERAL_DEBTS : !isDisputed) return row
    return { ...row, errors: isDisputed ? { ...errors, opening_balance: SEVERAL_DEBTS } : errors }
  })
}

function takenMessage({ opening_balance: debt }: BulkCells, conflict?: BulkConflict) {
  // Whoever removes the row would lose what it owes, unless the same list was brought before.
  const owed = Number(debt) > 0 ? `. See that their balance holds this ${formatExactCurrency(textOf(debt))}.` : ''
  if (!conflict) return TAKEN + owed
  return `${TAKEN_BY}${conflict.name}”${conflict.trashed ? ', which is in your deleted products' : ''}${owed}`
}

const plainName = ({ cells }: BulkRow) => textOf(cells.name).trim().toLowerCase()

/** How often each name stands in the grid. */
function countNames(rows: BulkRow[]) {
  const counts = new Map<string, number>()
  for (const name of rows.map(plainName)) if (name) counts.set(name, (counts.get(name) ?? 0) + 1)
  return counts
}

const isSame = (one: object = {}, other: object = {}) => JSON.stringify(one) === JSON.stringify(other)

/** Marks what stands in the grid twice and, as far as the server answered, what existing records use already. */
export function markDuplicates(rows: BulkRow[], kind: BulkKind, answer?: BulkCheckResult): BulkRow[] {
  const repeated = findRepeated(rows, kind)
  const counts = countNames(rows)
  const taken = new Map(Object.entries(answer?.duplicates ?? {}).map(([field, values]) => [field, new Set(values)]))
  const conflictOf = (field: string, value: unknown) =>
    answer?.conflicts?.find((conflict) => conflict.field === field && conflict.value === value)
  const namesakes = new Map(
    answer?.conflicts?.filter(({ field }) => field === 'name').map((conflict) => [conflict.value, conflict]),
  )

  return rows.map((row) => {
    const errors = Object.fromEntries(
      Object.entries(row.errors).filter(([key, message]) => !(isCodeKey(key) && saysTaken(message))),
    )
    const conflicts: BulkRow['conflicts'] = {}
    for (const key of repeated.get(row.id) ?? []) errors[key] = REPEATED

    const values = [
      ...[...taken.keys()].map((field) => ({ key: field, field, value: row.cells[field] })),
      ...variantsOf(row.cells).map(({ sku }, index) => ({ key: `variants.${index}.sku`, field: 'sku', value: sku })),
    ]
    for (const { key, field, value } of values) {
      if (row.isSent || !taken.get(field)?.has(value as string)) continue
      const conflict = conflictOf(field, value)
      errors[key] = takenMessage(row.cells, conflict)
      if (conflict) conflicts[key] = conflict
    }
    const namesake = namesakes.get(row.cells.name as string)
    if (namesake && !row.isSent && Object.keys(conflicts).length === 0) conflicts.name = namesake
    const count = counts.get(plainName(row)) ?? 0
    const alike = count > 1 ? count : undefined
    // A row that stays as it was is not drawn again.
    return isSame(errors, row.errors) && isSame(conflicts, row.conflicts) && alike === row.alike
      ? row
      : { ...row, errors, conflicts, alike }
  })
}
