/*
 * Asks for the customer's contact details and the payment terms, has the link made, sends it over
 * the chosen channels and hands the outcome to onMade. Making comes first, because sending needs
 * the order id from its answer. A failure to make the link ends the submit with nothing handed on,
 * while a failure to send still hands on the link.
 */
import * as z from 'zod/mini'
import { type SendingChannel, useSendOrderLink } from '@/data/orders/checkout-links'
import { useSettings } from '@/data/settings/settings'
import { EMPTY } from '@/data/settings/settings-defaults'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { SwitchField } from '@/ui/base/switch-field'
import { FormBody } from '@/ui/form/form-body'
import { useRecordForm } from '@/ui/form/record-form'
import { emailOrNothing } from '@/ui/form/rules'
import { PhoneInput } from '@/ui/input/phone-input'
import { phoneSchema, storedPhone } from '@/ui/input/phone-number'
import type { OrderLinkMaking } from './order-link-dialog'

export interface MadeOrderLink {
  url: string
  lines: string[]
  /**
   * The phone as submitted, which may be empty.
   */
  phone: string
  /** How it has reached the customer. */
  sentBy: SendingChannel[]
}

/**
 * The switch for email is called mail here, since email is already the address. The channel that
 * is sent is still called "email".
 */
const rules = z.object({
  phone: phoneSchema,
  email: emailOrNothing(),
  requires_online_payment: z.boolean(),
  sms: z.boolean(),
  mail: z.boolean(),
})

interface OrderLinkFormProps extends OrderLinkMaking {
  onMade: (link: MadeOrderLink) => void
}

export function OrderLinkForm({ defaultPhone, defaultEmail, summaryLines, onGenerate, onMade }: OrderLinkFormProps) {
  // The defaults stand in until the settings have loaded; after that the loaded values lie over
  // them.
  const { sms_notifications_enabled, email_notifications_enabled } = { ...EMPTY, ...useSettings().data?.data }
  const send = useSendOrderLink({ failed: 'Link generated, but sending failed' })
  const form = useRecordForm({
    rules,
    // A switch starts on only where a contact is known. A cart with a phone but no email starts
    // with SMS on and email off, so an email typed later is not used until its switch is turned
    // on.
    start: () => ({
      phone: storedPhone(defaultPhone),
      email: defaultEmail ?? '',
      requires_online_payment: false,
      sms: Boolean(defaultPhone),
      mail: Boolean(defaultEmail),
    }),
  })
  /** A way for which nothing was typed is left out, or it would stop the other one. */
  const channelsOf = ({ phone, email, sms, mail }: z.infer<typeof rules>) => {
    const channels: SendingChannel[] = []
    // The setting is checked as well as the switch: a channel that is turned off hides its switch,
    // but the value behind it can still be true.
    if (phone && sms && sms_notifications_enabled) channels.push('sms')
    if (email && mail && email_notifications_enabled) channels.push('email')
    return channels
  }

  const generate = async (values: z.infer<typeof rules>) => {
    const { phone, email, requires_online_payment } = values
    // A field left empty is passed as undefined, not as empty text.
    const made = await onGenerate(requires_online_payment, phone || undefined, email || undefined)
    if (!made) return false
    const channels = channelsOf(values)
    // Both outcomes become a boolean, so a rejected send cannot keep onMade from being called.
    // Without channels no request goes out. The result covers all channels together: if sending by
    // SMS and email fails, sentBy is empty.
    const isSent =
      channels.length > 0 &&
      (await send.mutateAsync({ orderId: made.order_id, channels }).then(
        () => true,
        () => false,
      ))
    // An empty summary counts as none, so the slip has at least one line.
    const lines = summaryLines?.length ? summaryLines : ['ORDER LINK']
    onMade({ url: made.public_url, lines, phone, sentBy: isSent ? channels : [] })
  }

  // Watching all values renders the form again on each change, which keeps the button's label
  // true: clearing the only contact turns "Generate & send" into "Generate link".
  const values = form.watch()
  return (
    <FormBody
      form={form}
      onSubmit={generate}
      footer={
        <Button type="submit" loading={form.isSending}>
          {channelsOf(values).length > 0 ? 'Generate & send' : 'Generate link'}
        </Button>
      }
    >
      <Field label="Phone" {...form.error('phone')}>
        <PhoneInput placeholder="01XXXXXXXXX" {...form.value('phone')} />
      </Field>
      <Field label="Email" {...form.error('email')}>
        <Input type="email" placeholder="customer@example.com" {...form.text('email')} />
      </Field>
      <div className="divide-y border-y *:py-2.5">
        <SwitchField label="Require online payment before placing" {...form.value('requires_online_payment')} />
        {sms_notifications_enabled && <SwitchField label="Send via SMS" {...form.value('sms')} />}
        {email_notifications_enabled && <SwitchField label="Send via email" {...form.value('mail')} />}
      </div>
      <p className="text-table font-semibold text-success-strong">This will place an order after the order link.</p>
    </FormBody>
  )
}
