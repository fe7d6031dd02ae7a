const ALPHABET = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ234567'
const STEP = 30_000

/** A fresh secret for an authenticator app. */
export const newSecret = () =>
  [...crypto.getRandomValues(new Uint8Array(32))].map((byte) => ALPHABET[byte % ALPHABET.length]).join('')

function decode(secret: string) {
  const bits = [...secret].map((letter) => ALPHABET.indexOf(letter).toString(2).padStart(5, '0')).join('')
  return Uint8Array.from(bits.match(/.{8}/g) ?? [], (byte) => Number.parseInt(byte, 2))
}

/** The six digits that an authenticator app shows at a moment. */
export async function totp(secret: string, at: Date, drift = 0) {
  const counter = new DataView(new ArrayBuffer(8))
  counter.setBigUint64(0, BigInt(Math.floor(at.getTime() / STEP) + drift))
  const key = await crypto.subtle.importKey('raw', decode(secret), { name: 'HMAC', hash: 'SHA-1' }, false, ['sign'])
  const hash = new DataView(await crypto.subtle.sign('HMAC', key, counter.buffer))
  const number = hash.getUint32(hash.getUint8(19) & 15) & 0x7fffffff
  return String(number % 1_000_000).padStart(6, '0')
}

/** Takes the current code and its neighbours, since clocks differ. */
export async function isCurrentCode(secret: string, code: string, at: Date) {
  const codes = await Promise.all([-1, 0, 1].map((drift) => totp(secret, at, drift)))
  return codes.includes(code)
}
