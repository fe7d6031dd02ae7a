import { ChevronDown } from 'lucide-react'
import type { ComponentPropsWithRef } from 'react'

/** A choice within a picker, drawn as text: the phone shows its own wheel for it. */
export const PlainSelect = (props: ComponentPropsWithRef<'select'>) => (
  <span className="relative flex items-center">
    <select
      {...props}
      className="field-sizing-content h-control-small cursor-pointer appearance-none rounded-control bg-transparent pr-5 pl-1.5 font-semibold text-heading tabular-nums enabled:hover:bg-hover disabled:cursor-not-allowed disabled:text-muted-text"
    />
    <ChevronDown aria-hidden className="pointer-events-none absolute right-1 size-3.5 text-muted-text" />
  </span>
)
