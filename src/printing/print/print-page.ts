/** Longer than this nobody waits for a letter or a logo. */
const PATIENCE = 5000

const WEIGHTS = [400, 500, 600, 700, 800, 900]

let presses = 0

/**
 * Prints what the page has marked with `data-print`, once its letters and pictures are there. Asked again meanwhile, it
 * prints once, what is marked by then.
 */
export async function printPage() {
  const press = ++presses
  const sheets = [...document.querySelectorAll('[data-print]')]
  const ready = Promise.allSettled(sheets.flatMap((sheet) => [...letters(sheet), ...pictures(sheet)]))
    // By then labels have been fitted to their new letters, too.
    .then(() => document.fonts.ready)
  await Promise.race([ready, new Promise((resolve) => setTimeout(resolve, PATIENCE))])
  if (press !== presses) return
  // Without a sheet, or when it was closed or emptied meanwhile, the browser would print the page behind it.
  if (!sheets.some((sheet) => sheet.isConnected && sheet.matches('[data-print]'))) return
  // In the phone's app it answers once the paper has been chosen.
  await window.print()
}

/** A browser fetches the font of ৳ only after it has drawn a box in its place, so it is asked for here. */
function letters(sheet: Element) {
  const { fontFamily } = getComputedStyle(sheet.querySelector('.print-doc') ?? sheet)
  return WEIGHTS.map((weight) => document.fonts.load(`${weight} 1em ${fontFamily}`, sheet.textContent))
}

const pictures = (sheet: Element) => [...sheet.querySelectorAll('img')].map((picture) => picture.decode())
