import { ArrowLeft } from 'lucide-react'
import { Link } from '@/lib/navigation'
import { Button } from '@/ui/base/button'

/** The way back to the list, above a page's title. */
export const BackLink = ({ href, children }: { href: string; children: string }) => (
  <Button asChild variant="ghost" size="sm" className="-mt-1 mb-2 -ml-3">
    <Link href={href}>
      <ArrowLeft aria-hidden />
      {children}
    </Link>
  </Button>
)
