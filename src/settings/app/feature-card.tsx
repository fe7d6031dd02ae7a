import {
  Barcode,
  Bell,
  Camera,
  ChartColumn,
  Fingerprint,
  type LucideIcon,
  Printer,
  ScanLine,
  Share2,
  ShoppingCart,
  Smartphone,
  Store,
  Truck,
  Wallet,
  Warehouse,
} from 'lucide-react'
import { Card } from '@/ui/base/card'
import type { AppReleaseManifest } from './app-release'

const ICONS: Record<string, LucideIcon | undefined> = {
  ScanLine,
  Barcode,
  ShoppingCart,
  Bell,
  Truck,
  Share2,
  Warehouse,
  Wallet,
  Store,
  BarChart3: ChartColumn,
  Camera,
  Printer,
  Fingerprint,
}

export function FeatureCard({ icon, title, description }: AppReleaseManifest['features'][number]) {
  const Icon = ICONS[icon] ?? Smartphone
  return (
    <Card className="flex gap-3 p-4">
      <div className="grid size-9 shrink-0 place-items-center rounded-control bg-primary-soft text-primary-strong">
        <Icon aria-hidden className="size-4.5" />
      </div>
      <div className="min-w-0">
        <h3 className="font-semibold text-heading">{title}</h3>
        <p className="text-table text-muted-text">{description}</p>
      </div>
    </Card>
  )
}
