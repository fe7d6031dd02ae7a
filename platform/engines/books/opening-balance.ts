import { OPENING } from '@/data/books/accounting'
import { cents } from '../../core/money'
import type { Shop } from '../../core/world'
import { categoryOf, entries, isOpening, type PartyReference, partyOf, post, postingsOf } from '../../records/books'
import { balanceOf } from './book-figures'
import { spendAdvances } from './entry-payments'

type Opened = PartyReference & { opening_balance?: string | null }

/**
 * What a customer owed before the books began, or a supplier was owed, as an entry of his own, which is paid like any
 * other. It is no income or expense of this shop's, and a changed figure books the difference.
 */
export function followOpening(shop: Shop, { opening_balance, ...party }: Opened, at = shop.stamp()) {
  const isOwed = party.type === 'customer'
  const kind = isOwed ? 'income' : 'expense'
  const party_id = partyOf(shop, party).id
  const known = entries(shop, kind).first((one) => isOpening(one) && one.party_id === party_id)
  const booked = known ? Math.abs(balanceOf(postingsOf(shop, known), 'owner_capital')) : 0
  const more = cents(cents(opening_balance) - booked)
  if (more === 0) return
  const entry =
    known ??
    entries(shop, kind).add({
      kind,
      reference_number: OPENING,
      date: shop.dayOf(at),
      created_at: at,
      note: 'Opening balance',
      category_id: categoryOf(shop, kind, isOwed ? 'Product Sales' : 'Product Purchase').id,
      party_id,
    })
  const lines = isOwed
    ? { accounts_receivable: more, owner_capital: -more }
    : { owner_capital: more, accounts_payable: -more }
  post(shop, { type: 'capital', event: 'capital', lines, entry, created_at: at })
  spendAdvances(shop, party_id)
}
