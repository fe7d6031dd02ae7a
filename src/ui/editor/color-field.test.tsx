import { useState } from 'react'
import { afterEach, expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { fromHsva, fullHex, toHsva } from './color'
import { ColorField } from './color-field'
import { RangeSlider } from './range-slider'

afterEach(() => vi.unstubAllGlobals())

test.each([
  ['#abc', '#aabbccff', '#AABBCC'],
  ['#11223380', '#11223380', '#11223380'],
  ['#ff00ffff', '#ff00ffff', '#FF00FF'],
  ['', '#000000ff', '#000000'],
  ['blue', '#000000ff', '#000000'],
])('%s counts as %s and reads %s', async (value, full, text) => {
  expect(fullHex(value)).toBe(full)
  const screen = await render(<ColorField label="Text" value={value} onChange={vi.fn()} />)
  await expect.element(screen.getByLabelText('Text', { exact: true })).toHaveValue(text)
})

test('every colour survives the way through hue, saturation and brightness', () => {
  const colors = Array.from({ length: 4096 }, (_, at) => `#${(at * 4099).toString(16).padStart(6, '0').slice(-6)}`)
  expect(colors.map((color) => fromHsva(toHsva(color)))).toEqual(colors)
})

function Page({ start }: { start: string }) {
  const [value, setValue] = useState(start)
  return (
    <>
      <ColorField label="Text" value={value} onChange={setValue} />
      <output>{value}</output>
    </>
  )
}

test('half a colour is never stored, and a whole one always in the same form', async () => {
  const screen = await render(<Page start="#ff0000" />)
  const field = screen.getByLabelText('Text', { exact: true })
  await field.fill('00ff00')
  await expect.element(screen.getByRole('status')).toHaveTextContent('#00ff00')
  await field.fill('#ABC')
  await expect.element(screen.getByRole('status')).toHaveTextContent('#aabbcc')
  await field.fill('#12')
  await expect.element(field).toHaveValue('#12')
  await userEvent.tab()
  await expect.element(field).toHaveValue('#AABBCC')
})

test('the picker works by keyboard, and a grey keeps its hue', async () => {
  const screen = await render(<Page start="#ff000080" />)
  await screen.getByRole('button', { name: 'Text colour — opens the colour picker' }).click()
  const shade = screen.getByRole('slider', { name: 'Saturation and brightness' })
  await expect.element(shade).toBeVisible()
  shade.element().focus()
  await userEvent.keyboard('{ArrowLeft>20/}')
  await expect.element(screen.getByRole('status')).toHaveTextContent('#ffffff80')
  await userEvent.keyboard('{ArrowRight>20/}')
  await expect.element(screen.getByRole('status')).toHaveTextContent('#ff000080')
  screen.getByRole('slider', { name: 'Opacity' }).element().focus()
  await userEvent.keyboard('{End}')
  await expect.element(screen.getByRole('status')).toHaveTextContent(/^#ff0000$/)
})

test('a colour picked from the screen keeps the opacity', async () => {
  vi.stubGlobal(
    'EyeDropper',
    class {
      open = async () => ({ sRGBHex: '#112233' })
    },
  )
  const screen = await render(<Page start="#ff000080" />)
  await screen.getByRole('button', { name: 'Pick colour from screen' }).click()
  await expect.element(screen.getByRole('status')).toHaveTextContent('#11223380')
})

test.each([
  [{ value: 35 }, '35%', '35%'],
  [{ value: 10, min: 10, max: 10, suffix: ' px' }, '10 px', '0%'],
])('a range of %o reads %s and is filled to %s', async (props, text, fill) => {
  const screen = await render(<RangeSlider label="Size" onChange={vi.fn()} {...props} />)
  await expect.element(screen.getByText(text)).toBeVisible()
  expect(screen.getByRole('slider').element().style.getPropertyValue('--track')).toContain(`var(--primary) ${fill}`)
})
