import { useParties } from '@/data/books/parties'
import { bookedId } from './party-groups'

/** Everybody about whom something can be booked, customers and suppliers too, each by the id that the books know. */
export function useBookedParties() {
  const read = useParties({ browse: true })
  const parties = (read.data?.data ?? []).flatMap((party) => {
    const id = bookedId(party)
    return id === undefined ? [] : { ...party, id }
  })
  return { read, parties }
}
