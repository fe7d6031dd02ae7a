/*
 * Joins the separately written help topics and the guided tours into one object that the compiler
 * checks against HelpContent. A new article needs both an import and a place in `topics`: with the
 * import alone it appears nowhere, and its position in the array, not among the imports, sets
 * where it is listed.
 */
import type { HelpContent } from './help'
import { addonsBilling } from './help-articles/addons-billing'
import { assistantBasics } from './help-articles/assistant-basics'
import { cashbook } from './help-articles/cashbook'
import { courierSetup } from './help-articles/courier-setup'
import { customersManage } from './help-articles/customers-manage'
import { deliveryAutomation } from './help-articles/delivery-automation'
import { gettingStarted } from './help-articles/getting-started'
import { ordersCreate } from './help-articles/orders-create'
import { ordersStatus } from './help-articles/orders-status'
import { paymentMethods } from './help-articles/payment-methods'
import { productsCreate } from './help-articles/products-create'
import { productsStock } from './help-articles/products-stock'
import { staffRoles } from './help-articles/staff-roles'
import { storefrontBasics } from './help-articles/storefront-basics'
import { tours } from './help-articles/tours'

/** The articles of the in-app help, in the order in which lists show them. They arrive with the first look at them. */
const content: HelpContent = {
  topics: [
    gettingStarted,
    productsCreate,
    productsStock,
    ordersCreate,
    ordersStatus,
    customersManage,
    courierSetup,
    deliveryAutomation,
    paymentMethods,
    cashbook,
    storefrontBasics,
    addonsBilling,
    staffRoles,
    assistantBasics,
  ],
  tours,
}

/**
 * As the default export, the content is what a dynamic `import()` yields under `default`. A static
 * import would put these long texts into the importer's own load.
 */
export default content
