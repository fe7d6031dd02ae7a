import type { ComponentProps } from 'react'
import { Input } from '@/ui/base/input'

/**
 * The field for units that change the stock at once. Whatever is typed stays, so that the form refuses "-3" or "2.5": with
 * its sign or point dropped, it would pass for another quantity.
 */
export const WholeQuantityInput = (props: ComponentProps<typeof Input>) => (
  <Input
    inputMode="numeric"
    autoComplete="off"
    placeholder="0"
    className="text-right tabular-nums"
    onFocus={(event) => event.target.select()}
    {...props}
  />
)
