import { ArrowRight, GraduationCap, X } from 'lucide-react'
import { Button } from '@/ui/base/button'
import { cn } from '@/ui/cn'
import { useFormatConfig } from '@/ui/format'
import { useTour } from './tour'
import { TOUR_ACTION_BTN, TOUR_QUIET_BTN } from './tour-buttons'
import { tc, tcProgress } from './tour-texts'

export default function TourBar() {
  useFormatConfig()
  const { number, total, canBack, back, next, skip } = useTour()
  const progress = tcProgress(number, total)
  const isLast = number === total
  return (
    <aside
      aria-label={tc('ui.title')}
      className="relative z-50 shrink-0 bg-warning-soft pt-[env(safe-area-inset-top)] text-warning-strong"
    >
      <div className="flex h-12 items-center gap-1 px-3 text-table">
        <GraduationCap aria-hidden className="size-4 shrink-0" />
        <span className="truncate px-1 font-semibold">{tc('ui.title')}</span>
        <span aria-live="polite" className="mr-auto shrink-0 tabular-nums">
          <span className="max-sm:hidden">{progress.label} </span>
          {progress.value}
        </span>
        <Button variant="ghost" size="sm" disabled={!canBack} onClick={back} className={TOUR_QUIET_BTN}>
          {tc('ui.back')}
        </Button>
        <Button size="sm" onClick={next} className={TOUR_ACTION_BTN}>
          {tc(isLast ? 'ui.done' : 'ui.next')}
          {!isLast && <ArrowRight aria-hidden />}
        </Button>
        <Button
          variant="ghost"
          size="sm"
          aria-label={tc('ui.skip')}
          onClick={skip}
          className={cn(TOUR_QUIET_BTN, 'max-sm:px-2')}
        >
          <X aria-hidden />
          <span className="max-sm:hidden">{tc('ui.skip')}</span>
        </Button>
      </div>
      <div
        className="h-0.5 bg-brand-light transition-[width] duration-300"
        style={{ width: `${(number / total) * 100}%` }}
      />
    </aside>
  )
}
