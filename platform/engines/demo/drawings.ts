/** Little pictures for the demo shop. Each is a list of shapes in three shades: the colour itself, darker, lighter. */
const DRAWINGS = {
  tshirt: [
    'M22 13l-13 7 5 10 6-3v24h24V27l6 3 5-10-13-7c-2 4-5 6-10 6s-8-2-10-6z',
    'M22 13c2 4 5 6 10 6s8-2 10-6l-3-1c-1 3-3 5-7 5s-6-2-7-5z',
  ],
  shirt: [
    'M22 12l-13 8 5 10 6-3v25h24V27l6 3 5-10-13-8-10 5z',
    'M31 19h2v33h-2zM36 27h5v6h-5z',
    'M22 12l10 9 10-9-4-2H26z',
  ],
  panjabi: ['M24 8L11 15l3 20 6-2v23h24V33l6 2 3-20L40 8z', 'M31 12h2v17h-2zM20 52h24v2H20z', 'M26 7h12v4l-6 3-6-3z'],
  saree: [
    'M13 15h38v34H13z',
    'M22 15h1.5v34H22zM31 15h1.5v34H31zM40 15h1.5v34H40z',
    'M13 41h38v5H13zM17 21h2v2h-2zM26 27h2v2h-2zM35 21h2v2h-2zM44 27h2v2h-2zM17 33h2v2h-2zM35 33h2v2h-2z',
  ],
  dress: ['M25 9l-9 6 3 9 5-2-9 34h34l-9-34 5 2 3-9-9-6z', 'M23.500 26h17l.8 3H22.700z', 'M27 9h10l-5 9z'],
  trousers: ['M21 10h22l4 45H36l-4-28-4 28H17z', 'M20.600 10h22.800l.4 5H20.200z', 'M31 15h2v8h-2z'],
  shoe: ['M8 40c9 0 14-11 21-11 8 0 12 9 27 10v6H8z', 'M8 45h48v4H8z', 'M26 32l8 3-3 5-8-4z'],
  cap: ['M14 40c0-14 8-22 18-22s18 8 18 22z', 'M13 38h38v6H13z', 'M31 18h2v20h-2z'],
  bag: ['M15 24h34l4 30H11z', 'M23 27V22c0-8 3-13 9-13s9 5 9 13v5h-3v-5c0-6-2-10-6-10s-6 4-6 10v5z', 'M20 36h24v8H20z'],
  scarf: ['M23 9h18l-3 21 5 22H21l5-22z', 'M26 30h12l.6 3H25.400z', 'M21 48h22l1 5H20z'],
  cloth: ['M15 13h34v38H15z', 'M15 13h34v7H15z', 'M15 39h34v3H15zM15 45h34v2H15z'],
  bedding: [
    'M9 31h46v9H9z',
    'M9 42h46v9H9z',
    'M14 17h36a3 3 0 0 1 3 3v6a3 3 0 0 1-3 3H14a3 3 0 0 1-3-3v-6a3 3 0 0 1 3-3z',
  ],
  pillow: [
    'M12 20c13-3 27-3 40 0 2 8 2 16 0 24-13 3-27 3-40 0-2-8-2-16 0-24z',
    'M16 40c11 2 21 2 32 0v2c-11 2-21 2-32 0z',
    'M17 24c5-1 10-1 15-1v2c-5 0-10 0-15 1z',
  ],
  pot: [
    'M13 29h38v14c0 7-4 11-10 11H23c-6 0-10-4-10-11z',
    'M15 26c1-7 8-11 17-11s16 4 17 11zM6 31h7v5H6zM51 31h7v5h-7z',
    'M30 9h4v6h-4zM18 34h3v10h-3z',
  ],
  pan: ['M8 30h32v5c0 8-6 13-16 13S8 43 8 35z', 'M40 30h19v5H40z', 'M13 35h3c0 5 2 7 5 8l-1 2c-5-1-7-5-7-10z'],
  plate: ['M32 10a22 22 0 1 0 .1 0z', 'M32 17a15 15 0 1 0 .1 0z', 'M32 19a13 13 0 1 0 .1 0z'],
  mug: [
    'M14 16h28v30a6 6 0 0 1-6 6H20a6 6 0 0 1-6-6z',
    'M42 23h5a7 7 0 0 1 7 7v6a7 7 0 0 1-7 7h-5v-5h4a3 3 0 0 0 3-3v-4a3 3 0 0 0-3-3h-4z',
    'M19 22h3v20h-3z',
  ],
  bottle: ['M27 13h10v7l5 6v25a4 4 0 0 1-4 4H26a4 4 0 0 1-4-4V26l5-6z', 'M26 8h12v6H26z', 'M22 32h20v13H22z'],
  jar: ['M17 21h30v28a5 5 0 0 1-5 5H22a5 5 0 0 1-5-5z', 'M15 12h34v8H15z', 'M17 30h30v13H17z'],
  soap: [
    'M10 28a9 9 0 0 1 9-9h26a9 9 0 0 1 9 9v9a9 9 0 0 1-9 9H19a9 9 0 0 1-9-9z',
    'M19 43h26v2H19z',
    'M22 27h20a4 4 0 0 1 0 9H22a4 4 0 0 1 0-9z',
  ],
  bucket: ['M13 23h38l-5 28a4 4 0 0 1-4 3H22a4 4 0 0 1-4-3z', 'M11 18h42v6H11z', 'M20 29h3l3 19h-3z'],
  lamp: ['M23 10h18l9 22H14z', 'M30 32h4v17h-4zM21 49h22v5H21z', 'M27 13h4l-4 16h-5z'],
  fan: [
    'M32 7a19 19 0 1 0 .1 0z',
    'M30 45h4v7h-4zM20 51h24v4H20z',
    'M32 11a15 15 0 1 0 .1 0zm0 12c-3-3-3-8 0-9 4 0 5 5 2 9 4-1 8 1 8 4-1 4-6 3-9 0 1 4-1 8-4 8-4-1-3-6 0-9-4 1-8-1-8-4 1-4 6-3 8 0z',
  ],
  cooker: [
    'M12 27h40v17a9 9 0 0 1-9 9H21a9 9 0 0 1-9-9z',
    'M14 25c2-8 9-12 18-12s16 4 18 12zM29 9h6v4h-6z',
    'M25 36h14v8H25z',
  ],
  iron: [
    'M8 44c2-14 12-20 24-20h16l6 20z',
    'M8 44h46v6H8zM28 24c0-6 3-9 8-9h10v4H37c-3 0-4 2-4 5z',
    'M38 30h8l2 7H36z',
  ],
  box: ['M11 23l21 9v23l-21-9z', 'M53 23l-21 9v23l21-9z', 'M11 23l21-10 21 10-21 9z'],
} as const

