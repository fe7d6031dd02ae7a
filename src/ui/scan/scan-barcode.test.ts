import { beforeEach, expect, test, vi } from 'vitest'
import { scanner } from '@/lib/native/scanner'
import { scanBarcode } from './scan-barcode'

beforeEach(() => {
  vi.restoreAllMocks()
  vi.spyOn(scanner, 'isSupported').mockResolvedValue(true)
  vi.spyOn(scanner, 'permission').mockResolvedValue('granted')
  vi.spyOn(scanner, 'askPermission').mockResolvedValue('denied')
  vi.spyOn(scanner, 'hasModule').mockResolvedValue(true)
  vi.spyOn(scanner, 'installModule').mockResolvedValue()
  vi.spyOn(scanner, 'scan').mockResolvedValue(['8801', '8802'])
})

test('the first code is read, and a granted permission is not asked for again', async () => {
  expect(await scanBarcode()).toBe('8801')
  expect(scanner.askPermission).not.toHaveBeenCalled()
  expect(scanner.installModule).not.toHaveBeenCalled()
})

test('a missing scanner module is installed first', async () => {
  vi.spyOn(scanner, 'hasModule').mockResolvedValue(false)
  expect(await scanBarcode()).toBe('8801')
  expect(scanner.installModule).toHaveBeenCalledBefore(vi.mocked(scanner.scan))
})

test('without permission no scan starts', async () => {
  vi.spyOn(scanner, 'permission').mockResolvedValue('prompt-with-rationale')
  expect(await scanBarcode()).toBeNull()
  expect(scanner.scan).not.toHaveBeenCalled()
})

test('a closed or failing scanner reads nothing', async () => {
  vi.spyOn(scanner, 'scan').mockResolvedValue([])
  expect(await scanBarcode()).toBeNull()
  vi.spyOn(scanner, 'scan').mockRejectedValue(new Error('scan canceled.'))
  expect(await scanBarcode()).toBeNull()
})
