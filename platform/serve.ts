import { existsSync } from 'node:fs'
import { resolve } from 'node:path'
import { pathToFileURL } from 'node:url'
import { type Connect, loadEnv, type Plugin } from 'vite'
import { announceOutside, openOutside } from './outside.ts'
import type { Platform } from './platform'
import { send, toRequest } from './web-request.ts'
import { isOwnPage } from './websocket.ts'

type Load = () => Promise<{ createPlatform: () => Platform }>
type Current = () => Promise<Platform>

/** Without the address of a platform the dashboard brings its own. */
export const usesLocalPlatform = () =>
  !(process.env.VITE_API_ADDRESS || loadEnv('production', process.cwd()).VITE_API_ADDRESS)

/** Keeps one platform. A changed program starts a new one. */
function keep(load: Load): Current {
  let made: { by: () => Platform; platform: Platform } | undefined
  return async () => {
    const { createPlatform } = await load()
    if (made?.by !== createPlatform) made = { by: createPlatform, platform: createPlatform() }
    return made.platform
  }
}

/** Answers everything below "/api". */
function answerApi(current: Current): Connect.NextHandleFunction {
  return async (request, response, next) => {
    if (!request.url?.startsWith('/api/')) return next()
    // Any website can send a request here, and some need no session.
    if (!isOwnPage(request)) return response.writeHead(403).end()
    try {
      const platform = await current()
      // Pages go by the server's clock, and a switch may move it.
      response.setHeader('Date', platform.world.clock.now().toUTCString())
      await send(await platform.fetch(toRequest(request)), request, response)
    } catch (error) {
      // No answer at all: the switch for a lost connection was thrown, or the program is broken.
      if (!(error instanceof TypeError)) console.error(error)
      response.destroy()
    }
  }
}

/** What has a hash in its name never changes, so browsers needn't ask for it again. */
const keepAssets: Connect.NextHandleFunction = (request, response, next) => {
  if (request.url?.startsWith('/assets/')) response.setHeader('Cache-Control', 'public, max-age=31536000, immutable')
  next()
}

/** Built pages are files: "/dashboard/orders" is dist/dashboard/orders/index.html, and unknown addresses are 404.html. */
const servePages: Connect.NextHandleFunction = (request, response, next) => {
  response.setHeader('Content-Security-Policy', "frame-ancestors 'none'")
  const path = new URL(request.url ?? '/', 'http://localhost').pathname
  if (!/\.\w+$/.test(path)) {
    const page = `${path.replace(/\/$/, '')}/index.html`
    request.url = existsSync(resolve('dist', `.${page}`)) ? page : '/404.html'
  }
  next()
}

/** Mounts the local platform on the development and preview servers. */
export function localPlatform(): Plugin {
  return {
    name: 'local-platform',
    config() {
      if (usesLocalPlatform()) announceOutside()
    },
    configureServer(server) {
      if (process.env.VITEST || !usesLocalPlatform()) return
      const current = keep(() => server.ssrLoadModule('/platform/platform.ts') as ReturnType<Load>)
      server.middlewares.use(answerApi(current))
      openOutside(current, server.httpServer)
    },
    configurePreviewServer(server) {
      if (usesLocalPlatform()) {
        const current = keep(() => import(pathToFileURL(resolve('build/platform.js')).href))
        server.middlewares.use(answerApi(current))
        openOutside(current, server.httpServer)
      }
      server.middlewares.use(keepAssets)
      server.middlewares.use(servePages)
    },
  }
}
