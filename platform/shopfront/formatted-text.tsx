import type { CSSProperties } from 'react'
import { cleanHtml } from '../core/clean-html'
import { addressOf, useVisit } from './visit'

interface FormattedTextProps {
  html: string | null
  /** Headings, pictures and tables are welcome too. */
  page?: boolean
  style?: CSSProperties
}

/** The one way for a merchant's formatted text onto a page of the shop. */
export function FormattedText({ html, page, style }: FormattedTextProps) {
  const visit = useVisit()
  const text = cleanHtml(html ?? '', { page, leadTo: (link) => addressOf(visit, link) })
  // biome-ignore lint/security/noDangerouslySetInnerHtml: cleaned right here, since previews bring what was never stored
  return <div className="text" style={style} dangerouslySetInnerHTML={{ __html: text }} />
}
