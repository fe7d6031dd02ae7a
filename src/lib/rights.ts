/** Roles can give these on every server. */
type CommonRight =
  | 'sales.view'
  | 'sales.orders.create'
  | 'sales.orders.placed_by'
  | 'sales.campaign_links.create'
  | 'sales.campaign_links.video.edit'
  | 'sales.campaign_links.video.delete'
  | 'fraud.view'
  | 'catalog.view'
  | 'catalog.products.create'
  | 'catalog.products.cost_price.view'
  | 'inventory.view'
  | 'purchasing.view'
  | 'purchasing.purchase_orders.create'
  | 'delivery.view'
  | 'delivery.couriers.view'
  | 'delivery.zones.view'
  | 'accounting.view'
  | 'accounting.payments.view'
  | 'accounting.payment_methods.view'
  | 'storefront.view'
  | 'settings.view'
  | 'settings.store.view'
  | 'staff.view'
  | 'staff.roles.create'
  | 'staff.roles.update'
  | 'staff.roles.delete'
  | 'reports.view'
  | 'customers.view'
  | 'pos.operate'
  | 'activity.logs.view'
  | 'notifications.push.view'

/** And these on some. Elsewhere everybody counts as holding them (`me.ts`). */
export const FINER_RIGHTS = [
  'sales.orders.update',
  'sales.orders.delete',
  'sales.campaign_links.update',
  'sales.campaign_links.delete',
  'sales.coupons.create',
  'sales.coupons.update',
  'catalog.products.update',
  'catalog.products.delete',
  'catalog.groups.create',
  'catalog.groups.update',
  'catalog.groups.delete',
  'inventory.update',
  'inventory.warehouses.create',
  'inventory.warehouses.update',
  'inventory.warehouses.delete',
  'purchasing.purchase_orders.update',
  'purchasing.suppliers.create',
  'purchasing.suppliers.update',
  'purchasing.suppliers.delete',
  'delivery.create',
  'delivery.update',
  'delivery.delete',
  'delivery.couriers.create',
  'delivery.couriers.update',
  'delivery.couriers.delete',
  'delivery.zones.create',
  'delivery.zones.update',
  'accounting.create',
  'accounting.payments.update',
  'accounting.payment_methods.create',
  'accounting.payment_methods.update',
  'accounting.payment_methods.delete',
  'storefront.create',
  'storefront.update',
  'storefront.delete',
  'settings.store.update',
  'settings.billing.update',
  'staff.create',
  'customers.create',
  'customers.update',
  'customers.delete',
] as const

/** What a screen may ask for. */
export type Right = CommonRight | (typeof FINER_RIGHTS)[number]
