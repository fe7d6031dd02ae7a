// biome-ignore lint/suspicious/noControlCharactersInRegex: XML can't hold them
const UNWRITABLE = /[\x00-\x08\x0b\x0c\x0e-\x1f\ufffe\uffff]|\p{Cs}/gu
const SIGNS: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' }
export const xmlText = (text: string) => text.replace(UNWRITABLE, '').replace(/[&<>"]/g, (sign) => SIGNS[sign])

type Attributes = Record<string, string | number | undefined>

/** An element with its attributes; those that are undefined are left out. */
export function tag(name: string, attributes: Attributes = {}, ...inside: string[]) {
  const written = Object.entries(attributes).map(([key, value]) =>
    value === undefined ? '' : ` ${key}="${xmlText(String(value))}"`,
  )
  return `<${name}${written.join('')}>${inside.join('')}</${name}>`
}
