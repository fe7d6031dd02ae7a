/*
 * Holds the building blocks from which the guideline for JSON imports is laid out: an
 * introduction, captions, code blocks and a table of fields. They keep no state and work out
 * nothing about columns, so the caller hands over finished text, marks and nodes.
 */
import type { ReactNode } from 'react'
import type { Mark } from './guideline'

export const GuidelineIntro = ({ children }: { children: ReactNode }) => (
  <div className="rounded-card bg-primary-soft p-3">
    <h3 className="font-semibold text-heading">JSON Format &amp; Field Dictionary</h3>
    <p className="mt-0.5">{children}</p>
  </div>
)

export const Caption = ({ children }: { children: ReactNode }) => (
  <h3 className="mt-2 font-semibold text-heading">{children}</h3>
)

/**
 * Takes a plain string, because the preformatted element shows its line breaks and indentation as
 * they are. Long text scrolls within the capped height.
 */
export const CodeBlock = ({ children }: { children: string }) => (
  // biome-ignore lint/a11y/noNoninteractiveTabindex: what scrolls must be reached by keyboard
  <pre tabIndex={0} className="max-h-80 overflow-auto rounded-control border bg-muted p-3 font-mono text-small">
    {children}
  </pre>
)

/**
 * One line of the table. The name is also the React key of its row, so it must be unique within
 * the list.
 */
export interface DescribedField {
  name: string
  type: string
  mark: Mark
  description: ReactNode
  example: ReactNode
}

/**
 * The cells of a row follow the order of the headings by position alone, so a new column has to be
 * added in both places. A wide table scrolls inside its own box.
 */
export const Fields = ({ fields }: { fields: DescribedField[] }) => (
  // biome-ignore lint/a11y/noNoninteractiveTabindex: what scrolls must be reached by keyboard
  <div tabIndex={0} className="overflow-x-auto rounded-control border">
    <table className="w-full text-left text-small [&_:is(td,th)]:px-2.5 [&_:is(td,th)]:py-1.5 [&_:is(td,th)]:align-top">
      <thead className="border-border-strong border-b text-heading">
        <tr>
          <th>Field</th>
          <th>Type</th>
          <th className="text-center">Req</th>
          <th>Description</th>
          <th>Example</th>
        </tr>
      </thead>
      <tbody className="divide-y">
        {fields.map(({ name, type, mark, description, example }) => (
          <tr key={name}>
            <td className="font-mono text-heading">{name}</td>
            <td>{type}</td>
            <td className="text-center">{mark}</td>
            <td className="min-w-40">{description}</td>
            <td className="min-w-32 break-all font-mono">{example}</td>
          </tr>
        ))}
      </tbody>
    </table>
  </div>
)
