import { type LucideIcon, Pencil, Percent, Plus, Star, Trash2 } from 'lucide-react'
import { type TaxRate, useDeleteTaxRate, useSetDefaultTaxRate, type useTaxRates } from '@/data/settings/tax'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { EmptyState } from '@/ui/base/empty-state'
import { cn } from '@/ui/cn'
import { useIsMobile } from '@/ui/media-query'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { OnDemand } from '@/ui/overlay/on-demand'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { Absent, actionsColumn, activeColumn, textColumn } from '@/ui/table/column-kinds'
import { DataTable } from '@/ui/table/data-table'
import { RowActions } from '@/ui/table/row-actions'

const loadForm = () => import('./tax-rate-form')

const CHANGE = 'settings.store.update'

/** Every tax rate of the shop. One of them is the default for new products and for orders. */
export function TaxRateList({ read }: { read: ReturnType<typeof useTaxRates> }) {
  const { row: taxRate, show, close, panel } = useOpenRecord<TaxRate, 'edit' | 'delete'>()
  const makeDefault = useSetDefaultTaxRate()
  const remove = useDeleteTaxRate()
  return (
    <>
      <DataTable
        columns={[
          textColumn<TaxRate>('name', 'Name'),
          textColumn<TaxRate>('rate', 'Rate', { cell: ({ rate }) => `${Number(rate)}%` }),
          {
            id: 'is_default',
            accessorFn: ({ is_default }) => (is_default ? 'Default' : ''),
            header: 'Default',
            cell: ({ is_default }) => (is_default ? <Badge>Default</Badge> : <Absent />),
          },
          activeColumn(),
          actionsColumn<TaxRate>((rate) => (
            <Can ability={CHANGE}>
              <RowActions>
                <Action icon={Pencil} label="Edit" of={rate} onPress={() => show('edit', rate)} />
                {!rate.is_default && (
                  <Action
                    icon={Star}
                    label="Set default"
                    fullLabel="Set as default"
                    of={rate}
                    disabled={makeDefault.isResting}
                    onPress={() => makeDefault.mutate(rate)}
                  />
                )}
                <Action icon={Trash2} label="Delete" of={rate} isDestructive onPress={() => show('delete', rate)} />
              </RowActions>
            </Can>
          )),
        ]}
        data={read.data?.data}
        read={read}
        what="Tax rates"
        selectable={false}
        searchPlaceholder="Search tax rates…"
        exportName="tax-rates"
        emptyState={
          <EmptyState
            icon={Percent}
            title="No tax rates yet"
            description="Add the rates that your orders and products are taxed by."
            className="border-none"
          />
        }
        toolbar={
          <Can ability={CHANGE}>
            <Button size="sm" onClick={() => show('edit')}>
              <Plus aria-hidden />
              New tax rate
            </Button>
          </Can>
        }
      />
      <OnDemand load={loadForm} {...panel('edit')} taxRate={taxRate} />
      <ConfirmDialog
        {...panel('delete')}
        title="Delete tax rate?"
        description={`"${taxRate?.name}" will be permanently removed.`}
        confirmLabel="Delete"
        loading={remove.isPending}
        onConfirm={() => taxRate && remove.mutate(taxRate.id, { onSuccess: close })}
      />
    </>
  )
}

interface ActionProps {
  icon: LucideIcon
  label: string
  /** What it does, where only its icon shows. */
  fullLabel?: string
  of: TaxRate
  onPress: () => void
  disabled?: boolean
  isDestructive?: boolean
}

/** There are few columns, so that the actions have room for their words. */
function Action({ icon: Icon, label, fullLabel = label, of, onPress, disabled, isDestructive }: ActionProps) {
  const isMobile = useIsMobile()
  return (
    <Button
      variant="ghost"
      size={isMobile ? 'icon-sm' : 'sm'}
      className={cn(isDestructive && 'text-destructive')}
      aria-label={`${isMobile ? fullLabel : label} ${of.name}`}
      disabled={disabled}
      onClick={onPress}
    >
      <Icon aria-hidden />
      {!isMobile && label}
    </Button>
  )
}
