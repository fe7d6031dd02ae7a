/*
 * Lists the message templates of one channel in a table, where each can be switched on or off,
 * edited or reset to the default wording. One read brings the templates and the table keeps those
 * whose channel matches. The switch in a row saves at once, while Edit and Reset first put the row
 * into a shared open-record state that decides whether the form or the confirm dialog is up. Both
 * overlays work on that same row.
 */
import { Pencil, RotateCcw } from 'lucide-react'
import {
  actionLabel,
  type MessageChannel,
  type NotificationTemplate,
  useNotificationTemplates,
  useResetNotificationTemplate,
  useSwitchNotificationTemplate,
} from '@/data/settings/notification-templates'
import { useCan } from '@/lib/me'
import { Badge } from '@/ui/base/badge'
import { Can } from '@/ui/base/can'
import { Switch } from '@/ui/base/switch'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { OnDemand } from '@/ui/overlay/on-demand'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { actionsColumn } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { DataTable } from '@/ui/table/data-table'
import { RowAction, RowActions } from '@/ui/table/row-actions'
import { CHANNEL_NAMES } from './channel-names'

/**
 * Kept as a function so that the form's code is fetched when OnDemand calls it, not together with
 * the table.
 */
const loadForm = () => import('./template-form')

/**
 * Off is tested first, so a customized template that is switched off reads "Off", not
 * "Customized".
 */
function StatusBadge({ is_active, is_customized }: NotificationTemplate) {
  if (!is_active) return <Badge variant="warning">Off</Badge>
  return is_customized ? <Badge>Customized</Badge> : <Badge variant="secondary">Default</Badge>
}

/** What is sent on a channel, event by event. */
export function ChannelTemplates({ channel }: { channel: MessageChannel }) {
  const list = useNotificationTemplates()
  const turn = useSwitchNotificationTemplate()
  const reset = useResetNotificationTemplate()
  // One state holds both the chosen row and which of the two overlays is open, so the form and the
  // dialog are never open together.
  const { row: template, show, close, panel } = useOpenRecord<NotificationTemplate, 'edit' | 'reset'>()
  // Either write blocks the switches and the reset buttons of all rows, not just the row that was
  // pressed.
  const busy = turn.isResting || reset.isPending
  const mayChange = useCan()('settings.store.update')

  const columns: Column<NotificationTemplate>[] = [
    { accessorKey: 'action', header: 'Event', cell: (row) => actionLabel(row.action) },
    {
      accessorKey: 'is_active',
      header: 'Status',
      // The switch is named after what a press would do, so an active "Order placed" is announced
      // as "Disable Order placed". Without the right to change settings it still shows the state
      // but is disabled.
      cell: (row) => (
        <div className="flex items-center gap-2">
          <Switch
            aria-label={`${row.is_active ? 'Disable' : 'Enable'} ${actionLabel(row.action)}`}
            checked={row.is_active}
            disabled={busy || !mayChange}
            onCheckedChange={(on) => turn.mutate({ template: row, on })}
          />
          <StatusBadge {...row} />
        </div>
      ),
    },
    actionsColumn((row) => (
      <Can ability="settings.store.update">
        <RowActions>
          <RowAction icon={Pencil} label="Edit" name={actionLabel(row.action)} onPress={() => show('edit', row)} />
          <RowAction
            icon={RotateCcw}
            label="Reset to default"
            name={actionLabel(row.action)}
            disabled={!row.is_customized || busy}
            onPress={() => show('reset', row)}
          />
        </RowActions>
      </Can>
    )),
  ]
  // Until the read has data the table gets undefined rather than an empty list. The dialog is
  // rendered before a row is chosen too, hence the fallbacks for a missing template. It closes
  // only when the reset succeeds, so after a failure it stays open for another try.
  return (
    <>
      <DataTable
        columns={columns}
        data={list.data?.filter((row) => row.channel === channel)}
        read={list}
        what="The templates"
        searchable={false}
        selectable={false}
        exportName={`${channel}-notification-templates`}
      />
      <OnDemand load={loadForm} {...panel('edit')} template={template} list={list} />
      <ConfirmDialog
        {...panel('reset')}
        title="Reset to default?"
        description={`This removes your custom ${CHANNEL_NAMES[channel]} wording for "${actionLabel(template?.action ?? '')}" and reverts to the system default.${template?.is_active === false ? ' The message is off now. From then on it is sent again.' : ''}`}
        confirmLabel="Reset"
        loading={reset.isPending}
        onConfirm={() => template && reset.mutate(template, { onSuccess: close })}
      />
    </>
  )
}
