import { expect, test, vi } from 'vitest'
import { ApiError, ConnectionError, post } from '@/lib/api'
import { answerOrLook, failedOrLost, lostNote } from './lost-answer'

const wordsOf = failedOrLost('Failed to save')
const UNKNOWN = 'No answer came, though it may have worked. Try again to be sure.'
const there = async () => 'seen'
const notThere = async (): Promise<false> => false
const offline = () => Promise.reject(new ConnectionError())

test.each([
  ['lost, and the record holds it', new ConnectionError(), there, 'seen'],
  ['lost, and the record does not hold it', new ConnectionError(), notThere, UNKNOWN],
  ['lost, and the record cannot be read', new ConnectionError(), offline, UNKNOWN],
  ['refused, though the record is like it', new ApiError(422, 'No'), there, 'Failed to save'],
  ['broken off, though it was carried out', new ApiError(502, 'Bad gateway'), there, 'seen'],
  ['broken off', new ApiError(500, 'Try later'), notThere, 'Failed to save'],
])('a change that was %s', async (_, error, look, told) => {
  expect(await answerOrLook(Promise.reject(error), look).catch(wordsOf)).toBe(told)
})

const REPEAT = 'It may have been done. Send it again unchanged: it counts once.'
const LOOK = 'It may have been done all the same. Look before you try again.'
const KEYED = { request_key: 'a' }
const dropped = () => Promise.reject(new TypeError('Failed to fetch'))
const answered = (status: number) => async () => new Response('<html>', { status })

test.each([
  ['a payment whose answer got lost', KEYED, dropped, true, REPEAT],
  ['a payment on which the platform broke off', KEYED, answered(502), true, REPEAT],
  ['a list whose rows have keys', { rows: [{ name: 'A', ...KEYED }] }, dropped, true, REPEAT],
  ['a refused payment', KEYED, answered(422), true, undefined],
  ['a change that counts each time', { name: 'A' }, dropped, true, LOOK],
  ['a payment without a connection', KEYED, dropped, false, 'No connection.'],
])('%s is told with what is known of it', async (_, body, answer, onLine, note) => {
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(onLine)
  vi.spyOn(window, 'fetch').mockImplementation(answer)
  expect(lostNote(await post('/v1/payments', body).catch((error) => error))).toBe(note)
})

test('nobody is asked to press a switch again that may have been turned over', async () => {
  vi.spyOn(window, 'fetch').mockImplementation(dropped)
  expect(lostNote(await post('/v1/purchasing/suppliers/3/toggle', KEYED).catch((error) => error))).toBe(LOOK)
})
