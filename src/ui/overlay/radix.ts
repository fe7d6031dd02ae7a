export { Command } from 'cmdk'
export { Dialog, DropdownMenu, Popover } from 'radix-ui'
