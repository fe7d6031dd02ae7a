import { Printer } from 'lucide-react'
import { Button, type ButtonProps } from '@/ui/base/button'
import { printPage } from './print-page'

/** Prints the document that the page has marked. */
export const PrintButton = (props: ButtonProps) => (
  <Button size="sm" {...props} onClick={printPage}>
    <Printer aria-hidden />
    Print
  </Button>
)
