import { type FormEvent, useState } from 'react'
import { expect, onTestFinished, test, vi } from 'vitest'
import { render, renderHook } from 'vitest-browser-react'
import * as z from 'zod/mini'
import { ApiError, ConnectionError } from '@/lib/api'
import { beginSession, clearToken } from '@/lib/session'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { FormDialog } from '@/ui/overlay/form-dialog'
import { useRecordForm } from './record-form'

interface Shop {
  name: string
  city: string
}

const STALE: Shop = { name: 'Old name', city: 'Dhaka' }

/** A dialog over a record that the cache holds in an older state. */
interface PageProps {
  refetch: () => Promise<{ data?: Shop; isSuccess: boolean }>
  fill?: 'untouched'
  save?: (shop: Shop) => void
}

function Page({ refetch, fill, save = vi.fn() }: PageProps) {
  const [open, setOpen] = useState(false)
  const form = useRecordForm({
    open,
    rules: z.object({ name: z.string(), city: z.string() }),
    start: (shop?: Shop) => ({ name: shop?.name ?? '', city: shop?.city ?? '' }),
    read: {
      data: STALE,
      refetch: refetch as () => Promise<{ data: Shop | undefined; isSuccess: boolean; error: unknown }>,
    },
    fill,
  })
  return (
    <>
      <Button onClick={() => setOpen(true)}>Open</Button>
      <FormDialog open={open} onOpenChange={setOpen} title="Shop" form={form} onSubmit={save} submitLabel="Save">
        <Field label="Name">
          <Input {...form.text('name')} />
        </Field>
        <Field label="City">
          <Input {...form.text('city')} />
        </Field>
      </FormDialog>
    </>
  )
}

test('a form that waits for its record never shows an older copy, nor can it be saved without one', async () => {
  const refetch = vi
    .fn()
    .mockResolvedValueOnce({ isSuccess: false })
    .mockResolvedValue({ isSuccess: true, data: { name: 'New name', city: 'Dhaka' } })
  const screen = await render(<Page refetch={refetch} />)
  await screen.getByRole('button', { name: 'Open' }).click()
  const again = screen.getByRole('button', { name: 'Try again' })
  await expect.element(again).toBeVisible()
  await expect.element(screen.getByRole('button', { name: 'Save' })).toBeDisabled()
  expect(screen.getByLabelText('Name').elements()).toHaveLength(0)
  await again.click()
  await expect.element(screen.getByLabelText('Name')).toHaveValue('New name')
})

test('what arrives after opening fills only what nobody has touched, and is waited for before a save', async () => {
  const save = vi.fn()
  let arrive = (_: unknown) => {}
  const refetch = vi.fn(() => new Promise<never>((resolve) => (arrive = resolve as typeof arrive)))
  const screen = await render(<Page refetch={refetch} fill="untouched" save={save} />)
  await screen.getByRole('button', { name: 'Open' }).click()
  await screen.getByLabelText('Name').fill('Mine')
  await screen.getByRole('button', { name: 'Save' }).click()
  // Asked for at the opening, this one may be older than a colleague's change.
  arrive({ isSuccess: true, data: STALE })
  await expect.poll(() => refetch).toHaveBeenCalledTimes(2)
  expect(save).not.toHaveBeenCalled()
  arrive({ isSuccess: true, data: { name: 'Theirs', city: 'Khulna' } })
  await expect.poll(() => save).toHaveBeenCalledExactlyOnceWith({ name: 'Mine', city: 'Khulna' })
})

test('nothing is sent over what could not be read', async () => {
  const refetch = vi.fn().mockResolvedValue({ isSuccess: false })
  const save = vi.fn()
  const screen = await render(<Page refetch={refetch} fill="untouched" save={save} />)
  await screen.getByRole('button', { name: 'Open' }).click()
  await screen.getByLabelText('Name').fill('Mine')
  await screen.getByRole('button', { name: 'Save' }).click()
  await expect.poll(() => refetch).toHaveBeenCalledTimes(2)
  refetch.mockResolvedValue({ isSuccess: true, data: { name: 'Theirs', city: 'Khulna' } })
  await screen.getByRole('button', { name: 'Save' }).click()
  await expect.poll(() => save).toHaveBeenCalledExactlyOnceWith({ name: 'Mine', city: 'Khulna' })
})

