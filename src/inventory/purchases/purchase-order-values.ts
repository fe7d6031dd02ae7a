import * as z from 'zod/mini'
import type { PurchaseOrderInput } from '@/data/inventory/purchase-orders'
import { sumMoney, toNumber } from '@/lib/money'
import { exactLines, type PaymentLine } from '@/payments/payment-lines'
import { toSplits } from '@/payments/payment-splits'
import { today } from '@/ui/date/days'
import { filled } from '@/ui/form/rules'
import { BARCODE_FOR_AMOUNT, BARCODE_TYPED, isBarcode, isBarcodeAmount } from '@/ui/scan/barcode'
import { costOf, lacksVariant, newLine, type PurchaseLine, purchaseTotals, toItem } from './purchase-lines'

const lineRules = z.custom<PurchaseLine>().check(({ value: line, issues }) => {
  const refuse = (field: keyof PurchaseLine, message: string) =>
    issues.push({ code: 'custom', input: line, path: [field], message })
  if (!line.product) refuse('product', 'Pick a product')
  if (lacksVariant(line)) refuse('variant_id', 'This product has variants — select which one.')
  if (toNumber(line.quantity) < 1) refuse('quantity', 'Min 1')
  if (isBarcode(line.quantity)) refuse('quantity', BARCODE_TYPED)
  if (isBarcodeAmount(costOf(line))) refuse('unit_cost', BARCODE_FOR_AMOUNT)
})

export const rules = z.object({
  supplier_id: filled('Supplier is required'),
  warehouse_id: z.string(),
  /** Null until somebody has chosen one: it is today, which a page that opens first doesn't know yet. */
  order_date: z.nullable(z.string()),
  expected_date: z.string(),
  items: z.array(lineRules),
  discount: z.string(),
  tax: z.string(),
  shipping: z.string(),
  payments: z.custom<PaymentLine[]>(),
  notes: z.string(),
  auto_approve: z.boolean(),
  auto_receive: z.boolean(),
})

export type PurchaseOrderValues = z.infer<typeof rules>

export const start = (): PurchaseOrderValues => ({
  supplier_id: '',
  warehouse_id: '',
  order_date: null,
  expected_date: '',
  items: [newLine()],
  discount: '',
  tax: '',
  shipping: '',
  payments: [],
  notes: '',
  auto_approve: false,
  auto_receive: false,
})

export function toInput(values: PurchaseOrderValues): PurchaseOrderInput {
  const payments = exactLines(purchaseTotals(values.items, values).total, values.payments)
  return {
    supplier_id: Number(values.supplier_id),
    warehouse_id: Number(values.warehouse_id) || null,
    order_date: (values.order_date ?? today()) || null,
    expected_date: values.expected_date || null,
    discount: toNumber(values.discount),
    tax: toNumber(values.tax),
    shipping: toNumber(values.shipping),
    paid: sumMoney(payments.map((payment) => payment.amount)),
    splits: toSplits(payments),
    notes: values.notes || null,
    auto_approve: values.auto_approve,
    auto_receive: values.auto_receive,
    items: values.items.map(toItem),
  }
}
