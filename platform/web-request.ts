import type { IncomingMessage, ServerResponse } from 'node:http'
import { Readable } from 'node:stream'
import { gzipSync } from 'node:zlib'

/** A request as the platform takes it, which runs in browsers too. */
export function toRequest(message: IncomingMessage) {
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
export async function send(answer: Response, request: IncomingMessage, response: ServerResponse) {
  const isRecord = answer.headers.get('Content-Type')?.includes('json')
  if (isRecord && request.headers['accept-encoding']?.includes('gzip')) {
    answer.headers.set('Content-Encoding', 'gzip')
    response.writeHead(answer.status, Object.fromEntries(answer.headers))
    return response.end(gzipSync(await answer.arrayBuffer()))
  }
  response.writeHead(answer.status, Object.fromEntries(answer.headers))
  if (answer.body) {
    for await (const part of answer.body as unknown as AsyncIterable<Uint8Array>) {
      // Nobody listens any more.
      if (response.destroyed) break
      response.write(part)
    }
  }
  response.end()
}
