/*
 * Reads and changes the notes of one customer. The requests share one path built from the
 * customer's id, and the read is cached under a key that begins with 'customer' and that id. The
 * changes hand useChange just this beginning, which as a prefix covers the notes along with
 * whatever else is cached for the same customer.
 */
import { useQuery } from '@tanstack/react-query'
import { type List, useChange } from '@/data/query'
import { get, post, put, remove } from '@/lib/api'

/** What the staff should know about a customer. */
export interface CustomerNote {
  id: number
  body: string
  author_name: string | null
  created_at: string
}

const path = (customerId: number) => `/v1/customers/${customerId}/notes`

export const useCustomerNotes = (customerId: number) =>
  useQuery({
    queryKey: ['customer', customerId, 'notes'],
    queryFn: () => get<List<CustomerNote>>(path(customerId)),
  })

export const useAddNote = (customerId: number) =>
  useChange((body: string, request_key) => post(path(customerId), { body, request_key }), [['customer', customerId]], {
    done: 'Note added',
    failed: 'Failed to add note',
  })

export const useUpdateNote = (customerId: number) =>
  useChange(
    ({ id, body }: { id: number; body: string }) => put(`${path(customerId)}/${id}`, { body }),
    [['customer', customerId]],
    { done: 'Note updated', failed: 'Failed to update note' },
  )

export const useDeleteNote = (customerId: number) =>
  useChange((id: number) => remove(`${path(customerId)}/${id}`), [['customer', customerId]], {
    done: 'Note deleted',
    failed: 'Failed to delete note',
  })
