import { existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'
import { chromium } from 'playwright'
import { run, runTool } from './shell.ts'

const NAMES = ['chromium', 'chromium-browser', 'google-chrome-stable', 'google-chrome', 'chrome.exe']

/** The browser that the tests use: the one named in CHROMIUM, else one on the path, else the test tool's own. */
export function findChromium() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM
  const folders = (process.env.PATH ?? '').split(delimiter)
  const found = folders.flatMap((folder) => NAMES.map((name) => join(folder, name))).find(existsSync)
  return found ?? (existsSync(chromium.executablePath()) ? chromium.executablePath() : undefined)
}

/** Of two checks that begin side by side the second waits, and finds what the first has installed. */
const INSTALL = 'command -v chromium || { apt-get update -qq && apt-get install -y -qq chromium; }'

const isDebianRoot = () => process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')

/** Finds a Chromium, or installs one. */
export function ensureChromium() {
  if (findChromium()) return
  console.log('Installing Chromium for the tests…')
  if (isDebianRoot()) run('flock', ['/usr/bin/apt-get', 'sh', '-c', INSTALL])
  if (!findChromium()) runTool('playwright', 'install', 'chromium')
  if (findChromium()) return
  console.error('The tests need Chromium: install it, or set CHROMIUM to the path of its program.')
  process.exit(1)
}
