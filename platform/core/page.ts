export const escaped = (text: string) =>
  text.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('>', '&gt;').replaceAll('"', '&quot;')

interface PageContent {
  title: string
  text: string
  /** Buttons, each posting to an address. */
  actions?: { label: string; address: string }[]
}

/** A simple page, for the addresses by which the platform leads out of the dashboard. */
export function page({ title, text, actions = [] }: PageContent) {
  const buttons = actions.map(
    ({ label, address }) =>
      `<form method="post" action="${escaped(address)}"><button>${escaped(label)}</button></form>`,
  )
  const html = `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>${escaped(title)}</title>
<style>body { font: 16px/1.5 system-ui; max-width: 28rem; margin: 4rem auto; padding: 0 1rem } button { font: inherit; padding: .5rem 1rem; margin: .25rem 0; width: 100% }</style>
<h1>${escaped(title)}</h1>
<p>${escaped(text)}</p>
${buttons.join('\n')}
</html>`
  return new Response(html, { headers: { 'Content-Type': 'text/html; charset=utf-8' } })
}

/** Sends the browser on after a button was pressed. */
export const leadTo = (address: string) => new Response(null, { status: 303, headers: { Location: address } })
