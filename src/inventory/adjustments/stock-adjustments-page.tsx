import { ArrowLeftRight, type LucideIcon, Plus, Trash2 } from 'lucide-react'
import { Button, type ButtonProps } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { Card } from '@/ui/base/card'
import { PageHeader } from '@/ui/base/page-header'
import { Tabs, TabsContent, TabsList, TabsTrigger } from '@/ui/base/tabs'
import { OnDemand } from '@/ui/overlay/on-demand'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { MovementHistory } from './movement-history'

const loadForm = () => import('./stock-adjustment-form')
const loadShift = () => import('@/inventory/transfer/shift-stock-modal')

const ANY_GOODS = { product_id: 0, label: 'Select a product and warehouses to transfer.' }

/** Corrects by hand what lies where: adjustments, transfers and waste, each with what was done before. */
export default function StockAdjustmentsPage() {
  const { show, panel } = useOpenRecord<never, 'adjust' | 'transfer' | 'waste'>()
  return (
    <>
      <PageHeader
        title="Stock adjustments"
        description="Manually correct on-hand quantities and move stock between warehouses."
        breadcrumbs={[{ label: 'Inventory', href: '/dashboard/inventory' }, { label: 'Adjustments' }]}
        actions={
          <Can ability="inventory.update">
            <Button variant="outline" onClick={() => show('waste')}>
              <Trash2 aria-hidden />
              Record waste
            </Button>
            <Button variant="outline" onClick={() => show('transfer')}>
              <ArrowLeftRight aria-hidden />
              Transfer
            </Button>
            <Button onClick={() => show('adjust')}>
              <Plus aria-hidden />
              Adjust stock
            </Button>
          </Can>
        }
      />
      <Tabs defaultValue="adjust">
        <TabsList className="mb-4">
          <TabsTrigger value="adjust">Adjust</TabsTrigger>
          <TabsTrigger value="transfer">Transfer</TabsTrigger>
          <TabsTrigger value="waste">Record waste</TabsTrigger>
        </TabsList>
        <TabsContent value="adjust" className="grid grid-cols-1 gap-4">
          <StockActionCard
            icon={Plus}
            title="Adjust on-hand stock"
            description="Add or remove units for a single product/variant in one warehouse — for stock counts, corrections, or found inventory."
            action="New adjustment"
            onPress={() => show('adjust')}
          />
          <MovementHistory type="adjustment" title="Adjustment history" exportName="stock-adjustments" />
        </TabsContent>
        <TabsContent value="transfer" className="grid grid-cols-1 gap-4">
          <StockActionCard
            icon={ArrowLeftRight}
            title="Transfer between warehouses"
            description="Move on-hand quantity from a source warehouse to a destination. The available quantity caps the transfer."
            action="New transfer"
            onPress={() => show('transfer')}
          />
          <MovementHistory type="transfer" title="Transfer history" exportName="stock-transfers" />
        </TabsContent>
        <TabsContent value="waste" className="grid grid-cols-1 gap-4">
          <StockActionCard
            icon={Trash2}
            title="Record waste or damage"
            description="Write off damaged, expired, or lost units for a product in one warehouse. Recorded as a waste movement and reflected in the waste report."
            action="New waste entry"
            variant="destructive"
            onPress={() => show('waste')}
          />
          <MovementHistory type="waste" title="Waste history" exportName="stock-waste" />
        </TabsContent>
      </Tabs>
      <OnDemand load={loadForm} {...panel('adjust')} mode="adjustment" />
      <OnDemand load={loadForm} {...panel('waste')} mode="waste" />
      <OnDemand load={loadShift} {...panel('transfer')} target={ANY_GOODS} />
    </>
  )
}

interface StockActionCardProps {
  icon: LucideIcon
  title: string
  description: string
  action: string
  variant?: ButtonProps['variant']
  onPress: () => void
}

const StockActionCard = ({ icon: Icon, title, description, action, variant, onPress }: StockActionCardProps) => (
  <Can ability="inventory.update">
    <Card className="grid justify-items-center gap-3 px-4 py-6 text-center">
      <span className="grid size-11 place-items-center rounded-full bg-primary-soft text-primary-strong">
        <Icon aria-hidden className="size-5" />
      </span>
      <div className="grid max-w-xl gap-0.5">
        <h2 className="text-title-small font-semibold text-heading">{title}</h2>
        <p className="text-table text-pretty text-muted-text">{description}</p>
      </div>
      <Button variant={variant} onClick={onPress}>
        <Icon aria-hidden />
        {action}
      </Button>
    </Card>
  </Can>
)
