import type { Supplier } from '@/data/inventory/suppliers'
import { formatPhone } from '@/ui/format'
import { tellApart } from '@/ui/picker/options'

/** What suppliers are called where one is chosen: those of one name by their phone number or address, too. */
export const supplierNames = (suppliers?: Supplier[]) =>
  tellApart(suppliers, ({ phone, address }) => (phone ? formatPhone(phone) : address))
