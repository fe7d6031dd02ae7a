import { Fragment, type ReactNode } from 'react'
import { Link } from '@/lib/navigation'
import { cn } from '@/ui/cn'
import { Breadcrumb, BreadcrumbItem, BreadcrumbList, BreadcrumbPage, BreadcrumbSeparator } from './breadcrumb'

export interface Crumb {
  label: string
  href?: string
}

interface PageHeaderProps {
  title: ReactNode
  description?: ReactNode
  actions?: ReactNode
  breadcrumbs?: Crumb[]
  className?: string
}

export const PageHeader = ({ title, description, actions, breadcrumbs = [], className }: PageHeaderProps) => (
  <header className={cn('mb-4 grid gap-1', className)}>
    {breadcrumbs.length > 0 && <Trail crumbs={breadcrumbs} />}
    <div className="flex flex-col gap-3 sm:flex-row sm:items-start sm:justify-between sm:gap-4">
      <div className="min-w-0">
        <h1 className="text-title-large font-semibold tracking-[-0.018em] text-heading">{title}</h1>
        {description && <p className="mt-0.5 text-muted-text">{description}</p>}
      </div>
      {actions && <div className="flex flex-wrap gap-2 max-sm:*:flex-1 sm:justify-end">{actions}</div>}
    </div>
  </header>
)

const Trail = ({ crumbs }: { crumbs: Crumb[] }) => (
  <Breadcrumb>
    <BreadcrumbList>
      {crumbs.map(({ label, href }, index) => {
        const last = index === crumbs.length - 1
        return (
          <Fragment key={`${label} ${href}`}>
            <BreadcrumbItem>
              {last || !href ? (
                <BreadcrumbPage>{label}</BreadcrumbPage>
              ) : (
                <Link href={href} className="hover:text-heading hover:underline">
                  {label}
                </Link>
              )}
            </BreadcrumbItem>
            {!last && <BreadcrumbSeparator />}
          </Fragment>
        )
      })}
    </BreadcrumbList>
  </Breadcrumb>
)
