import { expect, test } from 'vitest'
import { render } from 'vitest-browser-react'
import { Markdown } from './markdown'

const htmlOf = async (text: string) => {
  const { container } = await render(<Markdown text={text} />)
  return container.innerHTML.replace(/<div[^>]*>|<\/div>| (class|scope)="[^"]*"/g, '')
}

test.each([
  ['one\n\ntwo', '<p>one<br>two</p>'],
  ['###### Small\n####### seven\n#hash', '<p>Small</p><p>####### seven<br>#hash</p>'],
  ['---\n- a\n* b\n3. c\n4) d', '<hr><ul><li>a</li><li>b</li></ul><ol><li>c</li><li>d</li></ol>'],
  [
    '| A | B |\n|:--|--:|\n| 1 | 2 |',
    '<table><thead><tr><th>A</th><th>B</th></tr></thead><tbody><tr><td>1</td><td>2</td></tr></tbody></table>',
  ],
  ['|1|\n|2|\n|--|', '<table><tbody><tr><td>1</td></tr><tr><td>2</td></tr></tbody></table>'],
  [
    '**৳5** __b__ `c*d*` *i* get_low_stock ****',
    '<p><strong>৳5</strong> <strong>b</strong> <code>c*d*</code> <em>i</em> get<em>low</em>stock ****</p>',
  ],
  ['<img src=x onerror=alert(1)> [a](javascript:b)', '<p>&lt;img src=x onerror=alert(1)&gt; [a](javascript:b)</p>'],
])('%j', async (text, html) => {
  expect(await htmlOf(text)).toBe(html)
})
