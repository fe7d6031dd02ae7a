import type { KeyboardEventHandler, ReactNode } from 'react'

interface FormFieldsProps {
  disabled: boolean
  onKeyDown?: KeyboardEventHandler
  children: ReactNode
}

/**
 * The fields of a form, below each other, all of them off while it sends. The element between is no decoration: browsers
 * can lose the layout of cards that measure themselves (`@container`) and stand directly in a fieldset.
 */
export const FormFields = ({ disabled, onKeyDown, children }: FormFieldsProps) => (
  <fieldset disabled={disabled} onKeyDown={onKeyDown} className="min-w-0">
    <div className="grid grid-cols-1 content-start gap-4">{children}</div>
  </fieldset>
)
