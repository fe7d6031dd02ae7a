/** A name that every system can store: without path signs and control characters. */
export const storableName = (name: string) => name.replace(/[/\\\p{Cc}]/gu, '')
