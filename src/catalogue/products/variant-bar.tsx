import { Printer } from 'lucide-react'
import { barcodesAddress } from '@/catalogue/addresses'
import { countOf } from '@/lib/count-of'
import { Link } from '@/lib/navigation'
import { Button } from '@/ui/base/button'

interface VariantBarProps {
  /** The keys of the ticked variants. */
  selected: ReadonlySet<string>
  onClear: () => void
}

/** What can be done with variants that were ticked on any page of the list. */
export const VariantBar = ({ selected, onClear }: VariantBarProps) => (
  <div className="mb-2 flex items-center gap-1.5 rounded-control bg-primary-soft p-1.5 pl-3.5 text-primary-strong [&_:is(a,button)]:text-inherit">
    <span className="mr-2 font-semibold" aria-live="polite">
      {countOf(selected.size, 'variant')} selected
    </span>
    <Button variant="ghost" size="sm" onClick={onClear}>
      Clear
    </Button>
    <Button asChild variant="ghost" size="sm">
      <Link href={barcodesAddress({ variants: [...selected] })}>
        <Printer aria-hidden />
        Print barcodes
      </Link>
    </Button>
  </div>
)
