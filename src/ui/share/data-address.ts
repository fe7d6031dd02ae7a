/** File contents as a data address, which needs no further request to be shown. */
export const dataAddress = (content: Blob) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(String(reader.result))
    reader.onerror = () => reject(new Error('Could not read the generated file'))
    reader.readAsDataURL(content)
  })

/** What lies behind an address, as a data address; the address itself when it cannot be had. */
export async function inlineAddress(address: string) {
  if (!address || address.startsWith('data:')) return address
  try {
    const answer = await fetch(address, { mode: 'cors' })
    return answer.ok ? await dataAddress(await answer.blob()) : address
  } catch {
    return address
  }
}
