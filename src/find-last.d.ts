/** Of what came to arrays after ES2022, this alone is known to the oldest browsers that the README names. */
interface Array<T> {
  findLast(isMeant: (value: T, index: number, array: T[]) => unknown): T | undefined
}
