import type { ComponentPropsWithRef, ReactNode } from 'react'
import { createPortal } from 'react-dom'
import { cn } from '@/ui/cn'

interface PrintSheetProps extends ComponentPropsWithRef<'div'> {
  /** Gives the printed page its size and margin. */
  rule: string
  /** While there is nothing on it, the browser's own print shows the page. */
  empty?: boolean
}

/** A sheet of the page that only prints. It stands outside of every dialog. */
export const PrintSheet = ({ rule, empty = false, className, ...props }: PrintSheetProps) =>
  createPortal(
    <>
      {!empty && <style>{rule}</style>}
      <div {...props} data-print={empty ? undefined : ''} className={cn('light print-only', className)} />
    </>,
    document.body,
  )

interface CaptureSheetProps {
  ref: ComponentPropsWithRef<'div'>['ref']
  widthMm: number
  marginMm: number
  children: ReactNode
}

/** The document at the width of its paper, out of sight, from which files are made. */
export const CaptureSheet = ({ widthMm, marginMm, ...props }: CaptureSheetProps) =>
  createPortal(
    <div
      {...props}
      aria-hidden
      inert
      className="light pointer-events-none fixed top-0 right-full bg-card"
      style={{ width: `${widthMm}mm`, padding: `${marginMm}mm` }}
    />,
    document.body,
  )
