import { ensureChromium } from './chromium'
import { runTool } from './shell'

/** Runs the tests, or only those whose file names are given. */
export default function test(files: string[] = []) {
  ensureChromium()
  if (!runTool('vitest', 'run', ...files)) process.exit(1)
}
