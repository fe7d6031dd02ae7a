import { ArrowLeft } from 'lucide-react'
import type { ComponentProps } from 'react'
import { Link } from '@/lib/navigation'
import { Button } from '@/ui/base/button'
import { LoadFailed } from '@/ui/base/load-failed'

/** In place of a counter that could not be opened. It fills the window, so that it has a way out of its own. */
export const CounterFailed = ({ read }: Pick<ComponentProps<typeof LoadFailed>, 'read'>) => (
  <main className="grid min-h-dvh place-content-center justify-items-center bg-card p-4">
    <LoadFailed what="The counter" read={read} className="pb-3" />
    <Button asChild variant="ghost">
      <Link href="/dashboard">
        <ArrowLeft aria-hidden />
        Exit POS
      </Link>
    </Button>
  </main>
)
