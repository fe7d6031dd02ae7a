import type { ReactNode } from 'react'
import { Link } from '@/lib/navigation'
import { cn } from '@/ui/cn'

interface RowLinkProps {
  children: ReactNode
  href?: string
  onClick?: () => void
  className?: string
}

/** A name of any length in two lines at most, whole in its tooltip. */
export const ShortName = ({ children }: { children: string }) => (
  <span title={children} className="line-clamp-2">
    {children}
  </span>
)

/** The cell that opens a row's record: a link with `href`, else a button that looks like one. */
export function RowLink({ children, href, onClick, className }: RowLinkProps) {
  const classes = cn(
    'relative touch-target max-w-full text-start font-medium max-md:wrap-anywhere text-primary underline-offset-[3px] hover:underline',
    className,
  )
  if (href !== undefined) {
    return (
      <Link href={href} className={classes}>
        {children}
      </Link>
    )
  }
  return (
    <button type="button" onClick={onClick} className={classes}>
      {children}
    </button>
  )
}
