import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { shell } from '@/lib/native/shell'
import { canShareFile, shareFileContent } from './share'
import { whatsappAddress } from './whatsapp'

const phone = vi.hoisted(() => ({ share: vi.fn(), writeFile: vi.fn() }))
vi.mock('@capacitor/core', () => ({ registerPlugin: () => phone }))

const file = new Blob(['%PDF'], { type: 'application/pdf' })
const share = vi.fn()

beforeEach(() => {
  vi.stubGlobal('navigator', { share, canShare: () => true })
  share.mockReset()
})
afterEach(() => {
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
})

test('a shared file keeps its type, under a name that can be stored', async () => {
  expect(await shareFileContent(file, 'order 12/7.pdf', 'Hello')).toBe(true)
  const { files, text } = share.mock.calls[0][0]
  expect([files[0].name, files[0].type, text]).toEqual(['order 127.pdf', 'application/pdf', 'Hello'])
})

test.each([
  ['the user closes the sheet', new DOMException('Share canceled', 'AbortError'), true],
  ['the press was too long ago', new DOMException('Must be handling a user gesture', 'NotAllowedError'), false],
  ['the sheet breaks', new TypeError('Failed'), false],
])('when %s, the file counts as shared: %s', async (_, error, done) => {
  share.mockRejectedValue(error)
  expect(await shareFileContent(file, 'a.pdf')).toBe(done)
})

test('a browser without file sharing says so', async () => {
  vi.stubGlobal('navigator', {})
  expect(canShareFile()).toBe(false)
  expect(await shareFileContent(file, 'a.pdf')).toBe(false)
})

test('the Android app writes the file first, and shares its address', async () => {
  vi.spyOn(shell, 'isActive').mockReturnValue(true)
  phone.writeFile.mockResolvedValue({ uri: 'file:///cache/a.pdf' })
  phone.share.mockRejectedValue(new Error('Share canceled'))
  expect(await shareFileContent(file, 'a.pdf')).toBe(true)
  expect(phone.writeFile).toHaveBeenCalledWith({ path: 'a.pdf', data: btoa('%PDF'), directory: 'CACHE' })
  expect(phone.share).toHaveBeenCalledWith({ title: 'a.pdf', url: 'file:///cache/a.pdf' })
  phone.writeFile.mockRejectedValue(new Error('No space left'))
  expect(await shareFileContent(file, 'a.pdf')).toBe(false)
})

test.each([
  [undefined, 'https://wa.me/?text=A%26B'],
  ['+880 1712-345678', 'https://wa.me/8801712345678?text=A%26B'],
  ['01712-345678', 'https://wa.me/8801712345678?text=A%26B'],
])('a chat with %s', (phone, address) => expect(whatsappAddress('A&B', phone)).toBe(address))
