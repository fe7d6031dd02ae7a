/** The poster in pixels. Texts are placed by their baseline. */
export const QR_POSTER_LAYOUT = {
  width: 500,
  height: 650,
  card: { x: 10, y: 10, width: 480, height: 630, corner: 24, fill: '#ffffff', line: '#e2e8f0' },
  code: { x: 150, y: 45, size: 200 },
  divider: { from: 35, to: 465, y: 360, width: 1.5, color: '#f1f5f9' },
  logo: { right: 465, y: 398, height: 14 },
  texts: {
    name: { x: 250, y: 295, align: 'center', weight: 'bold', size: 22, color: '#0f172a' },
    address: { x: 250, y: 320, align: 'center', weight: 'normal', size: 12, color: '#64748b' },
    scan: { x: 35, y: 395, align: 'left', weight: 'bold', size: 11, color: '#0f172a' },
    share: { x: 35, y: 412, align: 'left', weight: 'normal', size: 9, color: '#64748b' },
    by: { x: 465, y: 393, align: 'right', weight: 'bold', size: 7, color: '#94a3b8' },
  },
} as const

const { card, code, divider, logo, texts } = QR_POSTER_LAYOUT

export interface PosterParts {
  name: string
  address: string
  /**
   * Both pictures must be loaded before the call: the logo's width is worked out from its own
   * measures.
   */
  code: HTMLImageElement
  logo: HTMLImageElement
  /** Of all texts but the address. */
  family: string
}

/** Draws the poster on a canvas of its size. What is wider than the card gets smaller until it fits. */
export function drawQrPoster(canvas: HTMLCanvasElement, parts: PosterParts) {
  // Null where the canvas already holds a context of another kind.
  const context = canvas.getContext('2d')
  if (!context) throw new Error('No drawing surface')

  context.beginPath()
  // Browsers without roundRect get square corners.
  if (context.roundRect) context.roundRect(card.x, card.y, card.width, card.height, card.corner)
  else context.rect(card.x, card.y, card.width, card.height)
  context.fillStyle = card.fill
  context.fill()
  context.strokeStyle = card.line
  context.stroke()

  context.drawImage(parts.code, code.x, code.y, code.size, code.size)
  // The height is fixed and the width follows: a logo of 100 by 20 becomes 70 by 14 and starts at
  // 395, so that it ends at 465.
  const logoWidth = (logo.height * parts.logo.width) / parts.logo.height
  context.drawImage(parts.logo, logo.right - logoWidth, logo.y, logoWidth, logo.height)

  // A new path, or the card's outline would be stroked again in the divider's colour.
  context.beginPath()
  context.moveTo(divider.from, divider.y)
  context.lineTo(divider.to, divider.y)
  context.lineWidth = divider.width
  context.strokeStyle = divider.color
  context.stroke()

  // The font is set before measuring, as measureText goes by the current one. Widths are held
  // against the 430 pixels of the divider: a name that measures 860 at size 22 has an excess of 2
  // and is written at size 11. Texts that fit keep their size.
  const write = (text: string, place: (typeof texts)[keyof typeof texts], family = parts.family) => {
    const font = (size: number) => `${place.weight} ${size}px ${family}`
    context.font = font(place.size)
    const excess = context.measureText(text).width / (divider.to - divider.from)
    if (excess > 1) context.font = font(place.size / excess)
    context.textAlign = place.align
    context.fillStyle = place.color
    context.fillText(text, place.x, place.y)
  }
  write(parts.name, texts.name)
  write(parts.address, texts.address, 'monospace')
  write('Scan to visit your store', texts.scan)
  write('Share your store with customers instantly', texts.share)
  write('POWERED BY', texts.by)
}
