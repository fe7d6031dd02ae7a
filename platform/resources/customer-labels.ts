import { define } from '../core/module'
import { seedLabels } from '../engines/customer-seed'

export default define({ seed: seedLabels })
