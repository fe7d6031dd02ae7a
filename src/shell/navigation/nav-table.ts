import {
  ArrowLeftRight,
  Award,
  Banknote,
  Barcode,
  BellRing,
  BookOpen,
  Boxes,
  CalendarClock,
  ChartColumn,
  ClipboardCheck,
  ClipboardList,
  Contact,
  CreditCard,
  Factory,
  FileText,
  FileUp,
  FolderTree,
  Gauge,
  Gift,
  Globe,
  HandCoins,
  Hash,
  History,
  Hourglass,
  Images,
  KeyRound,
  Layers,
  LayoutDashboard,
  LifeBuoy,
  Link,
  type LucideIcon,
  Mail,
  MapPinned,
  Megaphone,
  MessageSquareText,
  Monitor,
  Package,
  PackagePlus,
  PanelsTopLeft,
  Percent,
  PhoneCall,
  Plug,
  Printer,
  Puzzle,
  Radar,
  ReceiptText,
  Scale,
  ScanBarcode,
  ScrollText,
  Settings,
  ShieldAlert,
  ShoppingBag,
  ShoppingCart,
  SlidersHorizontal,
  Smartphone,
  Store,
  Tag,
  Tags,
  TicketPercent,
  Timer,
  Trash2,
  TrendingDown,
  TrendingUp,
  Truck,
  UserCog,
  Users,
  Warehouse,
  Zap,
} from 'lucide-react'
import type { Right } from '@/lib/rights'
import type { TourStepId } from '../tour/tour'
import type { Hue, NavLink } from './nav-entry'

/** One page of a group. */
export interface NavTab {
  href: string
  label: string
  icon: LucideIcon
  /** Needed besides the group's. */
  permission?: Right
  /** Only for shops that keep such products. */
  capability?: 'expiry' | 'serial'
  /** The sub-heading under which the page stands. */
  section?: string
  disabled?: boolean
}

/** A part of the shop with its pages. */
export interface NavGroup {
  id: string
  label: string
  hue?: Hue
  permission?: Right
  tabs: NavTab[]
}

