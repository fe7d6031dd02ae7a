import { readFileSync } from 'node:fs'
import type { Plugin } from 'vite'

const MODULE = 'virtual:app-release'
const FILE = 'public/app-release.json'

/** Lets the dashboard import the app's release manifest, which as a public file can't be imported by itself. */
export const appRelease = (): Plugin => ({
  name: 'app-release',
  resolveId: (id) => (id === MODULE ? `\0${MODULE}` : undefined),
  load: (id) => (id === `\0${MODULE}` ? `export default ${readFileSync(FILE, 'utf8')}` : undefined),
})
