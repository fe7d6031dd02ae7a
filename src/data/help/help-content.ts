import { addonsBilling } from '@/data/help/articles/addons-billing'
import { assistantBasics } from '@/data/help/articles/assistant-basics'
import { cashbook } from '@/data/help/articles/cashbook'
import { courierSetup } from '@/data/help/articles/courier-setup'
import { customersManage } from '@/data/help/articles/customers-manage'
import { deliveryAutomation } from '@/data/help/articles/delivery-automation'
import { gettingStarted } from '@/data/help/articles/getting-started'
import { ordersBack } from '@/data/help/articles/orders-back'
import { ordersCreate } from '@/data/help/articles/orders-create'
import { ordersStatus } from '@/data/help/articles/orders-status'
import { paymentMethods } from '@/data/help/articles/payment-methods'
import { productsCreate } from '@/data/help/articles/products-create'
import { productsStock } from '@/data/help/articles/products-stock'
import { purchasesCorrect } from '@/data/help/articles/purchases-correct'
import { staffRoles } from '@/data/help/articles/staff-roles'
import { storefrontBasics } from '@/data/help/articles/storefront-basics'
import { tours } from '@/data/help/articles/tours'
import type { HelpContent } from './help'

/** The articles of the in-app help, in the order in which lists show them. They arrive with the first look at them. */
const content: HelpContent = {
  topics: [
    gettingStarted,
    productsCreate,
    productsStock,
    purchasesCorrect,
    ordersCreate,
    ordersStatus,
    ordersBack,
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

export default content
