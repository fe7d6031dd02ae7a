import { Download } from 'lucide-react'

import { usePlatformBranding } from '@/data/shell/branding'
import { toast } from '@/lib/toast'
import { Button } from '@/ui/base/button'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from '@/ui/base/dropdown-menu'
import { copyText } from '@/ui/copy-text'
import { type ExportPayload, FILE_KINDS, type FileKind } from '@/ui/export/payload'
import { exportPayload } from './export-rows'
import type { TableState } from './table-state'

type Write = (payload: ExportPayload) => Promise<unknown>

// The writers come with their first export.
const write =
  (kind: FileKind): Write =>
  async (payload) =>
    (await import('@/ui/export/write-file')).writeFile(kind, payload)

async function copyMarkdown(payload: ExportPayload) {
  const text = import('@/ui/export/text-files').then(({ buildMarkdown }) => buildMarkdown(payload))
  if (!(await copyText(text))) throw new Error('The clipboard refused the text')
}

interface ExportMenuProps<Row> {
  table: TableState<Row>
  variant?: 'outline' | 'ghost'
  align?: 'start' | 'end'
}

export function ExportMenu<Row>({ table, variant = 'outline', align = 'end' }: ExportMenuProps<Row>) {
  const { labels, selection, isServer, found, exporting, isBehind } = table
  const branding = usePlatformBranding().data
  const isPage = isServer && selection.rows.length === 0
  const isWaiting = exporting.isRunning || (isBehind && selection.rows.length === 0)

  const run = (write: Write, done?: string) =>
    exporting.run(async () => {
      try {
        const payload = exportPayload(table, branding)
        if (!payload) return
        await write(payload)
        if (done) toast.success(done)
      } catch {
        toast.error(labels.exportFailed)
      }
    })
  return (
    <DropdownMenu>
      <DropdownMenuTrigger>
        <Button variant={variant} size="sm" loading={isWaiting} disabled={selection.isBusy || found.length === 0}>
          {!isWaiting && <Download aria-hidden />}
          {isPage ? labels.exportPage : labels.export}
        </Button>
      </DropdownMenuTrigger>
      <DropdownMenuContent align={align}>
        {FILE_KINDS.map((kind) => (
          <DropdownMenuItem key={kind} disabled={exporting.isRunning} onSelect={() => run(write(kind))}>
            {labels[kind]}
          </DropdownMenuItem>
        ))}
        <DropdownMenuSeparator />
        <DropdownMenuItem disabled={exporting.isRunning} onSelect={() => run(copyMarkdown, labels.copied)}>
          {labels.copyMarkdown}
        </DropdownMenuItem>
      </DropdownMenuContent>
    </DropdownMenu>
  )
}
