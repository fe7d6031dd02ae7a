import { useState } from 'react'
import { keyOfStore } from '@/lib/session'
import { remember } from '@/lib/storage'
import { Checkbox } from '@/ui/base/checkbox'
import { cn } from '@/ui/cn'

interface DefaultChoiceProps {
  id: string
  value: string
  /** Under which name this device keeps the choice that new sales in this store begin with. */
  storageKey: string
  /** What they begin with while nothing is kept. */
  fallback?: string
}

/** Makes the present choice the one that new sales on this device begin with. */
export function DefaultChoice({ id, value, storageKey, fallback = '' }: DefaultChoiceProps) {
  const [kept, setKept] = useState(() => localStorage.getItem(keyOfStore(storageKey)) ?? fallback)
  const isKept = value !== '' && value === kept
  const keep = () => {
    remember(keyOfStore(storageKey), value)
    setKept(value)
  }
  return (
    <label
      htmlFor={id}
      className={cn('flex h-control-small items-center gap-2 text-table', isKept && 'text-muted-text')}
    >
      <Checkbox id={id} checked={isKept} disabled={isKept || value === ''} onCheckedChange={keep} />
      {isKept ? 'Default' : 'Make this default'}
    </label>
  )
}
