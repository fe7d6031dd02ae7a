import { expect, test } from 'vitest'
import { ApiError, ConnectionError } from '@/lib/api'
import { answerOrLook, failedOrLost } from './lost-answer'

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