export const NAV_GROUPS: NavGroup[] = [
  {
    id: 'sales',
    label: 'Sales',
    hue: 'selling',
    permission: 'sales.view',
    tabs: [
      { href: '/dashboard/orders', label: 'Orders', icon: ShoppingBag },
      { href: '/dashboard/orders/dashboard', label: 'Dashboard', icon: ChartColumn },
      { href: '/dashboard/orders/campaign-links', label: 'Campaign Links', icon: Megaphone },
      { href: '/dashboard/orders/links', label: 'Order Links', icon: Link },
      { href: '/dashboard/orders/shipping-labels', label: 'Shipping Labels', icon: Tag },
      { href: '/dashboard/coupons', label: 'Coupons', icon: TicketPercent },
    ],
  },
  {
    id: 'fraud',
    label: 'Fraud Detection',
    hue: 'people',
    permission: 'fraud.view',
    tabs: [
      { href: '/dashboard/fraud', label: 'Overview', icon: Gauge },
      { href: '/dashboard/fraud/pending', label: 'Pending', icon: Hourglass },
      { href: '/dashboard/fraud/verifications', label: 'Verifications', icon: PhoneCall },
      { href: '/dashboard/fraud/settings', label: 'Settings', icon: SlidersHorizontal },
    ],
  },
  {
    id: 'catalog',
    label: 'Catalog',
    hue: 'goods',
    permission: 'catalog.view',
    tabs: [
      { href: '/dashboard/products', label: 'Products', icon: Package },
      { href: '/dashboard/categories', label: 'Categories', icon: FolderTree },
      { href: '/dashboard/brands', label: 'Brands', icon: Award },
      { href: '/dashboard/labels', label: 'Labels', icon: Tags },
      { href: '/dashboard/products/attributes', label: 'Attributes', icon: SlidersHorizontal },
      { href: '/dashboard/media', label: 'Media', icon: Images },
    ],
  },
  {
    id: 'inventory',
    label: 'Inventory',
    hue: 'goods',
    permission: 'inventory.view',
    tabs: [
      { href: '/dashboard/inventory/dashboard', label: 'Dashboard', icon: ChartColumn },
      { href: '/dashboard/inventory', label: 'Stock', icon: Boxes },
      { href: '/dashboard/inventory/adjustments', label: 'Adjustments', icon: Scale },
      { href: '/dashboard/inventory/movements', label: 'Movements', icon: ArrowLeftRight },
      { href: '/dashboard/inventory/waste', label: 'Waste', icon: Trash2 },
      { href: '/dashboard/inventory/cycle-counts', label: 'Cycle Counts', icon: ClipboardCheck },
      { href: '/dashboard/inventory/expiry', label: 'Expiry', icon: CalendarClock, capability: 'expiry' },
      { href: '/dashboard/inventory/lots', label: 'Lots', icon: Layers, capability: 'expiry' },
      { href: '/dashboard/inventory/serials', label: 'Serial / IMEI', icon: Hash, capability: 'serial' },
      { href: '/dashboard/inventory/barcodes', label: 'Barcode / QR', icon: Barcode },
      { href: '/dashboard/inventory/import', label: 'Bulk Import', icon: FileUp, permission: 'inventory.update' },
      { href: '/dashboard/inventory/warehouses', label: 'Warehouses', icon: Warehouse },
      { href: '/dashboard/registers', label: 'Counters', icon: Monitor },
    ],
  },
  {
    id: 'procurement',
    label: 'Procurement',
    hue: 'goods',
    tabs: [
      {
        href: '/dashboard/purchase-orders',
        label: 'Purchase Orders',
        icon: ClipboardList,
        permission: 'purchasing.view',
      },
      // Who keeps the warehouse takes goods in, and sees no purchase prices.
      {
        href: '/dashboard/inventory/receive',
        label: 'Quick Receive',
        icon: PackagePlus,
        permission: 'inventory.update',
      },
      { href: '/dashboard/suppliers', label: 'Suppliers', icon: Factory, permission: 'purchasing.view' },
      { href: '/dashboard/suppliers/lead-times', label: 'Lead Times', icon: Timer, permission: 'purchasing.view' },
    ],
  },
  {
    id: 'delivery',
    label: 'Delivery',
    hue: 'delivery',
    permission: 'delivery.view',
    tabs: [
      { href: '/dashboard/shipments', label: 'Shipments', icon: Truck },
      { href: '/dashboard/couriers', label: 'Couriers', icon: Contact },
      { href: '/dashboard/shipping/zones', label: 'Shipping', icon: MapPinned },
      { href: '/dashboard/shipping/automation', label: 'Automation', icon: Zap },
    ],
  },
  {
    id: 'finance',
    label: 'Cashbook',
    hue: 'money',
    permission: 'accounting.view',
    tabs: [
      { href: '/dashboard/accounting/dashboard', label: 'Dashboard', icon: ChartColumn },
      { href: '/dashboard/accounting/cashbook', label: 'Account', icon: BookOpen },
      { href: '/dashboard/accounting/courier-cod', label: 'Courier COD', icon: HandCoins },
      { href: '/dashboard/accounting/parties', label: 'Parties', icon: Contact },
      { href: '/dashboard/accounting/transactions', label: 'Transactions', icon: ReceiptText },
      { href: '/dashboard/accounting/income', label: 'Income', icon: TrendingUp },
      { href: '/dashboard/accounting/expenses', label: 'Expenses', icon: TrendingDown },
      { href: '/dashboard/accounting/payments', label: 'Payments', icon: Banknote },
      { href: '/dashboard/accounting/categories', label: 'Categories', icon: FolderTree, section: 'Setup' },
    ],
  },
  {
    id: 'storefront',
    label: 'Storefront',
    hue: 'selling',
    permission: 'storefront.view',
    tabs: [
      { href: '/dashboard/storefront/customize', label: 'Layout', icon: PanelsTopLeft },
      { href: '/dashboard/storefront/sections', label: 'Pages', icon: Layers },
      { href: '/dashboard/storefront/pages', label: 'Custom Pages', icon: FileText },
      { href: '/dashboard/storefront/configuration', label: 'Configuration', icon: Globe },
    ],
  },
  {
    id: 'settings',
    label: 'Settings',
    permission: 'settings.view',
    tabs: [
      { href: '/dashboard/settings', label: 'Store Settings', icon: Store },
      { href: '/dashboard/settings/payments', label: 'Payments', icon: CreditCard },
      { href: '/dashboard/settings/inventory', label: 'Inventory', icon: Warehouse },
      { href: '/dashboard/settings/accounting', label: 'Accounting', icon: BookOpen },
      { href: '/dashboard/settings/orders', label: 'Orders', icon: ShoppingBag },
      { href: '/dashboard/settings/tax', label: 'Tax', icon: Percent },
      { href: '/dashboard/settings/printing', label: 'Printing', icon: Printer },
      { href: '/dashboard/settings/tracking', label: 'Tracking', icon: Radar },
    ],
  },
  {
    id: 'notifications',
    label: 'Notifications',
    tabs: [
      { href: '/dashboard/settings/notifications', label: 'Email', icon: Mail, permission: 'settings.view' },
      {
        href: '/dashboard/settings/notifications/sms',
        label: 'SMS',
        icon: MessageSquareText,
        permission: 'settings.view',
      },
      {
        href: '/dashboard/settings/notifications/push',
        label: 'Push',
        icon: BellRing,
        permission: 'notifications.push.view',
      },
      {
        href: '/dashboard/settings/notifications/logs',
        label: 'Delivery Log',
        icon: History,
        permission: 'settings.view',
      },
    ],
  },
  {
    id: 'team',
    label: 'Employees',
    hue: 'people',
    permission: 'staff.view',
    tabs: [
      { href: '/dashboard/users', label: 'Users', icon: Users },
      { href: '/dashboard/roles', label: 'Roles', icon: KeyRound },
    ],
  },
]

