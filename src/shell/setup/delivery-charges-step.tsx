import { Truck } from 'lucide-react'
import { useState } from 'react'
import { toast } from 'sonner'
import { useShippingZones, useUpdateMethod } from '@/data/delivery'
import { getCurrencySymbol, toNumber } from '@/ui/format'
import { MoneyInput } from '@/ui/input/money-input'
import { SetupStep, type SetupStepProps } from './setup-step'
import { setupText } from './setup-texts'

export function DeliveryChargesStep({ save, saving, onNext, onBack }: SetupStepProps) {
  const zones = useShippingZones().data?.data ?? []
  const update = useUpdateMethod()
  const [drafts, setDrafts] = useState<Record<number, string>>({})
  const rows = zones.flatMap((zone) => zone.methods.map((method) => ({ zone, method })))
  const changed = rows.filter(({ method }) => toNumber(drafts[method.id] ?? method.cost) !== toNumber(method.cost))

  const saveChanges = () =>
    Promise.all(
      changed.map(({ zone, method: { id, name, is_active } }) =>
        update.mutateAsync({ id, body: { shipping_zone_id: zone.id, name, cost: toNumber(drafts[id]), is_active } }),
      ),
    )
  const submit = async () => {
    if (changed.length > 0) {
      if (!(await save(saveChanges))) return
      toast.success(setupText('saved'))
    }
    onNext()
  }
  return (
    <SetupStep
      icon={Truck}
      title={setupText('deliveryTitle')}
      help={setupText('deliveryHelp')}
      saving={saving}
      onBack={onBack}
      onSubmit={submit}
    >
      {rows.length === 0 && <p className="text-muted-text">{setupText('deliveryEmpty')}</p>}
      <ul className="grid gap-2">
        {rows.map(({ zone, method }) => (
          <li key={method.id} className="flex items-center gap-3 rounded-control border px-3 py-2">
            <span className="min-w-0 flex-1">
              <span className="block truncate font-medium text-heading">{method.name}</span>
              {zone.name !== method.name && (
                <span className="block truncate text-small text-muted-text">{zone.name}</span>
              )}
            </span>
            <span aria-hidden>{getCurrencySymbol()}</span>
            <MoneyInput
              aria-label={method.name}
              value={drafts[method.id] ?? method.cost}
              onChange={(cost) => setDrafts((all) => ({ ...all, [method.id]: cost }))}
              className="w-28"
            />
          </li>
        ))}
      </ul>
    </SetupStep>
  )
}
