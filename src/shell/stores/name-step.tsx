import { useQuery } from '@tanstack/react-query'
import { CircleAlert, CircleCheck, LoaderCircle, TriangleAlert } from 'lucide-react'
import { type FormEvent, useState } from 'react'
import { toast } from 'sonner'
import { checkPublicStoreSlugAvailability } from '@/lib/account'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { useDebouncedValue } from '@/ui/debounced-value'
import { SheetFooter } from '@/ui/overlay/sheet'
import { slugify } from '@/ui/slug'

const LONGEST = 255
const PAUSE = 500

function problemOf(name: string) {
  if (!name) return 'Store name is required'
  return name.length > LONGEST ? 'Store name is too long' : undefined
}

/** Asks whether the address is free, once the typing has rested. A late answer to an older text counts for nothing. */
function useAvailability(slug: string) {
  const asked = useDebouncedValue(slug, PAUSE)
  const check = useQuery({
    queryKey: ['store-slug-availability', asked],
    queryFn: () => checkPublicStoreSlugAvailability(asked),
    enabled: asked !== '',
    retry: false,
  })
  if (!slug) return { state: 'unknown' } as const
  if (asked !== slug || check.isFetching) return { state: 'checking' } as const
  if (check.isError) return { state: 'failed' } as const
  return check.data?.available
    ? ({ state: 'free' } as const)
    : ({ state: 'taken', reason: check.data?.reason || 'This URL/name is already taken.' } as const)
}

interface NameStepProps {
  name: string
  onNameChange: (name: string) => void
  onNext: () => void
}

export function NameStep({ name, onNameChange, onNext }: NameStepProps) {
  const [problem, setProblem] = useState<string>()
  const slug = slugify(name)
  const availability = useAvailability(slug)

  const submit = (event: FormEvent) => {
    event.preventDefault()
    const found = problemOf(name)
    setProblem(found)
    if (found) return
    if (availability.state === 'taken') toast.error('Please choose an available store name')
    else onNext()
  }
  return (
    <form noValidate onSubmit={submit} className="flex flex-1 flex-col gap-3">
      <Field label="Store name" error={problem}>
        <Input
          autoFocus
          placeholder="My Store"
          value={name}
          onChange={(event) => {
            setProblem(undefined)
            onNameChange(event.target.value)
          }}
        />
      </Field>
      {name && (
        <p className="text-small wrap-anywhere text-muted-text">
          URL preview: <span className="font-mono">{slug}</span>
        </p>
      )}
      <Status {...availability} />
      <SheetFooter>
        <Button type="submit" disabled={availability.state === 'checking' || availability.state === 'taken'}>
          Next
        </Button>
      </SheetFooter>
    </form>
  )
}

const STATES = {
  checking: { icon: LoaderCircle, text: 'Checking availability...', className: 'text-muted-text [&>svg]:animate-spin' },
  free: { icon: CircleCheck, text: 'This store name/URL is available!', className: 'text-success' },
  taken: { icon: CircleAlert, text: 'This URL is already taken.', className: 'text-destructive' },
  failed: { icon: TriangleAlert, text: 'Could not verify availability.', className: 'text-warning' },
}

function Status({ state, reason }: { state: keyof typeof STATES | 'unknown'; reason?: string }) {
  if (state === 'unknown') return null
  const { icon: Icon, text, className } = STATES[state]
  return (
    <p role="status" className={`flex items-center gap-1.5 text-table ${className}`}>
      <Icon aria-hidden className="size-4 shrink-0" />
      {reason ?? text}
    </p>
  )
}
