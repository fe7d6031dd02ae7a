export const escaped = (text: string) =>
  text.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('>', '&gt;').replaceAll('"', '&quot;')

export interface PageField {
  name: string
  label: string
  value?: string | null
  type?: 'text' | 'tel'
  /** What can be chosen, where nothing else will do. */
  options?: string[]
}

interface PageContent {
  title: string
  text: string
  /** What the visitor fills in; every button sends it along. */
  fields?: PageField[]
  /** Buttons, each posting to an address. */
  actions?: { label: string; address: string }[]
}

function control({ name, label, value, type = 'text', options }: PageField) {
  const choices = options?.map((one) => `<option${one === value ? ' selected' : ''}>${escaped(one)}</option>`)
  const field = choices
    ? `<select name="${name}" required><option value=""></option>${choices.join('')}</select>`
    : `<input name="${name}" type="${type}" value="${escaped(value ?? '')}" required>`
  return `<label>${escaped(label)}${field}</label>`
}

/** A simple page, for the addresses by which the platform leads out of the dashboard. */
export function page({ title, text, fields = [], actions = [] }: PageContent, status = 200) {
  const inputs = fields.map(control).join('\n')
  const buttons = actions.map(
    ({ label, address }) =>
      `<form method="post" action="${escaped(address)}">${inputs}<button>${escaped(label)}</button></form>`,
  )
  const html = `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>${escaped(title)}</title>
<style>body { font: 16px/1.5 system-ui; max-width: 28rem; margin: 4rem auto; padding: 0 1rem } button { font: inherit; padding: .5rem 1rem; margin: .25rem 0; width: 100% } p { white-space: pre-line } label { display: block; margin: .75rem 0 } input, select { font: inherit; padding: .5rem; width: 100%; box-sizing: border-box }</style>
<h1>${escaped(title)}</h1>
<p>${escaped(text)}</p>
${buttons.join('\n')}
</html>`
  return new Response(html, { status, headers: { 'Content-Type': 'text/html; charset=utf-8' } })
}

/** Sends the browser on after a button was pressed. */
export const leadTo = (address: string) => new Response(null, { status: 303, headers: { Location: address } })
