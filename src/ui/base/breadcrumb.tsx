import { ChevronRight } from 'lucide-react'
import type { ComponentPropsWithRef } from 'react'
import { cn } from '@/ui/cn'

export const Breadcrumb = (props: ComponentPropsWithRef<'nav'>) => <nav aria-label="breadcrumb" {...props} />

export const BreadcrumbList = ({ className, ...props }: ComponentPropsWithRef<'ol'>) => (
  <ol {...props} className={cn('flex flex-wrap items-center gap-1 text-table text-muted-text', className)} />
)

export const BreadcrumbItem = (props: ComponentPropsWithRef<'li'>) => <li {...props} />

export const BreadcrumbPage = ({ className, ...props }: ComponentPropsWithRef<'span'>) => (
  // biome-ignore lint/a11y/useFocusableInteractive: it names the page that is already open
  <span role="link" aria-disabled="true" aria-current="page" {...props} className={cn('text-heading', className)} />
)

export const BreadcrumbSeparator = ({ children, ...props }: ComponentPropsWithRef<'li'>) => (
  <li role="presentation" aria-hidden {...props}>
    {children ?? <ChevronRight className="size-3.5" />}
  </li>
)
