import { Money } from '@/ui/figures/money'
import { DetailRow } from '@/ui/overlay/detail-sheet'

interface PaidViaProps {
  title?: string
  splits: { method_label: string | null; amount: string }[]
}

/** The payment methods through which money moved; nothing when none did. */
export const PaidVia = ({ title = 'Paid via', splits }: PaidViaProps) =>
  splits.length > 0 && (
    <section className="mt-3">
      <h3 className="text-table font-semibold text-heading">{title}</h3>
      {splits.map(({ method_label, amount }, index) => (
        <DetailRow
          // biome-ignore lint/suspicious/noArrayIndexKey: payments have nothing else that names them, and keep no state
          key={index}
          label={method_label ?? 'Unspecified'}
          value={<Money value={amount} />}
        />
      ))}
    </section>
  )
