import buildAll from './build'
import { ensureChromium } from './chromium'
import { runTool } from './shell'
import test from './test'

/** Everything that must hold before a change lands: linter, types, tests, build, and a journey through the built pages. */
export default async function check() {
  ensureChromium()
  for (const [tool, ...args] of [['biome', 'check', '--error-on-warnings'], ['tsc']]) {
    if (!runTool(tool, ...args)) process.exit(1)
  }
  test()
  await buildAll()
  const { default: journey } = await import('../tests/journey')
  await journey()
}
