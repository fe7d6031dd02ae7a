/*
 * Answers questions about sales, profit, orders and best sellers from the shop's reports.
 * `figureAnswer` settles the days, then the topic, and reads the report as the user through `run`.
 * Undefined means that the question isn't one for these figures, and the caller goes on to its
 * general reply. A missing right is answered in words instead.
 */
import type { ReportData } from '@/data/insights/reports'
import { countOf } from '@/lib/count-of'
import type { Call } from '../core/call'
import { addDays } from '../core/clock'
import { within } from '../core/query'
import { amountText } from '../engines/books/amount-text'
import { listedOrders } from '../records/orders'
import reports from '../resources/reports'
import { done, mayNot, run, type ScriptedAnswer } from './assistant-errands'

/** The days that a question is about. */
interface Span {
  /**
   * Both ends belong to the span: a single day has the same `from` and `to`. They are ISO dates,
   * which sort rightly as text.
   */
  from: string
  to: string
  name: string
  bengali: string
}

/** Last month's days, unless the question names others. Those that it doesn't know are left to `UNKNOWN`. */
function spanOf(text: string, today: string): Span {
  const [year, month] = [today.slice(0, 4), today.slice(0, 7)]
  const yesterday = addDays(today, -1)
  // The first pattern that fits wins, so a question naming both today and this month is about
  // today. The week starts 6 days back, which makes 7 days with today.
  const spans: [RegExp, from: string, to: string, name: string, bengali: string][] = [
    [/today|আজ/i, today, today, 'Today', 'আজ'],
    [/yesterday|গতকাল/i, yesterday, yesterday, 'Yesterday', 'গতকাল'],
    [/week|7 days|সপ্তাহ/i, addDays(today, -6), today, 'The last 7 days', 'গত ৭ দিনে'],
    [/this month|(এই|এ|চলতি) মাস/i, `${month}-01`, today, 'This month', 'এই মাসে'],
    [/this year|(এই|এ|চলতি) বছর/i, `${year}-01-01`, today, 'This year', 'এ বছর'],
  ]
  const found = spans.find(([words]) => words.test(text))
  if (found) return { from: found[1], to: found[2], name: found[3], bengali: found[4] }
  // The day before the first of this month is the last of the month before, whatever its length.
  // On 2026-03-11 that is 2026-02-28, and the span starts on 2026-02-01.
  const to = addDays(`${month}-01`, -1)
  const name = new Date(to).toLocaleDateString('en-GB', { month: 'long', year: 'numeric', timeZone: 'UTC' })
  return { from: `${to.slice(0, 7)}-01`, to, name, bengali: 'গত মাসে' }
}

const BEST_SELLERS = /best.?sell|(sold|sells?) (the )?(best|most)|by product|top product|সবচেয়ে বেশি বিক্রি/i
const PROFIT = /profit|লাভ|মুনাফা/i
const ORDERS = /\borders\b|অর্ডার/i
const SALES = /sales|sold|how much.*\bsell\b|revenue|turnover|report|how.*(going|doing)|বিক্রি|কেমন/i

/** Other days than those above, and figures of a part of the shop. Better no answer than that of another question. */
const UNKNOWN = [
  /\b(quarter|last year|20\d\d|(?!7 days)\d+ (days|weeks|months|years))\b|গত বছর/i,
  /\b(in|of|for|since|until|between) (\d|jan|feb|mar|apr|may|jun|jul|aug|sep|oct|nov|dec)/i,
  /\b(by|per|which|who|customers?|employees?|staff|brands?|categor\w+|channels?|facebook|instagram|couriers?)\b/i,
  /\b(expenses?|costs?|warehouses?|pending|cancelled|returned|unpaid)\b|কোন|কার|গ্রাহক|খরচ|বাকি/i,
]

export function readReport(call: Call, slug: string, query = '') {
  const errand = { module: reports, line: 'GET /v1/reports/{slug}', params: { slug }, query }
  return run<{ data: ReportData }>(call, errand).data
}

