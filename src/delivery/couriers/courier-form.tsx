import { useRef } from 'react'
import * as z from 'zod/mini'
import {
  type Courier,
  type CourierCredentials,
  useCouriers,
  useCreateCourier,
  useTestCourierConnection,
  useUpdateCourier,
} from '@/data/delivery/couriers'
import { type CourierProvider, providerLabel } from '@/data/delivery/delivery-couriers'
import { toast } from '@/lib/toast'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { SwitchField } from '@/ui/base/switch-field'
import { latestRow, rowOf } from '@/ui/form/latest-row'
import { useRecordForm } from '@/ui/form/record-form'
import { PhoneInput } from '@/ui/input/phone-input'
import { phoneSchema, sentPhone } from '@/ui/input/phone-number'
import { forgetting } from '@/ui/overlay/forgetting'
import { FormSheet } from '@/ui/overlay/form-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { OptionSelect } from '@/ui/picker/option-select'
import { CourierWebhookPanel } from './courier-webhook-panel'
import { CredentialsBox } from './credentials-box'
import { type CourierFormMode, choicesFor, firstChoice, type ProviderChoice } from './provider-choice'

interface CourierFormProps extends OverlayProps, CourierFormMode {
  onSaved?: (courier: Courier) => void
}

/** Typed for each service, so that a look at another one mixes nothing up. */
type Credentials = Partial<Record<CourierProvider, CourierCredentials>>

const rules = z.object({
  name: z.string(),
  phone: phoneSchema,
  is_active: z.boolean(),
  choice: z.custom<ProviderChoice>(),
  credentials: z.custom<Credentials>(),
})

const start = (mode: CourierFormMode) => ({
  name: mode.courier?.name ?? (mode.initialProvider ? providerLabel(mode.initialProvider) : ''),
  phone: mode.courier?.phone ?? '',
  is_active: mode.courier?.is_active ?? true,
  choice: firstChoice(mode),
  credentials: {} as Credentials,
})

/** The service that is chosen, and what was typed to connect it. */
function serviceOf({ choice, credentials }: Pick<z.infer<typeof rules>, 'choice' | 'credentials'>) {
  const provider = choice === 'manual' || choice === '' ? null : choice
  const typed = (provider && credentials[provider]) ?? {}
  return { provider, typed, isTyped: Object.values(typed).some((value) => value.trim()) }
}

const PLAIN = ['name', 'phone', 'is_active', 'choice'] as const

/** Adds a courier or edits one. */
function CourierForm({ open, onOpenChange, onSaved, courier: opened, ...rest }: CourierFormProps) {
  const { manualOnly = false } = rest
  const read = useCouriers()
  const courier = latestRow(read.data, opened)
  const mode = { ...rest, courier }
  const create = useCreateCourier()
  const update = useUpdateCourier()
  const connect = useTestCourierConnection()
  /** Stored by a try whose connection was then refused. */
  const created = useRef<number>(undefined)
  /** Made by a reset of this opening. A revealed set is sent back whole, and must not bring the old one with it. */
  const newSecret = useRef<string>(undefined)
  const form = useRecordForm({
    open,
    rules,
    start: (now?: Courier) => start({ ...rest, courier: now }),
    ...rowOf(read, opened),
  })

  const { name, choice, credentials } = form.watch()
  const { provider, typed, isTyped } = serviceOf({ choice, credentials })
  const isStored = provider !== null && courier?.is_connected === true && courier.provider === provider
  const connects = provider !== null && (isTyped || !isStored)
  const { dirtyFields } = form.formState
  const fillIn = (next: CourierCredentials) =>
    provider && form.value('credentials').onChange({ ...credentials, [provider]: next })

  const save = async ({ name, phone, is_active, ...service }: z.infer<typeof rules>) => {
    const { provider, typed, isTyped } = serviceOf(service)
    const body = { name, phone: sentPhone(phone), is_active, type: provider ?? ('internal' as const) }
    const id = courier?.id ?? created.current
    const { data: saved } = await (id ? update.mutateAsync({ id, body }) : create.mutateAsync(body))
    created.current = saved.id
    if (provider && isTyped) {
      const webhook_secret = typed.webhook_secret && newSecret.current
      const credentials = webhook_secret ? { ...typed, webhook_secret } : typed
      const { data: connected } = await connect.mutateAsync({ id: saved.id, provider, credentials })
      return onSaved?.(connected)
    }
    toast.success(courier ? 'Courier updated' : 'Courier created')
    onSaved?.(saved)
  }

  const title = manualOnly ? 'Add a manual courier' : 'Connect a courier'
  return (
    <FormSheet
      open={open}
      onOpenChange={onOpenChange}
      title={courier ? 'Edit courier' : title}
      // A credential that was typed and taken back again is no change.
      form={{ ...form, isDirty: isTyped || PLAIN.some((field) => dirtyFields[field]) }}
      onSubmit={save}
      saveLabel={connects ? 'Save & connect' : 'Save'}
      saveDisabled={!name.trim() || !choice || (connects && !isTyped)}
    >
      <Field label="Name" required {...form.error('name')}>
        <Input {...form.text('name')} />
      </Field>
      <Field label="Phone" {...form.error('phone')}>
        <PhoneInput {...form.value('phone')} />
      </Field>
      <SwitchField label="Active" {...form.value('is_active')} />
      <Field
        label="Provider"
        hint={
          choice === 'manual' &&
          'A local courier you hand parcels to yourself. No API keys, no automatic dispatch or tracking.'
        }
      >
        <OptionSelect clearable placeholder="Select a provider…" {...choicesFor(mode)} {...form.value('choice')} />
      </Field>
      {provider && (!manualOnly || courier?.type !== 'internal') && (
        <CredentialsBox provider={provider} courier={isStored ? courier : undefined} value={typed} onChange={fillIn} />
      )}
      {isStored && (
        <CourierWebhookPanel
          courierId={courier.id}
          provider={provider}
          onNewSecret={(secret) => {
            newSecret.current = secret
          }}
        />
      )}
    </FormSheet>
  )
}

export default forgetting(CourierForm)
