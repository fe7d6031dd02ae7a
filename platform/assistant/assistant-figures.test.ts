/*
 * Asks for figures in English and Bengali, and compares the one in bold with what the dashboard
 * and the report routes give. The expected figures are read from the same client instead of being
 * written down, so they follow its records.
 */
import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'
import { Call } from '../core/call'
import { amountText } from '../engines/books/amount-text'
import { answerTo } from './assistant-answers'

async function ask(question: string) {
  const { send, shop, world } = platformClient()
  const month = shop.today().slice(0, 7)
  const home = await send('GET /v1/reports/dashboard')
  const { data: trend } = await send(`GET /v1/reports/sales-trends?from=${month}-01&to=${shop.today()}`)
  const headers = { Authorization: `Bearer ${world.signIn(world.users.all()[0])}`, 'X-Store-Id': String(shop.id) }
  const { text } = answerTo(new Call(world, new Request('http://platform.test/api', { headers }), {}, {}), question)
  const figures = {
    'sales today': amountText(shop, home.sales_value_today),
    'orders today': String(home.orders_today),
    'profit this month': amountText(shop, trend.summary.profit),
    'sales this month': amountText(shop, trend.summary.revenue),
  }
  // Takes the first bold text without the word for orders: “**12 orders**” and “**12টি অর্ডার**”
  // both give 12. An answer without bold text gives undefined.
  return { figures, answered: /\*\*([^*]+?)(?: orders?|টি অর্ডার)?\*\*/.exec(text)?.[1] }
}

test.each([
  ['What are today’s sales?', 'sales today'],
  ['How much did I sell today?', 'sales today'],
  ['আজকের বিক্রি কত?', 'sales today'],
  ['How many orders did we get today?', 'orders today'],
  ['আজ কয়টা অর্ডার এসেছে?', 'orders today'],
  ['How much profit did I make this month?', 'profit this month'],
  ['এই মাসে লাভ কত?', 'profit this month'],
  ['Sales report for this month', 'sales this month'],
] as const)('"%s" is answered with the %s', async (question, figure) => {
  const { figures, answered } = await ask(question)
  expect(answered).toBe(figures[figure])
})

// “Profit in January?” does match the pattern for profit, but January is not among the known
// spans. Without `UNKNOWN` it would be answered with last month's profit.
test.each(['Which customers have not ordered for two months?', 'Profit in January?', 'What is my rent?'])(
  '"%s" gets no figure rather than another one',
  async (question) => expect((await ask(question)).answered).toBeUndefined(),
)
