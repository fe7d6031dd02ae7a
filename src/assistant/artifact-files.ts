import type { AssistantArtifact } from '@/data/assistant/assistant'
import type { PlatformBranding } from '@/data/shell/branding'
import { triggerDownload } from '@/ui/export/download'
import { letterhead, timestamped, titleCase } from '@/ui/export/payload'
import { markdownCell, markdownLine } from '@/ui/export/text-files'
import { writeFile } from '@/ui/export/write-file'

export type ArtifactFile = 'csv' | 'excel' | 'pdf' | 'markdown'

/** A value of a result table as text. */
export const cellText = (value: unknown) => (value === null || value === undefined ? '' : String(value))

export function artifactMarkdown({ title, columns, rows, summary = {} }: AssistantArtifact) {
  const facts = Object.entries(summary).map(
    ([key, value]) => `- **${markdownCell(titleCase(key))}:** ${markdownCell(value)}`,
  )
  return [
    `# ${markdownCell(title)}`,
    '',
    ...(facts.length > 0 ? [...facts, ''] : []),
    markdownLine(columns.map((key) => markdownCell(titleCase(key)))),
    markdownLine(columns.map(() => '---')),
    ...rows.map((row) => markdownLine(columns.map((key) => markdownCell(row[key])))),
    '',
  ].join('\n')
}

/** Hands the whole table to the user as a file. */
export function saveArtifact(kind: ArtifactFile, artifact: AssistantArtifact, branding?: PlatformBranding) {
  const { title, columns, rows } = artifact
  const filename = timestamped(title.toLowerCase().replace(/\s+/g, '-'))
  if (kind === 'markdown') {
    return triggerDownload(new Blob([artifactMarkdown(artifact)], { type: 'text/markdown' }), `${filename}.md`)
  }
  return writeFile(kind, {
    title,
    columns: columns.map((key) => ({ header: titleCase(key), key })),
    rows,
    branding: letterhead(branding),
    filename,
  })
}
