import type { AssistantUsage } from '@/data/billing/billing'
import type { Call } from '../core/call'
import { cents, money } from '../core/money'
import { Refusal } from '../core/refusal'
import type { Shop } from '../core/world'
import { spend } from '../engines/billing/wallet'

/** Every turn of the assistant and what it cost: the one list behind the answers' prices and the billing page. */
export const aiTurns = (shop: Shop) => shop.table<AssistantUsage & { id: number }>('ai-turns')

const PRICE_OF_INPUT = 0.0003
const PRICE_OF_OUTPUT = 0.0009
/** What the platform takes off its prices for now. */
const DISCOUNT = 0.2

interface TurnTokens {
  prompt_tokens: number
  completion_tokens: number
  steps: number
}

/** What a turn costs, in taka. */
function priceTurn({ prompt_tokens, completion_tokens }: TurnTokens) {
  const input = prompt_tokens * PRICE_OF_INPUT
  const output = completion_tokens * PRICE_OF_OUTPUT
  const full = Math.max(0.01, cents(input + output))
  const cost = Math.max(0.01, cents(full * (1 - DISCOUNT)))
  return {
    input_cost: input.toFixed(4),
    output_cost: output.toFixed(4),
    cost: money(cost),
    discount: money(full - cost),
  }
}

/** Books a turn. It was answered already, so an empty wallet leaves it unpaid rather than refusing it. */
export function bookTurn({ shop, user }: Pick<Call, 'shop' | 'user'>, prompt: string, tokens: TurnTokens) {
  const { cost, discount, ...parts } = priceTurn(tokens)
  const total_tokens = tokens.prompt_tokens + tokens.completion_tokens
  let charged = true
  try {
    const meta = { prompt, tokens: total_tokens, by: user.name }
    spend(shop, { source: 'assistant', amount: cost, label: 'AI assistant', meta })
  } catch (error) {
    if (!(error instanceof Refusal)) throw error
    charged = false
  }
  aiTurns(shop).add({ created_at: shop.stamp(), ...tokens, total_tokens, cost, discount, charged })
  return { ...tokens, ...parts, cost, discount, charged }
}
