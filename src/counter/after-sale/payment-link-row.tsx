import { Link2, Share2 } from 'lucide-react'
import { useState } from 'react'
import { Button } from '@/ui/base/button'
import { CopyLinkButton } from '@/ui/share/copy-link-button'
import { canShare, shareContent } from '@/ui/share/share'

export interface PaymentLinkRowProps {
  /** Once there is a link. */
  paymentLinkUrl?: string | null
  /** Makes a link for what is still owed, and sends it. */
  onGeneratePaymentLink: () => unknown
}

/** Lets the customer pay the rest by a link. */
export function PaymentLinkRow({ paymentLinkUrl: url, onGeneratePaymentLink }: PaymentLinkRowProps) {
  const [isMaking, setMaking] = useState(false)
  const make = async () => {
    setMaking(true)
    try {
      await onGeneratePaymentLink()
    } finally {
      setMaking(false)
    }
  }
  if (!url) {
    return (
      <Button variant="outline" size="sm" loading={isMaking} onClick={make}>
        {!isMaking && <Link2 aria-hidden />}
        Payment link
      </Button>
    )
  }
  return (
    <div className="flex gap-2 *:flex-1">
      <CopyLinkButton
        variant="outline"
        label="Copy link"
        value={url}
        toastMessage="Payment link copied to clipboard"
        failedMessage="Failed to copy link"
      />
      {canShare() && (
        <Button variant="outline" size="sm" onClick={() => shareContent({ title: 'Payment link', url })}>
          <Share2 aria-hidden />
          Share link
        </Button>
      )}
    </div>
  )
}
