import { expect, test } from 'vitest'
import { buildWorkbook } from '@/ui/export/workbook'
import { artifactMarkdown } from './artifact-files'
import { readAttachment } from './attachments'

const file = (name: string, content: BlobPart, type = '') => new File([content], name, { type })
const textOf = async (one: File) => {
  const { part } = await readAttachment(one)
  return part.type === 'text' ? part.text : part.type
}

test.each([
  [
    'a.CSV',
    'Name,Note\r\n"Shawl, red","two\nlines"\r\n  \r\nA|B,""',
    '3 rows):\nName | Note\nShawl, red | two lines\nA/B | ',
  ],
  ['long.csv', `${'x'.repeat(1899)}\n`.repeat(3), '3 rows, only the first 2 shown — tell me if you need the rest):\n'],
  ['wide.csv', 'x'.repeat(3800), '1 rows, only the first 0 shown — tell me if you need the rest):'],
])('%s goes along as text', async (name, content, text) => {
  expect(await textOf(file(name, content))).toContain(`Contents of the spreadsheet "${name}" (${text}`)
})

test('workbooks are read too, and other files are refused with a reason', async () => {
  const cells = [
    ['SKU', 'Units'],
    ['RICE-5KG', '12'],
  ].map((row) => ({ cells: row.map((value) => ({ value })) }))
  const workbook = await buildWorkbook({ name: 'Stock', creator: 'Marquelo', frozen: 1, widths: [10, 10], rows: cells })
  expect(await textOf(file('stock.xlsx', workbook))).toMatch(/\(2 rows\):\nSKU \| Units\nRICE-5KG \| 12$/)
  await expect(readAttachment(file('a.txt', 'Hello'))).rejects.toThrow('a.txt is not a kind of file I can read.')
  await expect(readAttachment(file('a.csv', ' \n'))).rejects.toThrow('a.csv has no rows in it.')
  const large = new Uint8Array(4 * 1024 * 1024 + 1)
  await expect(readAttachment(file('a.pdf', large, 'application/pdf'))).rejects.toThrow('a.pdf is larger than 4 MB.')
  expect(await textOf(file('b.pdf', large.slice(1), 'application/pdf'))).toBe('file')
})

test('a photo is sent small, and white where it was transparent', async () => {
  const picture = new OffscreenCanvas(3136, 1001)
  picture.getContext('2d')
  const { part } = await readAttachment(file('a.png', await picture.convertToBlob(), 'image/png'))
  const url = part.type === 'image_url' ? part.image_url.url : ''
  expect(url).toMatch(/^data:image\/jpeg/)
  const sent = await createImageBitmap(await (await fetch(url)).blob())
  expect([sent.width, sent.height]).toEqual([1568, 501])
  const canvas = new OffscreenCanvas(1, 1).getContext('2d')
  canvas?.drawImage(sent, 0, 0)
  expect([...(canvas?.getImageData(0, 0, 1, 1).data ?? [])]).toEqual([255, 255, 255, 255])
})

test('a result table is written as Markdown, whole', () => {
  const rows = [{ name: 'A|B\n<i>C', units: null }]
  const table = { title: 'Low stock', columns: ['name', 'units'], rows, summary: { in_all: 1 } }
  expect(artifactMarkdown(table)).toBe(
    '# Low stock\n\n- **In All:** 1\n\n| Name | Units |\n| --- | --- |\n| A\\|B \\<i>C |  |\n',
  )
})
