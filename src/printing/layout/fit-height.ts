const STEPS = 20

/** A length between the least that still reads and the one that is set, which may itself be less. */
export const between = (least: number, set: number, share: number) =>
  Math.min(least, set) + Math.max(0, set - least) * share

/**
 * Draws a label as large as its height allows. `forms` are its contents, from all that it should show to what it can't do
 * without: the first counts whose least size fits. `share` is 1 for the sizes that are set, 0 for the least.
 */
export function fitHeight<Form>(forms: Form[], room: number, heightOf: (form: Form, share: number) => number) {
  const form = forms.find((one) => heightOf(one, 0) <= room) ?? forms[forms.length - 1]
  let step = STEPS
  while (step > 0 && heightOf(form, step / STEPS) > room) step--
  return { form, share: step / STEPS }
}
