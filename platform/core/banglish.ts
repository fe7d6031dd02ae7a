/** The Bengali consonants that a Latin letter stands for, roughly. */
const SOUNDS = Object.entries({
  k: 'কখ',
  g: 'গঘ',
  n: 'ঙঞণনং',
  c: 'চছ',
  j: 'জঝয',
  t: 'টঠতথৎ',
  d: 'ডঢদধ',
  p: 'প',
  f: 'ফ',
  b: 'বভ',
  m: 'ম',
  r: 'র',
  l: 'ল',
  s: 'শষস',
  h: 'হ',
})

const once = (sounds: string) => sounds.replace(/(.)\1+/g, '$1')

const latinSounds = (word: string) =>
  once(
    word
      .toLowerCase()
      .replace(/ph/g, 'f')
      .replace(/([bcdgjkst])h/g, '$1')
      .replace(/v/g, 'b')
      .replace(/z/g, 'j')
      .replace(/q/g, 'k')
      .replace(/[^bcdfghjklmnprst]/g, ''),
  )

const soundOf = (letter: string) => SOUNDS.find(([, letters]) => letters.includes(letter))?.[0] ?? ''

const bengaliSounds = (word: string) => once([...word].map(soundOf).join(''))

/** True when a word typed in Latin letters sounds like the beginning of a Bengali one: "rahim" is রহিম. */
export function soundsLike(typed: string, text: string | null | undefined) {
  const wanted = latinSounds(typed)
  if (wanted.length < 2 || !/[\u0980-\u09ff]/.test(text ?? '')) return false
  return (text ?? '').split(/\s+/).some((word) => bengaliSounds(word).startsWith(wanted))
}
