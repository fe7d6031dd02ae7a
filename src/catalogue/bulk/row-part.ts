import type { RowCardProps } from '@/bulk/rows/row-card'

/** What the parts of a product's card are given. */
export type RowPartProps = Pick<RowCardProps, 'row' | 'updateCell' | 'updateCells'>

/** Lets a part be drawn again only when one of its own cells has changed: a key typed elsewhere costs it nothing. */
export const sameCells =
  (...keys: string[]) =>
  (before: Partial<RowPartProps>, after: Partial<RowPartProps>) =>
    before.row?.id === after.row?.id && keys.every((key) => before.row?.cells[key] === after.row?.cells[key])
