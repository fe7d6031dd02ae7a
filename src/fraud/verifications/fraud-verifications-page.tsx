import { ShieldCheck } from 'lucide-react'
import { useState } from 'react'
import { useRiskAssessments } from '@/data/fraud/fraud'
import { AssessmentBreakdown } from '@/fraud/score/assessment-breakdown'
import { EmptyState } from '@/ui/base/empty-state'
import { PageHeader } from '@/ui/base/page-header'
import { useIsMobile } from '@/ui/media-query'
import { DataTable } from '@/ui/table/data-table'
import { useTablePagination } from '@/ui/table/pagination'
import { verificationColumns } from './verification-columns'
import { type Filters, isFiltered, VerificationFilters } from './verification-filters'

export default function FraudVerificationsPage() {
  const isNarrow = useIsMobile()
  const [search, setSearch] = useState('')
  const [filters, setFilters] = useState<Filters>({})
  const { apiPage: page, pageSize: per_page, setPage, manual } = useTablePagination()
  const list = useRiskAssessments({ search, ...filters, page, per_page })
  return (
    <>
      <PageHeader
        title="Verifications"
        description="Every storefront checkout this store scored, and why it scored that way."
      />
      <DataTable
        columns={verificationColumns(isNarrow)}
        data={list.data?.data}
        read={list}
        what="Verifications"
        selectable={false}
        // Checkouts have no id of their own.
        getRowId={({ created_at, phone }) => `${created_at} ${phone}`}
        searchPlaceholder="Search by phone…"
        searchValue={search}
        onSearchChange={(text) => {
          setSearch(text)
          setPage(0)
        }}
        manualPagination={manual(list.data?.meta)}
        filterPanel={
          <VerificationFilters
            filters={filters}
            onChange={(next) => {
              setFilters(next)
              setPage(0)
            }}
          />
        }
        filterActive={isFiltered(filters)}
        renderSubRow={(checkout) => (
          <div className="pl-9">
            <AssessmentBreakdown assessment={checkout} />
          </div>
        )}
        exportName="order-verifications"
        exportTitle="Order verifications"
        emptyState={
          <EmptyState
            icon={ShieldCheck}
            title="No checkouts scored yet"
            description="Scores and their breakdowns appear here."
            className="border-none"
          />
        }
      />
    </>
  )
}