test('a save sends untouched fields as they are by then, and a repeat after a lost answer sends the same', async () => {
  const answer = (city: string) => ({ isSuccess: true, data: { name: 'Shop', city } })
  const refetch = vi.fn().mockResolvedValueOnce(answer('Dhaka')).mockResolvedValueOnce(answer('Khulna'))
  const save = vi.fn().mockRejectedValueOnce(new ConnectionError()).mockRejectedValueOnce(new ConnectionError())
  const screen = await render(<Page refetch={refetch} save={save} />)
  await screen.getByRole('button', { name: 'Open' }).click()
  await screen.getByLabelText('Name').fill('Mine')
  for (const times of [1, 2]) {
    await screen.getByRole('button', { name: 'Save' }).click()
    await expect.poll(() => save).toHaveBeenCalledTimes(times)
    expect(save).toHaveBeenLastCalledWith({ name: 'Mine', city: 'Khulna' })
  }
  expect(refetch).toHaveBeenCalledTimes(2)
  // Corrected since, it is another save.
  refetch.mockResolvedValue(answer('Sylhet'))
  await screen.getByLabelText('Name').fill('Ours')
  await screen.getByRole('button', { name: 'Save' }).click()
  await expect.poll(() => save).toHaveBeenLastCalledWith({ name: 'Ours', city: 'Sylhet' })
})

test('what is corrected after a lost answer replaces what that try has stored', async () => {
  const medium = { id: 1, name: 'M' }
  const data = { sizes: [medium] as { id?: number; name: string }[] }
  const { result } = await renderHook(() =>
    useRecordForm({
      start: (shirt?: typeof data) => ({ sizes: shirt?.sizes ?? [] }),
      read: { data, refetch: async () => ({ data, isSuccess: true, error: null }) },
    }),
  )
  await expect.poll(() => result.current.state).toBe('ready')
  const event = () => new SubmitEvent('submit') as unknown as FormEvent<HTMLFormElement>
  result.current.value('sizes').onChange([medium, { name: 'XL' }])
  await result.current.submit(event(), () => {
    data.sizes = [medium, { id: 2, name: 'XL' }]
    throw new ConnectionError()
  })
  result.current.value('sizes').onChange([medium, { name: 'XXL' }])
  const send = vi.fn()
  await result.current.submit(event(), send)
  expect(send.mock.lastCall?.[0]).toEqual({ sizes: [medium, { name: 'XXL' }] })
})

test('a form without rules can be sent again after the server refused one of its fields', async () => {
  const send = vi.fn().mockRejectedValueOnce(new ApiError(422, 'Refused', { city: ['Unknown city'] }))
  const { result } = await renderHook(() => useRecordForm({ start: () => ({ city: 'Dhaka' }) }))
  const submit = () =>
    result.current.submit(new SubmitEvent('submit') as unknown as FormEvent<HTMLFormElement>, send.mockResolvedValue(0))
  expect(await submit()).toBe(false)
  await expect.poll(() => result.current.error('city')).toEqual({ error: 'Unknown city' })
  expect(await submit()).toBe(true)
})

test('the browser asks before an ended session takes away what was typed, also where nobody else asks', async () => {
  const asks = () => !window.dispatchEvent(new Event('beforeunload', { cancelable: true }))
  beginSession('of this session')
  onTestFinished(clearToken)
  const { result } = await renderHook(() => useRecordForm({ start: () => ({ city: 'Dhaka' }) }))
  result.current.value('city').onChange('Khulna')
  await expect.poll(() => result.current.isDirty).toBe(true)
  expect(asks()).toBe(false)
  clearToken()
  expect(asks()).toBe(true)
})

test.each(['rules', 'request'])('a mistake in the %s of a form is told and reported, not swallowed', async (where) => {
  const mistake = new TypeError('a mistake of ours')
  const heard = vi.fn((event: ErrorEvent) => event.preventDefault())
  window.addEventListener('error', heard, { once: true })
  const failIn = (place: string) => {
    if (place === where) throw mistake
    return true
  }
  const rules = z.object({ city: z.string().check(z.refine(() => failIn('rules'))) })
  const { result } = await renderHook(() => useRecordForm({ start: () => ({ city: 'Dhaka' }), rules }))
  const event = new SubmitEvent('submit') as unknown as FormEvent<HTMLFormElement>
  expect(await result.current.submit(event, () => failIn('request'))).toBe(false)
  expect(heard.mock.calls[0]?.[0].error).toBe(mistake)
})
