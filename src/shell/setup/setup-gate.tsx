import { Dialog } from 'radix-ui'
import { useState } from 'react'
import { useShippingZones } from '@/data/delivery/zones'
import { usePaymentMethods } from '@/data/payments/payment-methods'
import { useSettings } from '@/data/settings/settings'
import { errorText, isForbidden } from '@/lib/api'
import { useMe } from '@/lib/me'
import { navigate } from '@/lib/navigation'
import { toast } from '@/lib/toast'
import { Button } from '@/ui/base/button'
import { Skeleton } from '@/ui/base/skeleton'
import { localDigits } from '@/ui/bilingual'
import { cn } from '@/ui/cn'
import { useFormatConfig } from '@/ui/format'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { useQuietMoment } from '../quiet-moment'
import { tourStartHref } from '../tour/tour'
import { DeliveryChargesStep } from './delivery-charges-step'
import { LanguageStep } from './language-step'
import { PaymentMethodsStep } from './payment-methods-step'
import { setupText } from './setup-texts'
import { ShopContactStep } from './shop-contact-step'

const STEPS = [LanguageStep, ShopContactStep, DeliveryChargesStep, PaymentMethodsStep]

/** Four short steps that a new shop goes through before anything else. They end only by finishing. */
export default function SetupGate({ open, onOpenChange }: OverlayProps) {
  useFormatConfig()
  const [step, setStep] = useState(0)
  const isWelcome = useQuietMoment()
  const close = () => onOpenChange(false)
  const next = () => {
    if (step < STEPS.length - 1) return setStep(step + 1)
    close()
    navigate(tourStartHref('/dashboard', 1))
  }
  return (
    <Dialog.Root open={open && isWelcome}>
      <Dialog.Portal>
        <Dialog.Overlay className="fixed inset-0 z-50 bg-overlay backdrop-blur-[2px]" />
        <Dialog.Content
          aria-describedby={undefined}
          onEscapeKeyDown={(event) => event.preventDefault()}
          onInteractOutside={(event) => event.preventDefault()}
          onOpenAutoFocus={(event) => {
            event.preventDefault()
            ;(event.currentTarget as HTMLElement).focus()
          }}
          className="fixed inset-0 z-50 grid justify-items-center overflow-y-auto p-3 pt-[calc(env(safe-area-inset-top)+0.75rem)] pb-[calc(env(safe-area-inset-bottom)+0.75rem)] outline-none max-md:content-start md:place-items-center"
        >
          <div className="grid w-full max-w-lg gap-4 rounded-card bg-card p-5 shadow-float md:p-6">
            <div className="grid gap-2">
              <div className="flex items-baseline justify-between gap-3">
                <Dialog.Title className="text-title font-semibold text-heading">{setupText('gateTitle')}</Dialog.Title>
                <p className="shrink-0 text-table text-muted-text tabular-nums">
                  {[setupText('step'), localDigits(step + 1), setupText('of'), localDigits(STEPS.length)].join(' ')}
                </p>
              </div>
              <div aria-hidden className="flex gap-1.5">
                {STEPS.map((one, index) => (
                  <span
                    key={one.name}
                    className={cn('h-1 flex-1 rounded-full', index <= step ? 'bg-primary' : 'bg-secondary')}
                  />
                ))}
              </div>
              <p className="text-muted-text">{setupText('gateSubtitle')}</p>
            </div>
            <Steps step={step} onNext={next} onBack={() => setStep(step - 1)} onRefused={close} />
          </div>
        </Dialog.Content>
      </Dialog.Portal>
    </Dialog.Root>
  )
}

interface StepsProps {
  step: number
  onNext: () => void
  onBack: () => void
  /** The user may look at the shop's settings, but not change them. */
  onRefused: () => void
}

/** The current step, once everything that the steps change has loaded. */
function Steps({ step, onNext, onBack, onRefused }: StepsProps) {
  const reads = [useSettings(), useShippingZones(), usePaymentMethods(undefined, true)]
  const me = useMe()

  const save = async (work: () => Promise<unknown>) => {
    try {
      await work()
      return true
    } catch (error) {
      if (isForbidden(error)) {
        toast.error(error.message)
        onRefused()
      } else {
        toast.error(setupText('saveFailed'))
      }
      return false
    }
  }

  const failed = reads.filter((read) => read.isLoadingError)
  if (failed.length > 0) {
    return (
      <div role="alert" className="grid justify-items-start gap-3">
        <p className="text-destructive">{errorText(failed[0].error, setupText('loadFailed'))}</p>
        <Button
          variant="outline"
          loading={failed.some((read) => read.isFetching)}
          onClick={() => reads.map((read) => read.refetch())}
        >
          {setupText('retry')}
        </Button>
      </div>
    )
  }
  if (me.isPending || reads.some((read) => read.isPending)) {
    return ['h-12', 'h-24', 'h-10'].map((height) => <Skeleton key={height} className={height} />)
  }
  const Step = STEPS[step]
  return <Step save={save} onNext={onNext} onBack={step > 0 ? onBack : undefined} />
}
