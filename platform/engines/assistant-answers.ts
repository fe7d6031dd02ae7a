/*
 * Answers a question by trying fixed patterns on its text, one after another; the first that fits
 * decides the answer. Questions about sales or stock are answered from the reports, which are run
 * as an errand of the same call, while wishes for a change are read into rows and become prepared
 * actions. Nothing is changed here: a prepared action goes back with the answer and waits for
 * confirmation. Missing rights and refusals also become ordinary answers, so the conversation goes
 * on, but other errors are thrown on.
 */
import type { AssistantArtifact, AssistantContent, AssistantToolCall } from '@/data/assistant'
import type { ReportData } from '@/data/reports'
import type { Call } from '../core/call'
import { addDays } from '../core/clock'
import { sum } from '../core/money'
import { Refusal } from '../core/refusal'
import reports from '../resources/reports'
import { amountText } from './amount-text'
import {
  ADD_STOCK,
  addStock,
  CREATE_ORDERS,
  CREATE_PRODUCTS,
  cancelling,
  cancelOrder,
  createOrders,
  createProducts,
  type OrderRow,
  type PreparedAction,
} from './assistant-actions'
import { mayRun, run } from './assistant-errands'
import { orders, placedOrders } from './order-records'

export interface ScriptedAnswer {
  text: string
  tools?: AssistantToolCall[]
  artifacts?: AssistantArtifact[]
  prepared?: PreparedAction[]
  /** How the answer fails, for trying what the dashboard does then. */
  ends?: 'with an error' | 'too early'
}

const done = (tool: string) => [{ tool, ok: true }]
const mayNot = (tool: string): ScriptedAnswer => ({
  text: 'You don’t have the right to do that in this shop. Whoever manages your staff can give it to you.',
  tools: [{ tool, ok: false }],
})

/** Offers a change for confirmation, or says why it can't be made. */
function offer(tool: string, mayDo: boolean, prepare: () => PreparedAction): ScriptedAnswer {
  // Rights come before the preparation, so somebody without them learns nothing from its refusals.
  if (!mayDo) return mayNot(tool)
  try {
    const action = prepare()
    return { text: 'Here is what I would do. Check it, then confirm.', tools: done(action.tool), prepared: [action] }
  } catch (error) {
    // Only a refusal has words meant for the reader. Anything else is a real failure and must not
    // pass for an answer.
    if (!(error instanceof Refusal)) throw error
    return { text: error.message, tools: [{ tool, ok: false }] }
  }
}

/**
 * The query is handed over with its leading question mark, or empty for a report without choices.
 */
function readReport(call: Call, slug: string, query = '') {
  const errand = { module: reports, line: 'GET /v1/reports/{slug}', params: { slug }, query }
  return run<{ data: ReportData }>(call, errand).data
}

/** "Karim 01711223344, Mirpur 10, Dhaka — 2x RICE-5KG" */
function readOrder(text: string): OrderRow | undefined {
  // Skips whatever stands before the first letter, such as "1. ", then takes all up to the first
  // mobile number as the name. The number has 11 digits: 01, one of 3 to 9, and eight more.
  // Without a match all three parts are undefined.
  const [, name, phone, rest] = /^\P{L}*(.*?)[\s,]*(01[3-9]\d{8})[\s,]*(.*)$/su.exec(text) ?? []
  // An item needs a count, an x and a code, so the 10 of "Mirpur 10, Dhaka" stays in the address.
  const items = [...(rest ?? '').matchAll(/(\d+)\s*[x×]\s*([A-Z0-9-]+)/gi)]
  // Text without a name or goods is no order; readOrders drops it silently.
  if (!name || items.length === 0) return
  // The address is what stands between the phone and the first item, without the separators at its
  // end: here "Mirpur 10, Dhaka".
  return {
    customer_name: name,
    customer_phone: phone,
    address: rest.slice(0, items[0].index).replace(/[\s,—-]+$/, ''),
    items: items.map(([, quantity, sku]) => ({ product: sku.toUpperCase(), quantity: Number(quantity) })),
  }
}

/**
 * Orders are parted by semicolons or line breaks, not by commas, because an address contains
 * commas itself.
 */
const readOrders = (text: string) =>
  text
    .replace(/^\d+ orders?:/i, '')
    .split(/[;\n]/)
    .flatMap((part) => readOrder(part) ?? [])

