import { useQuery } from '@tanstack/react-query'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'
import type { Storefront } from './storefront'

/** The address as a QR code, and the poster that is printed in place of this page. Both arrive after the figures. */
export function StorefrontCode({ name, address }: Storefront) {
  const code = useQuery({
    queryKey: ['storefront-code'],
    queryFn: () => import('./qr-parts'),
    staleTime: Number.POSITIVE_INFINITY,
  })
  if (code.isLoadingError) {
    return <LoadFailed form="notice" what="The QR code" read={code} />
  }
  return (
    <>
      {code.data && <code.data.QrPosterPrintView name={name} address={address} />}
      {address &&
        (code.data ? <code.data.FramedQr address={address} size={104} /> : <Skeleton className="size-30 shrink-0" />)}
    </>
  )
}
