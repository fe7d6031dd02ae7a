/** Whether a text is the whole address of a page on the web. No other kind becomes a link. */
export const isWebAddress = (text: string) => URL.canParse(text) && /^https?:$/.test(new URL(text).protocol)
