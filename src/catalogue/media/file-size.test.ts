import { expect, test } from 'vitest'
import { formatFileSize } from './file-size'

test.each([
  [0, '0 B'],
  [500, '500 B'],
  [1536, '1.5 KB'],
  [1_048_575, '1024.0 KB'],
  [4_194_304, '4.0 MB'],
  [1024 ** 4, '1024.0 GB'],
])('%i bytes read "%s"', (bytes, text) => {
  expect(formatFileSize(bytes)).toBe(text)
})
