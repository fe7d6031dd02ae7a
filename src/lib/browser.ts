/** Every full page load and new window goes through here, so that tests can watch them instead of following them. */
export const browser = {
  load: (address: string) => window.location.assign(address),
  replace: (address: string) => window.location.replace(address),
  reload: () => window.location.reload(),
  open: (address: string) => window.open(address, '_blank', 'noopener,noreferrer'),
}