function bestSellers(call: Call, { from, to, name }: Span): ScriptedAnswer {
  const { rows } = readReport(call, 'sales-by-product', `?from=${from}&to=${to}`)
  // Copied first, because `sort` would reorder the report's own rows. Units are compared as
  // numbers; as text, 9 would come above 10.
  const best = [...rows].sort((a, b) => Number(b.units) - Number(a.units)).slice(0, 5)
  const list = best.map((row) => `- ${row.name}: ${row.units} sold, ${amountText(call.shop, row.revenue)}`)
  const text = best.length > 0 ? `${name}, these sold best:` : `${name}, nothing was sold.`
  return { text: [text, ...list].join('\n'), tools: done('sales_by_product') }
}

/** The figure that a question asks for; undefined when it isn't among those that are known here. */
export function figureAnswer(call: Call, text: string): ScriptedAnswer | undefined {
  const isAbout = (words: RegExp) => words.test(text)
  const span = spanOf(text, call.shop.today())
  const mayRead = call.can('sales.view')
  // Has to stand before the test of `UNKNOWN`, which refuses the word “by” and would turn down “by
  // product”.
  if (isAbout(BEST_SELLERS)) return mayRead ? bestSellers(call, span) : mayNot('sales_by_product')
  // Decided before the right is looked at, so a question that doesn't belong here is not answered
  // with a missing right.
  if (![PROFIT, ORDERS, SALES].some(isAbout) || UNKNOWN.some(isAbout)) return
  if (!mayRead) return mayNot('sales_report')

  const { from, to, name, bengali } = span
  // Goes by month once the span ends more than 61 days after its start. “This year” is thus shown
  // by day until 3 March, or 2 March in a leap year, and by month from then on.
  const isLong = to > addDays(from, 61)
  const { rows, summary } = readReport(
    call,
    'sales-trends',
    `?group_by=${isLong ? 'month' : 'day'}&from=${from}&to=${to}`,
  )
  const isBengali = /[\u0980-\u09ff]/.test(text)
  const sales = amountText(call.shop, summary.revenue)
  // False when the report gives no profit. The table and the sales answer then leave it out, and a
  // question about profit is told that the right is missing.
  const profit = 'profit' in summary && amountText(call.shop, summary.profit)
  const tell = (english: string, inBengali: string) => (isBengali ? `${bengali} ${inBengali}` : `${name} ${english}`)
  const columns = ['period', 'orders', 'revenue', ...(profit ? ['profit'] : [])]
  const table = {
    title: `Sales: ${name}`,
    columns,
    rows: rows.map((row) => Object.fromEntries(columns.map((key) => [key, row[key]]))),
    summary: Object.fromEntries(columns.slice(1).map((key) => [key, summary[key]])),
  }
  // A single row would only repeat the sentence, so the table comes along from two rows on.
  const answer = { tools: done('sales_report'), artifacts: rows.length > 1 ? [table] : [] }

  // Profit is tried before orders, and sales take what is left, so a question about the profit on
  // orders gets the profit. In all three answers the figure asked for is the first in bold.
  if (isAbout(PROFIT)) {
    if (!profit) return mayNot('sales_report')
    return {
      ...answer,
      text: tell(`brought **${profit}** of gross profit, on sales of ${sales}.`, `লাভ **${profit}**, বিক্রি ${sales}।`),
    }
  }
  if (isAbout(ORDERS)) {
    // Counted from the listed orders, each by the shop's own day. The sales answer below takes its
    // number from the report's summary instead.
    const count = listedOrders(call.shop).filter((order) => within(call.shop.dayOf(order.created_at), from, to)).length
    return {
      ...answer,
      text: tell(
        `brought **${countOf(count, 'order')}**, and sales of ${sales}.`,
        `**${count}টি অর্ডার** এসেছে, বিক্রি ${sales}।`,
      ),
    }
  }
  const sold = Number(summary.orders)
  const rest = profit ? `, and **${profit}** of it is gross profit` : ''
  return {
    ...answer,
    text: tell(
      `brought **${sales}** from ${countOf(sold, 'order')}${rest}.`,
      `${sold}টি অর্ডারে **${sales}** বিক্রি হয়েছে।`,
    ),
  }
}
