import { plainDigits } from '@/lib/digits'

const CLICK_TO_CHAT = 'https://wa.me/'

/** The address that opens a chat with a message ready to be sent; without a phone number the user picks the chat. */
export function whatsappAddress(message: string, phone?: string | null) {
  const digits = plainDigits(phone ?? '').replace(/\D/g, '')
  // A number written the local way would be refused there.
  const international = digits.replace(/^0(?=1\d{9}$)/, '880')
  return `${CLICK_TO_CHAT}${international}?text=${encodeURIComponent(message)}`
}
