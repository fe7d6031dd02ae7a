import { X } from 'lucide-react'

/** Stands in a picker's trigger, before its chevron. It lies beside the trigger, since buttons can't hold buttons. */
export const ClearButton = ({ onClear }: { onClear: () => void }) => (
  <button
    type="button"
    aria-label="Clear selection"
    onClick={onClear}
    className="absolute top-1/2 right-8 grid size-10 -translate-y-1/2 place-items-center rounded-small text-muted-text hover:text-heading disabled:hidden md:size-6"
  >
    <X aria-hidden className="size-4" />
  </button>
)
