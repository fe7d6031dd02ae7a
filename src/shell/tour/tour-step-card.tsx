import { ArrowRight, GraduationCap } from 'lucide-react'
import { Button } from '@/ui/base/button'
import { useTour } from './tour'
import { TOUR_ACTION_BTN, TOUR_QUIET_BTN } from './tour-buttons'
import { tc, tcProgress } from './tour-texts'

/** What the current step is about, and the ways on. */
export function TourStepCard() {
  const { step, number, total, canBack, back, next, skip, finish } = useTour()
  if (!step) return null
  const isLast = number === total
  return (
    <section aria-label={tc('ui.title')} className="overflow-hidden rounded-card">
      <header className="flex items-center gap-2 bg-warning-soft px-4 py-2 text-small font-medium text-warning-strong">
        <GraduationCap aria-hidden className="size-4" />
        {tc('ui.title')}
        <span className="ml-auto tabular-nums">{tcProgress(number, total).value}</span>
      </header>
      <div className="grid gap-3 p-4">
        <div>
          <h2 className="text-title-small font-semibold text-heading">{tc(`${step.id}.title`)}</h2>
          <p className="mt-1 text-text">{tc(`${step.id}.body`)}</p>
        </div>
        {step.exit && (
          <p className="rounded-control bg-warning-soft px-3 py-2 text-table text-warning-strong">
            {tc('nav.pos.exit')}
          </p>
        )}
        <div className="flex flex-wrap items-center gap-1">
          {canBack && (
            <Button variant="ghost" size="sm" onClick={back} className={TOUR_QUIET_BTN}>
              {tc('ui.back')}
            </Button>
          )}
          <Button variant="ghost" size="sm" onClick={skip} className={TOUR_QUIET_BTN}>
            {tc('ui.skip')}
          </Button>
          <span className="ml-auto flex flex-wrap gap-2">
            {step.exit ? (
              <>
                <Button variant="outline" size="sm" onClick={next}>
                  {tc('ui.keepGoing')}
                </Button>
                <Button size="sm" onClick={() => finish(step.exitTo)} className={TOUR_ACTION_BTN}>
                  {tc('ui.startSelling')}
                </Button>
              </>
            ) : (
              <Button size="sm" onClick={next} className={TOUR_ACTION_BTN}>
                {tc(isLast ? 'ui.done' : 'ui.next')}
                {!isLast && <ArrowRight aria-hidden />}
              </Button>
            )}
          </span>
        </div>
      </div>
    </section>
  )
}
