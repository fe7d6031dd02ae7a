/** The list with one of its rows a place further up (-1) or down (1). */
export function moved<Row>(rows: Row[], index: number, step: -1 | 1) {
  const to = index + step
  if (to < 0 || to >= rows.length) return rows
  const next = [...rows]
  ;[next[index], next[to]] = [next[to], next[index]]
  return next
}
