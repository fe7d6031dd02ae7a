import { Truck } from 'lucide-react'
import { useShippingZones, useUpdateMethod } from '@/data/delivery/zones'
import { toNumber } from '@/lib/money'
import { toast } from '@/lib/toast'
import { useRecordForm } from '@/ui/form/record-form'
import { getCurrencySymbol } from '@/ui/format'
import { MoneyInput } from '@/ui/input/money-input'
import { SetupStep, type SetupStepProps } from './setup-step'
import { setupText } from './setup-texts'

export function DeliveryChargesStep({ save, onNext, onBack }: SetupStepProps) {
  const zones = useShippingZones().data?.data ?? []
  const update = useUpdateMethod()
  const rows = zones.flatMap((zone) => zone.methods.map((method) => ({ zone, method })))
  const form = useRecordForm({ start: () => ({ costs: rows.map(({ method }) => method.cost) }) })

  const submit = async ({ costs }: { costs: string[] }) => {
    const changes = rows.flatMap(({ zone, method: { id, name, is_active, cost: before } }, index) => {
      const cost = toNumber(costs[index])
      return cost === toNumber(before) ? [] : [{ id, body: { shipping_zone_id: zone.id, name, cost, is_active } }]
    })
    if (changes.length === 0) return
    const saved = await save(() => Promise.all(changes.map((change) => update.mutateAsync(change))))
    if (saved) toast.success(setupText('saved'))
    return saved
  }
  return (
    <SetupStep
      icon={Truck}
      title={setupText('deliveryTitle')}
      help={setupText('deliveryHelp')}
      form={form}
      onSubmit={submit}
      onNext={onNext}
      onBack={onBack}
    >
      {rows.length === 0 && <p className="text-muted-text">{setupText('deliveryEmpty')}</p>}
      <ul className="grid gap-2">
        {rows.map(({ zone, method }, index) => (
          <li key={method.id} className="flex items-center gap-3 rounded-control border px-3 py-2">
            <span className="min-w-0 flex-1">
              <span className="block truncate font-medium text-heading">{method.name}</span>
              {zone.name !== method.name && (
                <span className="block truncate text-small text-muted-text">{zone.name}</span>
              )}
            </span>
            <span aria-hidden>{getCurrencySymbol()}</span>
            <MoneyInput aria-label={method.name} {...form.value(`costs.${index}`)} className="w-28" />
          </li>
        ))}
      </ul>
    </SetupStep>
  )
}
