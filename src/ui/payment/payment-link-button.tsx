import { Link2 } from 'lucide-react'
import { useState } from 'react'
import { Button, type ButtonProps } from '@/ui/base/button'
import { OnDemand } from '@/ui/overlay/on-demand'
import type { Payable } from './payment-link-dialog'

const loadDialog = () => import('./payment-link-dialog')

interface PaymentLinkButtonProps extends Payable, Pick<ButtonProps, 'variant' | 'size'> {
  label?: string
}

/** Offers a customer a link for what is still owed. */
export function PaymentLinkButton({
  label = 'Payment link',
  variant = 'ghost',
  size = 'sm',
  ...payable
}: PaymentLinkButtonProps) {
  const [open, setOpen] = useState(false)
  return (
    <>
      <Button variant={variant} size={size} onClick={() => setOpen(true)}>
        <Link2 aria-hidden />
        {label}
      </Button>
      <OnDemand load={loadDialog} open={open} onOpenChange={setOpen} {...payable} />
    </>
  )
}
