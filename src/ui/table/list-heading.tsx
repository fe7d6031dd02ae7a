import { ArrowRight } from 'lucide-react'
import type { ReactNode } from 'react'
import { Link } from '@/lib/navigation'
import { Button } from '@/ui/base/button'
import { CardTitle } from '@/ui/base/card'

interface ListHeadingProps {
  title: string
  description: ReactNode
  /** The page that tells more. */
  link?: { label: string; href: string }
}

/** The title of a table that is one of several things on its page: `DataTable` shows it in its own card. */
export const ListHeading = ({ title, description, link }: ListHeadingProps) => (
  <header className="flex items-start justify-between gap-4 pb-3 md:px-3 md:pt-3 md:pb-0">
    <div className="min-w-0">
      <CardTitle>{title}</CardTitle>
      <p className="max-w-3xl text-table text-pretty text-muted-text">{description}</p>
    </div>
    {link && (
      <Button asChild variant="outline" size="sm">
        <Link href={link.href}>
          <span className="max-sm:sr-only">{link.label}</span>
          <ArrowRight aria-hidden />
        </Link>
      </Button>
    )}
  </header>
)
