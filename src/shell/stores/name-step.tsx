import { type FormEvent, useState } from 'react'
import { toast } from 'sonner'
import { StoreNameVerdict, useStoreNameCheck } from '@/auth/store-name'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { SheetFooter } from '@/ui/overlay/sheet'

const LONGEST = 255
const TEXTS = { checking: 'Checking availability...', taken: 'This URL/name is already taken.' }

function problemOf(name: string) {
  if (!name) return 'Store name is required'
  return name.length > LONGEST ? 'Store name is too long' : undefined
}

interface NameStepProps {
  name: string
  onNameChange: (name: string) => void
  onNext: () => void
}

export function NameStep({ name, onNameChange, onNext }: NameStepProps) {
  const [problem, setProblem] = useState<string>()
  const check = useStoreNameCheck(name, TEXTS)

  const submit = (event: FormEvent) => {
    event.preventDefault()
    const found = problemOf(name)
    setProblem(found)
    if (found) return
    if (check.state === 'taken') toast.error('Please choose an available store name')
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
          URL preview: <span className="font-mono">{check.slug}</span>
        </p>
      )}
      <StoreNameVerdict {...check} />
      <SheetFooter>
        <Button type="submit" disabled={check.state === 'checking' || check.state === 'taken'}>
          Next
        </Button>
      </SheetFooter>
    </form>
  )
}
