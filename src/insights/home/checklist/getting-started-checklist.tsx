import { ArrowRight, ChevronDown, ChevronUp, Circle, CircleCheck, GraduationCap, Rocket } from 'lucide-react'
import { type OnboardingStatus, useOnboardingStatus } from '@/data/shell/onboarding'
import { Link } from '@/lib/navigation'
import { tourStartHref } from '@/shell/tour/tour'
import { TourStep } from '@/shell/tour/tour-step'
import { Button } from '@/ui/base/button'
import { Card, CardTitle } from '@/ui/base/card'
import { IconTitle } from '@/ui/base/icon-title'
import { cn } from '@/ui/cn'
import { useFormatConfig } from '@/ui/format'
import { checklistText as text } from './checklist-text'
import { setFolded, useFolded } from './fold-flag'
import { ChecklistProgressRing } from './progress-ring'

interface Step {
  key: 'store' | 'product' | 'order'
  isDone: boolean
  /** Where it is done. */
  href?: string
}

const stepsOf = ({ has_product, has_order }: OnboardingStatus): Step[] => [
  { key: 'store', isDone: true },
  { key: 'product', isDone: has_product, href: '/dashboard/products' },
  { key: 'order', isDone: has_order, href: '/dashboard/pos' },
]

/** The first steps of a new shop. It goes for good once they are done. */
export function GettingStartedChecklist() {
  useFormatConfig()
  const status = useOnboardingStatus().data
  const folded = useFolded()
  if (!status) return null
  const steps = stepsOf(status)
  const done = steps.filter(({ isDone }) => isDone).length
  if (done === steps.length) return null

  const progress = <span className="text-muted-text tabular-nums">{`${done}/${steps.length} ${text('done')}`}</span>
  const ring = <ChecklistProgressRing done={done} total={steps.length} />
  return (
    <TourStep id="dashboard.getting-started">
      {folded ? (
        <button
          type="button"
          aria-label={text('expand')}
          onClick={() => setFolded(false)}
          className="flex w-full items-center gap-3 rounded-card border bg-card py-2.5 pr-5 pl-4 text-start transition-colors duration-(--time-press) hover:bg-muted"
        >
          {ring}
          <span className="text-title-small font-semibold text-heading">{text('title')}</span>
          {progress}
          <ChevronDown aria-hidden className="ml-auto size-4" />
        </button>
      ) : (
        <Card>
          <header className="flex items-center gap-3 py-2.5 pr-3 pl-4">
            {ring}
            <CardTitle>
              <IconTitle icon={Rocket}>{text('title')}</IconTitle>
            </CardTitle>
            {progress}
            <Button
              variant="ghost"
              size="icon-sm"
              aria-label={text('collapse')}
              onClick={() => setFolded(true)}
              className="ml-auto"
            >
              <ChevronUp aria-hidden />
            </Button>
          </header>
          <ul className="grid divide-border border-y max-md:divide-y md:grid-cols-3 md:divide-x">
            {steps.map((step) => (
              <StepRow key={step.key} step={step} isNext={step === steps.find(({ isDone }) => !isDone)} />
            ))}
          </ul>
          <TourOffer />
        </Card>
      )}
    </TourStep>
  )
}

function StepRow({ step: { key, isDone, href }, isNext }: { step: Step; isNext: boolean }) {
  const Icon = isDone ? CircleCheck : Circle
  return (
    <li className="flex min-h-13 items-center gap-2.5 px-4 py-1.5">
      <Icon aria-hidden className={cn('size-5 shrink-0', isDone ? 'text-success' : 'text-input')} />
      <span className={cn('min-w-0', isDone ? 'text-muted-text line-through' : 'font-medium text-heading')}>
        {text(key)}
      </span>
      {!isDone && href && (
        <Button asChild size="sm" variant={isNext ? 'default' : 'outline'} className="ml-auto max-md:size-control">
          <Link href={href}>
            <span className="max-md:sr-only">{text('start')}</span>
            <ArrowRight aria-hidden />
          </Link>
        </Button>
      )}
    </li>
  )
}

const TourOffer = () => (
  <div className="mx-4 my-3 flex items-center gap-3 rounded-control border border-dashed border-border-strong p-2 pl-3">
    <GraduationCap aria-hidden className="size-4 shrink-0 text-muted-text" />
    <p className="flex-1">{text('tourHelp')}</p>
    <Button asChild size="sm" variant="outline">
      <Link href={tourStartHref('/dashboard', 1)}>
        {text('tour')}
        <ArrowRight aria-hidden />
      </Link>
    </Button>
  </div>
)
