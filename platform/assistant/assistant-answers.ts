/*
 * Picks a scripted answer by trying one pattern after another; the first that fits decides, so
 * their order matters. Lists are split and read entry by entry, and what can't be read is told as
 * a warning. Changes pass through `offer`, which asks for the right, prepares the action and hands
 * it out without running it. Questions that ask for no change go on to the stock report, then to
 * the figures, and at last to a general reply.
 */
import type { AssistantContent } from '@/data/assistant/assistant'
import type { Call } from '../core/call'
import { Refusal } from '../core/refusal'
import { orders } from '../records/orders'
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
import { done, mayNot, mayRun, type ScriptedAnswer } from './assistant-errands'
import { figureAnswer, readReport } from './assistant-figures'

/** Offers a change for confirmation, or says why it can't be made. Nothing has run yet, so that no tool is named. */
function offer(tool: string, mayDo: boolean, prepare: () => PreparedAction, unread: string[] = []): ScriptedAnswer {
  // Asked before `prepare` runs, because its refusals can tell of the shop's products, such as the
  // codes of all variants.
  if (!mayDo) return mayNot(tool)
  try {
    const action = prepare()
    const left = unread.map((text) => `I can’t read “${text}”. It is left out.`)
    action.preview.warnings = [...(action.preview.warnings ?? []), ...left]
    return { text: 'Here is what I would do. Check it, then confirm.', prepared: [action] }
  } catch (error) {
    // A refusal is worded for the user and becomes the answer. Any other error is passed on.
    if (!(error instanceof Refusal)) throw error
    return { text: error.message, tools: [{ tool, ok: false }] }
  }
}

interface Entry<Row> {
  row: Row
  /** What of it can't be read. */
  rest?: string
}

/** The entries of a list, and whatever of it can't be read. */
function readList<Row>(list: string, between: RegExp, read: (text: string) => Entry<Row> | undefined) {
  // An empty part becomes `[]`, which `flatMap` drops, so a semicolon at the end adds no entry.
  const parts = list.split(between).flatMap((part) => part.trim() || [])
  // An entry that can't be read at all has only a `rest`, its full text. One that is read in part
  // has a row too, and so counts in both lists.
  const entries = parts.map((part) => read(part) ?? { rest: part })
  return {
    rows: entries.flatMap((entry) => ('row' in entry ? [entry.row] : [])),
    unread: entries.flatMap(({ rest }) => rest || []),
  }
}

/**
 * One global pattern can be shared here because `matchAll` works on a copy and `replace` starts
 * from the beginning. With `test` or `exec` it would keep its position from one call to the next.
 */
const ITEM = /(\d+)\s*[x×]\s*([A-Z0-9-]+)/gi

/** "Karim 01711223344, Mirpur 10, Dhaka — 2x RICE-5KG" */
function readOrder(text: string): Entry<OrderRow> | undefined {
  // Skips what precedes the first letter, such as “1. ”, and takes all up to the phone number as
  // the name. “Karim +8801711223344” gives Karim and 01711223344: the country code is matched but
  // not kept.
  const [, name, phone, goods = ''] = /^\P{L}*(.*?)[\s,]*(?:\+?88)?(01[3-9]\d{8})[\s,]*(.*)$/su.exec(text) ?? []
  const items = [...goods.matchAll(ITEM)]
  if (!name || items.length === 0) return
  // The address ends where the first item starts. What remains after that, once the items are
  // taken out, is the `rest`: “Dhaka, 2x RICE-5KG, 3 sugar” leaves “3 sugar”.
  const address = goods.slice(0, items[0].index)
  return {
    row: {
      customer_name: name,
      customer_phone: phone,
      address: address.replace(/[\s,—-]+$/, ''),
      items: items.map(([, quantity, sku]) => ({ product: sku.toUpperCase(), quantity: Number(quantity) })),
    },
    rest: goods
      .slice(address.length)
      .replace(ITEM, '')
      .replace(/^[^\p{L}\d]+|[^\p{L}\d]+$/gu, ''),
  }
}

/** "Rice 5kg 550 taka" */
function readProduct(text: string) {
  // The price has to end the text, so the 5 of “Rice 5kg 550 taka” stays in the name. Commas are
  // taken out afterwards: “1,25,000” becomes 125000.
  const [, name, price] = /^([^,]+?)\s+(?:tk|৳)?\s*(\d[\d,]*(?:\.\d+)?)\s*(?:taka|tk|৳|\/-)?$/i.exec(text) ?? []
  return name ? { row: { name, price: price.replaceAll(',', '') } } : undefined
}

