const FONT = '13px ui-monospace, SFMono-Regular, Menlo, monospace'
const LINE = 18
const MARGIN = 16
const SHARPNESS = 2

/** Draws lines of text, black on white. Null where the browser gives no drawing surface. */
export function textPicture(lines: string[]): HTMLCanvasElement | null {
  const canvas = document.createElement('canvas')
  const context = canvas.getContext('2d')
  if (!context) return null
  context.font = FONT
  const widest = Math.max(120, ...lines.map((line) => context.measureText(line).width))
  canvas.width = (Math.ceil(widest) + 2 * MARGIN) * SHARPNESS
  canvas.height = (2 * MARGIN + LINE * lines.length) * SHARPNESS

  context.fillStyle = '#fff'
  context.fillRect(0, 0, canvas.width, canvas.height)
  context.scale(SHARPNESS, SHARPNESS)
  // Giving a canvas its size forgets the font.
  Object.assign(context, { font: FONT, textBaseline: 'top', fillStyle: '#000' })
  for (const [row, line] of lines.entries()) context.fillText(line, MARGIN, MARGIN + LINE * row)
  return canvas
}
