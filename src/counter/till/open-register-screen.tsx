import { Store } from 'lucide-react'
import * as z from 'zod/mini'
import { useOpenSession } from '@/data/counter/registers'
import { Button } from '@/ui/base/button'
import { Card } from '@/ui/base/card'
import { Field } from '@/ui/base/field'
import { FormBody } from '@/ui/form/form-body'
import { useRecordForm } from '@/ui/form/record-form'
import { filled } from '@/ui/form/rules'
import { MoneyInput } from '@/ui/input/money-input'
import { RegisterSelect } from './register-select'

interface OpenRegisterScreenProps {
  /** The till is open. */
  onOpened: () => void
  onExit?: () => void
}

const rules = z.object({ register_id: filled('Pick a register to open'), opening_float: z.string() })

/** Stands in place of the counter until its cashier has counted the drawer in. */
export default function OpenRegisterScreen({ onOpened, onExit }: OpenRegisterScreenProps) {
  const openSession = useOpenSession()
  const form = useRecordForm({ rules, start: () => ({ register_id: '', opening_float: '' }) })
  return (
    <main className="grid min-h-dvh place-items-center bg-background p-4">
      <Card className="w-full max-w-sm p-6">
        <div className="mb-5 grid justify-items-center gap-1.5 text-center">
          <span className="mb-1.5 grid size-12 place-items-center rounded-full bg-muted text-muted-text">
            <Store aria-hidden className="size-6" />
          </span>
          <h1 className="text-title font-semibold text-heading">Open a register</h1>
          <p className="text-balance text-muted-text">
            Pick your counter and count the cash in the drawer to start selling.
          </p>
        </div>
        <FormBody
          form={form}
          onSubmit={({ register_id, opening_float }) =>
            openSession.mutateAsync({ register_id: Number(register_id), opening_float })
          }
          onSent={onOpened}
          footer={
            <div className="grid gap-2">
              <Button type="submit" size="lg" loading={form.isSending}>
                Open register
              </Button>
              {onExit && (
                <Button variant="ghost" disabled={form.isSending} onClick={onExit}>
                  Exit
                </Button>
              )}
            </div>
          }
        >
          <Field label="Register" {...form.error('register_id')}>
            <RegisterSelect {...form.value('register_id')} />
          </Field>
          <Field label="Opening float (cash in drawer)" {...form.error('opening_float')}>
            <MoneyInput {...form.value('opening_float')} />
          </Field>
        </FormBody>
      </Card>
    </main>
  )
}
