import { ChevronLeft } from 'lucide-react'
import { Fragment, type ReactNode } from 'react'
import { useCan } from '@/lib/me'
import { Link } from '@/lib/navigation'
import type { Right } from '@/lib/rights'
import { cn } from '@/ui/cn'
import { Breadcrumb, BreadcrumbItem, BreadcrumbList, BreadcrumbPage, BreadcrumbSeparator } from './breadcrumb'
import { Button } from './button'

export interface Crumb {
  label: string
  href?: string
  /** What the page behind it needs, where this one needs less. */
  right?: Right
}

interface PageHeaderProps {
  title: ReactNode
  description?: ReactNode
  actions?: ReactNode
  /** The page that "Back" leads to. On phones it is an arrow beside the title. */
  back?: string
  /** The actions are so short that on phones they fit beside the title, which saves a line. */
  shortActions?: boolean
  breadcrumbs?: Crumb[]
  className?: string
}

export const PageHeader = ({
  title,
  description,
  actions,
  back,
  shortActions = false,
  breadcrumbs = [],
  className,
}: PageHeaderProps) => (
  <header className={cn('mb-4 grid gap-1', className)}>
    {breadcrumbs.length > 0 && <Trail crumbs={breadcrumbs} />}
    <div
      className={cn(
        // On a tablet beside the open menu the actions come below, before they press the title into a column.
        'flex gap-3 sm:flex-wrap sm:items-start sm:justify-between sm:gap-x-4',
        shortActions ? 'max-sm:flex-wrap max-sm:items-center max-sm:gap-y-1.5' : 'max-sm:flex-col',
      )}
    >
      <div
        className={cn(
          'min-w-0 sm:flex-1 sm:basis-72',
          shortActions && 'max-sm:contents',
          back && 'max-sm:flex max-sm:items-center max-sm:gap-3',
        )}
      >
        {back && (
          <Button asChild variant="outline" size="icon" className="sm:hidden">
            <Link href={back} aria-label="Back">
              <ChevronLeft aria-hidden />
            </Link>
          </Button>
        )}
        <div className={cn('min-w-0', shortActions && 'max-sm:contents')}>
          <h1 className="text-title-large font-semibold wrap-anywhere tracking-[-0.018em] text-heading">{title}</h1>
          {description && <p className="mt-0.5 text-muted-text max-sm:order-1 max-sm:basis-full">{description}</p>}
        </div>
      </div>
      {(actions || back) && (
        <div className="flex flex-wrap gap-2 empty:hidden max-sm:flex-auto max-sm:*:flex-1 sm:ml-auto sm:justify-end">
          {back && (
            <Button asChild variant="outline" className="max-sm:hidden">
              <Link href={back}>
                <ChevronLeft aria-hidden />
                Back
              </Link>
            </Button>
          )}
          {actions}
        </div>
      )}
    </div>
  </header>
)

function Trail({ crumbs }: { crumbs: Crumb[] }) {
  const can = useCan()
  return (
    <Breadcrumb>
      <BreadcrumbList>
        {crumbs.map(({ label, href, right }, index) => {
          const last = index === crumbs.length - 1
          return (
            <Fragment key={`${label} ${href}`}>
              <BreadcrumbItem>
                {last && <BreadcrumbPage>{label}</BreadcrumbPage>}
                {!last &&
                  (href && (!right || can(right)) ? (
                    <Link href={href} className="hover:text-heading hover:underline">
                      {label}
                    </Link>
                  ) : (
                    label
                  ))}
              </BreadcrumbItem>
              {!last && <BreadcrumbSeparator />}
            </Fragment>
          )
        })}
      </BreadcrumbList>
    </Breadcrumb>
  )
}
