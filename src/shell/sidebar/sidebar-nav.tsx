import { useKnowsRights, useMe } from '@/lib/me'
import { Skeleton } from '@/ui/base/skeleton'
import { AccountFailed } from '../account/account-failed'
import { isNavEntryActive } from '../navigation/active-page'
import { flattenNavEntries, isList, type NavLink, oncePerPage } from '../navigation/nav-entry'
import { NAV_TOUR_ANCHORS } from '../navigation/nav-table'
import { useVisibleNav } from '../navigation/visible-nav'
import { TourStep } from '../tour/tour-step'
import { SidebarGroup } from './sidebar-group'
import { SidebarLink } from './sidebar-link'

interface SidebarNavProps {
  collapsed: boolean
  path: string
}

export const SidebarNav = ({ collapsed, path }: SidebarNavProps) =>
  collapsed ? <Rail path={path} /> : <Sections path={path} />

/** Every page once, as an icon. */
const Rail = ({ path }: { path: string }) =>
  oncePerPage(flattenNavEntries(useVisibleNav().flatMap((section) => section.entries))).map((link) => (
    <TopLink key={link.href} link={link} path={path} collapsed isAnchor />
  ))

function Sections({ path }: { path: string }) {
  const knowsRights = useKnowsRights()
  const isWaiting = useMe().isPending && !knowsRights
  const sections = useVisibleNav().filter((section) => section.entries.length > 0)
  const links = sections.flatMap((section) => section.entries.flatMap((entry) => (isList(entry) ? [] : entry)))
  const first = oncePerPage(links)
  return (
    <>
      <AccountFailed className="my-2" />
      {sections.map(({ title, entries }) => (
        <section key={title}>
          <h2 className="px-2 pt-3 pb-1.5 text-label font-semibold tracking-[0.06em] text-muted-text uppercase">
            {title}
          </h2>
          {entries.map((entry) =>
            isList(entry) ? (
              <SidebarGroup key={entry.label} list={entry} path={path} />
            ) : (
              <TopLink key={entry.href} link={entry} path={path} isAnchor={first.includes(entry)} />
            ),
          )}
          {isWaiting && title === sections[0].title && <RowsToCome />}
        </section>
      ))}
    </>
  )
}

const ROWS = [
  'w-12',
  'w-16',
  'w-28',
  'w-20',
  'w-24',
  'w-18',
  'w-22',
  'w-19',
  'w-14',
  'w-26',
  'w-17',
  'w-21',
  'w-25',
  'w-15',
]

/** Keeps the place of what the user's rights will show, so that no link moves away from under the pointer. */
const RowsToCome = () => (
  <div aria-hidden>
    {ROWS.map((width) => (
      <div key={width} className="flex h-9 items-center gap-2.5 px-2">
        <Skeleton className="size-6 rounded-small" />
        <Skeleton className={`h-3.5 ${width}`} />
      </div>
    ))}
  </div>
)

interface TopLinkProps {
  link: NavLink
  path: string
  collapsed?: boolean
  /** It stands for its page in the guided tour, where that page is one of the tour's places. */
  isAnchor: boolean
}

function TopLink({ link, path, collapsed, isAnchor }: TopLinkProps) {
  const step = isAnchor ? NAV_TOUR_ANCHORS[link.href] : undefined
  const row = <SidebarLink link={link} active={isNavEntryActive(link, path)} collapsed={collapsed} />
  return step ? <TourStep id={step}>{row}</TourStep> : row
}
