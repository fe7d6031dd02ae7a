import { existsSync } from 'node:fs'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { resolve } from 'node:path'
import { Readable } from 'node:stream'
import { pathToFileURL } from 'node:url'
import { gzipSync } from 'node:zlib'
import { type Connect, loadEnv, type Plugin } from 'vite'
import type { Platform } from './platform'
import { announceWebsocket, openWebsocket } from './websocket.ts'

type Load = () => Promise<{ createPlatform: () => Platform }>
type Current = () => Promise<Platform>

/** Without the address of a platform the dashboard brings its own. */
export const usesLocalPlatform = () =>
  !(process.env.VITE_API_ADDRESS || loadEnv('production', process.cwd()).VITE_API_ADDRESS)

function toRequest(message: IncomingMessage) {
  const hasBody = message.method !== 'GET' && message.method !== 'HEAD'
  return new Request(`http://${message.headers.host ?? 'localhost'}${message.url}`, {
    method: message.method,
    headers: Object.entries(message.headers).flatMap(([name, value]) =>
      typeof value === 'string' ? [[name, value] as [string, string]] : [],
    ),
    body: hasBody ? (Readable.toWeb(message) as ReadableStream) : undefined,
    duplex: 'half',
  } as RequestInit)
}

/** Hands an answer over: records small, as any platform on the internet does, and streams as they come. */
async function send(answer: Response, request: IncomingMessage, response: ServerResponse) {
  const isRecord = answer.headers.get('Content-Type')?.includes('json')
  if (isRecord && request.headers['accept-encoding']?.includes('gzip')) {
    answer.headers.set('Content-Encoding', 'gzip')
    response.writeHead(answer.status, Object.fromEntries(answer.headers))
    return response.end(gzipSync(await answer.arrayBuffer()))
  }
  response.writeHead(answer.status, Object.fromEntries(answer.headers))
  if (answer.body) for await (const part of answer.body as unknown as AsyncIterable<Uint8Array>) response.write(part)
  response.end()
}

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
    try {
      await send(await (await current()).fetch(toRequest(request)), request, response)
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
const servePages: Connect.NextHandleFunction = (request, _response, next) => {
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
      if (usesLocalPlatform()) announceWebsocket()
    },
    configureServer(server) {
      if (process.env.VITEST || !usesLocalPlatform()) return
      const current = keep(() => server.ssrLoadModule('/platform/platform.ts') as ReturnType<Load>)
      server.middlewares.use(answerApi(current))
      openWebsocket(current, server.httpServer)
    },
    configurePreviewServer(server) {
      if (usesLocalPlatform()) {
        const current = keep(() => import(pathToFileURL(resolve('build/platform.js')).href))
        server.middlewares.use(answerApi(current))
        openWebsocket(current, server.httpServer)
      }
      server.middlewares.use(keepAssets)
      server.middlewares.use(servePages)
    },
  }
}
