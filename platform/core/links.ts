/** Whether a link would run a program in the customer's browser, however it is written. */
export const isScriptLink = (address: string) =>
  // biome-ignore lint/suspicious/noControlCharactersInRegex: browsers skip them too
  /^[\u0000-\u0020]*(javascript|vbscript|data):/i.test(address.replace(/[\t\r\n]/g, ''))
