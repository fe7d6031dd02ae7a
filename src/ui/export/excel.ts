import type { ExportPayload } from './payload'

export async function exportExcel(_payload: ExportPayload): Promise<void> {
  throw new Error('This kind of file cannot be written yet')
}
