import { LoaderCircle } from 'lucide-react'
import { useEffect, useState } from 'react'
import { Link } from '@/lib/navigation'
import { Button } from '@/ui/base/button'
import { StayingFoot } from './staying-dialog'

const LONG = 25_000

/** Stands in the dialog while the couriers are asked. */
export function HandOverWait({ onClose }: { onClose: () => void }) {
  const [isSlow, setIsSlow] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setIsSlow(true), LONG)
    return () => clearTimeout(timer)
  }, [])
  if (!isSlow) {
    return (
      <div role="status" className="flex items-center justify-center gap-2 px-5 py-16 text-muted-text">
        <LoaderCircle aria-hidden className="size-5 animate-spin" />
        Waiting for courier confirmation…
      </div>
    )
  }
  return (
    <>
      <div role="status" className="grid gap-1 px-5 py-12 text-center">
        <p className="font-medium text-heading">Still working — this is taking longer than usual.</p>
        <p className="text-muted-text">
          Dispatch is running in the background and will finish shortly. Track its progress on the Shipments page.
        </p>
      </div>
      <StayingFoot>
        <Button variant="outline" onClick={onClose}>
          Close
        </Button>
        <Button asChild>
          <Link href="/dashboard/shipments" onClick={onClose}>
            View shipments
          </Link>
        </Button>
      </StayingFoot>
    </>
  )
}
