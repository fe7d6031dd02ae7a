import type { AssistantUsageEntry } from '@/data/billing'
import type { Call } from '../core/call'
import { cents, money } from '../core/money'
import { Refusal } from '../core/refusal'
import type { Shop } from '../core/world'
import { spend } from './wallet'

/** Every turn of the assistant and what it cost: the one list behind the answers' prices and the billing page. */
export const aiTurns = (shop: Shop) => shop.table<AssistantUsageEntry & { id: number }>('ai-turns')

const PRICE_OF_INPUT = 0.000006
const PRICE_OF_OUTPUT = 0.00003
/** What the platform takes off its prices for now. */
const DISCOUNT = 0.25

export interface TurnTokens {
  prompt_tokens: number
  completion_tokens: number
  steps: number
}

/** What a turn costs, in taka. */
export function priceTurn({ prompt_tokens, completion_tokens }: TurnTokens) {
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
export function bookTurn({ shop, user }: Pick<Call, 'shop' | 'user'>, tokens: TurnTokens) {
  const { cost, discount, ...parts } = priceTurn(tokens)
  let charged = true
  try {
    spend(shop, { source: 'assistant', amount: cost, label: 'AI assistant', meta: { by: user.name } })
  } catch (error) {
    if (!(error instanceof Refusal)) throw error
    charged = false
  }
  const total_tokens = tokens.prompt_tokens + tokens.completion_tokens
  aiTurns(shop).add({ created_at: shop.stamp(), ...tokens, total_tokens, cost, discount, charged })
  return { ...tokens, ...parts, cost, discount, charged }
}
