/** No word may claim more than this, in points: what is longer, such as a link, breaks anywhere. */
const WORD = 80
/** What a column with long texts may ask for before all others have what they want. */
const TEXT = 170

const longest = (texts: string[]) => texts.reduce((long, text) => (text.length > long.length ? text : long), '')
const isLink = (word: string) => /^[a-z]+:\/\//i.test(word)
const sum = (numbers: number[]) => numbers.reduce((total, number) => total + number, 0)

/** Shares the room among the columns of a table: enough for the words of each, and the rest where texts are long. */
export function columnWidths(rows: string[][], room: number, measure: (text: string) => number) {
  const columns = rows[0].map((_, at) => {
    const texts = rows.map((row) => row[at])
    const words = texts.flatMap((text) => text.split(/\s+/)).filter((word) => !isLink(word))
    const least = Math.min(WORD, measure(longest(words)))
    return { least, more: Math.max(0, Math.min(TEXT, measure(longest(texts))) - least) }
  })
  const spare = room - sum(columns.map(({ least }) => least))
  const share = Math.min(1, Math.max(0, spare / (sum(columns.map(({ more }) => more)) || 1)))
  const widths = columns.map(({ least, more }) => least + more * share)
  return widths.map((width) => (width * room) / sum(widths))
}
