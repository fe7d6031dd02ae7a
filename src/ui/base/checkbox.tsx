import { Check, Minus } from 'lucide-react'
import { Checkbox as Primitive } from 'radix-ui'
import type { ComponentPropsWithRef } from 'react'
import { cn } from '@/ui/cn'

/** `checked` may be "indeterminate": some, but not all. The pressable area is larger than the box. */
export const Checkbox = ({ className, ...props }: ComponentPropsWithRef<typeof Primitive.Root>) => (
  <Primitive.Root
    {...props}
    className={cn(
      'relative inline-grid size-4 shrink-0 place-items-center rounded-[4px] border border-input bg-card text-primary-foreground',
      'before:absolute before:-inset-2.5 disabled:cursor-not-allowed disabled:opacity-50',
      'data-[state=checked]:border-primary data-[state=checked]:bg-primary',
      'data-[state=indeterminate]:border-primary data-[state=indeterminate]:bg-primary',
      className,
    )}
  >
    <Primitive.Indicator>
      {props.checked === 'indeterminate' ? (
        <Minus aria-hidden className="size-3" strokeWidth={3} />
      ) : (
        <Check aria-hidden className="size-3" strokeWidth={3} />
      )}
    </Primitive.Indicator>
  </Primitive.Root>
)
