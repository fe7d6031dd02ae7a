import type { ActivityEntry } from '@/data/insights/activity'
import { activity } from '../core/activity'
import { withoutCosts } from '../core/costs'
import { define } from '../core/module'
import { latestFirst, matches, paged, within } from '../core/query'
import type { Shop } from '../core/world'
import { seedActivity } from '../engines/demo/activity-seed'

const newestFirst = (shop: Shop) => activity(shop).newest().sort(latestFirst)

/** Each value once, with what it is called. */
const options = (pairs: [value: string, label: string][]) =>
  [...new Map(pairs)].map(([value, label]) => ({ value, label })).sort((a, b) => a.label.localeCompare(b.label))

export default define({
  routes: {
    'GET /v1/activity': (call) => {
      const { shop, query } = call
      const [search, event, type] = ['search', 'event', 'subject_type'].map(query.text)
      const [user, subject] = ['user_id', 'subject_id'].map(query.number)
      const found = newestFirst(shop).filter(
        (entry) =>
          matches(search, entry.subject_label, entry.subject_type_label, entry.user_name) &&
          (!event || entry.event === event) &&
          (!type || entry.subject_type === type) &&
          (!user || entry.user_id === user) &&
          (!subject || entry.subject_id === subject) &&
          within(shop.dayOf(entry.created_at), query.text('from'), query.text('to')),
      )
      const { data, meta } = paged(found, query)
      const show = ({ user_id: _, ...entry }: (typeof data)[number]): ActivityEntry =>
        withoutCosts(call, entry, ['cost_price', 'unit_cost'])
      return { data: data.map(show), meta }
    },
    'GET /v1/activity/filters': ({ shop }) => {
      const entries = activity(shop).all()
      return {
        users: options(entries.flatMap(({ user_id, user_name }) => (user_name ? [[String(user_id), user_name]] : []))),
        types: options(entries.map((entry) => [entry.subject_type, entry.subject_type_label])),
      }
    },
  },
  seed: seedActivity,
  after: ['accounting', 'customers', 'orders', 'payment-methods', 'products', 'staff'],
})
