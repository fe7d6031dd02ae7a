import { ChevronLeft, ChevronRight } from 'lucide-react'
import { Button } from '@/ui/base/button'
import { pageNumbers } from '@/ui/table/rows'

interface MediaPagerProps {
  /** Counted from 1. */
  page: number
  count: number
  onTurn: (page: number) => void
}

export function MediaPager({ page, count, onTurn }: MediaPagerProps) {
  if (count <= 1) return null
  return (
    <nav aria-label="Pagination" className="mt-4 flex flex-wrap items-center justify-center gap-1">
      <Button
        variant="ghost"
        size="sm"
        aria-label="Go to previous page"
        disabled={page === 1}
        onClick={() => onTurn(page - 1)}
      >
        <ChevronLeft aria-hidden />
        <span className="max-sm:hidden">Previous</span>
      </Button>
      {pageNumbers(page, count).map((number, place) =>
        number === null ? (
          // biome-ignore lint/suspicious/noArrayIndexKey: a gap is known by its place
          <span key={`gap ${place}`} className="px-1 text-muted-text">
            …
          </span>
        ) : (
          <Button
            key={number}
            variant={number === page ? 'solid' : 'ghost'}
            size="icon-sm"
            aria-label={`Page ${number}`}
            aria-current={number === page && 'page'}
            onClick={() => onTurn(number)}
            className="tabular-nums"
          >
            {number}
          </Button>
        ),
      )}
      <Button
        variant="ghost"
        size="sm"
        aria-label="Go to next page"
        disabled={page === count}
        onClick={() => onTurn(page + 1)}
      >
        <span className="max-sm:hidden">Next</span>
        <ChevronRight aria-hidden />
      </Button>
    </nav>
  )
}
