const UNITS = new Set(
  [
    ...['tk', 'taka', 'bdt', 'pc', 'pcs', 'piece', 'pieces', 'kg', 'kgs', 'g', 'gm', 'gram', 'grams', 'ml', 'l', 'ltr'],
    ...['liter', 'liters', 'litre', 'litres', 'dozen', 'dozens', 'dz', 'box', 'boxes', 'pack', 'packs', 'packet'],
    ...[
      'packets',
      'pkt',
      'bag',
      'bags',
      'bottle',
      'bottles',
      'set',
      'sets',
      'pair',
      'pairs',
      'ft',
      'feet',
      'yard',
      'yards',
    ],
    ...['টাকা', 'পিস', 'টি', 'টা', 'কেজি', 'গ্রাম', 'লিটার', 'ডজন', 'বক্স', 'প্যাকেট', 'বস্তা', 'বোতল', 'সেট', 'জোড়া', 'ফুট', 'গজ'],
  ].map((unit) => unit.normalize()),
)

export const isUnit = (word: string) => UNITS.has(word)

/** The words of a text, without its figures. Some Bengali letters can be written in two ways. */
export const wordsOf = (text: string): string[] =>
  text
    .normalize()
    .toLowerCase()
    .match(/[\p{L}\p{M}]+/gu) ?? []

/** "14", "৳12,500/-", "25 kg": nothing but a figure, with or without its unit. */
export const isFigure = (text: string) => /\p{N}/u.test(text) && wordsOf(text).every(isUnit)
