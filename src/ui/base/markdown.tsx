import { each } from '@/ui/each'
import { type MarkdownBlock, markdownBlocks } from './markdown-blocks'

/**
 * The little Markdown in which help articles and the assistant's answers are written. It builds elements, never HTML:
 * whatever else a text holds is shown as text.
 */
export const Markdown = ({ text }: { text: string }) => (
  <div className="grid gap-2.5 text-pretty wrap-anywhere">
    {each(markdownBlocks(text), (block) => (
      <Block block={block} />
    ))}
  </div>
)

function Block({ block }: { block: MarkdownBlock }) {
  if (block.kind === 'heading') {
    return <p className="mt-1.5 font-semibold text-heading first:mt-0">{inline(block.text)}</p>
  }
  if (block.kind === 'rule') return <hr />
  if (block.kind === 'table') return <Table {...block} />
  if (block.kind === 'list') {
    const List = block.isOrdered ? 'ol' : 'ul'
    return (
      <List className="grid list-disc gap-1.5 pl-5 marker:text-muted-text marker:tabular-nums [ol&]:list-decimal">
        {each(block.items, (item) => (
          <li>{inline(item)}</li>
        ))}
      </List>
    )
  }
  return (
    <p className="whitespace-pre-wrap">
      {each(block.lines, (line, index) => (
        <>
          {index > 0 && <br />}
          {inline(line)}
        </>
      ))}
    </p>
  )
}

const Table = ({ head, rows }: { head?: string[]; rows: string[][] }) => (
  <div className="overflow-x-auto">
    <table className="w-full text-left text-table [&_:is(td,th)]:py-1.5 [&_:is(td,th)]:pr-3 [&_:is(td,th)]:align-top">
      {head && (
        <thead>
          <tr className="border-b border-border-strong text-heading">
            {each(head, (cell) => (
              <th scope="col" className="font-semibold">
                {inline(cell)}
              </th>
            ))}
          </tr>
        </thead>
      )}
      <tbody>
        {each(rows, (row) => (
          <tr className="border-b">
            {each(row, (cell) => (
              <td>{inline(cell)}</td>
            ))}
          </tr>
        ))}
      </tbody>
    </table>
  </div>
)

const SPANS = /(\*\*[^*]+\*\*|__[^_]+__|`[^`]+`|\*[^*\n]+\*|_[^_\n]+_)/

/** Between plain pieces stand the marked ones; nothing nests. */
const inline = (text: string) => each(text.split(SPANS), (piece, index) => (index % 2 ? marked(piece) : piece))

function marked(span: string) {
  if (/^(\*\*|__)/.test(span)) return <strong className="font-semibold text-heading">{span.slice(2, -2)}</strong>
  const inside = span.slice(1, -1)
  if (span.startsWith('`')) return <code className="rounded-small bg-muted px-1 font-mono text-small">{inside}</code>
  return <em>{inside}</em>
}
