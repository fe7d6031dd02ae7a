import type { LucideIcon } from 'lucide-react'
import { Undo2 } from 'lucide-react'
import type { ReactNode } from 'react'
import type { CustomerInsights } from '@/data/customers/customers'
import { Badge } from '@/ui/base/badge'
import { Card, CardContent, CardHeader, CardTitle } from '@/ui/base/card'
import { cn } from '@/ui/cn'
import { Money } from '@/ui/figures/money'
import { formatCurrency } from '@/ui/format'

interface StatCardBodyProps {
  title: string
  icon?: LucideIcon
  children: ReactNode
}

/** A card of ruled lines. */
export const LinesCard = ({ title, icon: Icon, children }: StatCardBodyProps) => (
  <Card>
    <CardHeader className="justify-start gap-2">
      {Icon && <Icon aria-hidden className="size-4 text-muted-text" />}
      <CardTitle>{title}</CardTitle>
    </CardHeader>
    <CardContent className="divide-y pb-2">{children}</CardContent>
  </Card>
)

interface StatLineProps {
  label: ReactNode
  value: ReactNode
  icon?: ReactNode
  muted?: boolean
}

export const StatLine = ({ label, value, icon, muted = false }: StatLineProps) => (
  <div className="flex min-h-9 items-center justify-between gap-3 py-1.5 text-table">
    <span className="flex min-w-0 items-center gap-1.5 text-muted-text">
      {icon}
      {label}
    </span>
    <span className={cn('text-right tabular-nums', muted ? 'text-muted-text' : 'font-semibold text-heading')}>
      {value}
    </span>
  </div>
)

const rateTone = (rate: number) => (rate >= 90 ? 'success' : rate >= 70 ? 'warning' : 'destructive')

export const DeliveryReliabilityCard = ({ delivery }: Pick<CustomerInsights, 'delivery'>) => (
  <LinesCard title="Delivery reliability">
    <StatLine
      label="Success rate"
      muted={delivery.success_rate === null}
      value={
        delivery.success_rate === null ? (
          'No completed deliveries yet'
        ) : (
          <Badge variant={rateTone(delivery.success_rate)}>{`${delivery.success_rate}%`}</Badge>
        )
      }
    />
    <StatLine label="Delivered" value={delivery.delivered} />
    <StatLine
      label="Returned"
      icon={delivery.returned > 0 && <Undo2 aria-hidden className="size-3.5 text-destructive" />}
      value={delivery.returned}
    />
    <StatLine label="Cancelled" value={delivery.cancelled} />
    <StatLine label="In progress" muted value={delivery.in_progress} />
  </LinesCard>
)

export const PaymentBehaviourCard = ({ payment }: Pick<CustomerInsights, 'payment'>) => (
  <LinesCard title="Payment behaviour">
    <StatLine label="Collected" value={<Money value={payment.paid} />} />
    <StatLine label="Still due" value={<Money value={payment.due} className="text-destructive" />} />
    <StatLine label="Fully paid orders" value={payment.paid_orders} />
    <StatLine label="Part paid" value={payment.partial_orders} />
    <StatLine label="Unpaid" value={payment.unpaid_orders} />
  </LinesCard>
)

const SALES_CHANNEL_LABELS: Record<string, string> = {
  pos: 'POS',
  storefront: 'Storefront',
  facebook: 'Facebook',
  instagram: 'Instagram',
  whatsapp: 'WhatsApp',
  tiktok: 'TikTok',
  phone: 'Phone',
  referral: 'Referral',
  unknown: 'Unrecorded',
}

export const WhereTheyBuyCard = ({ channels }: Pick<CustomerInsights, 'channels'>) => (
  <LinesCard title="Where they buy">
    {channels.length === 0 && <p className="py-2 text-table text-muted-text">No orders yet.</p>}
    {channels.map(({ key, orders, total }) => (
      <StatLine
        key={key}
        label={
          <Badge variant="outline">{SALES_CHANNEL_LABELS[key] ?? key.charAt(0).toUpperCase() + key.slice(1)}</Badge>
        }
        muted
        value={`${orders} · ${formatCurrency(total)}`}
      />
    ))}
  </LinesCard>
)

interface TopItemsCardProps {
  title: string
  icon: LucideIcon
  rows: { key: string | number; name: string; quantity: number; total: string }[]
  emptyText: string
}

export const TopItemsCard = ({ title, icon, rows, emptyText }: TopItemsCardProps) => (
  <LinesCard title={title} icon={icon}>
    {rows.length === 0 && <p className="py-2 text-table text-muted-text">{emptyText}</p>}
    {rows.map(({ key, name, quantity, total }) => (
      <div key={key} className="flex min-h-9 items-center justify-between gap-3 py-1.5 text-table">
        <span className="min-w-0 truncate font-medium text-heading">{name}</span>
        <span className="whitespace-nowrap text-muted-text tabular-nums">
          {quantity} × · {formatCurrency(total)}
        </span>
      </div>
    ))}
  </LinesCard>
)
