import { useEffect, useState } from 'react'
import { useOrderShareLinks } from '@/data/orders/orders'
import { errorText } from '@/lib/api'
import { Alert } from '@/ui/base/alert'
import { Button } from '@/ui/base/button'
import type { FailedRead } from '@/ui/base/part-read'

/** Longer than this no customer waits for a QR code. */
const PATIENCE = 3000

/** The addresses that the QR codes of these orders' documents hold, by order. */
export function usePublicLinks(orderIds: number[]) {
  const read = useOrderShareLinks(orderIds)
  const orders = orderIds.join()
  const [late, setLate] = useState<string>()
  useEffect(() => {
    if (!read.isLoading) return
    const timer = setTimeout(() => setLate(orders), PATIENCE)
    return () => clearTimeout(timer)
  }, [read.isLoading, orders])
  /** A document that stood by now would lack its QR code. */
  const isAwaited = read.isLoading && late !== orders
  const isMissing = !isAwaited && orderIds.some((id) => !read.data?.[id])
  return { links: read.data, isAwaited, isMissing, read }
}

/** Says that a document has no QR code, so that nobody finds out from paper. */
export const NoQrCode = ({ read }: { read: FailedRead }) => (
  <Alert
    variant="warning"
    title="For now this prints without its QR code"
    action={
      <Button variant="outline" size="sm" loading={read.isFetching} onClick={() => read.refetch()}>
        Try again
      </Button>
    }
  >
    {read.error
      ? errorText(read.error, 'Check your connection.')
      : read.isFetching
        ? "The order's public link is still on its way."
        : 'The server has sent no public link.'}
  </Alert>
)
