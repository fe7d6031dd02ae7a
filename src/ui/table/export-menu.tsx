import { Download } from 'lucide-react'
import { toast } from 'sonner'
import { usePlatformBranding } from '@/data/branding'
import { Button } from '@/ui/base/button'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from '@/ui/base/dropdown-menu'
import { copyText } from '@/ui/copy-text'
import type { ExportPayload } from '@/ui/export/payload'
import { buildMarkdown, exportCsv, exportJson, exportMarkdown } from '@/ui/export/text-files'
import { exportPayload } from './export-rows'
import type { TableState } from './table-state'

type Write = (payload: ExportPayload) => Promise<unknown>

/** In the order of the menu. The two large writers arrive with their first export. */
const WRITERS = {
  excel: async (payload) => (await import('@/ui/export/excel')).exportExcel(payload),
  csv: exportCsv,
  pdf: async (payload) => (await import('@/ui/export/pdf')).exportPdf(payload),
  json: exportJson,
  markdown: exportMarkdown,
} satisfies Record<string, Write>

async function copyMarkdown(payload: ExportPayload) {
  if (!(await copyText(buildMarkdown(payload)))) throw new Error('The clipboard refused the text')
}

interface ExportMenuProps<Row> {
  table: TableState<Row>
  variant?: 'outline' | 'ghost'
  align?: 'start' | 'end'
}

export function ExportMenu<Row>({ table, variant = 'outline', align = 'end' }: ExportMenuProps<Row>) {
  const { labels, selection, isServer, found, exporting } = table
  const branding = usePlatformBranding().data
  const isPage = isServer && selection.rows.length === 0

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
        <Button
          variant={variant}
          size="sm"
          loading={exporting.isRunning}
          disabled={selection.isBusy || found.length === 0}
        >
          {!exporting.isRunning && <Download aria-hidden />}
          {isPage ? labels.exportPage : labels.export}
        </Button>
      </DropdownMenuTrigger>
      <DropdownMenuContent align={align}>
        {(Object.keys(WRITERS) as (keyof typeof WRITERS)[]).map((kind) => (
          <DropdownMenuItem key={kind} disabled={exporting.isRunning} onSelect={() => run(WRITERS[kind])}>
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
