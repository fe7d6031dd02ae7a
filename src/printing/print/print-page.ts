/** Longer than this nobody waits for a letter or a logo. */
const PATIENCE = 5000

/** Prints what the page has marked with `data-print`, once its letters and pictures are there. */
export async function printPage() {
  const pictures = [...document.querySelectorAll<HTMLImageElement>('[data-print] img')]
  const ready = Promise.allSettled([document.fonts.ready, ...pictures.map((picture) => picture.decode())])
  await Promise.race([ready, new Promise((resolve) => setTimeout(resolve, PATIENCE))])
  window.print()
}
