import type { ComponentType } from 'react'
import type { SectionScope } from '@/data/storefront/section-documents'

export type LoadScreen = () => Promise<{ default: ComponentType }>

// Every address of the dashboard and the screen that it shows. A "$" begins a variable part.

/** Where most visits begin: it only sends, and so loads nothing of what others read with. */
export const sendingPages: Record<string, LoadScreen> = {
  '/login': () => import('@/auth/sign-in/login-page'),
}

/** The other pages without a session, drawn whole. */
export const publicPages: Record<string, LoadScreen> = {
  '/register': () => import('@/auth/sign-up/register-page'),
  '/impersonate': () => import('@/auth/handoff-page'),
  '/invite/{-$token}': () => import('@/auth/invitation/invitation-page'),
  '/pay/subscription': () => import('@/auth/plan-payment/pay-link-page'),
  '/pay/subscription/done': () => import('@/auth/plan-payment/receipt-page'),
}

/** Pages that fill the window, for who is signed in. */
export const windowPages: Record<string, LoadScreen> = {
  '/dashboard/pos': () => import('@/counter/pos-page'),
}

/** One editor arranges all pages of the storefront. */
const sectionsOf =
  (scope: SectionScope): LoadScreen =>
  async () => {
    const { SectionsEditor } = await import('@/storefront/sections/sections-editor')
    return { default: () => <SectionsEditor scope={scope} /> }
  }

