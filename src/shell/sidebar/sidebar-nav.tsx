import { isNavEntryActive } from '../navigation/active-page'
import { flattenNavEntries, isList, oncePerPage } from '../navigation/nav-entry'
import { useVisibleNav } from '../navigation/visible-nav'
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
    <SidebarLink key={link.href} link={link} active={isNavEntryActive(link, path)} collapsed />
  ))

const Sections = ({ path }: { path: string }) =>
  useVisibleNav()
    .filter((section) => section.entries.length > 0)
    .map(({ title, entries }) => (
      <section key={title}>
        <h2 className="px-2 pt-3 pb-1.5 text-label font-semibold tracking-[0.06em] text-muted-text uppercase">
          {title}
        </h2>
        {entries.map((entry) =>
          isList(entry) ? (
            <SidebarGroup key={entry.label} list={entry} path={path} />
          ) : (
            <SidebarLink key={entry.href} link={entry} active={isNavEntryActive(entry, path)} />
          ),
        )}
      </section>
    ))
