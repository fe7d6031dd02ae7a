/*
 * Lists the assistant's turns page by page with their tokens, steps and cost. The pagination hook
 * supplies the page that the usage query asks for, and the meta of the answer goes back into it
 * for the table's page controls. The columns depend on the screen width: on a narrow screen the
 * date cell also carries the token count and the cost, which otherwise have columns of their own.
 */
import { type AssistantUsage, useAssistantUsage } from '@/data/billing/billing'
import { sumMoney, toNumber } from '@/lib/money'
import { Badge } from '@/ui/base/badge'
import { EmptyState } from '@/ui/base/empty-state'
import { formatDate, formatTaka } from '@/ui/format'
import { useIsMobile } from '@/ui/media-query'
import { numberColumn, onlyWide } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { DataTable } from '@/ui/table/data-table'
import { countText } from '@/ui/table/labels'
import { useTablePagination } from '@/ui/table/pagination'
import { RowHead } from '@/ui/table/row-head'
import { TakaDebit } from './taka-debit'

/** Every turn of the assistant, what it used and what it cost. */
export function AssistantUsageTable() {
  const { apiPage, manual } = useTablePagination()
  const usage = useAssistantUsage(apiPage)
  const isNarrow = useIsMobile()
  // Undefined until there is an answer, which keeps the retention note away rather than showing it
  // without a number.
  const days = usage.data?.meta.retention_days
  return (
    <div className="grid grid-cols-1 gap-3">
      <DataTable
        columns={turnColumns(isNarrow)}
        data={usage.data?.data}
        read={usage}
        what="The assistant's usage"
        selectable={false}
        manualPagination={{ ...manual(usage.data?.meta), pageSizeOptions: false }}
        emptyState={
          <EmptyState
            title="No assistant usage yet"
            description="Every question you ask the AI assistant appears here with what it cost."
          />
        }
      />
      {days !== undefined && (
        <p className="text-small text-muted-text">
          Usage detail is kept for {days} days. Charges stay in your wallet history permanently.
        </p>
      )}
    </div>
  )
}

/**
 * May stand below its user because AssistantUsageTable calls it while rendering, after the module
 * has run; a call at module level above this line would throw.
 */
const turnColumns = (isNarrow: boolean): Column<AssistantUsage>[] => [
  {
    accessorKey: 'created_at',
    header: 'When',
    cell: (turn) =>
      isNarrow ? (
        <RowHead title={`${countText(turn.total_tokens)} tokens`} mark={<Cost turn={turn} />}>
          {formatDate(turn.created_at)}
        </RowHead>
      ) : (
        formatDate(turn.created_at)
      ),
  },
  {
    accessorKey: 'total_tokens',
    header: 'Tokens',
    cell: ({ total_tokens, prompt_tokens, completion_tokens }) => (
      <span className="tabular-nums">
        {countText(total_tokens)}{' '}
        <span className="text-small text-muted-text">
          ({countText(prompt_tokens)} in / {countText(completion_tokens)} out)
        </span>
      </span>
    ),
    ...onlyWide,
  },
  numberColumn('steps', 'Steps', onlyWide),
  {
    accessorKey: 'cost',
    header: 'Cost',
    align: 'right',
    isAmount: true,
    // A turn that cost nothing gets no badge even when charged is false, as there was nothing to
    // charge.
    cell: (turn) => (
      <span className="inline-flex items-center gap-2">
        {!turn.charged && toNumber(turn.cost) > 0 && <Badge variant="warning">not charged</Badge>}
        <Cost turn={turn} />
      </span>
    ),
    ...onlyWide,
  },
]

/**
 * Serves both the narrow heading and the wide column. A cost of 8 with a discount of 2 shows 10
 * struck through, then the debit of 8; without a discount the debit stands alone.
 */
const Cost = ({ turn }: { turn: AssistantUsage }) => (
  <span className="inline-flex items-baseline gap-1.5">
    <PreDiscountCost row={turn} />
    <TakaDebit value={turn.cost} />
  </span>
)

/** What the turn would have cost without its discount. */
const PreDiscountCost = ({ row: { cost, discount } }: { row: AssistantUsage }) =>
  toNumber(discount) > 0 && (
    <s className="text-small font-normal text-muted-text tabular-nums">{formatTaka(sumMoney([cost, discount]))}</s>
  )
