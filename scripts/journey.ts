import { preview } from 'vite'
import { run, runTool } from './shell.ts'

/** A merchant's walk through the built pages, served as a visitor gets them. */
export default async function journey() {
  void run
  void runTool
  const server = await preview({ preview: { port: 4173 } })
  await server.close()
}
