/*
 * Describes the JSON form of an import from the grid's column definitions, so the documentation
 * follows the columns when they change. Small helpers settle the mark, type and example of a
 * column, and both the Markdown document and other modules draw on them. All functions here are
 * pure and answer text or plain values.
 */
import type { BulkColumn, BulkConfig } from '@/data/bulk/bulk-entry'
import { emptyCell } from './bulk-row'
import { filedColumns, jsonName, toJson } from './row-json'

/**
 * The order of the keys is the order of the legend. The suffix goes into the Markdown only.
 */
const MARKS = {
  '✅': { legend: 'Required Field', suffix: ' (Required)' },
  '❌': { legend: 'Optional Field', suffix: '' },
  '⚠️': { legend: 'Conditionally Required', suffix: ' (Conditionally required)' },
}

export type Mark = keyof typeof MARKS

/** The legend of the marks, in its order. */
export const markLegend = Object.entries(MARKS).map(([mark, { legend }]) => [mark, legend])

/**
 * An exception matters only for a column that is required: with requiredUnless alone it still
 * counts as optional.
 */
export function requirementMark({ required, requiredUnless }: BulkColumn): Mark {
  if (required && requiredUnless) return '⚠️'
  return required ? '✅' : '❌'
}

export const shownType = ({ type = 'text' }: BulkColumn) => (type === 'text' ? 'string' : type)

/** A row as a file would hold it, filled with each column's example. */
const templateRow = (columns: BulkColumn[]) =>
  Object.fromEntries(filedColumns(columns).map((column) => [jsonName(column), column.example ?? emptyCell(column.key)]))

/**
 * Names just the parts of the configuration that are read here, so a caller can pass a whole one
 * or a smaller object.
 */
type Documented = Pick<BulkConfig, 'entityLabel' | 'columns' | 'exampleRows' | 'scenarios'>

/**
 * The template row stands in only when no JSON examples are given; an empty list is written as an
 * empty list.
 */
export const exampleJson = ({ columns, exampleRows }: Documented) => toJson(exampleRows?.json ?? [templateRow(columns)])

const jsonBlock = (json: string) => ['```json', json, '```']

/**
 * Choices and sample are left out when the column has none. A required text column labelled
 * "Title" with the example "Tea" ends in "(string) (Required): Title — e.g. "Tea"".
 */
function fieldLine(column: BulkColumn) {
  const { label, options, example } = column
  const choices = options ? ` — one of: ${options.map(({ value }) => value).join(', ')}` : ''
  const sample = example ? ` — e.g. "${example}"` : ''
  const { suffix } = MARKS[requirementMark(column)]
  return `- **${jsonName(column)}** (${shownType(column)})${suffix}: ${label}${choices}${sample}`
}

/** How rows are written as JSON, as one document to keep or to hand to an assistant. */
export function buildGuidelineMarkdown(kind: Documented) {
  const { entityLabel, columns, scenarios = [] } = kind
  // Each scenario starts with an empty line, which sets it apart from the heading or the code
  // block before it.
  const examples = scenarios.flatMap(({ title, note, json }) => [
    '',
    `### ${title}`,
    ...(note ? [note] : []),
    '',
    ...jsonBlock(toJson(json)),
  ])
  return [
    `# ${entityLabel} Import Guideline (JSON Format)`,
    '',
    `Import multiple ${entityLabel.toLowerCase()}s at once via the JSON editor.`,
    '',
    '## Example JSON Structure',
    ...jsonBlock(exampleJson(kind)),
    '',
    '## Field Reference Dictionary',
    '',
    ...filedColumns(columns).map(fieldLine),
    ...(examples.length > 0 ? ['', '## Worked Examples', ...examples] : []),
    '',
  ].join('\n')
}
