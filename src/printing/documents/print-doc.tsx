import type { ComponentPropsWithRef, ReactNode } from 'react'
import { type PrintType, typeVars } from '@/printing/layout/print-type'
import { cn } from '@/ui/cn'

interface PrintDocProps extends ComponentPropsWithRef<'div'> {
  type?: PrintType
  /** With its unit; everything in the document is sized by it. */
  fontSize: string
}

/** The root of every printed document: black on white in both themes. */
export const PrintDoc = ({ type, fontSize, className, style, children, ...props }: PrintDocProps) => (
  <div
    {...props}
    // Names and addresses are for others, however the browser translates this page.
    translate="no"
    className={cn('print-doc light bg-card text-[#000]', className)}
    style={{ fontSize, ...(type && typeVars(type)), ...style }}
  >
    {type?.stylesheet && <link rel="stylesheet" href={type.stylesheet} precedence="default" />}
    {children}
  </div>
)

/** A name on the left, what it comes to on the right; on narrow paper below it, since an amount must stand whole. */
export const PrintLine = ({
  label,
  className,
  children,
}: {
  label: string
  className?: string
  children: ReactNode
}) => (
  <div className={cn('flex flex-wrap justify-between gap-x-[1em]', className)}>
    <span>{label}</span>
    <span className="ml-auto text-right whitespace-nowrap">{children}</span>
  </div>
)
