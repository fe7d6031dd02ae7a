import type { LucideIcon } from 'lucide-react'
import type { ReactNode } from 'react'
import { Link } from '@/lib/navigation'
import { Button } from '@/ui/base/button'
import { Card, CardContent, CardHeader, CardTitle } from '@/ui/base/card'
import { LoadFailed } from '@/ui/base/load-failed'
import type { PartRead } from '@/ui/base/part-read'
import { cn } from '@/ui/cn'

interface InsightCardProps {
  title: string
  icon?: LucideIcon
  iconClass?: string
  /** The page that tells more. */
  href?: string
  read: PartRead & { data: unknown }
  /** Said in place of the content when there is nothing to show. */
  empty: string | false
  /** The shape of the content while it loads. */
  skeleton: ReactNode
  children: ReactNode
}

/** One picture or short list about the stock. */
export const InsightCard = ({
  title,
  icon: Icon,
  iconClass = 'text-primary',
  href,
  read,
  empty,
  skeleton,
  children,
}: InsightCardProps) => (
  <Card>
    <CardHeader>
      <CardTitle className="flex items-center gap-2">
        {Icon && <Icon aria-hidden className={cn('size-4', iconClass)} />}
        {title}
      </CardTitle>
      {href && (
        <Button asChild variant="ghost" size="sm">
          <Link href={href}>View all</Link>
        </Button>
      )}
    </CardHeader>
    <CardContent>
      {read.isPending ? (
        skeleton
      ) : read.isLoadingError ? (
        <LoadFailed form="notice" what={title} read={read} />
      ) : empty ? (
        <p className="py-8 text-center text-table text-muted-text">{empty}</p>
      ) : (
        children
      )}
    </CardContent>
  </Card>
)
