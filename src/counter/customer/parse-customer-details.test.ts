/*
 * Runs whole messages through the parser and compares all three parts at once, so each row also
 * proves what has to stay empty.
 */
import { expect, test } from 'vitest'
import { parseCustomerDetails } from './parse-customer-details'

const PHONE = '8801712345678'
/**
 * Its 42 characters exceed the 40 allowed for an unlabelled name, so it becomes the address
 * although it has no comma.
 */
const LONG = 'House 5 near the old jute mill and ferry 1'

// The two near misses stay text: "017 - 12345678" has three characters between digits where one
// may stand, and in "901712345678" a digit comes before the number.
test.each<[message: string, name: string, phone: string, address: string]>([
  ['নাম: নুসরাত জাহান\nমোবাইল: ০১৭১২-৩৪৫৬৭৮\nঠিকানা: বাসা ১৪, ধানমন্ডি', 'নুসরাত জাহান', PHONE, 'বাসা 14, ধানমন্ডি'],
  ['নামঃ মোঃ করিম\r\nফোনঃ +৮৮০ ১৭১২ ৩৪৫ ৬৭৮', 'মোঃ করিম', PHONE, ''],
  ['Buyer One\nHouse 5, Road 2\nDhaka', 'Buyer One', '', 'House 5, Road 2, Dhaka'],
  ['*Name*: Mitu\nPhone: +88 017-12345678\nAddress: n/a', 'Mitu', PHONE, ''],
  ['Customer: Name: Mitu\nName: Rina', 'Mitu', '', ''],
  // Only a whole label is one, and a name holds no comma.
  ['Delivery address: House 5, Dhaka', '', '', 'Delivery address: House 5, Dhaka'],
  ['Customer: Mitu, Phone: 01712 345 678, Savar', 'Mitu, Phone: , Savar', PHONE, ''],
  ['House 5, 01712345678, Savar', '', PHONE, 'House 5, Savar'],
  [LONG, '', '', LONG],
  ['017 - 12345678', '017 - 12345678', '', ''],
  ['Order 901712345678', 'Order 901712345678', '', ''],
  [' \nAddress: -\nName: নাই', '', '', ''],
])('%j', (message, name, phone, address) => {
  expect(parseCustomerDetails(message)).toEqual({ name, phone, address })
})