/** "Rice 5kg 550 taka, Soybean oil 1L 190" */
const readProducts = (text: string) =>
  text.split(/[,\n]/).flatMap((part) => {
    // The price must end the part, so a number within the name stays there: "Rice 5kg 550 taka"
    // gives "Rice 5kg" and "550".
    const [, name, price] = /^\s*(.+?)\s+(\d+(?:\.\d+)?)\s*(?:taka|tk|৳)?\s*$/i.exec(part) ?? []
    return name ? [{ name, price }] : []
  })

function lastMonthsSales(call: Call): ScriptedAnswer {
  const { shop } = call
  // The day before the first of this month, which works for months of any length and across a new
  // year. Asked in April, it is 31 March, and the next line makes 1 March of it.
  const last = addDays(`${shop.today().slice(0, 7)}-01`, -1)
  const first = `${last.slice(0, 7)}-01`
  if (!call.can('sales.view')) return mayNot('sales_report')
  const { rows, summary } = readReport(call, 'sales-trends', `?group_by=day&from=${first}&to=${last}`)
  // Profit is shown only if the report itself gives it; the table, its summary and the sentence
  // all follow this one check.
  const withProfit = 'profit' in summary
  const columns = ['period', 'orders', 'revenue', ...(withProfit ? ['profit'] : [])]
  // The day number of the last day is also the length of the month: "31" gives 31 days, counted
  // from 0 to 30 after the first.
  const days = Array.from({ length: Number(last.slice(8)) }, (_, index) => addDays(first, index))
  const quiet = { orders: 0, revenue: '0.00', profit: '0.00' }
  const table = days.map((period) => {
    // A day that the report has no row for is filled with zeros, so that the table has a line for
    // each day.
    const row: Record<string, unknown> = rows.find((one) => one.period === period) ?? { period, ...quiet }
    return Object.fromEntries(columns.map((key) => [key, row[key]]))
  })
  // Compared as numbers, since as text "900.00" would come after "1000.00". Without rows there is
  // no best day, and its sentence is left out.
  const best = rows.toSorted((a, b) => Number(b.revenue) - Number(a.revenue))[0]
  // A bare date is read as midnight in UTC. Named in a time zone west of it, the first of a month
  // would fall into the month before.
  const month = new Date(first).toLocaleDateString('en-GB', { month: 'long', timeZone: 'UTC' })
  const profit = withProfit ? `, and **${amountText(shop, summary.profit)}** of it is profit` : ''
  const peak = best
    ? ` The best day was ${Number(String(best.period).slice(8))} ${month}, with ${best.orders} orders.`
    : ''
  return {
    text: `${month} brought **${amountText(shop, summary.revenue)}** from ${summary.orders} orders${profit}.${peak}`,
    tools: done('sales_report'),
    artifacts: [
      {
        title: `Sales, ${month} ${first.slice(0, 4)}`,
        columns,
        rows: table,
        summary: Object.fromEntries(columns.slice(1).map((key) => [key, summary[key]])),
      },
    ],
  }
}

function shortGoods(call: Call): ScriptedAnswer {
  if (!call.can('inventory.view')) return mayNot('low_stock_report')
  const { rows } = readReport(call, 'inventory-low-stock')
  if (rows.length === 0) return { text: 'Nothing runs low right now.', tools: done('low_stock_report') }
  const gone = rows.filter((row) => row.status === 'out_of_stock')
  const columns = ['name', 'sku', 'available', 'threshold']
  const out = gone.length > 0 ? `, and **${gone.length}** of these have run out:` : '.'
  // The text names at most five goods that have run out; the table below it holds every row of the
  // report.
  const names = gone.slice(0, 5).map((row) => `- ${row.name}`)
  return {
    text: [`**${rows.length}** entries run low${out}`, ...names].join('\n'),
    tools: done('low_stock_report'),
    artifacts: [
      {
        title: 'Low stock',
        columns,
        rows: rows.map((row) => Object.fromEntries(columns.map((key) => [key, row[key]]))),
      },
    ],
  }
}

function cancellation(call: Call, number: string): ScriptedAnswer {
  // Compared without regard to case, as people type "ord-12" for "ORD-12".
  const order = orders(call.shop).first((one) => one.order_number.toUpperCase() === number.toUpperCase())
  if (!order) return { text: `There is no order ${number}.`, tools: [{ tool: 'find_order', ok: false }] }
  return offer('cancel_order', mayRun(call, cancelling(order.id)), () => cancelOrder(call.shop, order))
}

