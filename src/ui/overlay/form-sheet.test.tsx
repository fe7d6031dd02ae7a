import { useState } from 'react'
import { expect, onTestFinished, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import * as z from 'zod/mini'
import { ApiError } from '@/lib/api'
import { beginSession, clearToken } from '@/lib/session'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { useRecordForm } from '@/ui/form/record-form'
import { filled } from '@/ui/form/rules'
import { Select, SelectContent, SelectItem, SelectTrigger, SelectValue } from '@/ui/picker/select'
import { ConfirmDialog } from './confirm-dialog'
import { FormSheet } from './form-sheet'

interface PageProps {
  onSubmit?: (values: { name: string }) => unknown
}

/** A form in which one choice asks for confirmation. */
function Page({ onSubmit = vi.fn() }: PageProps) {
  const [open, setOpen] = useState(false)
  const [asking, setAsking] = useState(false)
  const form = useRecordForm({ open, rules: z.object({ name: filled('Required') }), start: () => ({ name: 'Rahim' }) })
  return (
    <>
      <Button onClick={() => setOpen(true)}>Edit supplier</Button>
      <FormSheet open={open} onOpenChange={setOpen} title="Supplier" form={form} onSubmit={onSubmit}>
        <Field label="Name" {...form.error('name')}>
          <Input {...form.text('name')} />
        </Field>
        <Field label="Status">
          <Select value="active" onValueChange={() => setAsking(true)}>
            <SelectTrigger>
              <SelectValue />
            </SelectTrigger>
            <SelectContent>
              <SelectItem value="active">Active</SelectItem>
              <SelectItem value="closed">Closed</SelectItem>
            </SelectContent>
          </Select>
        </Field>
      </FormSheet>
      <ConfirmDialog open={asking} onOpenChange={setAsking} title="Close the account?" onConfirm={vi.fn()} />
    </>
  )
}

async function openForm(props: PageProps = {}, phone = false) {
  if (phone) {
    await page.viewport(390, 844)
    onTestFinished(() => page.viewport(1280, 800))
  }
  const screen = await render(<Page {...props} />)
  const opener = screen.getByRole('button', { name: 'Edit supplier' })
  await opener.click()
  const sheet = screen.getByRole('dialog', { name: 'Supplier' })
  await expect.element(sheet).toBeVisible()
  return { screen, opener, sheet, name: screen.getByLabelText('Name'), status: screen.getByLabelText('Status') }
}

/** On the page beside the sheet. */
/** Not so soon that it may have been meant for the page. */
async function pressOutside() {
  await new Promise((resolve) => setTimeout(resolve, 500))
  await userEvent.click(document.body, { position: { x: 100, y: 500 }, force: true })
}

test.each([false, true])('works by keyboard alone, each overlay giving the focus back (phone: %s)', async (phone) => {
  const { screen, opener, sheet, status } = await openForm({}, phone)
  const question = screen.getByRole('alertdialog', { name: 'Close the account?' })
  status.element().focus()
  await userEvent.keyboard('{Enter}')
  await expect.element(screen.getByRole('listbox')).toBeVisible()
  await userEvent.keyboard('{Escape}')
  await expect.element(status).toHaveFocus()

  await userEvent.keyboard('{Enter}')
  await expect.element(screen.getByRole('listbox')).toBeVisible()
  await userEvent.keyboard(phone ? '{Tab}{ArrowDown}{Enter}' : '{ArrowDown}{Enter}')
  await expect.element(question).toBeVisible()
  await userEvent.keyboard('{Escape}')
  await expect.element(question).not.toBeInTheDocument()
  await expect.element(status).toHaveFocus()
  await userEvent.keyboard('{Escape}')
  await expect.element(sheet).not.toBeInTheDocument()
  await expect.element(opener).toHaveFocus()
})

/** Whether the browser asks before it closes or loads the page. */
const browserAsks = () => !window.dispatchEvent(new Event('beforeunload', { cancelable: true }))

test('changes are only thrown away on purpose', async () => {
  const { screen, sheet, name } = await openForm()
  expect(browserAsks()).toBe(false)
  await name.fill('Karim')
  await expect.poll(browserAsks).toBe(true)
  for (const leave of [pressOutside, () => userEvent.keyboard('{Escape}')]) {
    await leave()
    const question = screen.getByRole('alertdialog', { name: 'Discard changes?' })
    await question.getByRole('button', { name: 'Cancel' }).click()
    await expect.element(question).not.toBeInTheDocument()
    await expect.element(name).toHaveValue('Karim')
  }
  await screen.getByRole('button', { name: 'Close' }).click()
  await screen.getByRole('button', { name: 'Discard' }).click()
  await expect.element(sheet).not.toBeInTheDocument()
  expect(browserAsks()).toBe(false)
})

test('changes on their way are not asked about, unless the session ends under them', async () => {
  beginSession('of this session')
  onTestFinished(clearToken)
  const { screen, name } = await openForm({ onSubmit: () => new Promise(() => {}) })
  await name.fill('Karim')
  await screen.getByRole('button', { name: 'Save' }).click()
  await expect.poll(browserAsks).toBe(false)
  clearToken()
  await expect.poll(browserAsks).toBe(true)
})

test('an untouched form closes without a question', async () => {
  const { sheet } = await openForm()
  await pressOutside()
  await expect.element(sheet).not.toBeInTheDocument()
})

test('nothing closes or changes a form that is being saved', async () => {
  const { screen, sheet, name } = await openForm({ onSubmit: () => new Promise(() => {}) })
  await screen.getByRole('button', { name: 'Save' }).click()
  await expect.element(name).toBeDisabled()
  await expect.element(screen.getByRole('button', { name: 'Cancel' })).toBeDisabled()
  await screen.getByRole('button', { name: 'Close' }).click()
  await pressOutside()
  await userEvent.keyboard('{Escape}')
  await new Promise((resolve) => setTimeout(resolve, 300))
  await expect.element(sheet).toBeVisible()
})

test('a form that is sent twice in a row submits once, and closes', async () => {
  const onSubmit = vi.fn()
  const { name, sheet } = await openForm({ onSubmit })
  const form = name.element().closest('form')
  form?.requestSubmit()
  form?.requestSubmit()
  await expect.element(sheet).not.toBeInTheDocument()
  expect(onSubmit).toHaveBeenCalledExactlyOnceWith({ name: 'Rahim' })
})

test('a refused form stays, with each message under its field and the first one in focus', async () => {
  const refusal = new ApiError(422, 'No.', { name: ['This name is taken'], other: ['Not here'] })
  const { screen, name } = await openForm({ onSubmit: vi.fn().mockRejectedValueOnce(refusal) })
  await name.fill('Karim')
  await screen.getByRole('button', { name: 'Save' }).click()
  await expect.element(screen.getByText('This name is taken')).toBeVisible()
  await expect.element(name).toHaveFocus()
  await name.fill('')
  await expect.element(screen.getByText('Required')).toBeVisible()
})
