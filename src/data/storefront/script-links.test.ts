import { expect, test } from 'vitest'
import { refuseScriptLinks } from './script-links'

test.each([
  'javascript:alert(1)',
  ' JavaScript:alert(1)',
  '\u0001java\nscript:alert(1)',
  'vbscript:run()',
  'data:text/html,<script></script>',
])('refuses %j', (url) => {
  expect(() => refuseScriptLinks(['/products', url])).toThrow(url.trim())
})

test('leaves every other link as typed', () => {
  const urls = [
    '',
    null,
    '/page/javascript:tips',
    'javascript-books',
    'tel:01711000000',
    'mitali.test',
    'https://mitali.test',
  ]
  expect(() => refuseScriptLinks(urls)).not.toThrow()
})