/**
 * Follows from the keys above, so a new drawing is known to draw and readDrawing at once. Keys
 * have to be in lower case, since readDrawing searches a lowered text.
 */
export type Drawing = keyof typeof DRAWINGS

/** Hue, saturation and lightness. */
const COLOURS = {
  red: [355, 62, 52],
  maroon: [345, 50, 36],
  pink: [335, 65, 68],
  orange: [24, 80, 56],
  mustard: [42, 75, 52],
  green: [150, 42, 40],
  olive: [78, 32, 42],
  teal: [184, 48, 38],
  sky: [202, 62, 60],
  blue: [222, 56, 50],
  navy: [222, 45, 28],
  purple: [272, 38, 52],
  brown: [24, 38, 38],
  beige: [36, 38, 74],
  white: [210, 14, 86],
  grey: [215, 10, 56],
  black: [220, 12, 22],
} as const

/**
 * Follows from the keys in the same way; these too must be in lower case to be found in a
 * description.
 */
export type Colour = keyof typeof COLOURS

/** A small drawn picture as an address that needs no server. */
export function draw(drawing: Drawing, colour: Colour) {
  const [hue, saturation, lightness] = COLOURS[colour]
  // The darker shade is 72% of the lightness; the lighter one goes 60% of the way up to 100, so it
  // cannot pass white. Red with 52 gives 52, 37.44 and 80.8, rounded to 52, 37 and 81 below.
  const shades = [lightness, lightness * 0.72, lightness + (100 - lightness) * 0.6]
  // A path gets its shade by its place in the list, and later paths cover earlier ones. A drawing
  // can therefore have at most three: a fourth would find no shade and get NaN as its lightness.
  // More shapes in one shade go into the same path, each starting with its own M.
  const shapes = DRAWINGS[drawing].map(
    (path, index) => `<path fill="hsl(${hue} ${saturation}% ${Math.round(shades[index])}%)" d="${path}"/>`,
  )
  // A pale tint of the same hue, with half the saturation: 62 for red becomes 31. It fills the
  // whole square and has to come before the shapes, or it would hide them.
  const ground = `<path fill="hsl(${hue} ${Math.round(saturation / 2)}% 95%)" d="M0 0h64v64H0z"/>`
  // The paths are drawn on a grid of 64 by 64, which the viewBox scales to 512, so one unit is
  // eight pixels.
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="512" height="512" viewBox="0 0 64 64">${ground}${shapes.join('')}</svg>`
  // The encoding is needed because the percent signs of the colours would otherwise be read as
  // escapes within the address.
  return `data:image/svg+xml,${encodeURIComponent(svg)}`
}

/** A wide picture of woven cloth, as a ground for words. */
export function drawBanner(colour: Colour) {
  // The lightness of the colour is left out on purpose of the fixed shades below, so a banner is
  // about equally dark in every colour.
  const [hue, saturation] = COLOURS[colour]
  const shade = (lightness: number) => `hsl(${hue} ${saturation}% ${lightness}%)`
  // One tile of the weave: a dark ground, a stripe from x = 12 to 22 over the full height, and a
  // diamond around the point 44, 30. The stripe touches both the top and the bottom edge, so it
  // runs on unbroken from tile to tile.
  const cloth =
    `<pattern id="c" width="60" height="60" patternUnits="userSpaceOnUse"><path fill="${shade(20)}" d="M0 0h60v60H0z"/>` +
    `<path fill="${shade(26)}" d="M12 0h10v60H12z"/><path fill="${shade(44)}" d="M44 22l6 8-6 8-6-8z"/></pattern>`
  // Tiles of 60 fit exactly, 20 across and 8 down, so none is cut off at the edges.
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="1200" height="480">${cloth}<path fill="url(#c)" d="M0 0h1200v480H0z"/></svg>`
  return `data:image/svg+xml,${encodeURIComponent(svg)}`
}

/** What a description names first: "a red mug". Texts without a known thing or colour give a teal box. */
export function readDrawing(description: string) {
  // The match that stands first in the text wins. There is a word boundary only before the name,
  // so "mugs" still finds mug. Names starting at the same place are tried in the order of the
  // list, which is why panjabi has to stand before pan. Without the replacement, "t-shirt" would
  // be read as shirt, since the hyphen counts as a boundary.
  const named = <Name extends string>(names: Name[]) =>
    description
      .toLowerCase()
      .replace('t-shirt', 'tshirt')
      .match(new RegExp(`\\b(${names.join('|')})`))?.[1] as Name | undefined
  // Thing and colour are searched apart from each other, so either can fall back alone: "a mug"
  // becomes a teal mug, "something green" a green box.
  return {
    drawing: named(Object.keys(DRAWINGS) as Drawing[]) ?? 'box',
    colour: named(Object.keys(COLOURS) as Colour[]) ?? 'teal',
  }
}
