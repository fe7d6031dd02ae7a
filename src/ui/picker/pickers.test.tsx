import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { type ReactNode, useState } from 'react'
import { expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { Combobox } from './combobox'
import { MultiCombobox } from './multi-combobox'
import { type ComboboxOption, searchOptions } from './options'
import { Select, SelectContent, SelectItem, SelectTrigger, SelectValue } from './select'

/** Pickers ask what their user may do. */
const show = (picker: ReactNode) =>
  render(<QueryClientProvider client={new QueryClient()}>{picker}</QueryClientProvider>)

const option = (label: string, group?: string): ComboboxOption => ({ value: label.toLowerCase(), label, group })

test.each([
  ['', 'Rent, Tea, Courier, Packing tape, Tape'],
  ['tape', 'Tape, Packing tape'],
  ['PACK tap', 'Packing tape'],
  ['sugar', ''],
])('a search for "%s" finds: %s', (typed, found) => {
  const options = [option('Courier', 'Delivery'), option('Packing tape', 'Delivery'), option('Rent'), option('Tea')]
  const labels = searchOptions([...options, option('Tape', 'Delivery')], typed).map(({ label }) => label)
  expect(labels.join(', ')).toBe(found)
})

test('one of thousands is found by typing, and chosen by Enter', async () => {
  const products = Array.from({ length: 5000 }, (_, number) => ({ value: String(number), label: `Shirt ${number}` }))
  const onChange = vi.fn()
  const screen = await show(<Combobox aria-label="Product" options={products} value="7" onChange={onChange} />)
  const picker = screen.getByRole('combobox', { name: 'Product' })
  await expect.element(picker).toHaveTextContent('Shirt 7')
  picker.element().focus()
  await userEvent.keyboard('{Enter}')
  const search = screen.getByPlaceholder('Search…')
  await expect.element(search).toHaveFocus()

  const options = screen.getByRole('option')
  const drawn = options.elements().length
  expect(drawn).toBeLessThan(500)
  await userEvent.keyboard('{End}')
  await expect.poll(() => options.elements().length).toBeGreaterThan(drawn)

  await search.fill('shirt 4999')
  await userEvent.keyboard('{Enter}')
  expect(onChange).toHaveBeenCalledExactlyOnceWith('4999')
  await expect.element(search).not.toBeInTheDocument()
  await expect.element(picker).toHaveFocus()
})

test('a new record can be made while its entry fits the search', async () => {
  const onCreateNew = vi.fn()
  const screen = await show(
    <Combobox options={[option('Rent')]} value="gone" onChange={vi.fn()} onCreateNew={onCreateNew} />,
  )
  await expect.element(screen.getByRole('button', { name: 'Clear selection' })).not.toBeInTheDocument()
  await screen.getByRole('combobox').click()
  const create = screen.getByRole('option', { name: 'Create new' })
  await screen.getByPlaceholder('Search…').fill('rent')
  await expect.element(create).not.toBeInTheDocument()
  await screen.getByPlaceholder('Search…').fill('new')
  await create.click()
  expect(onCreateNew).toHaveBeenCalledOnce()
})

const GOODS = [
  { value: '1', label: 'Sugar, 1 kg (SUG)', names: ['SUG', 'Sugar, 1 kg'] },
  { value: '2', label: 'Lunch box XL (LUN-XL)', names: ['LUN-XL', 'Lunch box XL'] },
  { value: '3', label: 'Lunch box (LUN)', names: ['LUN', 'Lunch box'] },
]

/** Its list follows what was typed when the answer arrives. */
function Served({ onChange, onCreateNew }: { onChange: (value: string) => void; onCreateNew: () => void }) {
  const [typed, setTyped] = useState('')
  const [answered, setAnswered] = useState('')
  return (
    <>
      <Combobox
        options={searchOptions(GOODS, answered)}
        value=""
        onChange={onChange}
        onSearch={setTyped}
        loading={typed !== answered}
        onCreateNew={onCreateNew}
      />
      <button type="button" data-answer onClick={() => setAnswered(typed)} />
    </>
  )
}

test.each([
  ['lun', '3'],
  ['lunch box', '3'],
  ['lunch', undefined],
  ['salt', undefined],
])('"%s" and Enter, sent before the answer is here, takes %s', async (typed, taken) => {
  const onChange = vi.fn()
  const onCreateNew = vi.fn()
  const screen = await show(<Served onChange={onChange} onCreateNew={onCreateNew} />)
  const answer = () => document.querySelector<HTMLElement>('[data-answer]')?.click()
  await screen.getByRole('combobox').click()
  await userEvent.keyboard(typed)
  await expect.element(screen.getByRole('option', { selected: true })).not.toBeInTheDocument()
  await userEvent.keyboard('{ArrowDown}{Enter}')
  expect(onChange).not.toHaveBeenCalled()
  // Else whoever is looked for would be made a second time.
  await expect.element(screen.getByRole('option', { name: 'Create new' })).toHaveAttribute('aria-disabled', 'true')
  answer()
  if (taken) return expect.poll(() => onChange.mock.calls).toEqual([[taken]])

  // Now the list shows what there is, and Enter takes what it shows.
  const first = screen.getByRole('option', { selected: true })
  await expect.element(first).toHaveTextContent(typed === 'salt' ? 'Create new' : 'Lunch box XL')
  expect(onChange).not.toHaveBeenCalled()
  await userEvent.keyboard('{Enter}')
  expect(typed === 'salt' ? onCreateNew : onChange).toHaveBeenCalledOnce()
})

test('of several who share the typed name, none is taken before somebody has looked at them', async () => {
  const onChange = vi.fn()
  const options = ['500', '380'].map((due) => ({ value: due, label: `Karim Mia · owes ৳${due}`, names: ['Karim Mia'] }))
  const screen = await show(
    <Combobox options={options} value="" onChange={onChange} onSearch={vi.fn()} onCreateNew={vi.fn()} />,
  )
  await screen.getByRole('combobox').click()
  await userEvent.keyboard('karim mia{Enter}')
  expect(onChange).not.toHaveBeenCalled()
  await userEvent.keyboard('{ArrowDown}{ArrowDown}{Enter}')
  expect(onChange).toHaveBeenCalledExactlyOnceWith('380')
})

/** The server's search has found nothing but sugar. */
function Tags() {
  const [value, setValue] = useState(['rent', 'tea'])
  return (
    <MultiCombobox
      options={[option('Sugar')]}
      selectedOptions={['Rent', 'Tea', 'Sugar'].map((label) => option(label))}
      onSearch={vi.fn()}
      collapseChipsAfter={2}
      value={value}
      onChange={setValue}
    />
  )
}

test('several are chosen in one go, and stay when the search no longer holds them', async () => {
  const screen = await render(<Tags />)
  const picker = screen.getByRole('combobox').first()
  await expect.element(picker).toHaveTextContent('2 selected')
  await picker.click()
  await screen.getByRole('option', { name: 'Sugar' }).click()
  await expect.element(screen.getByPlaceholder('Search…')).toBeVisible()
  await userEvent.keyboard('{Escape}')
  await expect.element(picker).toHaveTextContent('3 selected')
  await screen.getByRole('button', { name: '+1 more' }).click()
  await screen.getByRole('button', { name: 'Remove Sugar' }).click()
  await expect.element(picker).toHaveTextContent('2 selected')
})

test('a select shows what is chosen, and can be emptied', async () => {
  const onValueChange = vi.fn()
  const screen = await render(
    <Select defaultValue="gone" onValueChange={onValueChange}>
      <SelectTrigger aria-label="Source">
        <SelectValue placeholder="Any source" />
      </SelectTrigger>
      <SelectContent>
        <SelectItem value="pos">Counter</SelectItem>
      </SelectContent>
    </Select>,
  )
  const picker = screen.getByRole('button', { name: 'Source' })
  await expect.element(picker).toHaveTextContent('gone')
  await picker.click()
  await screen.getByRole('option', { name: 'Counter' }).click()
  await expect.element(picker).toHaveTextContent('Counter')
  await screen.getByRole('button', { name: 'Clear selection' }).click()
  await expect.element(picker).toHaveTextContent('Any source')
  expect(onValueChange.mock.calls).toEqual([['pos'], ['']])
})
