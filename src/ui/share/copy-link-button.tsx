import { Check, Copy } from 'lucide-react'
import { useEffect, useState } from 'react'
import { toast } from '@/lib/toast'
import { Button, type ButtonProps } from '@/ui/base/button'
import { copyText } from '@/ui/copy-text'

interface CopyLinkButtonProps extends Pick<ButtonProps, 'size' | 'variant' | 'disabled' | 'className'> {
  value: string
  /** Stands beside the icon; icon sizes only carry it as their name. */
  label?: string
  toastMessage?: string
  failedMessage?: string
}

export function CopyLinkButton({
  value,
  label = 'Copy URL',
  size = 'sm',
  variant = 'ghost',
  toastMessage = 'Link copied',
  failedMessage = 'Could not copy',
  disabled,
  className,
}: CopyLinkButtonProps) {
  const [copied, setCopied] = useState(false)
  useEffect(() => {
    if (!copied) return
    const timer = setTimeout(() => setCopied(false), 1500)
    return () => clearTimeout(timer)
  }, [copied])

  const copy = async () => {
    if (await copyText(value)) {
      setCopied(true)
      toast.success(toastMessage)
    } else toast.error(failedMessage)
  }
  const Icon = copied ? Check : Copy
  const iconOnly = size === 'icon' || size === 'icon-sm'
  return (
    <Button
      {...{ size, variant, disabled, className }}
      {...(iconOnly && { title: label, 'aria-label': label })}
      onClick={copy}
    >
      <Icon aria-hidden />
      {!iconOnly && label}
    </Button>
  )
}
