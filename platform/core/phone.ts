/** A phone number as digits with the country code: "01712-345678" is "+8801712345678". */
export function fullPhone(text: string | null | undefined) {
  const digits = (text ?? '').replace(/\D/g, '')
  if (!digits) return null
  if (digits.startsWith('880')) return `+${digits}`
  return digits.startsWith('0') ? `+88${digits}` : `+${digits}`
}
