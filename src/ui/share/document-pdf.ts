import { loadPdfWriter } from '@/ui/loaders'

/** Paper in millimetres. A roll has no height: its page is as long as what stands on it. */
export interface Paper {
  widthMm: number
  heightMm?: number
}

const POINTS_PER_MM = 72 / 25.4
const WHITE = 245

/** Lays a captured document out on pages of its paper. */
export async function documentPdf(picture: HTMLCanvasElement, paper: Paper): Promise<Blob> {
  const { jsPDF } = await loadPdfWriter()
  const width = paper.widthMm * POINTS_PER_MM
  const scale = width / picture.width
  const height = paper.heightMm ? paper.heightMm * POINTS_PER_MM : picture.height * scale
  const rows = paper.heightMm ? Math.max(1, Math.floor(height / scale)) : picture.height
  const page = { format: [width, height], orientation: width > height ? 'landscape' : 'portrait' } as const

  const pdf = new jsPDF({ unit: 'pt', ...page, format: [...page.format] })
  for (const [index, { from, to }] of pageSlices(picture.height, rows, blankRows(picture)).entries()) {
    if (index > 0) pdf.addPage([...page.format], page.orientation)
    pdf.addImage(slice(picture, from, to), 'PNG', 0, 0, width, (to - from) * scale, undefined, 'FAST')
  }
  return pdf.output('blob')
}

interface Slice {
  from: number
  to: number
}

/** Cuts a long picture into pages, where it can at the lowest blank row in the last 12 % of a page. */
export function pageSlices(height: number, limit: number, isBlank: (row: number) => boolean): Slice[] {
  const slices: Slice[] = []
  let from = 0
  while (height - from > limit) {
    const end = from + limit
    const highest = end - Math.floor(0.12 * limit)
    let to = end
    while (to > highest && !isBlank(to - 1)) to--
    if (to === highest) to = end
    slices.push({ from, to })
    from = to
  }
  return [...slices, { from, to: height }]
}

/** Tells whether a row of pixels is white, as good as. */
function blankRows(picture: HTMLCanvasElement) {
  const context = picture.getContext('2d')
  return (row: number) => {
    try {
      const pixels = context?.getImageData(0, row, picture.width, 1).data
      return pixels?.every((value, at) => at % 4 === 3 || value >= WHITE) ?? false
    } catch {
      return false
    }
  }
}

function slice(picture: HTMLCanvasElement, from: number, to: number) {
  const page = document.createElement('canvas')
  page.width = picture.width
  page.height = to - from
  const context = page.getContext('2d')
  if (!context) throw new Error('No drawing surface')
  context.fillStyle = '#fff'
  context.fillRect(0, 0, page.width, page.height)
  context.drawImage(picture, 0, -from)
  return page
}
