/** What the server holds as a field shows it. */
export const textOf = (value: string | number | null | undefined) => (value == null ? '' : String(value))

/** The number that stands in a field; none when it is empty or holds something else. */
export function optionalNumber(typed: string): number | undefined {
  const number = Number(typed)
  return typed.trim() === '' || !Number.isFinite(number) ? undefined : number
}

/** What is sent of a field that may be emptied: null clears what it held when the form opened. */
export const clearable = <Value>(value: Value | undefined, typed: string, opened = '') =>
  typed.trim() === '' && opened !== '' ? null : value
