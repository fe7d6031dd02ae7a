import { createElement } from 'react'

/** A text as a QR code: an SVG document that stands for itself. */
export async function qrCode(value: string) {
  const [{ renderToStaticMarkup }, { QRCodeSVG }] = await Promise.all([
    import('react-dom/server'),
    import('qrcode.react'),
  ])
  const look = { size: 256, marginSize: 4, bgColor: '#ffffff', fgColor: '#000000' }
  return renderToStaticMarkup(createElement(QRCodeSVG, { value, xmlns: 'http://www.w3.org/2000/svg', ...look }))
}
