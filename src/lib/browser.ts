/** Addresses come from the server and from users: only pages and the messenger are opened, never a script. */
const OPENED = ['http:', 'https:', 'blob:', 'fb-messenger:']

const page = (address: string) => {
  const { protocol, href } = new URL(address, window.location.href)
  if (OPENED.includes(protocol)) return href
  throw new Error(`This address can't be opened: ${address}`)
}

/** Every full page load and new window goes through here, so that tests can watch them instead of following them. */
export const browser = {
  load: (address: string) => window.location.assign(page(address)),
  replace: (address: string) => window.location.replace(page(address)),
  reload: () => window.location.reload(),
  open: (address: string) => window.open(page(address), '_blank', 'noopener,noreferrer'),
}
