/** How the badge of a system role looks. */
export const ROLE_BADGE: Record<string, 'default' | 'outline'> = {
  manager: 'default',
  accountant: 'default',
  cashier: 'outline',
  staff: 'outline',
}

/** "sales.orders.placed_by" reads "Orders placed by". */
export function permissionLabel(permission: string) {
  const words = permission.split('.').slice(1).join(' ').replaceAll('_', ' ')
  return words.charAt(0).toUpperCase() + words.slice(1)
}
