/** Stands for a line break inside a cell until the lines are told apart. */
const BREAK = '\u2028'
/** A cell in quotes, from one cell's edge to another's. It may run over several lines, and doubles its own quotes. */
const quotedCell = (sign: string) => new RegExp(`(^|[\\t${sign}\\n])("[^"]*(?:""[^"]*)*")(?=[\\t${sign}\\n]|$)`, 'g')

/** In how many lines a sign stands equally often. */
function countAgreeing(text: string, sign: string) {
  const lines = text.replace(/"[^"]*"/g, '').split('\n', 50)
  const counts = lines.map((line) => line.split(sign).length - 1).filter(Boolean)
  return Math.max(0, ...counts.map((count) => counts.filter((other) => other === count).length))
}

/** Half the world's spreadsheets part cells by semicolons. */
const findSeparator = (text: string) => (countAgreeing(text, ';') > countAgreeing(text, ',') ? ';' : ',')

/** Quotes begin with the cell. Any other stands for itself: 5" is a length. */
function readLine(line: string, separator: string) {
  const cells = ['']
  let quoted = false
  for (let at = 0; at < line.length; at += 1) {
    const sign = line[at]
    if (quoted && sign === '"' && line[at + 1] === '"') at += 1
    else if (sign === '"' && (quoted || cells[cells.length - 1].trim() === '')) {
      quoted = !quoted
      continue
    } else if (sign === separator && !quoted) {
      cells.push('')
      continue
    }
    cells[cells.length - 1] += sign
  }
  return cells
}

/** Spreadsheets quote a cell between tabs only for what it holds: several lines or, in files, commas and quotes. */
const NEEDS_QUOTES = /^"(?=.*([,\u2028]|""))([^"]|"")*"$/s

const readTabLine = (line: string) =>
  line.split('\t').map((cell) => (NEEDS_QUOTES.test(cell) ? cell.slice(1, -1).replaceAll('""', '"') : cell))

/** The cells of a text that was copied from a spreadsheet, or comes from a file with commas or semicolons. */
export function readCells(text: string): string[][] {
  // Some programs write the separator into a first line of its own.
  const [, said, body] = /^(?:"?sep=(.)"?\n)?(.*)$/is.exec(text.replace(/\r\n?/g, '\n')) ?? []
  const separator = said ?? findSeparator(body)
  const lines = body
    .replace(quotedCell(separator), (_, edge: string, cell: string) => edge + cell.replaceAll('\n', BREAK))
    .split('\n')
  // A tab inside an address parts nothing.
  const isTabbed = countAgreeing(body, '\t') >= countAgreeing(body, separator)
  const hasTabs = (line: string) => line.includes('\t') && (isTabbed || !line.includes(separator))
  return lines.map((line) => (hasTabs(line) ? readTabLine(line) : readLine(line, separator)))
}

const onOneLine = (text: string) => text.trim().replace(/\s*[\n\r\u2028]\s*/g, ' ')

/** Programs write ="00123" to keep the zeros of a code, and '=1 so that a text isn't run as a formula. */
const withoutGuard = (text: string) =>
  text.replace(/^="(.*)"$/s, (_, kept: string) => kept.replaceAll('""', '"')).replace(/^'(?=[=+\-@\d])/, '')

/** The rows that hold anything, each cell on one line. */
export const filledRows = (table: string[][]) =>
  table.map((row) => row.map((cell) => withoutGuard(onOneLine(cell)))).filter((row) => row.some((cell) => cell !== ''))