/** Pages inside the dashboard's frame, by the folders that hold them. */
export const dashboardPages: Record<string, LoadScreen> = {
  '/dashboard': () => import('@/insights/home/home-page'),
  '/dashboard/activity': () => import('@/insights/activity/activity-log-page'),
  '/dashboard/analytics/inventory/health': () => import('@/insights/reports/inventory-health-page'),
  '/dashboard/reports': () => import('@/insights/reports/reports-page'),
  '/dashboard/reports/view': () => import('@/insights/reports/report-view-page'),

  '/dashboard/orders': () => import('@/orders/list/orders-page'),
  '/dashboard/orders/bulk': () => import('@/orders/bulk/orders-bulk-page'),
  '/dashboard/orders/campaign-links': () => import('@/orders/campaigns/campaign-links-page'),
  '/dashboard/orders/campaign-links/edit': () => import('@/orders/campaigns/builder/edit-campaign-page'),
  '/dashboard/orders/campaign-links/new': () => import('@/orders/campaigns/builder/new-campaign-page'),
  '/dashboard/orders/dashboard': () => import('@/orders/dashboard/orders-dashboard-page'),
  '/dashboard/orders/detail': () => import('@/orders/detail/order-detail-page'),
  '/dashboard/orders/links': () => import('@/orders/links/order-links-page'),

  '/dashboard/registers': () => import('@/counter/till/registers-page'),

  '/dashboard/coupons': () => import('@/customers/coupons/coupons-page'),
  '/dashboard/customers': () => import('@/customers/list/customers-page'),
  '/dashboard/customers/bulk': () => import('@/customers/bulk/customers-bulk-page'),
  '/dashboard/customers/detail': () => import('@/customers/detail/customer-detail-page'),
  '/dashboard/customers/labels': () => import('@/customers/labels/customer-labels-page'),

  '/dashboard/brands': () => import('@/catalogue/brands/brands-page'),
  '/dashboard/categories': () => import('@/catalogue/categories/product-categories-page'),
  '/dashboard/labels': () => import('@/catalogue/labels/product-labels-page'),
  '/dashboard/media': () => import('@/catalogue/media/media-library-page'),
  '/dashboard/products': () => import('@/catalogue/products/products-page'),
  '/dashboard/products/attributes': () => import('@/catalogue/attributes/attributes-page'),
  '/dashboard/products/bulk': () => import('@/catalogue/bulk/products-bulk-page'),
  '/dashboard/products/detail': () => import('@/catalogue/product/product-detail-page'),
  '/dashboard/products/detail/edit': () => import('@/catalogue/product-form/edit-product-page'),
  '/dashboard/products/new': () => import('@/catalogue/product-form/new-product-page'),

  '/dashboard/inventory': () => import('@/inventory/overview/inventory-page'),
  '/dashboard/inventory/adjustments': () => import('@/inventory/adjustments/stock-adjustments-page'),
  '/dashboard/inventory/cycle-counts': () => import('@/inventory/counts/cycle-counts-page'),
  '/dashboard/inventory/cycle-counts/detail': () => import('@/inventory/counts/cycle-count-detail-page'),
  '/dashboard/inventory/dashboard': () => import('@/inventory/dashboard/inventory-dashboard-page'),
  '/dashboard/inventory/expiry': () => import('@/inventory/receiving/expiry-page'),
  '/dashboard/inventory/import': () => import('@/inventory/counts/bulk-stock-import-page'),
  '/dashboard/inventory/lots': () => import('@/inventory/receiving/lots-page'),
  '/dashboard/inventory/movements': () => import('@/inventory/movements/stock-movements-page'),
  '/dashboard/inventory/receive': () => import('@/inventory/receiving/quick-receive-page'),
  '/dashboard/inventory/serials': () => import('@/inventory/receiving/serials-page'),
  '/dashboard/inventory/warehouses': () => import('@/inventory/warehouses/warehouses-page'),
  '/dashboard/inventory/warehouses/detail': () => import('@/inventory/warehouses/warehouse-detail-page'),
  '/dashboard/inventory/waste': () => import('@/inventory/waste/waste-page'),
  '/dashboard/purchase-orders': () => import('@/inventory/purchases/purchase-orders-page'),
  '/dashboard/purchase-orders/new': () => import('@/inventory/purchases/new-purchase-order-page'),
  '/dashboard/suppliers': () => import('@/inventory/suppliers/suppliers-page'),
  '/dashboard/suppliers/lead-times': () => import('@/inventory/suppliers/lead-times-page'),

  '/dashboard/couriers': () => import('@/delivery/couriers/couriers-page'),
  '/dashboard/shipments': () => import('@/delivery/shipments/shipments-page'),
  '/dashboard/shipments/detail': () => import('@/delivery/shipments/shipment-detail-page'),
  '/dashboard/shipping/automation': () => import('@/delivery/automation/delivery-automation-page'),
  '/dashboard/shipping/zones': () => import('@/delivery/zones/shipping-zones-page'),

  '/dashboard/fraud': () => import('@/fraud/overview/fraud-overview-page'),
  '/dashboard/fraud/pending': () => import('@/fraud/held/fraud-pending-page'),
  '/dashboard/fraud/settings': () => import('@/fraud/settings/fraud-settings-page'),
  '/dashboard/fraud/verifications': () => import('@/fraud/verifications/fraud-verifications-page'),

  '/dashboard/inventory/barcodes': () => import('@/printing/product-labels/barcode-labels-page'),
  '/dashboard/orders/shipping-labels': () => import('@/printing/parcel-labels/shipping-labels-page'),
  '/dashboard/settings/printing': () => import('@/printing/settings/print-settings-page'),

  '/dashboard/accounting': () => import('@/books/accounting-page'),
  '/dashboard/accounting/cashbook': () => import('@/books/cash/cashbook-page'),
  '/dashboard/accounting/categories': () => import('@/books/categories/categories-page'),
  '/dashboard/accounting/courier-cod': () => import('@/books/settlements/courier-settlements-page'),
  '/dashboard/accounting/dashboard': () => import('@/books/dashboard/accounting-dashboard-page'),
  '/dashboard/accounting/expenses': () => import('@/books/entries/expenses-page'),
  '/dashboard/accounting/income': () => import('@/books/entries/income-page'),
  '/dashboard/accounting/manual-claims': () => import('@/books/payments/payments-page'),
  '/dashboard/accounting/parties': () => import('@/books/parties/parties-page'),
  '/dashboard/accounting/payment-links': () => import('@/books/payments/payments-page'),
  '/dashboard/accounting/payment-methods': () => import('@/books/payment-methods-page'),
  '/dashboard/accounting/payments': () => import('@/books/payments/payments-page'),
  '/dashboard/accounting/transactions': () => import('@/books/ledger/transactions-page'),

  '/dashboard/storefront/configuration': () => import('@/storefront/address/storefront-address-page'),
  '/dashboard/storefront/customize': () => import('@/storefront/theme/theme-customizer-page'),
  '/dashboard/storefront/pages': () => import('@/storefront/pages/custom-pages-page'),
  '/dashboard/storefront/sections': () => import('@/storefront/sections/pages-hub-page'),
  '/dashboard/storefront/sections/cart': sectionsOf('cart'),
  '/dashboard/storefront/sections/category': sectionsOf('collection'),
  '/dashboard/storefront/sections/custom-page': sectionsOf('page'),
  '/dashboard/storefront/sections/home': sectionsOf('home'),
  '/dashboard/storefront/sections/product': sectionsOf('product'),
  '/dashboard/storefront/themes': () => import('@/storefront/themes/theme-library-page'),

  '/dashboard/roles': () => import('@/staff/roles/roles-page'),
  '/dashboard/roles/create': () => import('@/staff/roles/create-role-page'),
  '/dashboard/roles/edit': () => import('@/staff/roles/edit-role-page'),
  '/dashboard/users': () => import('@/staff/users/users-page'),
  '/dashboard/users/detail': () => import('@/staff/member/user-detail-page'),
  '/dashboard/users/permissions': () => import('@/staff/narrowing/user-permissions-page'),

  '/dashboard/addons': () => import('@/settings/addons/addons-page'),
  '/dashboard/download-app': () => import('@/settings/app/download-app-page'),
  '/dashboard/integrations': () => import('@/settings/channels/integrations-page'),
  '/dashboard/refer': () => import('@/settings/referrals/referral-page'),
  '/dashboard/settings': () => import('@/settings/store/store-settings-page'),
  '/dashboard/settings/accounting': () => import('@/settings/accounting/accounting-settings-page'),
  '/dashboard/settings/inventory': () => import('@/settings/inventory/inventory-settings-page'),
  '/dashboard/settings/notifications': () => import('@/settings/notifications/email-notifications-page'),
  '/dashboard/settings/notifications/logs': () => import('@/settings/notifications/delivery-log-page'),
  '/dashboard/settings/notifications/push': () => import('@/settings/notifications/push-preferences-page'),
  '/dashboard/settings/notifications/sms': () => import('@/settings/notifications/sms-notifications-page'),
  '/dashboard/settings/orders': () => import('@/settings/orders/order-settings-page'),
  '/dashboard/settings/payments': () => import('@/settings/payments/payment-settings-page'),
  '/dashboard/settings/tax': () => import('@/settings/tax/tax-settings-page'),
  '/dashboard/settings/tracking': () => import('@/settings/tracking/tracking-settings-page'),

  '/dashboard/billing': () => import('@/billing/billing-page'),
  '/dashboard/profile': () => import('@/profile/profile-page'),
  '/dashboard/help': () => import('@/help/help-center-page'),

  '/dashboard/$page/$': () => import('@/shell/missing-page'),
}
