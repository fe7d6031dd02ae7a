import { customerMark } from '@/customers/customer-mark'
import { isOwn, type Party, type PartyType, useParties } from '@/data/books/parties'
import { joinReads } from '@/ui/base/part-read'
import { tellApart } from '@/ui/picker/options'
import { bookedId } from './party-groups'

/** Said where customers who owe nothing were left out. */
export const LEFT_OUT = 'No results. Some customers who owe nothing are not listed here.'

const GROUPS: Record<PartyType, { group: string; order: number }> = {
  employee: { group: 'Employees', order: 0 },
  vendor: { group: 'Vendors / Suppliers', order: 1 },
  supplier: { group: 'Vendors / Suppliers', order: 1 },
  customer: { group: 'Customers', order: 2 },
  courier: { group: 'Couriers', order: 3 },
  other: { group: 'Other', order: 4 },
  manual: { group: 'Other', order: 4 },
}
const UNKNOWN = { group: 'Other', order: 99 }

const groupOf = (party: Party) => GROUPS[party.type] ?? UNKNOWN

/** Parties as a picker offers them: the store's own first, grouped by their type. */
export function partyOptions(parties: Party[]) {
  const labelOf = tellApart(parties, ({ phone, due }) => customerMark({ phone, outstanding_balance: due }))
  return [...parties]
    .sort((a, b) => Number(isOwn(b)) - Number(isOwn(a)) || groupOf(a).order - groupOf(b).order)
    .map((party) => ({
      value: String(party.id),
      label: labelOf(party),
      names: [party.name],
      group: groupOf(party).group,
    }))
}

/** Everybody about whom something can be booked, customers and suppliers too, each by the id that the books know. */
export function useBookedParties() {
  const [own, all] = [useParties(), useParties({ browse: true })]
  const others = (all.data?.data ?? []).filter((party) => !isOwn(party))
  const parties = [...(own.data?.data ?? []), ...others].flatMap((party) => {
    const id = bookedId(party)
    return id === undefined ? [] : { ...party, id }
  })
  return {
    parties,
    /** What a picker takes to offer them. */
    picker: {
      read: joinReads(own, all),
      options: partyOptions(parties),
      noResults: all.data?.isPart ? LEFT_OUT : undefined,
    },
  }
}
