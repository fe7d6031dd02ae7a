export type MarkdownBlock =
  | { kind: 'heading'; text: string }
  | { kind: 'rule' }
  | { kind: 'table'; head?: string[]; rows: string[][] }
  | { kind: 'list'; isOrdered: boolean; items: string[] }
  | { kind: 'paragraph'; lines: string[] }

const HEADING = /^#{1,6}\s+(.*)$/
const RULE = /^([-*_])\1{2,}$/
const ITEM = /^(?:[-*•]|(\d+[.)]))\s+(.*)$/
const SEPARATOR = /^:?-{2,}:?$/

const cellsOf = (line: string) =>
  line
    .replace(/^\||\|$/g, '')
    .split('|')
    .map((cell) => cell.trim())

/** Reads line by line. Empty lines end nothing, so that answers stay close together. */
export function markdownBlocks(text: string) {
  const blocks: MarkdownBlock[] = []
  for (const line of text.split('\n').map((one) => one.trim())) if (line) addLine(blocks, line)
  return blocks
}

function addLine(blocks: MarkdownBlock[], line: string) {
  const last = blocks.at(-1)
  const heading = HEADING.exec(line)
  if (heading) return blocks.push({ kind: 'heading', text: heading[1] })
  if (RULE.test(line)) return blocks.push({ kind: 'rule' })
  if (line.startsWith('|')) return addRow(blocks, cellsOf(line))

  const item = ITEM.exec(line)
  if (item) {
    const isOrdered = item[1] !== undefined
    if (last?.kind === 'list' && last.isOrdered === isOrdered) return last.items.push(item[2])
    return blocks.push({ kind: 'list', isOrdered, items: [item[2]] })
  }
  if (last?.kind === 'paragraph') return last.lines.push(line)
  return blocks.push({ kind: 'paragraph', lines: [line] })
}

/** A line of dashes makes the first row of a table its head, and is never shown itself. */
function addRow(blocks: MarkdownBlock[], cells: string[]) {
  const last = blocks.at(-1)
  const table = last?.kind === 'table' ? last : undefined
  if (cells.every((cell) => SEPARATOR.test(cell))) {
    if (table && !table.head && table.rows.length === 1) table.head = table.rows.pop()
  } else if (table) table.rows.push(cells)
  else blocks.push({ kind: 'table', rows: [cells] })
}
