import { useEffect, useState } from 'react'
import { useCheck } from '@/lib/account'
import { useDebouncedValue } from '@/ui/debounced-value'

/** Looks a number up once the typing has rested, and remembers the last one that has an account already. */
export function useRegisteredNumber(number: string, isComplete: boolean) {
  const { mutate, isPending } = useCheck()
  const [registered, setRegistered] = useState<string>()
  const asked = useDebouncedValue(isComplete ? number : '', 500)
  useEffect(() => {
    if (asked) mutate({ identifier: asked }, { onSuccess: ({ exists }) => exists && setRegistered(asked) })
  }, [asked, mutate])
  return { isRegistered: number !== '' && number === registered, looking: isPending, setRegistered }
}
