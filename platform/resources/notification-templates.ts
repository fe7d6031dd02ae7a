/*
 * Lets a shop reword the messages it sends. A template is known by its action and channel, both
 * taken from the body, and may have a row of the shop's own. Saving makes or changes that row;
 * deleting removes it and leaves the template itself alone.
 */
import { actionLabel, type StoredTemplate } from '@/data/settings/notification-templates'
import { trail } from '../core/activity'
import type { Call } from '../core/call'
import { define } from '../core/module'
import { notFound, wrongField } from '../core/refusal'
import { allTemplates, ownTemplate, ownTemplates } from '../engines/messages/message-templates'

/**
 * An unknown pair is refused, but `own` may be missing: the shop has not changed that message yet.
 */
function findTemplate({ shop, body }: Call) {
  const template = allTemplates(shop).find((one) => one.action === body.action && one.channel === body.channel)
  if (!template) throw notFound('This message')
  return { template, own: ownTemplate(shop, body.action, body.channel) }
}

const subject = ({ action, channel }: StoredTemplate, id: number) => ({
  type: 'notification_template',
  id,
  label: `${actionLabel(action)} (${channel})`,
})

export default define({
  routes: {
    'GET /v1/notifications/templates': ({ shop }) => ({ data: allTemplates(shop) }),
    'PUT /v1/notifications/templates': (call) => {
      const { template, own } = findTemplate(call)
      // Only fields left out fall back to the present template. An empty subject or `is_active:
      // false` is kept as sent; an empty body is refused below.
      const { subject: title = template.subject, body = template.body, is_active = template.is_active } = call.body
      if (!body) throw wrongField('body', 'Type a message.')
      const values = { subject: title, body, is_active }
      const { action, channel } = template
      const row = own ?? ownTemplates(call.shop).add({ action, channel, ...values })
      // The trail gets the old template and the new values before the row is overwritten, so it
      // can still tell them apart.
      trail(call, 'updated', subject(template, row.id), template, values)
      Object.assign(row, values)
      return { data: null }
    },
    'DELETE /v1/notifications/templates': (call) => {
      const { template, own } = findTemplate(call)
      // With no row of its own the shop has nothing to undo, so a repeated delete succeeds and
      // leaves no trail.
      if (own) {
        ownTemplates(call.shop).remove(own.id)
        trail(call, 'deleted', subject(template, own.id))
      }
      return { data: null }
    },
  },
})
