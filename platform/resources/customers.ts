import { define } from '../core/module'
import { seedCustomers } from '../engines/customer-seed'

export default define({ seed: seedCustomers, after: ['customer-labels'] })
