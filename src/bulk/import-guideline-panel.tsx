/*
 * Shows the JSON import guideline on screen, drawn from the same helpers that write the Markdown
 * document, so names, types, marks and examples agree in both. The configuration goes in, each
 * filed column becomes one table row, and scenarios follow as worked examples. It keeps no state.
 */
import type { BulkColumn, BulkConfig } from '@/data/bulk/bulk-entry'
import { exampleJson, markLegend, requirementMark, shownType } from './guideline'
import { Caption, CodeBlock, Fields, GuidelineIntro } from './guideline-parts'
import { filedColumns, jsonName, toJson } from './row-json'

/** How rows are written as JSON, told from the grid's own columns. */
export function ImportGuidelinePanel({ config }: { config: BulkConfig }) {
  // With no scenarios the empty default lets the length check and the map below run, and the
  // section with its caption is left out. Titles serve as React keys, so two scenarios must not
  // share one.
  const { entityLabel, columns, scenarios = [] } = config
  return (
    <div className="grid grid-cols-1 gap-3 text-table">
      <GuidelineIntro>Import multiple {entityLabel.toLowerCase()}s at once via the JSON editor.</GuidelineIntro>
      <Caption>Example Structure</Caption>
      <CodeBlock>{exampleJson(config)}</CodeBlock>
      <Caption>{entityLabel} Import Field Reference</Caption>
      <Fields
        fields={filedColumns(columns).map((column) => ({
          name: jsonName(column),
          type: shownType(column),
          mark: requirementMark(column),
          description: <Description column={column} />,
          example: column.example ?? '—',
        }))}
      />
      {scenarios.length > 0 && <Caption>Worked Examples</Caption>}
      {scenarios.map(({ title, note, json }) => (
        <section key={title} className="grid gap-1.5">
          <h4 className="font-medium text-heading">{title}</h4>
          {note && <p className="text-muted-text">{note}</p>}
          <CodeBlock>{toJson(json)}</CodeBlock>
        </section>
      ))}
      <Caption>Notes</Caption>
      <ul className="grid gap-1">
        {markLegend.map(([mark, legend]) => (
          <li key={mark}>
            {mark} <b className="font-semibold text-heading">{legend}</b>
            {mark === '⚠️' && ' — depends on another field in the same row.'}
          </li>
        ))}
        <li>
          ▾ A field listing <b className="font-semibold text-heading">one of:</b> accepts only those exact values.
        </li>
      </ul>
    </div>
  )
}

/**
 * Lists the values of the options and not their labels, since the values are what a JSON row has
 * to hold. A column without options shows its label alone.
 */
const Description = ({ column: { label, options } }: { column: BulkColumn }) => (
  <>
    {label}
    {options && (
      <span className="block font-mono text-muted-text text-small">
        one of: {options.map(({ value }) => value).join(' · ')}
      </span>
    )}
  </>
)
