/** Reads one barcode with the phone's camera. Null when nothing was read, whatever the reason. */
export async function scanBarcode(): Promise<string | null> {
  try {
    const { scanner } = await import('@/lib/native/scanner')
    if (!(await scanner.isSupported())) return null
    let permission = await scanner.permission()
    if (permission.startsWith('prompt')) permission = await scanner.askPermission()
    if (permission !== 'granted') return null
    if (!(await scanner.hasModule())) await scanner.installModule()
    const codes = await scanner.scan()
    return codes[0] ?? null
  } catch {
    return null
  }
}
