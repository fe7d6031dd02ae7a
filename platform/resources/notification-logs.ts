/*
 * Answers the log of messages sent by a shop, filtered, newest first and in pages, and seeds two
 * text messages into it. The list reads what logMessage has written, whichever part of the
 * platform wrote it.
 */
import { define } from '../core/module'
import { latestFirst, matches, paged, type Query, within } from '../core/query'
import type { Shop } from '../core/world'
import { logMessage, messageLog } from '../engines/messages/message-log'

function filtered(shop: Shop, query: Query) {
  // An empty filter lets everything through. The two dates are compared with the day the message
  // has in the shop's own calendar, not with its UTC timestamp.
  const [search, channel, status, from, to] = ['search', 'channel', 'status', 'from', 'to'].map(query.text)
  return messageLog(shop)
    .newest()
    .filter(
      ({ created_at, recipient, subject, body, ...entry }) =>
        (!channel || entry.channel === channel) &&
        (!status || entry.status === status) &&
        within(shop.dayOf(created_at), from, to) &&
        matches(search, recipient, subject, body),
    )
    .sort(latestFirst)
}

export default define({
  routes: {
    'GET /v1/notifications/logs': ({ shop, query }) => {
      const { data, meta } = paged(filtered(shop, query), query)
      // The id stays behind, and the page counts stand beside the data instead of under `meta`.
      return { data: data.map(({ id: _, ...entry }) => entry), last_page: meta.last_page, total: meta.total }
    },
  },
  seed: (shop) => {
    // Counts back from the shop's clock: 3 hours are 10,800,000 milliseconds.
    const ago = (hours: number) => new Date(shop.now().getTime() - hours * 3_600_000).toISOString()
    // Everybody who may see the log could sign in with the code.
    logMessage(shop, {
      channel: 'sms',
      action: 'otp.requested',
      recipient: '8801711000001',
      body: null,
      created_at: ago(7),
    })
    logMessage(shop, {
      channel: 'sms',
      action: 'order.fulfilled',
      recipient: '8801499000000',
      body: 'Your order was delivered. Thank you for shopping with us!',
      status: 'failed',
      error: 'No operator serves this number.',
      created_at: ago(3),
    })
  },
})
