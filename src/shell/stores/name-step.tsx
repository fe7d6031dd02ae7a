import * as z from 'zod/mini'
import { StoreNameVerdict, useStoreNameCheck } from '@/auth/store-name'
import { toast } from '@/lib/toast'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { FormBody } from '@/ui/form/form-body'
import { useRecordForm } from '@/ui/form/record-form'
import { SheetFooter } from '@/ui/overlay/sheet'

const TEXTS = { checking: 'Checking availability...', taken: 'This URL/name is already taken.' }

const rules = z.object({
  name: z.string().check(z.minLength(1, 'Store name is required'), z.maxLength(255, 'Store name is too long')),
})

export function NameStep({ name: first, onNext }: { name: string; onNext: (name: string) => void }) {
  const form = useRecordForm({ rules, start: () => ({ name: first }) })
  const name = form.watch('name')
  const check = useStoreNameCheck(name, TEXTS)
  return (
    <FormBody
      form={form}
      onSubmit={() => {
        if (check.state === 'taken') toast.error('Please choose an available store name')
        else onNext(name)
      }}
      footer={
        <SheetFooter>
          <Button type="submit" disabled={check.state === 'checking' || check.state === 'taken'}>
            Next
          </Button>
        </SheetFooter>
      }
    >
      <Field label="Store name" {...form.error('name')}>
        <Input autoFocus placeholder="My Store" {...form.text('name')} />
      </Field>
      {name && (
        <p className="text-small wrap-anywhere text-muted-text">
          URL preview: <span className="font-mono">{check.slug}</span>
        </p>
      )}
      <StoreNameVerdict {...check} />
    </FormBody>
  )
}
