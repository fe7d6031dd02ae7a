import { once } from 'node:events'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import type { Plugin } from 'vite'

/** Says that it is ready, and shows what it was told last of each kind. */
const PAGE = `<!doctype html>
<title>Storefront</title>
<body></body>
<script>
  addEventListener('message', ({ data }) => {
    const line = document.getElementById(data.type) ?? document.body.appendChild(document.createElement('pre'))
    line.id = data.type
    line.textContent = JSON.stringify(data)
  })
  parent.postMessage({ type: 'storefront:preview-ready' }, '*')
</script>`

/** In tests the platform runs inside the page, where no frame can load anything from it: this page is there instead. */
export const testStorefront = (): Plugin => ({
  name: 'test-storefront',
  async config() {
    if (!process.env.VITEST || process.env.VITE_STOREFRONT_ADDRESS) return
    const server = createServer((_, response) => response.setHeader('Content-Type', 'text/html').end(PAGE))
    server.listen(0, 'localhost').unref()
    await once(server, 'listening')
    process.env.VITE_STOREFRONT_ADDRESS = `http://localhost:${(server.address() as AddressInfo).port}`
  },
})
