import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { SavedCart } from '@/data/counter/registers'
import { CartSaver } from './cart-saver'

const cart = (discount: string) => ({ discount, items: [] }) as unknown as SavedCart

/** Saves that end when the test says so. */
function slowServer() {
  const sent: string[] = []
  const ends: (() => void)[] = []
  const saver = new CartSaver(cart('0'), ({ discount }, isLeaving) => {
    sent.push(isLeaving ? `${discount}, leaving` : discount)
    return new Promise<void>((resolve) => ends.push(resolve))
  })
  return { saver, sent, end: () => ends.shift()?.() }
}

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test('a cart is saved once it rests, one save after the other', async () => {
  const { saver, sent, end } = slowServer()
  saver.keep(cart('0'))
  for (const discount of ['1', '2', '3']) {
    saver.keep(cart(discount))
    await vi.advanceTimersByTimeAsync(600)
  }
  expect(sent).toEqual([])
  await vi.advanceTimersByTimeAsync(100)
  saver.keep(cart('4'))
  await vi.advanceTimersByTimeAsync(2000)
  expect(sent).toEqual(['3'])
  end()
  await vi.advanceTimersByTimeAsync(0)
  expect(sent).toEqual(['3', '4'])
})

test('what waits is sent as the page closes, and nothing is sent twice', async () => {
  const { saver, sent } = slowServer()
  saver.keep(cart('5'))
  saver.leave()
  saver.keep(cart('5'))
  await vi.advanceTimersByTimeAsync(2000)
  expect(sent).toEqual(['5, leaving'])
})

test('a save that got lost is tried again, but not once its cart is being sold', async () => {
  const sent: string[] = []
  const saver = new CartSaver(null, async ({ discount }) => {
    sent.push(discount)
    throw new TypeError('Failed to fetch')
  })
  saver.keep(cart('6'))
  await vi.advanceTimersByTimeAsync(6000)
  expect(sent).toEqual(['6', '6'])
  await saver.handOver()
  saver.keep(cart('6'))
  saver.leave()
  await vi.advanceTimersByTimeAsync(20_000)
  expect(sent).toEqual(['6', '6', '6'])
})
