import type { World } from './world'

const toHex = (bytes: ArrayBuffer) =>
  [...new Uint8Array(bytes)].map((byte) => byte.toString(16).padStart(2, '0')).join('')

/** Proves to the websocket that the platform let this connection into this channel. */
export async function signChannel(world: World, socketId: string, channel: string) {
  const { secret } = world.value('channel-secret', () => ({ secret: crypto.getRandomValues(new Uint8Array(32)) }))
  const key = await crypto.subtle.importKey('raw', secret, { name: 'HMAC', hash: 'SHA-256' }, false, ['sign'])
  return toHex(await crypto.subtle.sign('HMAC', key, new TextEncoder().encode(`${socketId}:${channel}`)))
}

/** The channel on which a shop's events go out. */
export const channelOf = (shopId: number) => `private-store.${shopId}`
