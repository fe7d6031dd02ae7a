import { preview } from 'vite'
import { announce } from './announce'
import buildAll from './build'

export default async function start() {
  await buildAll()
  const server = await preview()
  announce(server.resolvedUrls)
}
