import { PartyPopper, Wallet } from 'lucide-react'
import {
  type PaymentMethod,
  useCreatePaymentMethod,
  usePaymentMethods,
  useUpdatePaymentMethod,
} from '@/data/payments/payment-methods'
import { useUpdateOnboardingState } from '@/data/shell/onboarding'
import { toast } from '@/lib/toast'
import { Switch } from '@/ui/base/switch'
import { useRecordForm } from '@/ui/form/record-form'
import { SetupStep, type SetupStepProps } from './setup-step'
import { setupText } from './setup-texts'

/** The two methods that every shop begins with are named in the user's language. */
const setupPaymentLabel = ({ label }: PaymentMethod) => {
  const name = label.toLowerCase()
  if (name === 'cash') return setupText('payCash')
  return name === 'cash on delivery' ? setupText('payCod') : label
}

/** The ids of the methods that are on at first; a shop that takes no money at all starts with one. */
function firstOn(methods: PaymentMethod[]) {
  const on = methods.filter((method) => method.is_active)
  const one = methods.find((method) => method.type === 'cod') ?? methods[0]
  return (on.length || !one ? on : [one]).map((method) => method.id)
}

export function PaymentMethodsStep({ save, onNext, onBack }: SetupStepProps) {
  const methods = usePaymentMethods(undefined, true).data?.data ?? []
  const update = useUpdatePaymentMethod()
  const create = useCreatePaymentMethod()
  const milestone = useUpdateOnboardingState()
  const form = useRecordForm({ start: () => ({ on: firstOn(methods) }) })
  const { value: chosen, onChange: setOn } = form.value('on')
  // One always stays on. So without any there was no method at first: the one of a try that failed later starts on.
  const on = chosen.length > 0 ? chosen : firstOn(methods)

  const saveAll = async () => {
    const changed = methods.filter(({ id, is_active }) => on.includes(id) !== is_active)
    await Promise.all(
      changed.map(({ id, type, label, is_active }) =>
        update.mutateAsync({ id, body: { type, label, is_active: !is_active } }),
      ),
    )
    if (methods.length === 0) {
      await create.mutateAsync({
        type: 'cod',
        label: 'Cash on Delivery',
        is_active: true,
        context_pos: true,
        context_online_order: true,
        context_payment_link: false,
        context_income: false,
        config: {},
      })
    }
    await milestone.mutateAsync({ setup_done_at: true })
  }
  const finish = async () => {
    const saved = await save(saveAll)
    if (saved) {
      toast.success(setupText('payDone'), { icon: <PartyPopper aria-hidden className="size-4 text-success" /> })
    }
    return saved
  }
  return (
    <SetupStep
      icon={Wallet}
      title={setupText('payTitle')}
      help={setupText('payHelp')}
      isLast
      form={form}
      onSubmit={finish}
      onNext={onNext}
      onBack={onBack}
    >
      <ul className="grid gap-2">
        {methods.map((method) => {
          const isOn = on.includes(method.id)
          const isLastOn = isOn && on.length === 1
          const label = setupPaymentLabel(method)
          return (
            <li key={method.id} className="flex min-h-13 items-center gap-3 rounded-control border px-3 py-2">
              <span className="min-w-0 flex-1">
                <span className="block truncate font-medium text-heading">{label}</span>
                {isLastOn && <span className="block text-small text-muted-text">{setupText('payLastOn')}</span>}
              </span>
              <Switch
                aria-label={label}
                checked={isOn}
                disabled={isLastOn}
                onCheckedChange={(next) => setOn(next ? [...on, method.id] : on.filter((id) => id !== method.id))}
              />
            </li>
          )
        })}
      </ul>
    </SetupStep>
  )
}
