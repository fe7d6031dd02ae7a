import { ChartColumn, FileQuestionMark } from 'lucide-react'
import { useMemo, useState } from 'react'
import {
  type ReportDefinition,
  type ReportParams,
  type ReportRow,
  useReport,
  useReportDefinitions,
} from '@/data/insights/reports'
import { QuickReceive } from '@/inventory/receiving/quick-receive'
import { useRouteParameter } from '@/lib/navigation'
import { NewSale } from '@/orders/new-sale'
import { Card } from '@/ui/base/card'
import { EmptyState } from '@/ui/base/empty-state'
import { LoadFailed } from '@/ui/base/load-failed'
import { Outdated } from '@/ui/base/outdated'
import { Skeleton } from '@/ui/base/skeleton'
import { Chart } from '@/ui/figures/chart'
import { categoryLabel, useFormatConfig } from '@/ui/format'
import { useLastKnown } from '@/ui/last-known'
import { DataTable } from '@/ui/table/data-table'
import { FigureCards } from './figure-cards'
import { reportColumns } from './report-columns'
import { isNarrowed, ReportFilterPanel } from './report-filter-panel'
import { ReportPage } from './report-page'
import { summaryFigures } from './summary-figures'

/** Any report of the platform, drawn as its definition says. */
export default function ReportViewPage() {
  const slug = useRouteParameter('slug')
  const catalogue = useReportDefinitions()
  const definition = catalogue.data?.find((report) => report.slug === slug)
  // Each report starts afresh, without the filters, search and page of the one before.
  if (definition) return <Report key={slug} definition={definition} />
  if (catalogue.isPending) return <Waiting />
  if (!catalogue.data) {
    return (
      <ReportPage title="Report">
        <LoadFailed what="The report" read={catalogue} />
      </ReportPage>
    )
  }
  return <MissingReport />
}

const Waiting = () => (
  <ReportPage title="Loading…">
    <Skeleton className="h-96 rounded-card" />
  </ReportPage>
)

const MissingReport = () => (
  <ReportPage title="Report not found">
    <EmptyState
      icon={FileQuestionMark}
      title="Report not found"
      description="This report doesn't exist or you don't have access to it."
    />
  </ReportPage>
)

const byPosition = (_: unknown, index: number) => index

function Report({ definition }: { definition: ReportDefinition }) {
  useFormatConfig()
  const { slug, label, description, category, columns, summary, chart, filters: keys = [] } = definition
  const [filters, setFilters] = useState<ReportParams>({})
  const report = useReport(slug, filters)
  const rows = useMemo<ReportRow[] | undefined>(
    () => report.data?.rows.map((row, index) => ({ ...row, id: row.id ?? row.product_id ?? index })),
    [report.data],
  )
  const drawn = useLastKnown(report.data)?.chart
  const hasAnswered = useLastKnown(report.isPending ? undefined : true)
  const tableColumns = useMemo(() => reportColumns(columns), [columns])
  const words = columns.find(({ key }) => key === chart?.x)?.map
  return (
    <ReportPage
      title={label}
      description={description}
      breadcrumbs={[{ label: categoryLabel(category), href: '/dashboard/reports' }]}
    >
      <Outdated read={report} />
      {summary?.length > 0 && <FigureCards figures={summaryFigures(summary, report.data?.summary, report.isPending)} />}
      {/* Whether there is a chart decides where the list stands, so both come together. */}
      {!hasAnswered ? (
        <Skeleton className="h-120 rounded-card" />
      ) : (
        <>
          {chart && drawn && drawn.labels.length > 0 && (
            <Card className="p-3 md:p-4">
              <Chart
                type={chart.type}
                data={{ ...drawn, labels: drawn.labels.map((label) => words?.[label]?.label ?? label) }}
                x={chart.x}
                series={chart.series.filter((key) => drawn.series[key])}
                seriesLabels={Object.fromEntries(columns.map((column) => [column.key, column.label]))}
              />
            </Card>
          )}
          <DataTable
            columns={tableColumns}
            data={rows}
            read={report}
            what={label}
            // One product may stand in several rows, so its id names none of them.
            getRowId={byPosition}
            selectable={false}
            searchPlaceholder="Search…"
            exportName={slug}
            filterPanel={
              keys.length > 0 && (
                <ReportFilterPanel
                  keys={keys}
                  filters={filters}
                  onChange={(changes) => setFilters((now) => ({ ...now, ...changes }))}
                />
              )
            }
            filterActive={isNarrowed(keys, filters)}
            emptyState={
              <EmptyState
                icon={ChartColumn}
                title="Nothing to report yet"
                description={
                  category === 'inventory'
                    ? 'This report fills by itself as goods come in and go out.'
                    : 'This report fills by itself with what your shop sells.'
                }
                action={category === 'inventory' ? <QuickReceive variant="outline" /> : <NewSale variant="outline" />}
              />
            }
          />
        </>
      )}
    </ReportPage>
  )
}
