/** "1 order", "2 orders". */
export const countOf = (count: number, noun: string) => `${count} ${plural(count, noun)}`

/** The noun alone, for counts that are written in another way. */
export const plural = (count: number, noun: string) => (count === 1 ? noun : `${noun}s`)
