import { useAddressAvailability } from '@/data/storefront/storefront-config'
import { useDebouncedValue } from '@/ui/debounced-value'

/** Asks whether a changed handle or domain is free, once its typing has rested. */
export function useAvailability(kind: 'slug' | 'domain', value: string, changed: boolean) {
  const rested = useDebouncedValue(value, 400)
  const check = useAddressAvailability(kind, rested, changed && rested === value)
  const isChecking = changed && check.isFetching
  return {
    isChecking,
    /** That of the value looked up last, while the next one is still being typed. */
    answer: changed && !isChecking ? check.data : undefined,
  }
}

export type Availability = ReturnType<typeof useAvailability>

/** Whether saving would certainly be refused, or nobody knows yet. A check that failed leaves that to the platform. */
export const holdsBack = ({ isChecking, answer }: Availability) => isChecking || answer?.available === false
