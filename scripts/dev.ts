import { createServer } from 'vite'
import { announce } from './announce'

export default async function dev() {
  const server = await createServer()
  await server.listen()
  announce(server.resolvedUrls)
}