/** Pages whose first link in the navigation is a place of the guided tour. */
export const NAV_TOUR_ANCHORS: Record<string, TourStepId | undefined> = {
  '/dashboard/products': 'nav.products',
  '/dashboard/orders': 'nav.orders',
  '/dashboard/pos': 'nav.pos',
  '/dashboard/customers': 'nav.customers',
  '/dashboard/accounting/cashbook': 'nav.accounting',
  '/dashboard/addons': 'nav.addons',
}

/** A plain link. Without a right of its own it needs that of the group which holds its page. */
export interface SidebarPage extends NavLink {
  permission?: Right
}

/** Stands for a whole group, or for the list of reports, which the platform's catalogue fills. */
export interface SidebarGroupEntry {
  label: string
  icon: LucideIcon
  group: string
}

export interface SidebarReports {
  label: string
  icon: LucideIcon
  hue?: Hue
  permission: Right
  children: NavLink[]
}

export type SidebarEntry = SidebarPage | SidebarGroupEntry | SidebarReports

export const SIDEBAR_SECTIONS: { title: string; entries: SidebarEntry[] }[] = [
  {
    title: 'Overview',
    entries: [
      { href: '/dashboard', label: 'Dashboard', icon: LayoutDashboard },
      { href: '/dashboard/pos', label: 'POS', icon: ScanBarcode, hue: 'selling', permission: 'pos.operate' },
      { href: '/dashboard/orders', label: 'Orders', icon: ShoppingBag, hue: 'selling' },
      { href: '/dashboard/orders/campaign-links', label: 'Campaign Links', icon: Megaphone, hue: 'selling' },
      { href: '/dashboard/products', label: 'Products', icon: Package, hue: 'goods' },
      { href: '/dashboard/customers', label: 'Customers', icon: Users, hue: 'people', permission: 'customers.view' },
      { href: '/dashboard/accounting/cashbook', label: 'Account', icon: BookOpen, hue: 'money' },
      { href: '/dashboard/shipments', label: 'Shipments', icon: Truck, hue: 'delivery' },
      { href: '/dashboard/accounting/payments', label: 'Payments', icon: Banknote, hue: 'money' },
    ],
  },
  {
    title: 'Operations',
    entries: [
      { label: 'Sales', icon: ShoppingCart, group: 'sales' },
      { label: 'Fraud Detection', icon: ShieldAlert, group: 'fraud' },
      { label: 'Catalog', icon: Boxes, group: 'catalog' },
      { label: 'Inventory', icon: Warehouse, group: 'inventory' },
      { label: 'Procurement', icon: ClipboardList, group: 'procurement' },
      { label: 'Delivery', icon: Truck, group: 'delivery' },
    ],
  },
  {
    title: 'Finance',
    entries: [
      { label: 'Cashbook', icon: BookOpen, group: 'finance' },
      {
        label: 'Reports',
        icon: ChartColumn,
        hue: 'money',
        permission: 'reports.view',
        children: [{ href: '/dashboard/reports', label: 'All reports', icon: ChartColumn, hue: 'money' }],
      },
    ],
  },
  {
    title: 'User Management',
    entries: [
      { href: '/dashboard/customers', label: 'Customers', icon: Users, hue: 'people', permission: 'customers.view' },
      {
        href: '/dashboard/customers/labels',
        label: 'Customer Labels',
        icon: Tags,
        hue: 'people',
        permission: 'customers.view',
      },
      { label: 'Employees', icon: UserCog, group: 'team' },
    ],
  },
  {
    title: 'Configuration',
    entries: [
      { href: '/dashboard/addons', label: 'Addons', icon: Puzzle },
      { href: '/dashboard/integrations', label: 'Integrations', icon: Plug, disabled: true },
      { label: 'Notifications', icon: BellRing, group: 'notifications' },
      { label: 'Storefront', icon: Store, group: 'storefront' },
      { label: 'Settings', icon: Settings, group: 'settings' },
      { href: '/dashboard/download-app', label: 'Download App', icon: Smartphone },
      { href: '/dashboard/refer', label: 'Refer & Earn', icon: Gift },
      { href: '/dashboard/help', label: 'Help Center', icon: LifeBuoy },
      { href: '/dashboard/activity', label: 'Activity Log', icon: ScrollText, permission: 'activity.logs.view' },
    ],
  },
]
