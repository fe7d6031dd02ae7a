const PROVIDERS = [
  ['YouTube', /youtube\.com\/|youtu\.be\//i],
  ['Vimeo', /vimeo\.com\//i],
  ['Facebook', /facebook\.com\/|fb\.watch\//i],
  ['Video file', /\.(mp4|webm|ogv|ogg|mov|m4v)([?#]|$)/i],
] as const

/** The player that the storefront shows a video address in; none where it would skip it. */
export function detectVideoProvider(address: string) {
  const url = address.trim()
  if (!/^https?:\/\//i.test(url)) return undefined
  return PROVIDERS.find(([, pattern]) => pattern.test(url))?.[0]
}
