import type { ComponentPropsWithRef } from 'react'
import { cn } from '@/ui/cn'

/** The look of every plain table. Borders belong to the cells, so that cells and heads may stick while others scroll. */
export const Table = ({ className, ...props }: ComponentPropsWithRef<'table'>) => (
  <div className="relative isolate w-full overflow-auto">
    <table {...props} className={cn('w-full caption-bottom border-separate border-spacing-0 text-table', className)} />
  </div>
)

interface TableHeaderProps extends ComponentPropsWithRef<'thead'> {
  /** Stays at the top while the rows scroll. */
  sticky?: boolean
}

export const TableHeader = ({ sticky = false, className, ...props }: TableHeaderProps) => (
  <thead
    {...props}
    className={cn(
      '*:*:border-border-strong *:hover:[--row:var(--card)]',
      sticky && 'sticky top-0 z-10 *:bg-card/85 *:backdrop-blur',
      className,
    )}
  />
)

export const TableBody = ({ className, ...props }: ComponentPropsWithRef<'tbody'>) => (
  <tbody {...props} className={cn('[&>tr:last-child>td]:border-b-0', className)} />
)

/** Its ground is the variable `--row`, for cells that stick and so must cover what scrolls below them. */
export const TableRow = ({ className, ...props }: ComponentPropsWithRef<'tr'>) => (
  <tr
    {...props}
    className={cn(
      'bg-(--row) [--row:var(--card)] *:border-b hover:[--row:var(--muted)] data-[state=selected]:[--row:var(--selected)]',
      className,
    )}
  />
)

export const TableHead = ({ className, ...props }: ComponentPropsWithRef<'th'>) => (
  <th
    {...props}
    className={cn(
      'h-9 px-2.5 text-start align-middle text-small font-medium whitespace-nowrap text-muted-text data-cut:pointer-events-none data-cut:text-transparent data-cut:*:opacity-0',
      className,
    )}
  />
)

/** Not drawn, but for the line below it and while it has the focus. */
const CUT = 'data-cut:not-focus-within:[clip-path:inset(calc(100%-1px)_0_0)]'

export const TableCell = ({ className, ...props }: ComponentPropsWithRef<'td'>) => (
  <td {...props} className={cn('p-2.5 align-top', CUT, className)} />
)
