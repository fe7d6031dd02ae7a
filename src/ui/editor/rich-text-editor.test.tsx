import { useState } from 'react'
import { afterEach, expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { Field } from '@/ui/base/field'
import { cleanHtml, cleanPasted } from './clean-html'
import { RichTextEditor } from './rich-text-editor'

afterEach(() => void vi.restoreAllMocks())

test.each([
  ['<p onclick="run()">Soft <b>cotton</b></p><script>run()</script><style>p{}</style>', '<p>Soft <b>cotton</b></p>'],
  ['<a href=" java\nscript:run()">Size</a><a href="tel:017">Call</a>', '<a>Size</a><a href="tel:017">Call</a>'],
  ['<a href="data:text/html,x">x</a><iframe src="//a.test"></iframe><form><input></form>', '<a>x</a>'],
  ['<div style="position: fixed; inset: 0; color: red">Red</div>', '<div style="color: red;">Red</div>'],
  ['<img src="x" onerror="run()" alt="Saree">', '<img src="x" alt="Saree">'],
  ['<ul><li>একটি</li></ul><table><tbody><tr><td>1</td></tr></tbody></table>', undefined],
  [null, ''],
])('%s is cleaned', (html, clean) => expect(cleanHtml(html)).toBe(clean ?? html))

function Page({ start }: { start: string }) {
  const [value, setValue] = useState(start)
  return (
    <>
      <Field label="Description">
        <RichTextEditor placeholder="Write…" value={value} onChange={setValue} />
      </Field>
      <output>{value}</output>
    </>
  )
}

async function open(start = '') {
  const screen = await render(<Page start={start} />)
  const tool = (name: string) => screen.getByRole('button', { name }).click()
  return { screen, area: screen.getByRole('textbox', { name: 'Description' }), value: screen.getByRole('status'), tool }
}

test('text is typed and formatted by keyboard alone, and emptied again', async () => {
  const { screen, value } = await open()
  await expect.element(screen.getByText('Write…')).toBeVisible()
  await screen.getByText('Description').click()
  await userEvent.keyboard('cotton{Home}Soft {Shift>}{End}{/Shift}')
  await userEvent.tab({ shift: true })
  await userEvent.tab({ shift: true })
  await userEvent.keyboard('{Enter}')
  await expect.element(value).toHaveTextContent('<ol><li>Soft cotton</li></ol>')
  await userEvent.keyboard('{ControlOrMeta>}a{/ControlOrMeta}{Backspace}{Backspace}')
  await expect.element(value).toHaveTextContent(/^$/)
  await expect.element(screen.getByText('Write…')).toBeVisible()
})

test('a stored text is shown without its scripts, and a pasted one also without what belongs to another page', async () => {
  const { area, value } = await open('<p onclick="run()">Soft</p><script>run()</script>')
  await expect.poll(() => area.element().innerHTML).toBe('<p>Soft</p>')
  await area.click()
  const dataTransfer = new DataTransfer()
  const colours = 'style="color: red; background: yellow; font-style: italic"'
  dataTransfer.setData(
    'text/html',
    `<b onmouseover="run()" ${colours}>new</b><script>run()</script><img src="file:///C:/Users/a.png"><img src="https://a.test/b.png">`,
  )
  area
    .element()
    .dispatchEvent(
      new InputEvent('beforeinput', { inputType: 'insertFromPaste', dataTransfer, cancelable: true, bubbles: true }),
    )
  await expect
    .element(value)
    .toHaveTextContent('<b style="font-style: italic;">new</b></p><img src="https://a.test/b.png">')
  expect(area.element().innerHTML).not.toMatch(/script|run/)
})

test('a line that becomes a list goes on where it was, and no empty paragraph is stored around it', async () => {
  const { area, value, tool } = await open('<p>Soft</p>')
  await area.click()
  await userEvent.keyboard('{End}')
  await tool('Bullet list')
  await userEvent.keyboard(' cotton')
  await expect.element(value).toHaveTextContent(/^<ul><li>Soft cotton<\/li><\/ul>$/)
})

test('a heading is gone once it is empty and deleted once more', async () => {
  const { area, value } = await open('<h2>Size</h2>')
  await area.click()
  await userEvent.keyboard('{ControlOrMeta>}a{/ControlOrMeta}{Backspace}')
  await expect.element(value).toHaveTextContent(/^$/)
  await userEvent.keyboard('{Backspace}Soft')
  await expect.element(value).toHaveTextContent('<p>Soft</p>')
})

test('lists from Word are lists', () => {
  const line = (point: string, text: string) =>
    `<p class="MsoListParagraph" style="mso-list:l0 level1 lfo1"><![if !supportLists]><span style="font-family:Symbol"><span style="mso-list:Ignore">${point}<span>&nbsp; </span></span></span><![endif]>${text}</p>`
  const html = `<p>Care</p>${line('·', 'Wash')}${line('·', 'Iron')}${line('1.', 'Fold')}`
  expect(cleanPasted(html).replace(/<span><\/span>/g, '')).toBe(
    '<p>Care</p><ul><li>Wash</li><li>Iron</li></ul><ol><li>Fold</li></ol>',
  )
})

test.each([
  ['https://a.test', '<a href="https://a.test">Size</a>'],
  ['javascript:run()', 'Size'],
  ['', 'Size'],
])('a link to "%s" gives %s', async (address, html) => {
  vi.spyOn(window, 'prompt').mockReturnValue(address)
  const { area, tool } = await open('Size')
  await area.click()
  await userEvent.keyboard('{ControlOrMeta>}a{/ControlOrMeta}')
  await tool('Insert link')
  expect(area.element().innerHTML).toBe(html)
})
