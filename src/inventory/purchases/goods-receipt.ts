import * as z from 'zod/mini'
import type { GoodsReceipt, PurchaseOrder, PurchaseOrderItem } from '@/data/inventory/purchase-orders'
import { BARCODE_TYPED, isBarcode } from '@/ui/scan/barcode'

/** What is typed for each line of an order that its goods come in for. */
export interface ReceiptEntries {
  receive_all: boolean
  /** By the line's id. */
  lines: Record<string, { quantity: string; expiry_date: string }>
}

export const receiptRules = z.custom<ReceiptEntries>().check(({ value, issues }) => {
  for (const [id, { quantity }] of value.receive_all ? [] : Object.entries(value.lines)) {
    const path = ['lines', id, 'quantity']
    if (isBarcode(quantity)) issues.push({ code: 'custom', input: value, path, message: BARCODE_TYPED })
  }
})

/** All of what remains, with the dates that were agreed. */
export const startReceipt = ({ items }: Pick<PurchaseOrder, 'items'>): ReceiptEntries => ({
  receive_all: true,
  lines: Object.fromEntries(
    items.map(({ id, remaining_quantity, expiry_date }) => [
      id,
      { quantity: String(remaining_quantity), expiry_date: expiry_date ?? '' },
    ]),
  ),
})

export const openLines = (items: PurchaseOrderItem[]) => items.filter((item) => item.remaining_quantity > 0)

/** What is sent; undefined when no line has a quantity. */
export function receiptOf(
  items: PurchaseOrderItem[],
  { receive_all, lines }: ReceiptEntries,
): GoodsReceipt | undefined {
  const open = openLines(items)
  const dateOf = ({ id }: PurchaseOrderItem) => lines[id]?.expiry_date || null
  if (receive_all) {
    const dated = open.filter((item) => item.tracks_expiry).map((item) => ({ id: item.id, expiry_date: dateOf(item) }))
    return { receive_all, ...(dated.length > 0 && { items: dated }) }
  }
  const received = open.flatMap((item) => {
    const quantity = Math.min(item.remaining_quantity, Math.max(0, Number(lines[item.id]?.quantity) || 0))
    if (quantity === 0) return []
    return [{ id: item.id, quantity, ...(item.tracks_expiry && { expiry_date: dateOf(item) }) }]
  })
  return received.length > 0 ? { items: received } : undefined
}
