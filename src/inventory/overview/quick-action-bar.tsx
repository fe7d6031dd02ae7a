import { Link } from '@/lib/navigation'
import { Button } from '@/ui/base/button'
import type { QuickActionGroup } from './quick-actions'

/** One line of ways to the other screens of the stock. */
export const QuickActionBar = ({ groups }: { groups: QuickActionGroup[] }) => (
  <nav
    aria-label="Inventory"
    className="mb-4 flex items-center gap-1.5 [scrollbar-width:none] max-sm:-mx-3 max-sm:overflow-x-auto max-sm:px-3 sm:flex-wrap"
  >
    {groups.map(({ title, actions }) => (
      <div
        key={title}
        className="contents not-first:before:mx-0.5 not-first:before:h-5 not-first:before:border-l not-first:before:border-border-strong"
      >
        {actions.map(({ href, label, icon: Icon }) => (
          <Button key={href} asChild variant="outline" size="sm" className="gap-1.5 px-2 sm:text-small">
            <Link href={href}>
              <Icon aria-hidden />
              {label}
            </Link>
          </Button>
        ))}
      </div>
    ))}
  </nav>
)
