import { useIsMutating, useMutation } from '@tanstack/react-query'
import { type LucideIcon, Printer } from 'lucide-react'
import { Button, type ButtonProps } from '@/ui/base/button'
import { printPage } from './print-page'

interface PrintButtonProps extends Omit<ButtonProps, 'onClick' | 'asChild'> {
  /** Marks what is to be printed first. */
  print?: () => Promise<void>
  icon?: LucideIcon
}

const PRINT = ['print']

/**
 * Prints the document that the page has marked. All printing is asked for here: while a sheet is being prepared, no
 * button can put another one in its place.
 */
export function PrintButton({
  print = printPage,
  icon: Icon = Printer,
  loading,
  disabled,
  children = 'Print',
  ...props
}: PrintButtonProps) {
  const press = useMutation({ mutationKey: PRINT, mutationFn: print })
  const isResting = useIsMutating({ mutationKey: PRINT }) > 0
  const isBusy = loading || press.isPending
  return (
    <Button size="sm" {...props} loading={isBusy} disabled={disabled || isResting} onClick={() => press.mutate()}>
      {!isBusy && <Icon aria-hidden />}
      {children}
    </Button>
  )
}
