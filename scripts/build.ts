import { createHash } from 'node:crypto'
import { mkdir, readFile, writeFile } from 'node:fs/promises'
import { dirname, join, resolve } from 'node:path'
import { pathToFileURL } from 'node:url'
import { build, normalizePath, parseSync, type Rolldown, Visitor } from 'vite'

type Prerender = typeof import('../src/prerender')

/** The file of each address's screen, as the route table names it; null for one that only leads elsewhere. */
async function readScreens() {
  const file = 'src/routes.tsx'
  const { program } = parseSync(file, await readFile(file, 'utf8'))
  const screens = new Map<string, string | null>()
  new Visitor({
    Property({ key, value }) {
      if (key.type !== 'Literal') return
      if (value.type === 'CallExpression') screens.set(String(key.value), null)
      if (value.type !== 'ArrowFunctionExpression') return
      if (value.body.type !== 'ImportExpression' || value.body.source.type !== 'Literal') return
      screens.set(String(key.value), `${String(value.body.source.value).replace('@/', 'src/')}.tsx`)
    },
  }).visit(program)
  return screens
}

/** Answers, for an address, the built scripts of its screen, so that a page can ask for them at once. */
async function readScripts({ output }: Rolldown.RolldownOutput, framesOf: Prerender['framesOf']) {
  const chunks = output.filter((file) => file.type === 'chunk')
  const screens = await readScreens()
  const scriptsOf = (file: string, seen: Set<string>) => {
    if (seen.has(file)) return
    seen.add(file)
    for (const needed of chunks.find((chunk) => chunk.fileName === file)?.imports ?? []) scriptsOf(needed, seen)
  }
  return (address: string) => {
    const scripts = new Set<string>()
    for (const module of [...framesOf(address), screens.get(address)]) {
      if (module === null) continue
      const chunk = module && chunks.find(({ moduleIds }) => moduleIds.includes(normalizePath(resolve(module))))
      if (!chunk)
        throw new Error(`No screen was built for ${address}: ${module ?? 'its line in the route table names no file'}`)
      scriptsOf(chunk.fileName, scripts)
    }
    return scripts
  }
}

/** Writers of files and charts in full, in bytes. Whoever needs one has typed nothing yet that a new page would lose. */
const HEAVY = 190_000

/** Writes down what the browser should keep of this build, and answers the build's name. */
async function writeVersion({ output }: Rolldown.RolldownOutput) {
  const files = output.flatMap((file) => (file.type === 'chunk' && file.code.length < HEAVY ? [file.fileName] : []))
  const text = JSON.stringify(files)
  const version = createHash('sha256').update(text).digest('hex').slice(0, 8)
  await writeFile(`dist/assets/files-${version}.json`, text)
  return version
}

/** One HTML file per fixed address, holding what the page shows before any script has run. */
async function writePages(built: Rolldown.RolldownOutput) {
  const { fixedAddresses, framesOf, renderPage } = (await import(
    pathToFileURL(resolve('build/prerender.js')).href
  )) as Prerender
  const scriptsOf = await readScripts(built, framesOf)
  const name = `<meta name="version" content="${await writeVersion(built)}">`
  const empty = (await readFile('dist/index.html', 'utf8')).replace('</head>', `${name}</head>`)
  // Addresses with a variable part, such as invitations, get this page from the host.
  await writeFile('dist/404.html', empty)
  await writeFile('dist/index.html', empty)

  for (const address of fixedAddresses) {
    const preloads = [...scriptsOf(address)]
      .filter((file) => !empty.includes(file))
      .map((file) => `<link rel="modulepreload" crossorigin href="/${file}">`)
    const page = empty
      .replace('</head>', `${preloads.join('')}</head>`)
      .replace('<!--page-->', await renderPage(address))
    const file = join('dist', address, 'index.html')
    await mkdir(dirname(file), { recursive: true })
    await writeFile(file, page)
  }
  return fixedAddresses.length
}

/** The program for browsers goes to `dist/`, what runs in Node to `build/`. */
export default async function buildAll() {
  const built = (await build({ logLevel: 'warn' })) as Rolldown.RolldownOutput
  await build({
    logLevel: 'warn',
    build: {
      ssr: true,
      outDir: 'build',
      copyPublicDir: false,
      rollupOptions: { input: { prerender: 'src/prerender.tsx', platform: 'platform/platform.ts' } },
    },
  })
  const pages = await writePages(built)
  console.log(`Built ${pages} pages into dist/`)
}
