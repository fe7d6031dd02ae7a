/*
 * Expands one table of modules, resources and actions into the catalogue for the role editor, the
 * flat list of permission keys, their readable names and the rights of the built-in roles.
 * `MODULES` becomes `HIERARCHY`, which is flattened into `ALL_RIGHTS`, from which `rights` picks
 * by whole key or by prefix. These constants are evaluated from top to bottom as the module loads,
 * so each has to stay below those it reads.
 */
import type { PermissionCatalogue } from '@/data/staff/staff'
import type { RoleRecord } from './rights'

/**
 * Each key is the end of a permission key and may itself hold a dot: `catalog.products` with
 * `cost_price.view` gives `catalog.products.cost_price.view`. A right therefore can't be split at
 * its last dot into resource and action.
 */
const ACTIONS = {
  view: 'View',
  operate: 'Operate',
  create: 'Create',
  update: 'Edit',
  delete: 'Delete',
  placed_by: 'Change who placed it',
  'cost_price.view': 'See cost prices',
  'video.edit': 'Edit videos',
  'video.delete': 'Delete videos',
}

/**
 * Derived from the keys above, so a misspelt action in `MODULES` fails to compile.
 */
type Action = keyof typeof ACTIONS

/**
 * `view` is left out because some resources have no such right of their own: `sales.orders` lists
 * only changes, while `sales.view` belongs to the screens around it.
 */
const CHANGES: Action[] = ['create', 'update', 'delete']

/** Each module with its resources: the beginning of their permission keys, what they are called, and their actions. */
const MODULES: Record<string, [label: string, ...resources: [key: string, label: string, ...actions: Action[]][]]> = {
  sales: [
    'Sales',
    ['sales', 'Sales screens', 'view'],
    ['sales.orders', 'Orders', ...CHANGES, 'placed_by'],
    ['sales.campaign_links', 'Campaign links', ...CHANGES, 'video.edit', 'video.delete'],
    ['sales.coupons', 'Coupons', ...CHANGES],
  ],
  fraud: ['Fraud checks', ['fraud', 'Screening', 'view', 'update']],
  catalog: [
    'Products',
    ['catalog', 'Product screens', 'view'],
    ['catalog.products', 'Products', ...CHANGES, 'cost_price.view'],
    ['catalog.groups', 'Categories, brands, labels and attributes', ...CHANGES],
  ],
  inventory: [
    'Inventory',
    ['inventory', 'Stock', 'view', 'update'],
    ['inventory.warehouses', 'Warehouses', ...CHANGES],
  ],
  purchasing: [
    'Purchasing',
    ['purchasing', 'Purchasing screens', 'view'],
    ['purchasing.purchase_orders', 'Purchase orders', ...CHANGES],
    ['purchasing.suppliers', 'Suppliers', ...CHANGES],
  ],
  delivery: [
    'Delivery',
    ['delivery', 'Shipments', 'view', ...CHANGES],
    ['delivery.couriers', 'Couriers', 'view', ...CHANGES],
    ['delivery.zones', 'Zones and charges', 'view', ...CHANGES],
  ],
  accounting: [
    'Accounting',
    ['accounting', 'Books', 'view', ...CHANGES],
    ['accounting.payments', 'Payments and payment links', 'view', 'create', 'update'],
    ['accounting.payment_methods', 'Payment methods', 'view', ...CHANGES],
  ],
  storefront: ['Storefront', ['storefront', 'Storefront', 'view', ...CHANGES]],
  settings: [
    'Settings',
    ['settings', 'Settings screens', 'view'],
    ['settings.store', 'Store settings', 'view', 'update'],
    ['settings.billing', 'Plan, wallet and add-ons', 'update'],
  ],
  staff: ['Employees', ['staff', 'Users', 'view', ...CHANGES], ['staff.roles', 'Roles', ...CHANGES]],
  reports: ['Reports', ['reports', 'Reports', 'view']],
  customers: ['Customers', ['customers', 'Customers', 'view', ...CHANGES]],
  pos: ['Counter', ['pos', 'Counter', 'operate']],
  activity: ['Activity', ['activity.logs', 'Activity log', 'view']],
  notifications: ['Notifications', ['notifications.push', 'Push notifications', 'view']],
}

/** What roles are made of, as the role editor shows it. */
export const HIERARCHY: PermissionCatalogue = Object.fromEntries(
  Object.entries(MODULES).map(([module, [label, ...resources]]) => [
    module,
    {
      label,
      resources: resources.map(([key, name, ...actions]) => ({
        key,
        label: name,
        permissions: Object.fromEntries(actions.map((action) => [action, `${key}.${action}`])),
      })),
      actions: ACTIONS,
    },
  ]),
)

/** Every right there is. */
export const ALL_RIGHTS = Object.values(HIERARCHY).flatMap(({ resources }) =>
  resources.flatMap(({ permissions }) => Object.values(permissions)),
)

/** A right as the role editor names it: "Shipments: View". */
export function rightName(right: string) {
  // Compares whole keys instead of cutting the text apart, since resource keys and actions can
  // both contain dots. `catalog.products.cost_price.view` is found under Products and gives
  // "Products: See cost prices".
  for (const { resources, actions } of Object.values(HIERARCHY)) {
    for (const { label, permissions } of resources) {
      const action = Object.keys(permissions).find((one) => permissions[one] === right)
      // Every module carries the full `ACTIONS` table, so whichever action was found has its
      // wording here.
      if (action) return `"${label}: ${actions[action]}"`
    }
  }
  // A key outside the catalogue is shown as it is, so the message that `Call.need` builds still
  // names something.
  return `"${right}"`
}

/** The rights named, and those whose keys begin with a named part. */
export const rights = (...named: string[]) =>
  ALL_RIGHTS.filter((right) => named.some((name) => right === name || right.startsWith(`${name}.`)))

/**
 * Withheld from the manager role below. Both names work as prefixes and cover whole resources:
 * here the create, update and delete rights of `staff.roles` and the update right of
 * `settings.billing`. An action added to either in `MODULES` is withheld too, without a change
 * here. A name that matches no key adds nothing and raises no error, so renaming a resource means
 * renaming it here as well.
 */
const OWNERS_OWN = rights('staff.roles', 'settings.billing')

/** The roles that every store has. */
export const SYSTEM_ROLES: Pick<RoleRecord, 'key' | 'label' | 'permissions'>[] = [
  { key: 'manager', label: 'Manager', permissions: ALL_RIGHTS.filter((right) => !OWNERS_OWN.includes(right)) },
  {
    key: 'accountant',
    label: 'Accountant',
    permissions: rights(
      'accounting',
      'purchasing',
      'reports',
      'sales.view',
      'customers.view',
      'catalog.view',
      'catalog.products.cost_price',
      'inventory.view',
      'settings.view',
    ),
  },
  {
    key: 'cashier',
    label: 'Cashier',
    permissions: rights(
      'pos',
      'sales.view',
      'sales.orders.create',
      'sales.orders.update',
      'catalog.view',
      'customers.view',
      'customers.create',
      'customers.update',
    ),
  },
  {
    key: 'staff',
    label: 'Staff',
    permissions: rights(
      'sales.view',
      'sales.orders.update',
      'catalog.view',
      'customers.view',
      'inventory.view',
      'inventory.update',
      'delivery.view',
      'delivery.create',
      'delivery.update',
      // Whoever sends parcels also calls back one that goes to the wrong address.
      'delivery.delete',
    ),
  },
]
