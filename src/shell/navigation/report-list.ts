import {
  Activity,
  ArrowLeftRight,
  BadgeDollarSign,
  ChartColumn,
  Flame,
  HeartPulse,
  Hourglass,
  ListOrdered,
  type LucideIcon,
  PackageSearch,
  RefreshCw,
  ShoppingCart,
  Snowflake,
  Split,
  TriangleAlert,
  Truck,
  Users,
  Warehouse,
} from 'lucide-react'
import type { ReportDefinition } from '@/data/insights/reports'
import { categoryLabel } from '@/ui/format'
import type { NavLink, NavList } from './nav-entry'

const REPORT_CATEGORIES: { key: string; label: string; icon: LucideIcon }[] = [
  { key: 'sales', label: 'Sales', icon: ShoppingCart },
  { key: 'customers', label: 'Customers', icon: Users },
  { key: 'inventory', label: 'Inventory Analytics', icon: Warehouse },
  { key: 'channel', label: 'Channel', icon: Split },
  { key: 'delivery', label: 'Delivery', icon: Truck },
  { key: 'financial', label: 'Financial', icon: BadgeDollarSign },
]

/** Reports with an icon of their own; the others take their category's. */
const REPORT_ICONS: Record<string, LucideIcon> = {
  'inventory-stock-summary': PackageSearch,
  'inventory-low-stock': TriangleAlert,
  'inventory-movements': ArrowLeftRight,
  'inventory-reorder': RefreshCw,
  'inventory-fast-moving': Flame,
  'inventory-dead-stock': Snowflake,
  'inventory-turnover': Activity,
  'inventory-aging': Hourglass,
  'inventory-abc': ListOrdered,
}

const INVENTORY_HEALTH: NavLink = {
  href: '/dashboard/analytics/inventory/health',
  label: 'Inventory Health',
  icon: HeartPulse,
}

const position = (category: string) => REPORT_CATEGORIES.findIndex(({ key }) => key === category)

/** One list for each category of the platform's reports, in the fixed order; unknown categories come first. */
export function reportLists(reports: ReportDefinition[]): NavList[] {
  const categories = [...new Set(reports.map((report) => report.category))].sort(
    (a, b) => position(a) - position(b) || a.localeCompare(b),
  )
  return categories.map((category) => {
    const { label, icon } = REPORT_CATEGORIES[position(category)] ?? {
      label: categoryLabel(category),
      icon: ChartColumn,
    }
    const links = reports
      .filter((report) => report.category === category)
      .map(({ slug, label }) => ({
        href: `/dashboard/reports/view?slug=${slug}`,
        label,
        icon: REPORT_ICONS[slug] ?? icon,
      }))
    return { label, icon, children: category === 'inventory' ? [...links, INVENTORY_HEALTH] : links }
  })
}
