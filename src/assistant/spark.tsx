import { Sparkles } from 'lucide-react'
import { cn } from '@/ui/cn'

/** The assistant's mark, as its picture beside what it says. */
export const Spark = ({ className }: { className?: string }) => (
  <span
    aria-hidden
    className={cn('grid size-7 shrink-0 place-items-center rounded-full bg-brand-soft text-brand-strong', className)}
  >
    <Sparkles className="size-1/2" />
  </span>
)

/** Three dots that hop one after the other. */
export const HoppingDots = () => (
  <span aria-hidden className="flex gap-0.75">
    {[0, 140, 280].map((delay) => (
      <span
        key={delay}
        style={{ animationDelay: `${delay}ms` }}
        className="size-1.25 animate-[hop_900ms_ease-in-out_infinite] rounded-full bg-brand-strong"
      />
    ))}
  </span>
)
