import { useState } from 'react'
import { useCreateStore } from '@/data/shell/stores'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { Sheet, SheetContent, SheetDescription, SheetHeader, SheetTitle } from '@/ui/overlay/sheet'
import { NameStep } from './name-step'
import { PlanStep } from './plan-step'

export default function CreateStoreSheet(state: OverlayProps) {
  return (
    <Sheet {...state}>
      <SheetContent>
        <Steps />
      </SheetContent>
    </Sheet>
  )
}

/** They live as long as the sheet is open, so that it always opens empty. */
function Steps() {
  const [name, setName] = useState('')
  const creation = useCreateStore()
  const [step, setStep] = useState<'name' | 'plan'>('name')
  return (
    <>
      <SheetHeader>
        <SheetTitle>Create new store</SheetTitle>
        <SheetDescription>
          {step === 'name' ? 'Give your new store a name.' : 'Choose a plan to get started.'}
        </SheetDescription>
      </SheetHeader>
      {step === 'name' ? (
        <NameStep
          name={name}
          onNext={(chosen) => {
            setName(chosen)
            setStep('plan')
          }}
        />
      ) : (
        <PlanStep name={name} creation={creation} onBack={() => setStep('name')} />
      )}
    </>
  )
}
