import type { LucideIcon } from 'lucide-react'
import type { ReactNode } from 'react'
import { Link } from '@/lib/navigation'
import { Button } from '@/ui/base/button'
import { Card, CardHeader, CardTitle } from '@/ui/base/card'
import { LoadFailed } from '@/ui/base/load-failed'
import type { PartRead } from '@/ui/base/part-read'
import { cn } from '@/ui/cn'

interface HomeCardProps {
  title: string
  /** The page that tells more. */
  href?: string
  read: PartRead & { data: unknown }
  /** The shape of the content while it loads. */
  skeleton: ReactNode
  /** What is said in place of the content while there is nothing to show. */
  empty: { icon: LucideIcon; text: string } | false
  /** Stands beside the title. */
  actions?: ReactNode
  className?: string
  children: ReactNode
}

/** One list or drawing of the home page. A refresh that fails leaves it as it was. */
export const HomeCard = ({ title, href, read, skeleton, empty, actions, className, children }: HomeCardProps) => (
  <Card className={cn('flex flex-col', className)}>
    <CardHeader className="max-md:flex-wrap">
      <CardTitle>{title}</CardTitle>
      {actions}
      {href && (
        <Button asChild variant="link" size="sm">
          <Link href={href} aria-label={`View all: ${title}`}>
            View all
          </Link>
        </Button>
      )}
    </CardHeader>
    {read.data !== undefined ? (
      empty ? (
        <Quiet {...empty} />
      ) : (
        children
      )
    ) : read.isLoadingError ? (
      <LoadFailed form="notice" what={sentence(title)} read={read} className="mx-4 mb-4" />
    ) : (
      skeleton
    )}
  </Card>
)

/** A title as the beginning of a sentence. */
const sentence = (title: string) => title.charAt(0) + title.slice(1).toLowerCase()

const Quiet = ({ icon: Icon, text }: { icon: LucideIcon; text: string }) => (
  <div className="grid min-h-40 flex-1 place-content-center justify-items-center gap-2 p-6 text-muted-text">
    <Icon aria-hidden className="size-5" />
    <p>{text}</p>
  </div>
)
