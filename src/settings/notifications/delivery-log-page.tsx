/*
 * Shows the delivery log one page at a time, with search and filters that are applied by the read
 * and not in the table. The filters live in one state object, and together with the page and its
 * size they decide what is fetched. Changes to search and filters go through one function that
 * also returns to the first page. Opening a row puts its entry into the message sheet.
 */
import { useState } from 'react'
import {
  type NotificationLogEntry,
  type NotificationLogFilters,
  useNotificationLog,
} from '@/data/settings/notification-log'
import { PageHeader } from '@/ui/base/page-header'
import { useIsMobile } from '@/ui/media-query'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { DataTable } from '@/ui/table/data-table'
import { ChoiceFilter, ClearFilters, DayFilter } from '@/ui/table/filters'
import { useTablePagination } from '@/ui/table/pagination'
import { deliveryLogColumns } from './delivery-log-columns'
import { MessageSheet } from './message-sheet'

/**
 * The values are typed by the log entry's own channel, so a misspelt one does not compile. The
 * labels are written out because "SMS" can't be had by capitalizing "sms".
 */
const CHANNELS: { value: NotificationLogEntry['channel']; label: string }[] = [
  { value: 'sms', label: 'SMS' },
  { value: 'email', label: 'Email' },
  { value: 'realtime', label: 'Realtime' },
  { value: 'push', label: 'Push' },
]

const STATUSES: { value: NotificationLogEntry['status']; label: string }[] = [
  { value: 'sent', label: 'Sent' },
  { value: 'failed', label: 'Failed' },
  { value: 'skipped', label: 'Skipped' },
]

/** Everything that the shop has sent, or has not sent and why. */
export default function DeliveryLogPage() {
  const [filters, setFilters] = useState<NotificationLogFilters>({ search: '' })
  // The table counts pages from zero and the request from one: setPage(0) leads to page=1 in the
  // call.
  const { apiPage, pageSize, setPage, manual } = useTablePagination()
  const log = useNotificationLog(apiPage, pageSize, filters)
  const { row: entry, show, panel } = useOpenRecord<NotificationLogEntry, 'message'>()
  const { search, channel, status, from, to } = filters
  // Search is left out on purpose of this test: it has its own box, and neither the active mark
  // nor the clear button concerns it.
  const isFiltered = Boolean(channel || status || from || to)

  // Takes just the fields that change and keeps the others. A field given as undefined is cleared,
  // which is how "All channels" and the clear button can work through the same function.
  const narrow = (changes: Partial<NotificationLogFilters>) => {
    setFilters((now) => ({ ...now, ...changes }))
    // A narrower result may have fewer pages. Someone on page 5 who picks "Failed" with two pages
    // of results would otherwise ask for a page that isn't there.
    setPage(0)
  }
  // Until the first answer arrives the pagination is told one page and a total of zero. Clearing
  // resets channel, status and both days but leaves the search text as it is.
  return (
    <>
      <PageHeader
        title="Delivery log"
        description="Every notification this store sent — SMS, email, and the dashboard's own alerts — with the message, the recipient, and what happened to it."
        breadcrumbs={[
          { label: 'Settings', href: '/dashboard/settings' },
          { label: 'Notifications', href: '/dashboard/settings/notifications' },
          { label: 'Delivery Log' },
        ]}
      />
      <DataTable
        columns={deliveryLogColumns(useIsMobile(), (row) => show('message', row))}
        data={log.data?.data}
        read={log}
        what="The delivery log"
        selectable={false}
        searchPlaceholder="Search recipient or message…"
        searchValue={search}
        onSearchChange={(text) => narrow({ search: text })}
        exportName="notification-delivery-log"
        manualPagination={manual({ last_page: log.data?.last_page ?? 1, total: log.data?.total ?? 0 })}
        filterActive={isFiltered}
        filterPanel={
          <>
            <ChoiceFilter
              label="Channel"
              any="All channels"
              options={CHANNELS}
              value={channel}
              onChange={(next) => narrow({ channel: next })}
            />
            <ChoiceFilter
              label="Status"
              any="All statuses"
              options={STATUSES}
              value={status}
              onChange={(next) => narrow({ status: next })}
            />
            <DayFilter
              label="Date"
              value={{ from, to }}
              onChange={(range) => narrow({ from: range.from, to: range.to })}
            />
            {isFiltered && (
              <ClearFilters
                onClick={() => narrow({ channel: undefined, status: undefined, from: undefined, to: undefined })}
              />
            )}
          </>
        }
      />
      <MessageSheet {...panel('message')} entry={entry} />
    </>
  )
}
