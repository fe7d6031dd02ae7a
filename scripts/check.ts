import { createServer } from 'node:net'
import buildAll from './build'
import { ensureChromium } from './chromium'
import { runTool } from './shell'
import test from './test'

/** A port that nobody uses, so that neither a running dashboard nor another check is in the way. */
const findPort = () =>
  new Promise<number>((resolve, reject) => {
    const server = createServer().on('error', reject)
    server.listen(0, 'localhost', () => {
      const { port } = server.address() as { port: number }
      server.close(() => resolve(port))
    })
  })

/** Everything that must hold before a change lands: linter, types, tests, build, and a journey through the built pages. */
export default async function check() {
  ensureChromium()
  for (const [tool, ...args] of [['biome', 'check', '--error-on-warnings'], ['tsc']]) {
    if (!runTool(tool, ...args)) process.exit(1)
  }
  test()
  // The built pages know it.
  process.env.REALTIME_PORT ??= String(await findPort())
  await buildAll()
  const { default: journey } = await import('../tests/journey')
  await journey()
}
