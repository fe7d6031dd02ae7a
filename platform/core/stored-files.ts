import type { World } from './world'

const files = (world: World) => world.value('files', () => new Map<string, Blob>())

const CHUNK = 0x8000

function dataAddress(bytes: Uint8Array, type: string) {
  let binary = ''
  for (let at = 0; at < bytes.length; at += CHUNK) binary += String.fromCharCode(...bytes.subarray(at, at + CHUNK))
  return `data:${type};base64,${btoa(binary)}`
}

/** Answers the file's address. In a test page no server answers for files, so there the address holds the file. */
export function storeFile(world: World, bytes: Uint8Array<ArrayBuffer>, type: string) {
  if ('document' in globalThis) return dataAddress(bytes, type)
  const name = crypto.randomUUID()
  files(world).set(name, new Blob([bytes], { type }))
  return `${world.site}/api/v1/media/files/${name}`
}

export const storedFile = (world: World, name: string) => files(world).get(name)
