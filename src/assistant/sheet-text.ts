import { filledRows, readCells } from '@/ui/import/cells'
import { readText, readWorkbook } from '@/ui/import/table-file'

const MOST_LETTERS = 3800

async function readRows(file: File) {
  if (/\.csv$/i.test(file.name)) return filledRows(readCells(await readText(file)))
  const book = await readWorkbook(file)
  if (!book) throw new Error(`${file.name} has no sheets in it.`)
  return filledRows(book.rows)
}

/** A spreadsheet as text: its first rows, as many as go into a question, and how many there are. */
export async function sheetToText(file: File) {
  const rows = await readRows(file)
  if (rows.length === 0) throw new Error(`${file.name} has no rows in it.`)
  const lines = rows.map((row) => row.map((cell) => cell.replaceAll('|', '/')).join(' | '))
  let letters = 0
  const end = lines.findIndex((line) => {
    letters += line.length + 1
    return letters > MOST_LETTERS
  })
  const kept = end < 0 ? lines : lines.slice(0, end)
  const rest = kept.length < rows.length ? `, only the first ${kept.length} shown — tell me if you need the rest` : ''
  return [`Contents of the spreadsheet "${file.name}" (${rows.length} rows${rest}):`, ...kept].join('\n')
}
