/** Hands a file to the user under a name that every system can store. */
export async function triggerDownload(content: Blob, fileName: string) {
  // biome-ignore lint/suspicious/noControlCharactersInRegex: they are what a file's name must lose
  const name = fileName.replace(/[/\\\x00-\x1f\x7f]/g, '')
  const address = URL.createObjectURL(content)
  const link = document.createElement('a')
  link.href = address
  link.download = name
  link.click()
  URL.revokeObjectURL(address)
}
