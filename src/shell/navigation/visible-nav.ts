import { Settings } from 'lucide-react'
import { useMemo } from 'react'
import { type NavCounts, type ReportDefinition, useNavCounts, useReportDefinitions } from '@/data/insights/reports'
import { useStoreInventoryCapabilities } from '@/data/inventory/inventory'
import { useCan } from '@/lib/me'
import type { Right } from '@/lib/rights'
import { owningNavGroup } from './active-page'
import { isList, type NavEntry, type NavLink, type NavList, type NavSection } from './nav-entry'
import { NAV_GROUPS, type NavTab, SIDEBAR_SECTIONS, type SidebarEntry, type SidebarGroupEntry } from './nav-table'
import { reportLists } from './report-list'

export interface NavFacts {
  can: (permission: Right) => boolean
  /** What kinds of products the shop keeps. */
  capabilities: Record<NonNullable<NavTab['capability']>, boolean>
  reports: ReportDefinition[]
  counts?: NavCounts
}

const COUNTERS: Record<string, keyof NavCounts> = {
  Orders: 'orders',
  Shipments: 'shipments',
  Payments: 'manual_claims',
  Products: 'products',
}

/** The navigation of one user in one shop. */
export function buildNav({ can, capabilities, reports, counts }: NavFacts): NavSection[] {
  const mayUse = (permission?: Right) => !permission || can(permission)
  const counted = (link: NavLink): NavLink => ({ ...link, badge: counts?.[COUNTERS[link.label]] || undefined })

  const groupList = ({ label, icon, group: id }: SidebarGroupEntry): NavList[] => {
    const group = NAV_GROUPS.find((one) => one.id === id)
    if (!group || !mayUse(group.permission)) return []
    const { hue, tabs } = group
    const children: NavEntry[] = []
    for (const { href, label, icon, disabled, section, capability, permission } of tabs) {
      if (!mayUse(permission) || (capability && !capabilities[capability])) continue
      const link = { href, label, icon, disabled, hue }
      if (section) sectionOf(children, section, hue).push(link)
      else children.push(counted(link))
    }
    return children.length ? [{ label, icon, hue, children }] : []
  }

  const visible = (entry: SidebarEntry): NavEntry[] => {
    if ('group' in entry) return groupList(entry)
    if ('children' in entry) {
      return can(entry.permission) ? [{ ...entry, children: [...entry.children, ...reportLists(reports)] }] : []
    }
    const { permission = owningNavGroup(entry.href)?.permission, ...link } = entry
    return mayUse(permission) ? [counted(link)] : []
  }

  return SIDEBAR_SECTIONS.map(({ title, entries }) => ({ title, entries: entries.flatMap(visible) }))
}

/** The children of a group's sub-list, which is made where its first page stands. */
function sectionOf(entries: NavEntry[], label: string, hue: NavList['hue']) {
  const known = entries.filter(isList).find((entry) => entry.label === label)
  if (known) return known.children
  const list: NavList = { label, icon: Settings, hue, children: [] }
  entries.push(list)
  return list.children
}

/** What the signed-in user may see of the navigation; it follows rights, counters and reports by itself. */
export function useVisibleNav() {
  const can = useCan()
  const capabilities = useStoreInventoryCapabilities().data?.data
  const reports = useReportDefinitions().data
  const counts = useNavCounts().data
  return useMemo(
    () =>
      buildNav({
        can,
        capabilities: {
          expiry: capabilities?.has_expiry_products ?? false,
          serial: capabilities?.has_serial_products ?? false,
        },
        reports: reports ?? [],
        counts,
      }),
    [can, capabilities, reports, counts],
  )
}
