import type { ComponentPropsWithRef } from 'react'
import { cn } from '@/ui/cn'
import { fieldClass } from './input'

export const Textarea = ({ className, ...props }: ComponentPropsWithRef<'textarea'>) => (
  <textarea {...props} className={cn(fieldClass, 'block min-h-16 py-2', className)} />
)
