/*
 * Keeps the notes written about customers. The notes of all customers of a shop share one table,
 * so the list filters by customer_id and findNote checks it before a change or a deletion. Author
 * and time are set when a note is added; an edit replaces the text alone.
 */
import type { Call } from '../core/call'
import { define } from '../core/module'
import { notFound, wrongField } from '../core/refusal'
import type { Shop } from '../core/world'
import { customers } from '../records/customers'

interface Note {
  id: number
  customer_id: number
  body: string
  author_name: string | null
  created_at: string
}

const notes = (shop: Shop) => shop.table<Note>('customer_notes', 'This note')

function findNote({ shop, id, params }: Call) {
  const note = notes(shop).find(params.noteId)
  // A note of another customer is answered as if it did not exist, so an id works only under its
  // own customer's path.
  if (note.customer_id !== id) throw notFound('This note')
  return note
}

const MOST = 2000

function read({ body }: Call) {
  const text = String(body.body ?? '').trim()
  // Length is measured after trimming, and exactly 2000 characters still pass: the problem is then
  // false.
  const problem = text ? text.length > MOST && `A note ends at ${MOST} characters.` : 'Write something first.'
  if (problem) throw wrongField('body', problem)
  return text
}

const show = ({ customer_id, ...note }: Note) => note

export default define({
  after: ['customers'],
  seed(shop) {
    // The sample notes need a customer to hang on, hence the place after the customers' seed.
    const [first] = customers(shop).all()
    const created_at = shop.stamp()
    const add = (author_name: string | null, body: string) =>
      notes(shop).add({ customer_id: first.id, author_name, created_at, body })
    add('Rafi Ahmed', 'Prefers parcels after 5 pm.')
    add(null, 'বিকাশে অগ্রিম দিতে রাজি।')
  },
  routes: {
    'GET /v1/customers/{id}/notes': ({ shop, id }) => ({
      data: notes(shop)
        .newest()
        .filter((note) => note.customer_id === id)
        .map(show),
    }),
    'POST /v1/customers/{id}/notes': (call) => {
      const { shop, id, user } = call
      const customer_id = customers(shop).find(id).id
      const note = { customer_id, body: read(call), author_name: user.name, created_at: shop.stamp() }
      return { data: show(notes(shop).add(note)) }
    },
    'PUT /v1/customers/{id}/notes/{noteId}': (call) => {
      const note = findNote(call)
      note.body = read(call)
      return { data: show(note) }
    },
    'DELETE /v1/customers/{id}/notes/{noteId}': (call) => void notes(call.shop).remove(findNote(call).id),
  },
})
