// The one way in for every script: installs what is missing, then runs the TypeScript file of that name.
import { spawnSync } from 'node:child_process'
import { existsSync, statSync } from 'node:fs'
import { fileURLToPath } from 'node:url'

const root = fileURLToPath(new URL('..', import.meta.url))
process.chdir(root)

const [major, minor] = process.versions.node.split('.').map(Number)
if (major < 20 || (major === 20 && minor < 19)) {
  console.error(`Marquelo needs Node 20.19 or newer; this is ${process.version}.`)
  process.exit(1)
}

const installed = 'node_modules/.package-lock.json'
if (!existsSync(installed) || statSync(installed).mtimeMs < statSync('package-lock.json').mtimeMs) {
  console.log('Installing packages…')
  const { status } = spawnSync('npm install --no-audit --no-fund', { stdio: 'inherit', shell: true })
  if (status) process.exit(status)
}

const { register } = await import('tsx/esm/api')
register()
const { default: script } = await import(`./${process.argv[2]}.ts`)
await script(process.argv.slice(3))
