/*
 * Puts typed questions to the assistant and compares what it proposes, flattened into one list.
 * Nothing is carried out, and each question gets a client of its own.
 */
import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'
import { Call } from '../core/call'
import { answerTo } from './assistant-answers'

/** What is proposed: the title, the cells of its table, and what it warns of. */
function propose(question: string) {
  const { shop, world } = platformClient()
  const headers = { Authorization: `Bearer ${world.signIn(world.users.all()[0])}`, 'X-Store-Id': String(shop.id) }
  const call = new Call(world, new Request('http://platform.test/api', { headers }), {}, {})
  // Without a proposal the title is undefined and the rest is empty, which gives the `[undefined]`
  // that the last question expects.
  const [proposal] = answerTo(call, question).prepared ?? []
  const { title, table, warnings = [] } = proposal?.preview ?? {}
  // Rows of products have a `Price`; rows of orders don't and fall back to `Customer`. A single
  // order is shown as fields instead of a table, so it adds no cell.
  return [title, ...(table?.rows ?? []).map((row) => row.Price ?? row.Customer), ...warnings]
}

const KARIM = 'Karim +8801711223344, Mirpur 10, Dhaka, 2x RICE-5KG'
const left = (text: string) => `I can’t read “${text}”. It is left out.`

test.each([
  [
    `3 orders: ${KARIM}; Salma 01812345678, Mirpur 10, Dhaka, 1x OIL-1L; Jamal, Mirpur, 3x SUGAR-1KG`,
    ['Create 2 orders', 'Karim', 'Salma', left('Jamal, Mirpur, 3x SUGAR-1KG')],
  ],
  [`${KARIM}, 3 sugar, 1x OIL-1L.`, ['Create an order for Karim', left('3 sugar')]],
  [
    '5 products: Basmati rice 1,250 taka, Fridge 1,25,000, Soap ৳45.50,Tea 90/-, Salt',
    ['Create 4 products', '1250', '125000', '45.50', '90', left('Salt')],
  ],
  ['5 pcs of RICE-5KG arrived', ['Add 5 pcs to the stock']],
  ['Remove 5 pcs of RICE-5KG from stock', [undefined]],
])('"%s" is proposed whole, or says what is missing', (question, proposed) =>
  expect(propose(question)).toEqual(proposed),
)