/** Not the commas of "1,25,000". */
const BETWEEN_PRODUCTS = /,(?!(?:\d\d,)*\d{3}\b)|\n/

function shortGoods(call: Call): ScriptedAnswer {
  if (!call.can('inventory.view')) return mayNot('low_stock_report')
  const { rows } = readReport(call, 'inventory-low-stock')
  if (rows.length === 0) return { text: 'Nothing runs low right now.', tools: done('low_stock_report') }
  const gone = rows.filter((row) => row.status === 'out_of_stock')
  const columns = ['name', 'sku', 'available', 'threshold']
  const out = gone.length > 0 ? `, and **${gone.length}** of these have run out:` : '.'
  // The text names five at most; the table holds every row.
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
    // A spreadsheet arrives as a text part and is known only by these opening words. Worded
    // otherwise, it would pass for typed text.
    const sheet = /^Contents of the spreadsheet "(.*)" \((\d+) rows/.exec(part.text)
    return sheet ? [`the spreadsheet ${sheet[1]} with ${sheet[2]} rows`] : []
  })
}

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

  // Files come before the lists, because `text` includes the contents of a spreadsheet, and its
  // lines could be read as orders.
  if (files.length > 0)
    return { text: `I got ${files.join(', ')}. What shall I do with it?`, tools: done('read_files') }
  const list = readList(text.replace(/^[^\n:]*orders?:/i, ''), /[;\n]/, readOrder)
  // One readable order is enough for a proposal. If there is none, the unread parts are not
  // mentioned and the text goes on to the next pattern.
  if (list.rows.length > 0)
    return offer('create_orders', mayRun(call, CREATE_ORDERS), () => createOrders(call, list.rows), list.unread)
  // Products need a heading such as “5 products:”, unlike orders, which are known by their phone
  // number and items. Without it `goods` is empty and so is the list.
  const [, goods = ''] = /^\d+ products?:(.*)$/is.exec(text) ?? []
  const wanted = readList(goods, BETWEEN_PRODUCTS, readProduct)
  if (wanted.rows.length > 0) {
    const prepare = () => createProducts(call.shop, wanted.rows)
    return offer('create_products', mayRun(call, CREATE_PRODUCTS), prepare, wanted.unread)
  }
  // Wants a word of arrival, no “remove”, and a code with a hyphen. “5 pcs of RICE-5KG arrived”
  // gives 5 and RICE-5KG, while “5 pcs of rice arrived” gives nothing.
  const [, units, sku] =
    /^(?=.*\b(?:add|came|arrived)\b)(?!.*\bremove).*?(\d+)\s*(?:pcs|pieces)?\s*(?:of)?\s+([A-Z0-9]+(?:-[A-Z0-9]+)+)/i.exec(
      text,
    ) ?? []
  if (sku) return offer('add_stock', mayRun(call, ADD_STOCK), () => addStock(call.shop, sku, Number(units)))
  const [, number] = /cancel.*?\b([A-Z]+-\d+)/i.exec(text) ?? []
  if (number) return cancellation(call, number)
  if (/\b(low|restock|out of stock|running out|run out)\b|স্টক.*(কম|শেষ)|(কম|শেষ).*স্টক/i.test(text))
    return shortGoods(call)

  const figure = figureAnswer(call, text)
  if (figure) return figure
  // A single Bengali character is enough for a Bengali reply.
  const isBengali = /[\u0980-\u09ff]/.test(text)
  const isGreeting = /^\W*(hi|hello|hey|thanks?|salam|assalam)\b|can you|help|সালাম|হ্যালো|ধন্যবাদ|পারেন/i.test(text)
  const sorry = isBengali ? 'এটা আমি এখানে বলতে পারছি না।' : 'I can’t tell you that here.'
  const offers = isBengali
    ? 'অর্ডার নেওয়া, পণ্য যোগ করা, স্টক বাড়ানো, আর বিক্রি ও লাভের হিসাব — সবই আমাকে বলতে পারেন।'
    : 'I can take orders, add products and stock, and say what you sold and earned. Just tell me in your own words.'
  return { text: isGreeting ? offers : `${sorry}\n${offers}` }
}
