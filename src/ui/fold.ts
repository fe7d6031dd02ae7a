/** For searches: without regard to case, nor to how a keyboard writes ড়, ঢ় and য়: as one sign, or as a letter and its dot. */
export const fold = (text: string) =>
  text
    .trim()
    .toLowerCase()
    .replace(/[\u09dc\u09dd\u09df]/g, (letter) => letter.normalize())
