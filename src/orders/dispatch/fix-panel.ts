/** What a panel needs that mends one order of a batch. */
export interface FixPanelProps {
  orderId: number
  orderNumber?: string
  onSaved: () => void
  onCancel: () => void
}