/** What came with a question, by kind. The local platform can't see pictures; it only says what has arrived. */
function attached(content: AssistantContent) {
  const parts = typeof content === 'string' ? [] : content
  return parts.flatMap((part) => {
    if (part.type === 'image_url') return ['a photo']
    if (part.type === 'file') return [`the PDF ${part.file.filename}`]
    // A spreadsheet arrives as a text part that opens with its name and row count. Text that
    // doesn't open so is what somebody typed, and counts as no attachment.
    const sheet = /^Contents of the spreadsheet "(.*)" \((\d+) rows/.exec(part.text)
    return sheet ? [`the spreadsheet ${sheet[1]} with ${sheet[2]} rows`] : []
  })
}

function today({ shop, can }: Call, isBengali: boolean) {
  // An empty text makes answerTo leave the line out, so the greeting still works without this
  // right.
  if (!can('sales.view')) return ''
  // Days are compared in the shop's time zone: 20:00 in UTC is already 02:00 of the next day in
  // Dhaka.
  const placed = placedOrders(shop).filter((order) => shop.dayOf(order.created_at) === shop.today())
  const worth = amountText(shop, sum(placed.map((order) => order.total)))
  return isBengali
    ? `আজ **${placed.length}টি অর্ডার** এসেছে, মোট **${worth}**।`
    : `Today brought **${placed.length} orders** worth **${worth}**.`
}

/**
 * The contents of spreadsheets are text parts too, so they are included here.
 */
export const typedText = (content: AssistantContent) =>
  typeof content === 'string'
    ? content
    : content.flatMap((part) => (part.type === 'text' ? [part.text] : [])).join('\n')

/** The answer to a question: fixed scripts, filled from the shop's records, within the rights of who asks. */
export function answerTo(call: Call, content: AssistantContent): ScriptedAnswer {
  const text = typedText(content)
  const files = attached(content)
  if (/^show me an error/i.test(text)) return { text: 'Let me see…', ends: 'with an error' }
  if (/^stop halfway/i.test(text)) return { text: 'This answer breaks off in the mid', ends: 'too early' }

  // Attachments are answered before orders and goods are looked for; otherwise the rows of a
  // spreadsheet could be read as a wish to create something.
  if (files.length > 0)
    return { text: `I got ${files.join(', ')}. What shall I do with it?`, tools: done('read_files') }
  const list = readOrders(text)
  if (list.length > 0) return offer('create_orders', mayRun(call, CREATE_ORDERS), () => createOrders(call, list))
  // Goods are read only after a heading like "3 products:", because many plain sentences end in a
  // word and a number, which is all that readProducts asks for.
  const [, goods] = /^\d+ products?:(.*)$/is.exec(text) ?? []
  const wanted = goods ? readProducts(goods) : []
  if (wanted.length > 0) {
    return offer('create_products', mayRun(call, CREATE_PRODUCTS), () => createProducts(call.shop, wanted))
  }
  // "20 pcs of RICE-5KG arrived" gives 20 and "RICE-5KG". The code must contain a hyphen, which
  // keeps ordinary words after a number from being taken for one.
  const [, units, sku] =
    /(\d+)\s*(?:pcs|pieces)?\s*(?:of)?\s+([A-Z0-9]+(?:-[A-Z0-9]+)+).*(?:came|arrived|stock)/i.exec(text) ?? []
  if (sku) return offer('add_stock', mayRun(call, ADD_STOCK), () => addStock(call.shop, sku, Number(units)))
  // Without an order number after the word, the question goes on to the patterns below.
  const [, number] = /cancel.*?\b([A-Z]+-\d+)/i.exec(text) ?? []
  if (number) return cancellation(call, number)
  if (/sales|report|বিক্রি/i.test(text)) return lastMonthsSales(call)
  if (/low|stock|running out|স্টক/i.test(text)) return shortGoods(call)

  // One character of the Bengali Unicode block is enough to answer in Bengali.
  const isBengali = /[\u0980-\u09ff]/.test(text)
  const offers = isBengali
    ? 'অর্ডার নেওয়া, পণ্য যোগ করা, স্টক বাড়ানো আর রিপোর্ট — সবই আমাকে বলতে পারেন।'
    : 'I can take orders, add products and stock, and make reports. Just tell me in your own words.'
  return { text: [today(call, isBengali), offers].filter(Boolean).join('\n') }
}
