// The one way in for every script: installs what is missing, then runs the TypeScript file of that name.
import { spawnSync } from 'node:child_process'
import { existsSync, rmSync, statSync, utimesSync } from 'node:fs'
import { fileURLToPath } from 'node:url'

const root = fileURLToPath(new URL('..', import.meta.url))
process.chdir(root)

const [major, minor] = process.versions.node.split('.').map(Number)
if (major < 20 || (major === 20 && minor < 19)) {
  console.error(`Marquelo needs Node 20.19 or newer; this is ${process.version}.`)
  process.exit(1)
}

if (existsSync('.env.local')) process.loadEnvFile('.env.local')

const installed = 'node_modules/.package-lock.json'
const isFirst = !existsSync(installed)
if (isFirst || statSync(installed).mtimeMs < statSync('package-lock.json').mtimeMs) {
  console.log('Installing packages…')
  // What an interrupted installation has left looks whole to "npm install", and never starts: "ci" begins from nothing.
  rmSync(installed, { force: true })
  const command = `npm ${isFirst ? 'ci' : 'install'} --no-audit --no-fund`
  const { status } = spawnSync(command, { stdio: 'inherit', shell: true })
  if (status !== 0) process.exit(status ?? 1)
  // A clock that was wrong at one of the two must not install again at each start.
  const isOf = new Date(Math.max(Date.now(), statSync('package-lock.json').mtimeMs + 1000))
  utimesSync(installed, isOf, isOf)
}

const { register } = await import('tsx/esm/api')
register()
const { default: script } = await import(`./${process.argv[2]}.ts`)
await script(process.argv.slice(3))
