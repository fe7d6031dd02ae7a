import { expect, test } from 'vitest'
import type { Plan } from '@/data/billing/billing'
import { choosePlans, type PlanPicks } from './plan-choice'

/** "Pro 2 weekly": a plan's category with its order, and its interval. */
function plan(text: string, id: number) {
  const [category, order, interval] = text.split(' ')
  return {
    id,
    interval,
    category: category === '-' ? null : category,
    category_order: Number(order),
    interval_label: '',
  } as unknown as Plan
}

test.each<[plans: string[], current: number | null, picks: PlanPicks, categories: string, shown: number[]]>([
  [['- 0 monthly', 'Pro 2 monthly', 'Basic 1 monthly'], 1, {}, 'Basic Pro Other', [1]],
  [['- 0 monthly', 'Pro 1 monthly', 'Basic 1 monthly'], null, {}, 'Basic Pro Other', [0]],
  [['Pro 2 monthly', 'Basic 1 monthly'], null, {}, 'Basic Pro', [1]],
  // The last plan of a category says where it stands.
  [['Pro 1 monthly', 'Basic 2 monthly', 'Pro 3 monthly'], null, {}, 'Basic Pro', [1]],
  [['Pro 1 yearly', 'Pro 1 weekly'], null, {}, 'Pro', [1]],
  [['Pro 1 weekly', 'Pro 1 monthly', 'Pro 1 yearly'], 2, {}, 'Pro', [2]],
  [['Pro 1 weekly', 'Basic 2 monthly'], 0, { category: 'Basic', interval: 'weekly' }, 'Pro Basic', [1]],
  [['Pro 1 weekly', 'Pro 1 monthly'], null, { category: 'Gone', interval: 'weekly' }, 'Pro', [0]],
  [['Pro 1 hourly', 'Pro 1 yearly'], null, {}, 'Pro', [1]],
])(
  'of %j, with plan %j running and %j picked, the shown ones are right',
  (texts, current, picks, categories, shown) => {
    const plans = texts.map(plan)
    const choice = choosePlans(plans, current === null ? undefined : plans[current], picks)
    expect(choice.categories.map(({ name }) => name).join(' ')).toBe(categories)
    expect(choice.shown.map(({ id }) => id)).toEqual(shown)
  },
)
