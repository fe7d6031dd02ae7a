import { useState } from 'react'
import { expect, onTestFinished, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { Select, SelectContent, SelectItem, SelectTrigger, SelectValue } from '@/ui/picker/select'
import { ConfirmDialog } from './confirm-dialog'
import { FormSheet } from './form-sheet'

interface PageProps {
  isPending?: boolean
  onSubmit?: () => void
}

/** A form in which one choice asks for confirmation. */
function Page({ isPending, onSubmit = vi.fn() }: PageProps) {
  const [open, setOpen] = useState(false)
  const [asking, setAsking] = useState(false)
  const [name, setName] = useState('Rahim')
  return (
    <>
      <Button onClick={() => setOpen(true)}>Edit supplier</Button>
      <FormSheet
        open={open}
        onOpenChange={setOpen}
        title="Supplier"
        isDirty={name !== 'Rahim'}
        {...{ isPending, onSubmit }}
      >
        <Field label="Name">
          <Input value={name} onChange={(event) => setName(event.target.value)} />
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
const pressOutside = () => userEvent.click(document.body, { position: { x: 100, y: 500 }, force: true })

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

test('changes are only thrown away on purpose', async () => {
  const { screen, sheet, name } = await openForm()
  await name.fill('Karim')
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
})

test('an untouched form closes without a question', async () => {
  const { sheet } = await openForm()
  await pressOutside()
  await expect.element(sheet).not.toBeInTheDocument()
})

test('nothing closes or changes a form that is being saved', async () => {
  const { screen, sheet, name } = await openForm({ isPending: true })
  await expect.element(name).toBeDisabled()
  await expect.element(screen.getByRole('button', { name: 'Cancel' })).toBeDisabled()
  await screen.getByRole('button', { name: 'Close' }).click()
  await pressOutside()
  await userEvent.keyboard('{Escape}')
  await new Promise((resolve) => setTimeout(resolve, 300))
  await expect.element(sheet).toBeVisible()
})

test('Enter in a field submits', async () => {
  const onSubmit = vi.fn()
  const { name } = await openForm({ onSubmit })
  await userEvent.type(name, '{Enter}')
  await vi.waitFor(() => expect(onSubmit).toHaveBeenCalledExactlyOnceWith())
})
