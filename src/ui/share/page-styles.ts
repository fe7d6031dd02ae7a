import { readDataUrl } from '@/ui/export/image-data'

/** All style rules of the page as one text that stands on its own: with its fonts in it, at the page's width. */
export async function pageStyles() {
  const rules = (await Promise.all([...document.styleSheets].map(readRules))).flat()
  const texts = await Promise.all(
    rules.map((rule) => (rule instanceof CSSFontFaceRule ? fontText(rule) : rule.cssText)),
  )
  return texts.join('\n').replace(/@media ([^{]+)\{/g, (_, query: string) => settle(query))
}

/** A picture has a width of its own, so what the page's width decided is written down. */
const settle = (query: string) => `@media ${window.matchMedia(query).matches ? 'all' : 'not all'} {`

/** Stylesheets of other hosts can't be looked into, only be fetched again. */
async function readRules(sheet: CSSStyleSheet): Promise<CSSRule[]> {
  try {
    return [...sheet.cssRules]
  } catch {
    const answer = await fetch(sheet.href ?? '').catch(() => null)
    if (!answer?.ok) return []
    const copy = new CSSStyleSheet({ baseURL: sheet.href ?? undefined })
    copy.replaceSync(await answer.text())
    return [...copy.cssRules]
  }
}

/** Only the fonts that the page has used are taken along. */
async function fontText(rule: CSSFontFaceRule) {
  const address = /url\(["']?([^"')]+)/.exec(rule.cssText)?.[1]
  if (!address || !isUsed(rule.style)) return ''
  const font = await fetch(new URL(address, rule.parentStyleSheet?.href ?? document.baseURI)).catch(() => null)
  return font?.ok ? rule.cssText.replace(address, await readDataUrl(await font.blob())) : ''
}

function isUsed(style: CSSFontFaceRule['style']) {
  const written = (field: string, usual: string) => style.getPropertyValue(field) || usual
  const family = written('font-family', '').replace(/["']/g, '')
  const weight = written('font-weight', 'normal')
  const range = written('unicode-range', 'U+0-10FFFF')
  return [...document.fonts].some(
    (font) =>
      font.status === 'loaded' &&
      font.family.replace(/["']/g, '') === family &&
      font.weight === weight &&
      font.unicodeRange === range,
  )
}
