import type { ComponentPropsWithRef } from 'react'
import { cn } from '@/ui/cn'
import { Table } from '@/ui/table/table'

/** A table that reaches from edge to edge of its sheet, while its texts keep in line with the rest. */
export const SheetTable = ({ className, ...props }: ComponentPropsWithRef<'table'>) => (
  <div className={cn('-mx-(--pad) border-t', className)}>
    <Table
      {...props}
      className="border-b [&_:is(th,td):first-child]:w-full [&_:is(th,td):first-child]:pl-(--pad) [&_:is(th,td):last-child]:pr-(--pad)"
    />
  </div>
)
