import {
  ArrowLeftRight,
  Barcode,
  CalendarClock,
  ClipboardCheck,
  FileUp,
  Layers,
  type LucideIcon,
  ScanBarcode,
  Trash2,
  TrendingDown,
  Warehouse,
} from 'lucide-react'
import type { InventoryCapabilities } from '@/data/inventory/inventory'
import type { Right } from '@/lib/rights'

interface QuickAction {
  href: string
  label: string
  icon: LucideIcon
  permission?: Right
  /** Only for shops whose products track this. */
  capability?: 'expiry' | 'serial'
}

export interface QuickActionGroup {
  title: string
  actions: QuickAction[]
}

/** The other screens of the stock. */
const INVENTORY_QUICK_ACTIONS: QuickActionGroup[] = [
  {
    title: 'Stock ops',
    actions: [
      {
        href: '/dashboard/purchase-orders/new',
        label: 'Reorder',
        icon: TrendingDown,
        permission: 'purchasing.purchase_orders.create',
      },
      { href: '/dashboard/inventory/cycle-counts', label: 'Cycle counts', icon: ClipboardCheck },
      { href: '/dashboard/inventory/waste', label: 'Waste list', icon: Trash2 },
    ],
  },
  {
    title: 'Tracking',
    actions: [
      { href: '/dashboard/inventory/movements', label: 'Movement log', icon: ArrowLeftRight },
      { href: '/dashboard/inventory/lots', label: 'Batch queues', icon: Layers, capability: 'expiry' },
      { href: '/dashboard/inventory/expiry', label: 'Expiry', icon: CalendarClock, capability: 'expiry' },
      { href: '/dashboard/inventory/serials', label: 'Serials', icon: ScanBarcode, capability: 'serial' },
    ],
  },
  {
    title: 'Setup',
    actions: [
      { href: '/dashboard/inventory/warehouses', label: 'Warehouses', icon: Warehouse },
      { href: '/dashboard/inventory/barcodes', label: 'Barcode / QR', icon: Barcode },
      { href: '/dashboard/inventory/import', label: 'Import', icon: FileUp, permission: 'inventory.update' },
    ],
  },
]

export function quickActionsFor(
  can: (permission: Right) => boolean,
  capabilities?: InventoryCapabilities,
): QuickActionGroup[] {
  const has = { expiry: capabilities?.has_expiry_products, serial: capabilities?.has_serial_products }
  return INVENTORY_QUICK_ACTIONS.map((group) => ({
    ...group,
    actions: group.actions.filter(
      ({ capability, permission }) => (!capability || has[capability]) && (!permission || can(permission)),
    ),
  })).filter(({ actions }) => actions.length > 0)
}
