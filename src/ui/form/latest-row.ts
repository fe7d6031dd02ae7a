import type { RecordRead } from './stored-record'

/** A row as its list holds it by now. A colleague may have changed it since it was drawn. */
export const latestRow = <Row extends { id: number }>(list: { data: Row[] } | undefined, row: Row | undefined) =>
  list?.data.find(({ id }) => id === row?.id) ?? row

/**
 * What `useRecordForm` needs to change a row of a list. The list must be a whole one: from a page or a filtered list the
 * row may have gone meanwhile, so there `useLatest` reads the row. Without a row the form makes a new one.
 */
export const rowOf = <Row extends { id: number }>(list: RecordRead<{ data: Row[] }>, row: Row | undefined) => ({
  fill: 'untouched' as const,
  read: row && {
    data: row,
    dataUpdatedAt: list.dataUpdatedAt,
    refetch: async () => {
      const { data, ...answer } = await list.refetch()
      return { ...answer, data: latestRow(data, row) }
    },
  },
})
