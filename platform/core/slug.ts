/** "Tea & Co." is "tea-co"; letters of every script stay. */
export const toSlug = (name: string) =>
  name
    .trim()
    .toLowerCase()
    .replaceAll(/[^\p{L}\p{M}\p{N}]+/gu, '-')
    .replaceAll(/^-|-$/g, '')

/** The text, or the first of "text-2", "text-3", … that nobody uses. */
export function unused(text: string, isTaken: (text: string) => boolean) {
  let free = text
  for (let number = 2; isTaken(free); number++) free = `${text}-${number}`
  return free
}
