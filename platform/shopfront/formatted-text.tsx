import type { CSSProperties } from 'react'
import { cleanHtml } from '../core/clean-html'

interface FormattedTextProps {
  html: string | null
  /** Headings, pictures and tables are welcome too. */
  page?: boolean
  style?: CSSProperties
}

/** The one way for a merchant's formatted text onto a page of the shop. */
export const FormattedText = ({ html, page, style }: FormattedTextProps) => (
  // biome-ignore lint/security/noDangerouslySetInnerHtml: cleaned right here, since previews bring what was never stored
  <div className="text" style={style} dangerouslySetInnerHTML={{ __html: cleanHtml(html ?? '', { page }) }} />
)
