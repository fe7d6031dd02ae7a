/*
 * Lays out a closed till as a receipt slip in three groups: what moved the cash, what was expected
 * against what was counted, and the sales as a whole. The figures come from the report as they
 * are, and nothing is added up here. Paper width, font and store name follow the settings.
 */
import { type ReactNode, useState } from 'react'
import type { SessionReport } from '@/data/counter/registers'
import { documentStoreName, useSettings } from '@/data/settings/settings'
import { now } from '@/lib/clock'
import type { Amount } from '@/lib/money'
import { PrintDoc, PrintLine } from '@/printing/documents/print-doc'
import { Slip } from '@/printing/documents/slip'
import { printType } from '@/printing/layout/print-type'
import { receiptLayout } from '@/printing/layout/receipt-layout'
import { varianceText } from '@/ui/figures/variance'
import { formatDateTime, formatExactCurrency } from '@/ui/format'

/** A closed till on one slip of paper. */
export function ZReport({ report }: { report: SessionReport }) {
  // Undefined until the settings are read. The layout, the type and the store name are all asked
  // for regardless, so each has to cope with that.
  const settings = useSettings().data?.data
  const layout = receiptLayout(settings)
  // The clock function itself is passed, so React calls it once, on the first render. The printed
  // time then stays the same however often the slip renders again.
  const [closedAt] = useState(now)
  // Label and amount come as a pair, since the wording depends on the variance too.
  const variance = varianceText(report.variance, 'Variance')
  return (
    <Slip layout={layout}>
      <PrintDoc
        id="pos-zreport"
        type={printType(settings, 'receipt', 'mono')}
        fontSize={`${layout.fontPx}px`}
        className="mx-auto max-w-full leading-[1.6]"
        style={{ width: `${layout.contentWidthMm}mm` }}
      >
        <header className="text-center">
          <p className="text-[1.17em] font-bold">{documentStoreName(settings)}</p>
          <p className="quiet">{formatDateTime(closedAt)}</p>
        </header>
        <Group>
          <Sum label="Opening float" value={report.opening_float} />
          <Sum label="Cash sales" value={report.cash_sales} />
          <Sum label="Pay in" value={report.pay_in} />
          <Sum label="Pay out" value={report.pay_out} />
        </Group>
        <Group className="font-bold">
          <Sum label="Expected cash" value={report.expected_cash} />
          <Sum label="Counted cash" value={report.counted_cash} />
          <PrintLine label={variance.label}>{variance.amount}</PrintLine>
        </Group>
        <Group>
          <PrintLine label="Orders">{report.order_count}</PrintLine>
          <Sum label="Total sales" value={report.total_sales} />
        </Group>
      </PrintDoc>
    </Slip>
  )
}

/**
 * The outer element has the dashed rule and the spacing, and keeps the group on one page. The
 * class goes on the inner one, so it styles the lines alone.
 */
const Group = ({ className, children }: { className?: string; children: ReactNode }) => (
  <div className="mt-[0.6em] break-inside-avoid border-t border-dashed border-current pt-[0.6em]">
    <div className={className}>{children}</div>
  </div>
)

/**
 * For money only: the order count is a plain number and goes straight into a line.
 */
const Sum = ({ label, value }: { label: string; value: Amount }) => (
  <PrintLine label={label}>{formatExactCurrency(value)}</PrintLine>
)
