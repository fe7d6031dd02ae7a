import { afterEach, expect, test } from 'vitest'
import type { HelpTopic } from '@/data/help/help'
import content from '@/data/help/help-content'
import { dashboardPages, windowPages } from '@/routes'
import { applyFormatConfig } from '@/ui/format'
import { searchTopics, topicsForRoute } from './topics'

const { topics, tours } = content
const idsOf = (found: HelpTopic[]) => found.map(({ id }) => id)

afterEach(() => applyFormatConfig({ locale: 'en-US' }))

test.each([
  ['/dashboard', ['getting-started']],
  ['/dashboard/reports', ['getting-started']],
  ['/dashboard/orders/detail', ['orders.create', 'orders.status', 'orders.back', 'getting-started']],
  ['/dashboard/orders-old', ['getting-started']],
  ['/dashboard/settings/payments', ['payments.methods', 'getting-started']],
  ['/elsewhere', []],
])('on %s the closest help comes first', (path, ids) => {
  expect(idsOf(topicsForRoute(path, topics))).toEqual(ids)
})

test('a search ranks titles before summaries before keywords, in the language on screen', () => {
  const topic = (id: string, title: string, summary: string, keyword: string): HelpTopic => ({
    ...topics[0],
    id,
    title: { en: title, bn: '' },
    summary: { en: summary, bn: 'সারাংশ' },
    keywords: [keyword],
  })
  const some = [
    topic('word', 'A', 'B', 'stock'),
    topic('summary', 'A', 'Stock', 'c'),
    topic('title', 'STOCK', 'stock', 'stock'),
  ]
  expect(idsOf(searchTopics(' Stock ', some))).toEqual(['title', 'summary', 'word'])
  expect(searchTopics('  ', some)).toEqual([])
  expect(
    searchTopics(
      'a',
      Array.from({ length: 25 }, () => some[0]),
    ),
  ).toHaveLength(20)

  applyFormatConfig({ locale: 'bn-BD' })
  expect(idsOf(searchTopics('stock', some))).toEqual(['title', 'word'])
})

test('every article leads to pages and others that exist, and names the same buttons in both languages', () => {
  const buttons = (text = '') => [...new Set(text.match(/\*\*[^*]+\*\*/g))].sort()
  const isBengali = (name: string) => /[\u0980-\u09ff]/.test(name)
  for (const { id, body, related, routes, tour } of topics) {
    expect(Object.keys({ ...windowPages, ...dashboardPages }), id).toEqual(expect.arrayContaining(routes))
    expect(idsOf(topics), id).toEqual(expect.arrayContaining(related))
    expect(tour ? tours.map((one) => one.id) : [tour], id).toContain(tour)
    // A screen that speaks Bengali, too, has Bengali buttons.
    const [english, bengali] = [buttons(body.en), buttons(body.bn)]
    expect(bengali, id).toHaveLength(english.length)
    expect(english, id).toEqual(expect.arrayContaining(bengali.filter((name) => !isBengali(name))))
  }
})
