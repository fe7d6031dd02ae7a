import { CircleCheck, LoaderCircle, TriangleAlert } from 'lucide-react'
import type { ComponentProps } from 'react'
import { useUsernameAvailability } from '@/data/staff/staff'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { useDebouncedValue } from '@/ui/debounced-value'

/** Asks whether a username is free once the typing has rested. An answer to an older text counts for nothing. */
export function useUsernameCheck(name: string) {
  const settled = useDebouncedValue(name, 400)
  const check = useUsernameAvailability(settled)
  if (name === '') return { name, state: 'unknown' } as const
  if (check.isFetching) return { name, state: 'checking' } as const
  if (settled !== name || !check.data) return { name, state: 'unknown' } as const
  return { name, state: check.data.available ? 'free' : 'taken', reason: check.data.reason } as const
}

interface UsernameFieldProps {
  check: ReturnType<typeof useUsernameCheck>
  input: ComponentProps<typeof Input>
  error?: string
}

export function UsernameField({ check, input, error }: UsernameFieldProps) {
  const taken = check.state === 'taken' ? (check.reason ?? 'This username is taken.') : undefined
  return (
    <Field
      label={
        <>
          Username <span className="font-normal text-muted-text">(optional)</span>
        </>
      }
      error={error || taken}
      hint={
        check.state === 'free'
          ? `${check.name} is available.`
          : 'Lets them sign in on the Employee tab. Usernames are shared across all stores, so something specific works best. Leave blank to sign in by email.'
      }
    >
      <MarkedInput {...input} state={error ? 'unknown' : check.state} />
    </Field>
  )
}

const MARKS = {
  unknown: null,
  checking: <LoaderCircle aria-label="Checking" className="animate-spin text-muted-text" />,
  free: <CircleCheck aria-hidden className="text-success" />,
  taken: <TriangleAlert aria-hidden className="text-destructive" />,
}

const MarkedInput = ({ state, ...props }: ComponentProps<typeof Input> & { state: keyof typeof MARKS }) => (
  <div className="relative">
    <Input
      {...props}
      autoComplete="off"
      autoCapitalize="none"
      spellCheck={false}
      placeholder="karim.shop"
      className="pr-10"
    />
    <span className="pointer-events-none absolute inset-y-0 right-3 grid place-items-center [&_svg]:size-4">
      {MARKS[state]}
    </span>
  </div>
)
