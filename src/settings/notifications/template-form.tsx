/*
 * Edits the wording of one message in a sheet, with a preview that follows the typing. The form
 * starts from the template as the list now has it, and the watched subject and body feed the
 * preview and two warnings. One warning names variables that this message does not offer, the
 * other notices braces that no variable has used up. Neither stops a save, which is refused only
 * for an empty body.
 */
import { Info } from 'lucide-react'
import * as z from 'zod/mini'
import {
  actionLabel,
  fillTemplate,
  type MessageAction,
  type NotificationTemplate,
  TEMPLATE_VARIABLES,
  useSaveNotificationTemplate,
  variablesIn,
} from '@/data/settings/notification-templates'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { SwitchField } from '@/ui/base/switch-field'
import { Textarea } from '@/ui/base/textarea'
import { useRecordForm } from '@/ui/form/record-form'
import type { RecordRead } from '@/ui/form/stored-record'
import { FormSheet } from '@/ui/overlay/form-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { Popover, PopoverContent, PopoverTrigger } from '@/ui/overlay/popover'

/** What stands in the preview for each variable. */
const PREVIEW_SAMPLES = {
  customer_name: 'Fatema Akter',
  order_number: 'ORD-1234',
  total: '৳1,250.00',
  amount: '৳500.00',
  payment_url: 'https://pay.example.com/p/k7Qm2x',
  order_link_url: 'https://shop.example.com/store/order-link/k7Qm2x',
  order_details_url: 'https://shop.example.com/store/order/ORD-1234?token=k7Qm2x',
}

/**
 * The preview and the brace check both go through here, so the warning speaks of the same text
 * that is shown.
 */
const fillPreview = (text: string) => fillTemplate(text, PREVIEW_SAMPLES)

/**
 * The subject may be empty, as it is optional for email and has no field on other channels.
 */
const rules = z.object({
  subject: z.string(),
  // Spaces alone are a body too.
  body: z.string().check(z.minLength(1, 'Body is required')),
  is_active: z.boolean(),
})

/**
 * The fields need real values, so a null subject becomes an empty string. With no template at all
 * the form starts blank and active.
 */
const start = (template?: NotificationTemplate) => ({
  subject: template?.subject ?? '',
  body: template?.body ?? '',
  is_active: template?.is_active ?? true,
})

interface NotificationTemplateFormProps extends OverlayProps {
  template?: NotificationTemplate
  /** Where the template stands; it is read again, so that no save undoes what a colleague has worded. */
  list: RecordRead<NotificationTemplate[]>
}

/** Words one message anew, and shows at once how it will read. */
export default function NotificationTemplateForm({
  open,
  onOpenChange,
  template,
  list,
}: NotificationTemplateFormProps) {
  const save = useSaveNotificationTemplate()
  const form = useRecordForm({
    open,
    rules,
    // Looks the template up by id in the latest list and falls back to the row the sheet was
    // opened with, for instance while there is no list yet. With "untouched", a later read is
    // meant for fields the user has not changed.
    start: (now?: NotificationTemplate[]) => start(now?.find(({ id }) => id === template?.id) ?? template),
    read: list,
    fill: 'untouched',
  })
  // Must stay below the hooks, which have to run in the same order on each render, with or without
  // a template.
  if (!template) return null
  const { action, channel } = template
  // The cast hides that the action may be one this table does not know. The result is then
  // undefined, and both the list of variables and the warning about unknown ones are left out.
  const variables = TEMPLATE_VARIABLES[action as MessageAction]
  // A channel without a subject field counts as having none, so a stored subject is neither
  // previewed nor checked where the user could not change it.
  const subject = channel === 'email' ? form.watch('subject') : ''
  const body = form.watch('body')
  // They would leave a gap in what customers read.
  const unknown = variables ? variablesIn(`${subject} ${body}`).filter((name) => !variables.includes(name)) : []
  // Action and channel come from the template, not from the fields, so an edit can't move to
  // another message. An empty subject is sent as null. The brace test runs on the filled text:
  // "{{order_number}}" is replaced and passes, while "{order_number}" stays and brings up the
  // warning.
  return (
    <FormSheet
      open={open}
      onOpenChange={onOpenChange}
      title={`Edit template — ${actionLabel(action)} (${channel})`}
      description="Overrides the system default for this event + channel. Use Reset on the list to drop your wording and go back to the default."
      form={form}
      onSubmit={({ subject, ...values }) => save.mutateAsync({ action, channel, subject: subject || null, ...values })}
    >
      <SwitchField
        label="Active"
        hint="Turn off to stop sending this action on this channel — the customized content is kept, just unused."
        {...form.value('is_active')}
      />
      {channel === 'email' && (
        <Field label="Subject" {...form.error('subject')}>
          <Input placeholder="Optional subject line" {...form.text('subject')} />
        </Field>
      )}
      <Field label="Body" required aside={variables && <Variables names={variables} />} {...form.error('body')}>
        <Textarea rows={6} {...form.text('body')} />
      </Field>
      <Preview subject={subject} body={body} />
      {unknown.length > 0 && (
        <p role="status" className="text-warning-strong">
          {`This message doesn't offer ${inBraces(unknown)}`}
        </p>
      )}
      {/[{}]/.test(fillPreview(`${subject} ${body}`)) && (
        <p role="status" className="text-warning-strong">
          Customers will read the braces that are left in the preview. Write each variable as the list beside "Body" has
          it, such as {'{{order_number}}'}.
        </p>
      )}
    </FormSheet>
  )
}

/**
 * The outer braces are plain text and the inner pair with the dollar sign inserts the name, so
 * ["total", "amount"] gives "{{total}}, {{amount}}".
 */
const inBraces = (names: string[]) => names.map((name) => `{{${name}}}`).join(', ')

const Variables = ({ names }: { names: string[] }) => (
  <Popover>
    <PopoverTrigger>
      <Button variant="ghost" size="icon-sm" aria-label="Available variables">
        <Info aria-hidden />
      </Button>
    </PopoverTrigger>
    <PopoverContent align="end">
      <h3 className="font-semibold text-heading">Available variables</h3>
      <p className="mt-1 text-table wrap-anywhere text-muted-text">{inBraces(names)}</p>
    </PopoverContent>
  </Popover>
)

/**
 * The subject line is left out when empty, which covers the channels without one. Line breaks in
 * the body are kept, so the preview has the shape that was typed.
 */
const Preview = ({ subject, body }: { subject: string; body: string }) => (
  <section aria-label="Live preview" className="grid gap-1.5">
    <h3 className="font-medium text-heading">Live preview</h3>
    <div className="grid gap-2 rounded-control border bg-muted p-3">
      <p className="text-small text-muted-text">
        Filled with sample values — actual messages use the real order/customer data.
      </p>
      {subject && <p className="font-semibold wrap-anywhere text-heading">{fillPreview(subject)}</p>}
      <p className="wrap-anywhere whitespace-pre-wrap">{fillPreview(body)}</p>
    </div>
  </section>
)
