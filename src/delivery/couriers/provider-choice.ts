import type { Courier } from '@/data/delivery/couriers'
import { COURIER_PROVIDERS, type CourierProvider, providerLabel } from '@/data/delivery/delivery-couriers'

/** How the shop reaches a courier: by hand, by a service, or not chosen yet. */
export type ProviderChoice = CourierProvider | 'manual' | ''

const MANUAL = { value: 'manual', label: 'Manual / no API integration' } as const

export interface CourierFormMode {
  /** Absent for a new one. */
  courier?: Courier
  /** Of a new courier: chosen for good. */
  initialProvider?: CourierProvider
  /** Only for the shop's own couriers. */
  manualOnly?: boolean
}

export function firstChoice({ courier, initialProvider, manualOnly }: CourierFormMode): ProviderChoice {
  if (courier) return courier.provider ?? (courier.type === 'internal' ? 'manual' : courier.type)
  return manualOnly ? 'manual' : (initialProvider ?? '')
}

/** What may be chosen, and whether anything may: a service stays what it is once it was saved. */
export function choicesFor({ courier, initialProvider, manualOnly = false }: CourierFormMode) {
  const isOwn = courier?.type === 'internal'
  const isLocked = !courier && initialProvider !== undefined && !manualOnly
  const services = manualOnly && (!courier || isOwn) ? [] : COURIER_PROVIDERS
  return {
    options: isLocked ? [{ value: initialProvider, label: providerLabel(initialProvider) }] : [MANUAL, ...services],
    disabled: manualOnly || isLocked || (courier !== undefined && (courier.provider !== null || !isOwn)),
  }
}
