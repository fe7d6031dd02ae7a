import { loadImageData } from '@/ui/export/image-data'
import { pageStyles } from './page-styles'

const SHARPNESS = 2
const MOST_PIXELS = 16_384

/** Draws an element of the page on white, as the browser itself lays it out. */
export async function capture(element: HTMLElement): Promise<HTMLCanvasElement> {
  const width = Math.ceil(element.getBoundingClientRect().width)
  const height = Math.max(1, element.scrollHeight)
  const scale = Math.min(SHARPNESS, MOST_PIXELS / height)
  const [copy, styles] = await Promise.all([copyElement(element, width), pageStyles()])
  const picture = new Image()
  picture.src = pictureAddress(pageAround(copy, styles), width, height)
  await picture.decode()

  const canvas = document.createElement('canvas')
  canvas.width = Math.floor(width * scale)
  canvas.height = Math.floor(height * scale)
  // Its pixels are read again, to find where a page may end.
  const context = canvas.getContext('2d', { willReadFrequently: true })
  if (!context) throw new Error('No drawing surface')
  context.fillStyle = '#fff'
  context.fillRect(0, 0, canvas.width, canvas.height)
  context.drawImage(picture, 0, 0, canvas.width, canvas.height)
  return canvas
}

/** A copy that stands at the top left, wherever the original is hidden, with all its pictures in it. */
async function copyElement(element: HTMLElement, width: number) {
  const copy = element.cloneNode(true) as HTMLElement
  Object.assign(copy.style, { position: 'static', transform: 'none', margin: '0', width: `${width}px` })
  const drawn = element.querySelectorAll('canvas')
  for (const [at, canvas] of copy.querySelectorAll('canvas').entries()) {
    const picture = new Image()
    picture.src = drawn[at].toDataURL()
    picture.className = canvas.className
    picture.style.cssText = canvas.style.cssText
    canvas.replaceWith(picture)
  }
  await Promise.all(
    [...copy.querySelectorAll('img')].map(async (image) => {
      image.removeAttribute('srcset')
      image.removeAttribute('loading')
      if (image.src.startsWith('data:')) return
      const loaded = await loadImageData(image.src)
      if (loaded) image.src = loaded.dataUrl
    }),
  )
  return copy
}

function pageAround(content: HTMLElement, styles: string) {
  const page = document.createElement('html')
  const sheet = document.createElement('style')
  const body = document.createElement('body')
  sheet.textContent = styles
  page.style.background = 'none'
  body.append(content)
  page.className = 'light'
  page.append(sheet, body)
  return page
}

/** Characters that XML does not know, such as half of an emoji that was cut in two. */
const UNWRITABLE = /\p{Cs}|[^\P{Cc}\t\n\r]/gu

function pictureAddress(page: HTMLElement, width: number, height: number) {
  const content = new XMLSerializer().serializeToString(page).replace(UNWRITABLE, '')
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"><foreignObject width="100%" height="100%">${content}</foreignObject></svg>`
  return `data:image/svg+xml;charset=utf-8,${encodeURIComponent(svg)}`
}
