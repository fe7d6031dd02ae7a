/** Tells the frame to open the dispatch of some orders. */
export const SEND_TO_DELIVERY = 'dispatch:open'

export type SendToDelivery = CustomEvent<number[]>

/** Opens the dispatch of some orders from anywhere in the frame, which also watches it to its end. */
export const sendToDelivery = (ids: (number | string)[]) =>
  window.dispatchEvent(new CustomEvent(SEND_TO_DELIVERY, { detail: [...new Set(ids.map(Number))] }))
