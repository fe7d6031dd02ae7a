/** A row as its list holds it by now. A colleague may have changed it since it was drawn. */
export const latestRow = <Row extends { id: number }>(list: { data: Row[] } | undefined, row: Row | undefined) =>
  list?.data.find(({ id }) => id === row?.id) ?? row
