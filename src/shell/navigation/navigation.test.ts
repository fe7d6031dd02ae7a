import { ALL_RIGHTS } from 'platform/core/permissions'
import { expect, test } from 'vitest'
import { covers } from '@/lib/me'
import { dashboardPages, windowPages } from '@/routes'
import { currentPage, isNavBranchActive, isNavEntryActive } from './active-page'
import { countText, flattenNavEntries, isList, type NavEntry } from './nav-entry'
import { buildNav, type NavFacts } from './visible-nav'

const everything: NavFacts = { can: () => true, capabilities: { expiry: false, serial: false }, reports: [] }

/** "Orders", or "Sales(Orders, Dashboard)". */
const write = (entry: NavEntry): string =>
  isList(entry) ? `${entry.label}(${entry.children.map(write).join(', ')})` : entry.label

const section = (title: string, facts: Partial<NavFacts> = {}) =>
  buildNav({ ...everything, ...facts })
    .find((one) => one.title === title)
    ?.entries.map(write)

const holding =
  (...permissions: string[]) =>
  (key: string) =>
    covers(permissions, key)

test('a seller sees what belongs to sales and customers', () => {
  const can = holding('sales.view', 'customers.view')
  expect(section('Overview', { can })).toEqual(['Dashboard', 'Orders', 'Campaign Links', 'Customers'])
  expect(section('Operations', { can })).toEqual([
    'Sales(Orders, Dashboard, Campaign Links, Order Links, Shipping Labels, Coupons)',
  ])
  expect(section('Finance', { can })).toEqual([])
  expect(section('User Management', { can })).toEqual(['Customers', 'Customer Labels'])
})

test('nobody sees more than the open pages before the user is known', () => {
  const nav = buildNav({ ...everything, can: () => false }).flatMap((one) => one.entries.map(write))
  expect(nav).toEqual(['Dashboard', 'Addons', 'Integrations', 'Download App', 'Refer & Earn', 'Help Center'])
})

test('pages of a group follow their own rights, the kinds of stock and their headings', () => {
  expect(section('Configuration', { can: holding('notifications.push.view') })).toContain('Notifications(Push)')
  const [, , , inventory] = section('Operations', { capabilities: { expiry: true, serial: false } }) ?? []
  expect(inventory).toContain('Cycle Counts, Expiry, Lots, Barcode / QR')
  expect(section('Finance')?.[0]).toMatch(/Payments, Setup\(Categories\)\)$/)
})

test('reports stand in their categories, unknown ones first', () => {
  const report = { columns: [], summary: [] }
  const reports = [
    { ...report, slug: 'inventory-aging', label: 'Stock Aging', category: 'inventory' },
    { ...report, slug: 'sales-trends', label: 'Sales Trends', category: 'sales' },
    { ...report, slug: 'points', label: 'Points', category: 'loyalty_points' },
  ]
  expect(section('Finance', { reports })?.[1]).toBe(
    'Reports(All reports, Loyalty Points(Points), Sales(Sales Trends), Inventory Analytics(Stock Aging, Inventory Health))',
  )
})

test('counters stand on every link of their name', () => {
  const counts = { orders: 120, shipments: 0, manual_claims: 3, products: 1 }
  const nav = buildNav({ ...everything, counts })
  const badges = nav
    .flatMap((one) => one.entries.flatMap((entry) => (isList(entry) ? entry.children : entry)))
    .flatMap((entry) => (!isList(entry) && entry.badge ? `${entry.label} ${countText(entry.badge)}` : []))
  expect(badges.filter((badge) => badge === 'Orders 99+')).toHaveLength(3)
  expect(badges).toContain('Payments 3')
  expect(badges.join()).not.toContain('Shipments')
})

test.each([
  ['/dashboard', 'Dashboard', ['/dashboard']],
  ['/dashboard/orders/detail', 'Orders', ['/dashboard/orders']],
  ['/dashboard/orders/dashboard', 'Dashboard', ['/dashboard/orders/dashboard']],
  ['/dashboard/inventory/lots', 'Lots', ['/dashboard/inventory/lots']],
  ['/dashboard/settings/notifications/sms', 'SMS', ['/dashboard/settings/notifications/sms']],
  ['/dashboard/customers/labels', 'Customer Labels', ['/dashboard/customers/labels']],
  ['/dashboard/reports/view', 'All reports', ['/dashboard/reports']],
  ['/dashboard/accounting/payment-links', 'Payments', ['/dashboard/accounting/payments']],
  ['/dashboard/profile', 'Dashboard', []],
])('%s is titled %s', (path, title, active) => {
  const links = buildNav({ ...everything, capabilities: { expiry: true, serial: true } })
    .flatMap((one) => one.entries)
    .flatMap((entry) => (isList(entry) ? flattenNavEntries(entry.children) : entry))
  expect(currentPage(path)?.label).toBe(title)
  expect([...new Set(links.filter((link) => isNavEntryActive(link, path)).map(({ href }) => href))]).toEqual(active)
})

test('every entry leads to a page and asks for a right that roles can give', () => {
  const rights = new Set<string>()
  const can = (right: string) => !!rights.add(right)
  const nav = buildNav({ ...everything, can, capabilities: { expiry: true, serial: true } })
  const links = flattenNavEntries(nav.flatMap((one) => one.entries))
  expect(Object.keys({ ...windowPages, ...dashboardPages })).toEqual(
    expect.arrayContaining(links.map(({ href }) => href)),
  )
  expect(ALL_RIGHTS).toEqual(expect.arrayContaining([...rights]))
})

test('a group is active with any of its pages', () => {
  const sales = buildNav(everything)[1].entries[0]
  expect(isNavBranchActive(sales, '/dashboard/coupons')).toBe(true)
  expect(isNavBranchActive(sales, '/dashboard')).toBe(false)
})
