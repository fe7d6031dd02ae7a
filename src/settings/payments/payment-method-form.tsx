/*
 * One sheet for both adding and editing a payment method of any type. The type picks the wording,
 * the extra fields and the places on offer, while the presence of a method decides between create
 * and update. Values start from startValues, live in the record form, and pass through
 * toMethodInput on the way to the server. The list is read here as well, so that the form can
 * follow the latest row of the method it edits.
 */
import { CONTEXTS_OF, type ContextFlag } from '@/data/payments/payment-contexts'
import type { PaymentGateway } from '@/data/payments/payment-gateways'
import {
  type PaymentMethod,
  useCreatePaymentMethod,
  usePaymentMethods,
  useUpdatePaymentMethod,
} from '@/data/payments/payment-methods'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { SwitchField } from '@/ui/base/switch-field'
import { rowOf } from '@/ui/form/latest-row'
import { useRecordForm } from '@/ui/form/record-form'
import { ImageUpload } from '@/ui/input/image-upload'
import { forgetting } from '@/ui/overlay/forgetting'
import { FormSheet } from '@/ui/overlay/form-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { AccountFields } from './account-fields'
import { GatewayFields } from './gateway-fields'
import { type MethodValues, methodRules, startValues, toMethodInput } from './method-values'
import { RuledRows } from './ruled-rows'

/**
 * The type comes separately from the method because a new one has no row to take it from.
 */
interface PaymentMethodFormProps extends OverlayProps {
  type: PaymentMethod['type']
  /** Absent for a new one. */
  method?: PaymentMethod
  /** The one that a new method is for. */
  initialGatewaySlug?: PaymentGateway
  /**
   * Called with the row that the server answered, after a create only; an edit never calls it.
   */
  onCreated?: (method: PaymentMethod) => void
}

/**
 * Shared by cash and cod, which read the same in the form.
 */
const BUILT_IN = {
  title: 'Add payment method',
  about:
    'Cash and Cash on Delivery are built-in — you can rename them and control where each is offered, but not their type.',
  name: 'Method name',
  example: 'e.g. Cash',
}

/**
 * The title is for a new method only, as an edit is headed by the method's own label. The other
 * words serve both cases.
 */
const WORDS: Record<PaymentMethod['type'], { title: string; about: string; name: string; example: string }> = {
  cash: BUILT_IN,
  cod: BUILT_IN,
  manual: {
    title: 'Add bank/MFS account',
    about: 'Shown to customers as a destination to transfer payment to.',
    name: 'Bank / provider name',
    example: 'e.g. City Bank',
  },
  gateway: {
    title: 'Add gateway',
    about: 'Store the gateway API credentials. Secrets are encrypted at rest and never shown again.',
    name: 'Gateway',
    example: 'e.g. bKash',
  },
}

/**
 * Each switch has two wordings: the short one is seen but hidden from screen readers, the long one
 * is only read out. Tests that look a switch up by name need the long one, such as "Available in
 * income".
 */
const CONTEXTS: Record<ContextFlag, { shown: string; said: string }> = {
  context_pos: { shown: 'POS', said: 'Available in POS' },
  context_online_order: { shown: 'Online order', said: 'Available in online order' },
  context_payment_link: { shown: 'Online links', said: 'Available in online payment links' },
  context_income: { shown: 'Income', said: 'Available in income' },
}

/** Adds a way to pay, or edits one with all that belongs to it. */
function PaymentMethodForm({ open, onOpenChange, type, method, ...rest }: PaymentMethodFormProps) {
  const { initialGatewaySlug, onCreated } = rest
  const failed = 'Failed to save payment method'
  const create = useCreatePaymentMethod({ done: 'Payment method added', failed })
  const update = useUpdatePaymentMethod({ done: 'Payment method updated', failed })
  // One that is off is only opened to be installed.
  const installs = type === 'gateway' && !method?.is_active
  const form = useRecordForm({
    open,
    rules: methodRules,
    // Runs without a row for a new method. When installing, Active starts switched on whatever the
    // row says: a gateway stored with is_active false opens with the switch on, and so does one
    // that has no row yet. For a gateway that is already on, or any other type, the values stay as
    // startValues gave them.
    start: (now?: PaymentMethod) => {
      const values = startValues(type, now, initialGatewaySlug)
      return installs ? { ...values, is_active: true } : values
    },
    ...rowOf(usePaymentMethods(undefined, true), method),
    // An account's name and numbers, of which customers copy every part.
    together: ['sub_type', 'account_name', 'account_number', 'phone', 'branch_name', 'routing_number'],
  })
  // Hands its promise to the sheet, so a failed request rejects there instead of passing for a
  // save. In that case onCreated is not reached either.
  const save = async (values: MethodValues) => {
    const body = toMethodInput(values)
    if (method) return update.mutateAsync({ id: method.id, body })
    const { data } = await create.mutateAsync(body)
    onCreated?.(data)
  }
  // These words go by the type prop, not by method.type, so a caller that edits has to pass the
  // type that matches its method.
  const { title, about, name, example } = WORDS[type]
  return (
    <FormSheet
      open={open}
      onOpenChange={onOpenChange}
      title={method ? `Edit ${method.label}` : title}
      description={about}
      form={form}
      asks={false}
      onSubmit={save}
      saveLabel={method ? 'Save changes' : 'Add'}
    >
      <div className="flex items-start gap-4">
        <ImageUpload
          aspect={1}
          collection="payment-method-logo"
          showMeta={false}
          className="w-16 shrink-0"
          {...form.value('logo')}
        />
        <Field label={name} required className="flex-1" {...form.error('label')}>
          <Input placeholder={example} {...form.text('label')} />
        </Field>
      </div>
      {type === 'manual' && <AccountFields form={form} />}
      {type === 'gateway' && <GatewayFields form={form} methodId={method?.id} />}
      <RuledRows>
        <SwitchField label="Active" {...form.value('is_active')} />
      </RuledRows>
      <RuledRows title="Available in">
        {CONTEXTS_OF[type].map((flag) => (
          <SwitchField
            key={flag}
            label={
              <>
                <span aria-hidden>{CONTEXTS[flag].shown}</span>
                <span className="sr-only">{CONTEXTS[flag].said}</span>
              </>
            }
            {...form.value(flag)}
          />
        ))}
      </RuledRows>
    </FormSheet>
  )
}

/**
 * Importers get the wrapped form; the bare component is not exported.
 */
export default forgetting(PaymentMethodForm)
