import { createReadStream, existsSync } from 'node:fs'
import { createServer } from 'node:http'
import { resolve } from 'node:path'
import type { HttpServer } from 'vite'
import type { Platform } from './platform'
import { send, toRequest } from './web-request.ts'
import { serveWebsocket } from './websocket.ts'

const PORT = Number(process.env.REALTIME_PORT) || 8086

/** The fonts of the shops' pages, which come from the same folders as those of the dashboard. */
function findFont(path = '') {
  const [, name] = /^\/@fonts\/((?:@?[\w-]+\/)*[\w-]+\.woff2)$/.exec(path) ?? []
  return name && ['src/styles/fonts', 'node_modules'].map((folder) => resolve(folder, name)).find(existsSync)
}

/**
 * Opens what lies outside the dashboard: the live channel, and the shops' public pages. Those need an origin of their
 * own, or a page with a merchant's texts could read the session.
 */
export function openOutside(current: () => Promise<Platform>, dashboard: HttpServer | null) {
  const outside = createServer(async (request, response) => {
    const font = findFont(request.url)
    if (font) {
      response.writeHead(200, { 'Content-Type': 'font/woff2', 'Cache-Control': 'max-age=86400' })
      return createReadStream(font).pipe(response)
    }
    try {
      await send(await (await current()).visitShop(toRequest(request)), request, response)
    } catch (error) {
      console.error(error)
      response.writeHead(500).end('The shop could not be drawn. The log says why.')
    }
  })
  const closeWebsocket = serveWebsocket(current, outside)
  outside.on('error', (error: NodeJS.ErrnoException) => {
    if (error.code !== 'EADDRINUSE') throw error
    console.warn(`No live notifications and no storefront: port ${PORT} is taken. REALTIME_PORT names another one.`)
  })
  outside.listen(PORT, 'localhost')
  dashboard?.on('close', () => {
    closeWebsocket()
    outside.close()
  })
}

/** Tells the built pages where all that is. The key is public, and any would do here. */
export function announceOutside() {
  process.env.VITE_REALTIME_KEY ??= '0'.repeat(32)
  process.env.VITE_REALTIME_PORT ??= String(PORT)
  process.env.VITE_STOREFRONT_ADDRESS ??= `http://localhost:${PORT}`
}
