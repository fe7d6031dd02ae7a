const PATIENCE = 10_000
const MOST_STEPS = 3

/** This machine and its own network, by name or by number. */
const PRIVATE_HOST =
  /^(localhost|0\..*|10\..*|127\..*|169\.254\..*|172\.(1[6-9]|2\d|3[01])\..*|192\.168\..*|\[.*\]|[^.]*|.*\.(localhost|local|internal|lan))$/

function checkPublic({ protocol, hostname }: URL) {
  if (!['http:', 'https:'].includes(protocol) || PRIVATE_HOST.test(hostname)) {
    throw new Error('Only public web addresses can be fetched.')
  }
}

async function readUpTo(response: Response, mostBytes: number) {
  const parts: Uint8Array[] = []
  let size = 0
  for (const reader = response.body?.getReader(); reader; ) {
    const { done, value } = await reader.read()
    if (done) break
    size += value.length
    if (size > mostBytes) {
      await reader.cancel()
      throw new Error('The file is too large.')
    }
    parts.push(value)
  }
  return new Uint8Array(await new Blob(parts as BlobPart[]).arrayBuffer())
}

/** Fetches a public file, with limits of size and time. Wherever an address leads on to is checked as well. */
export async function download(address: string, mostBytes: number) {
  let url = new URL(address)
  const signal = AbortSignal.timeout(PATIENCE)
  for (let step = 0; step <= MOST_STEPS; step++) {
    checkPublic(url)
    const response = await fetch(url, { signal, redirect: 'manual' })
    const next = response.headers.get('Location')
    if (response.ok) return readUpTo(response, mostBytes)
    if (response.status < 300 || response.status >= 400 || !next) {
      throw new Error(`The address answered ${response.status}.`)
    }
    url = new URL(next, url)
  }
  throw new Error('The address leads in circles.')
}
