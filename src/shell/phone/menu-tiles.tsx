import { Badge } from '@/ui/base/badge'
import { cn } from '@/ui/cn'
import { isNavBranchActive } from '../navigation/active-page'
import { countText, isList, type NavEntry, type NavList } from '../navigation/nav-entry'
import { NavIconTile } from '../sidebar/nav-icon-tile'

interface MenuTilesProps {
  title: string
  entries: NavEntry[]
  path: string
  onOpenList: (list: NavList) => void
  onOpenPage: (href: string) => void
}

/** One block of the phone's menu. */
export const MenuTiles = ({ title, entries, path, onOpenList, onOpenPage }: MenuTilesProps) => (
  <section className="pt-2 pb-3">
    <h2 className="pb-2 text-label font-semibold tracking-[0.06em] text-muted-text uppercase">{title}</h2>
    <div className="grid grid-cols-3 gap-2">
      {entries.map((entry) => (
        <MenuTile
          key={entry.label}
          entry={entry}
          active={isNavBranchActive(entry, path)}
          onPress={() => (isList(entry) ? onOpenList(entry) : onOpenPage(entry.href))}
        />
      ))}
    </div>
  </section>
)

function MenuTile({ entry, active, onPress }: { entry: NavEntry; active: boolean; onPress: () => void }) {
  const { disabled = false, badge = 0 } = isList(entry) ? {} : entry
  return (
    <button
      type="button"
      disabled={disabled}
      aria-current={active && !isList(entry) ? 'page' : undefined}
      onClick={onPress}
      className={cn(
        'relative flex flex-col items-center gap-1.5 rounded-control bg-muted px-1 py-2.5 text-center text-small font-medium',
        active && 'bg-brand-gradient text-brand-foreground',
        disabled && 'text-muted-text',
      )}
    >
      <NavIconTile
        icon={entry.icon}
        hue={entry.hue}
        look={disabled ? 'disabled' : active ? 'active' : 'plain'}
        className="size-8 [&>svg]:size-4.5"
      />
      {entry.label}
      {badge > 0 && (
        <span
          className={cn(
            'absolute top-1 right-1 min-w-5 rounded-full px-1 text-small tabular-nums',
            active ? 'bg-heading/22' : 'bg-secondary',
          )}
        >
          {countText(badge)}
        </span>
      )}
      {disabled && (
        <Badge variant="secondary" className="absolute top-1.5 right-1.5">
          Soon
        </Badge>
      )}
    </button>
  )
}
