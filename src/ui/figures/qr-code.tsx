import { QRCodeSVG } from 'qrcode.react'
import type { ComponentPropsWithRef } from 'react'

/** Black on white in every theme, as scanners need it. Its size is the caller's. */
export const QrCode = (props: ComponentPropsWithRef<typeof QRCodeSVG>) => (
  <QRCodeSVG size={256} bgColor="#ffffff" fgColor="#000000" aria-label={`QR code ${props.value}`} {...props} />
)
