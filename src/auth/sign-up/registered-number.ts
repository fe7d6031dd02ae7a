import { useEffect, useEffectEvent, useState } from 'react'
import { useCheck } from '@/lib/account'
import { useDebouncedValue } from '@/ui/debounced-value'

/** Looks a number up once the typing has rested, and remembers the last one that has an account already. */
export function useRegisteredNumber(number: string, isComplete: boolean) {
  const check = useCheck()
  const [registered, setRegistered] = useState<string>()
  const asked = useDebouncedValue(isComplete ? number : '', 500)
  const lookUp = useEffectEvent((identifier: string) =>
    check.mutateAsync({ identifier }).then(
      ({ exists }) => exists && setRegistered(identifier),
      // Signing up asks once more.
      () => {},
    ),
  )
  useEffect(() => {
    if (asked) void lookUp(asked)
  }, [asked])
  return { isRegistered: number !== '' && number === registered, looking: check.isPending, setRegistered }
}
