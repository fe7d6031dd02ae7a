const TOLD = 3

/** Sentences on single orders as one message holds them: of many the first few. */
export function firstFew(sentences: string[]) {
  const more = sentences.length - TOLD
  const told = [...sentences.slice(0, TOLD), ...(more > 0 ? [`And ${more} more.`] : [])].join(' ')
  // Stays long enough for some order numbers to be noted.
  return told ? { description: told, duration: 12_000 } : undefined
}
