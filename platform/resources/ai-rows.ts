/*
 * Repairs the cells of bulk rows by fixed rules, for a price per row. A request is checked for its
 * size, paid, and then mended column by column. The answer holds just the cells that changed,
 * under the index of their row, and nothing is stored here.
 */
import type { BulkCells, RepairColumn, RepairRequest } from '@/data/bulk/bulk-entry'
import { define } from '../core/module'
import { invalid } from '../core/refusal'
import { spendOnAi } from '../engines/billing/wallet'

const MOST_ROWS = 50
const PRICE_OF_ROW = 0.05

const EMAIL_ENDINGS = ['gmail.com', 'yahoo.com', 'hotmail.com', 'outlook.com']

/** "rahim@gmail" and "rahim @ gmail.com" are both meant to reach Rahim. */
function mendEmail(text: string) {
  // "rahim@Gmail" has the host "Gmail", with which "gmail.com" begins once case is ignored; a host
  // that begins none of the endings stays as typed. An empty host would match the first ending, so
  // `mend` asks for a character after the @ beforehand.
  const [name, host = ''] = text.replace(/\s/g, '').split('@')
  return `${name}@${EMAIL_ENDINGS.find((ending) => ending.startsWith(host.toLowerCase())) ?? host}`
}

function mend({ type, options = [] }: RepairColumn, text: string) {
  if (type === 'email' && /[^\s@]\s*@\s*[^\s@]/.test(text)) return mendEmail(text)
  // "Tk. 1,250" becomes "1250".
  if (type === 'number') return text.replace(/tk\.?|৳|,|\s/gi, '')
  return options.find((option) => option.toLowerCase() === text.toLowerCase()) ?? text
}

/** The cells that a few fixed repairs change. */
function repair(cells: BulkCells, columns: RepairColumn[]) {
  const texts = columns.flatMap((column) => {
    // Trimming counts as a repair too: " Red " comes back as "Red". A cell that is missing or not
    // text is left out of the answer.
    const before = cells[column.key]
    const after = typeof before === 'string' ? mend(column, before.trim()) : before
    return after === before ? [] : [[column.key, after]]
  })
  return Object.fromEntries(texts) as BulkCells
}

export default define({
  routes: {
    'POST /v1/ai/fix-rows': (call) => {
      const { entity, columns, rows } = call.body as RepairRequest
      if (rows.length > MOST_ROWS) throw invalid(`Send at most ${MOST_ROWS} rows at once.`)
      // Rows that need no repair are paid as well: 50 rows cost 2.5, whatever is found in them.
      spendOnAi(call, {
        amount: rows.length * PRICE_OF_ROW,
        label: `Repair of ${entity} rows`,
        meta: { rows: rows.length },
      })
      const answers = rows.map(({ index, cells }) => ({ index, cells: repair(cells, columns) }))
      return { rows: answers.filter(({ cells }) => Object.keys(cells).length > 0) }
    },
  },
})
