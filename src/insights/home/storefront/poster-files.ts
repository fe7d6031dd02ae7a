/*
 * Makes the poster a file, as PNG or PDF. Both ways go through draw, which first loads the QR
 * code, the logo and the letters and then paints them on a canvas that is not put on the page.
 */
import { loadPdfWriter } from '@/ui/loaders'
import { pngOf } from '@/ui/share/document-files'
import { drawQrPoster, QR_POSTER_LAYOUT } from './qr-poster'

interface Poster {
  /** The drawing of the QR code on the page; null where the shop has no address. */
  code: SVGSVGElement | null
  name: string
  address: string
}

/**
 * In points, and in the proportion of the canvas: 520 / 400 and 650 / 500 are both 1.3, so the
 * picture fills the page unstretched.
 */
const PDF_SIZE: [number, number] = [400, 520]

async function loadPicture(address: string) {
  const picture = new Image()
  picture.src = address
  await picture.decode()
  return picture
}

async function loadDrawing(drawing: SVGSVGElement) {
  const text = new XMLSerializer().serializeToString(drawing)
  const address = URL.createObjectURL(new Blob([text], { type: 'image/svg+xml;charset=utf-8' }))
  // The await inside must stay: without it, finally would revoke the address before the picture is
  // decoded.
  try {
    return await loadPicture(address)
  } finally {
    URL.revokeObjectURL(address)
  }
}

async function draw({ code, name, address }: Poster) {
  if (!code) throw new Error('There is no QR code to draw')
  // A canvas does not take up the page's font by itself, so its family is read here.
  const family = getComputedStyle(document.body).fontFamily
  const [codePicture, logo] = await Promise.all([
    loadDrawing(code),
    loadPicture('/light-logo.svg'),
    // A canvas draws with the letters that are there, and asks for no others.
    document.fonts.load(`bold 22px ${family}`, name),
  ])
  const canvas = document.createElement('canvas')
  canvas.width = QR_POSTER_LAYOUT.width
  canvas.height = QR_POSTER_LAYOUT.height
  drawQrPoster(canvas, { name, address, code: codePicture, logo, family })
  return canvas
}

export const posterPng = async (poster: Poster) => pngOf(await draw(poster))

export async function posterPdf(poster: Poster) {
  const [{ jsPDF }, picture] = await Promise.all([loadPdfWriter(), draw(poster)])
  const pdf = new jsPDF({ unit: 'pt', format: PDF_SIZE, orientation: 'portrait' })
  pdf.addImage(picture.toDataURL('image/jpeg', 1), 'JPEG', 0, 0, ...PDF_SIZE)
  return pdf.output('blob')
}
