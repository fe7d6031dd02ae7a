import { Download, FileSpreadsheet, FileText, Hash } from 'lucide-react'
import { useState } from 'react'
import type { AssistantArtifact } from '@/data/assistant/assistant'
import { usePlatformBranding } from '@/data/shell/branding'
import { countOf } from '@/lib/count-of'
import { toast } from '@/lib/toast'
import { Button } from '@/ui/base/button'
import { cn } from '@/ui/cn'
import { each } from '@/ui/each'
import { titleCase } from '@/ui/export/payload'
import { type ArtifactFile, cellText, saveArtifact } from './artifact-files'

const SHOWN = 25

const FILES: { kind: ArtifactFile; label: string; icon: typeof Hash }[] = [
  { kind: 'csv', label: 'CSV', icon: Download },
  { kind: 'excel', label: 'Excel', icon: FileSpreadsheet },
  { kind: 'pdf', label: 'PDF', icon: FileText },
  { kind: 'markdown', label: 'Markdown', icon: Hash },
]

/** A table that came with an answer: its first rows, and all of it as a file. */
export function AssistantArtifactCard({ artifact }: { artifact: AssistantArtifact }) {
  const { title, columns, rows, summary = {} } = artifact
  const branding = usePlatformBranding().data
  const [isSaving, setIsSaving] = useState(false)
  const save = async (kind: ArtifactFile) => {
    setIsSaving(true)
    try {
      await saveArtifact(kind, artifact, branding)
    } catch {
      toast.error('That file could not be created.')
    } finally {
      setIsSaving(false)
    }
  }
  return (
    <section aria-label={title} className="min-w-0 rounded-card border">
      <header className="flex items-baseline justify-between gap-3 px-3 pt-2.5">
        <h4 className="font-semibold text-heading">{title}</h4>
        <span className="text-small whitespace-nowrap text-muted-text">{countOf(rows.length, 'row')}</span>
      </header>
      <p className="flex flex-wrap gap-x-3 px-3 text-small text-muted-text tabular-nums">
        {Object.entries(summary).map(([key, value]) => (
          <span key={key}>
            {titleCase(key)}: {cellText(value)}
          </span>
        ))}
      </p>
      {rows.length > 0 && <Preview columns={columns} rows={rows} />}
      {rows.length > SHOWN && (
        <p className="px-3 pt-2 text-small text-muted-text">
          Showing the first {SHOWN}. Every row is in the downloaded file.
        </p>
      )}
      <footer className="flex flex-wrap gap-1.5 px-3 pt-2.5 pb-3">
        {FILES.map(({ kind, label, icon: Icon }) => (
          <Button
            key={kind}
            variant="outline"
            size="sm"
            disabled={isSaving}
            onClick={() => save(kind)}
            className="flex-auto px-2 [&_svg]:size-3.5"
          >
            <Icon aria-hidden />
            {label}
          </Button>
        ))}
      </footer>
    </section>
  )
}

const isFigure = (value: unknown) => /^-?\d+(\.\d+)?$/.test(cellText(value))

function Preview({ columns, rows }: Pick<AssistantArtifact, 'columns' | 'rows'>) {
  const shown = rows.slice(0, SHOWN)
  const figures = columns.filter((key) => shown.every((row) => cellText(row[key]) === '' || isFigure(row[key])))
  const cell = (key: string) =>
    cn('px-3 text-left whitespace-nowrap', figures.includes(key) && 'text-right tabular-nums')
  return (
    // biome-ignore lint/a11y/noNoninteractiveTabindex: what scrolls must be reached by keyboard
    <div tabIndex={0} role="group" aria-label="First rows" className="mt-2 max-h-64 overflow-auto border-y">
      <table className="w-full border-separate border-spacing-0 text-small">
        <thead>
          <tr>
            {columns.map((key) => (
              <th
                key={key}
                scope="col"
                className={cn(
                  cell(key),
                  'sticky top-0 h-7.5 border-b border-border-strong bg-card font-medium text-muted-text',
                )}
              >
                {titleCase(key)}
              </th>
            ))}
          </tr>
        </thead>
        <tbody>
          {each(shown, (row) => (
            <tr className="not-last:[&>td]:border-b">
              {columns.map((key) => (
                <td key={key} className={cn(cell(key), 'h-7 first:text-heading')}>
                  {cellText(row[key])}
                </td>
              ))}
            </tr>
          ))}
        </tbody>
      </table>
    </div>
  )
}
