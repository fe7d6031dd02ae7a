import { Star } from 'lucide-react'
import { countOf } from '@/lib/count-of'
import { cn } from '@/ui/cn'

const STARS = [1, 2, 3, 4, 5]

interface StarRatingProps {
  value: number | null
  onChange: (rating: number | null) => void
}

/** One to five stars; pressing the last one again takes the rating back. */
export const StarRating = ({ value, onChange }: StarRatingProps) => (
  <div className="-ml-1 flex items-center max-md:-my-1">
    {STARS.map((star) => (
      <button
        key={star}
        type="button"
        aria-label={countOf(star, 'star')}
        aria-pressed={star === value}
        onClick={() => onChange(star === value ? null : star)}
        className="grid h-control min-w-6 place-items-center max-md:w-9 md:h-7"
      >
        <Star aria-hidden className={cn('size-4', star <= (value ?? 0) ? 'fill-current text-warning' : 'text-input')} />
      </button>
    ))}
    {value !== null && (
      <button
        type="button"
        onClick={() => onChange(null)}
        className="ml-1 h-control px-2 text-small text-muted-text hover:text-heading md:h-7"
      >
        Clear
      </button>
    )}
  </div>
)
