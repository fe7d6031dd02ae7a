/*
 * Builds sample orders for the bulk entry out of three given SKUs: flat rows for a spreadsheet,
 * nested ones for JSON, and titled scenarios with a note each. Recipients are constants spread
 * into the orders, so the same people turn up in all three forms. Quantities and amounts are
 * written as text, the way a cell holds them.
 */
import type { BulkConfig } from '@/data/bulk/bulk-entry'

/**
 * The second scenario spreads this recipient and then sets its own `address` and `upazila`. Those
 * keys have to stay after the spread, or the values from here would win.
 */
const NUSRAT = {
  customer_name: 'Nusrat Jahan',
  customer_phone: '+8801712345678',
  address: 'House 12, Road 5',
  district: 'Dhaka',
  upazila: 'Dhanmondi',
}
/**
 * Name and address are in Bengali script, which shows that such text can be entered as it is. The
 * fifth scenario counts on that, since its title promises a Bengali address.
 */
const RAHIMA = {
  customer_name: 'রহিমা বেগম',
  customer_phone: '+8801611445566',
  address: 'বাড়ি ২৩, রোড ১১',
  district: 'Dhaka',
  upazila: 'Banani',
}
/**
 * The recipient outside Dhaka: the orders that use it carry a delivery charge of 130, while those
 * to Dhaka carry 80, 60 or 0. Keep the charge in step when moving a recipient to another order.
 */
const SHIRIN = {
  customer_name: 'Shirin Akter',
  customer_phone: '+8801911223344',
  address: 'Shop 7, Reazuddin Bazar',
  district: 'Chattogram',
  upazila: 'Kotwali',
}
/**
 * For pickups at the counter. The keys are present with empty text instead of being absent, so
 * these orders have the same recipient and place keys as the others.
 */
const NOBODY = { customer_name: '', customer_phone: '', address: '', district: '', upazila: '' }

/** What the example files and the guideline show, with SKUs that the shop really has. */
export function orderExamples([first, second, third]: string[]): Pick<BulkConfig, 'exampleRows' | 'scenarios'> {
  // Only the pickup names its `fulfillment_type`; the others get theirs when the spreadsheet rows
  // are made below. Keys may be left out, as the last row does with `discount`, `note` and
  // `status`. The array pattern above expects three SKUs, and a shorter list would leave `product`
  // undefined in some rows.
  const rows = [
    {
      ...NUSRAT,
      product: first,
      quantity: '1',
      discount: '0',
      shipping: '80',
      note: 'Call before delivery',
      status: 'pending',
      channel: 'facebook',
    },
    {
      ...SHIRIN,
      product: second,
      quantity: '2',
      discount: '0',
      shipping: '130',
      status: 'pending',
      channel: 'whatsapp',
    },
    {
      ...NOBODY,
      fulfillment_type: 'pickup',
      product: second,
      quantity: '1',
      note: 'Counter sale',
      status: 'completed',
      channel: 'pos',
    },
    { ...RAHIMA, product: third, quantity: '1', shipping: '60', channel: 'messenger' },
  ]
  return {
    exampleRows: {
      spreadsheet: rows.map(({ upazila, ...row }) => ({ fulfillment_type: 'delivery', ...row, city: upazila })),
      json: [
        {
          fulfillment_type: 'delivery',
          ...NUSRAT,
          product: first,
          quantity: '1',
          price: '',
          items: [
            { product: third, quantity: '2' },
            { product: second, quantity: '1', price: '' },
          ],
          discount: '0',
          shipping: '80',
          note: 'Call before delivery',
          status: 'pending',
          channel: 'facebook',
        },
        {
          fulfillment_type: 'delivery',
          ...RAHIMA,
          product: first,
          quantity: '1',
          price: '20900',
          items: [
            { product: third, quantity: '1' },
            { product: second, quantity: '3', price: '' },
          ],
          discount: '0',
          shipping: '0',
          note: 'Free delivery promo',
          status: 'pending',
          channel: 'whatsapp',
        },
        {
          fulfillment_type: 'pickup',
          ...NOBODY,
          product: second,
          quantity: '1',
          price: '',
          items: [],
          discount: '',
          shipping: '',
          note: 'Counter sale',
          status: 'completed',
          channel: 'pos',
        },
      ],
    },
    scenarios: [
      {
        title: '1. Delivery, one product — the common case',
        note: 'Price omitted, so the catalog price is used. District and upazila are resolved by name; the customer is matched on phone or created.',
        json: {
          fulfillment_type: 'delivery',
          ...NUSRAT,
          product: first,
          quantity: '1',
          shipping: '80',
          channel: 'facebook',
        },
      },
      {
        title: '2. Three product lines, mixed pricing',
        note: 'product/quantity/price are line 1; every entry in items APPENDS another line. Line 2 overrides the catalog price, line 3 is a variant — a variable product must be given the VARIANT sku, never the parent.',
        json: {
          fulfillment_type: 'delivery',
          ...NUSRAT,
          address: 'Flat 5B, Lake View Tower',
          upazila: 'Gulshan',
          product: first,
          quantity: '1',
          price: '',
          items: [
            { product: second, quantity: '2', price: '10500' },
            { product: first, quantity: '1' },
          ],
          discount: '500',
          shipping: '80',
          note: 'Gift wrap',
          status: 'pending',
          channel: 'instagram',
        },
      },
      {
        title: '3. Lines only — no flat product column',
        note: 'A row may start straight into items; the flat product column is then left empty.',
        json: {
          fulfillment_type: 'delivery',
          ...SHIRIN,
          product: '',
          items: [
            { product: first, quantity: '2' },
            { product: second, quantity: '1' },
          ],
          shipping: '130',
          channel: 'whatsapp',
        },
      },
      {
        title: '4. In-store pickup — anonymous counter sale',
        note: 'No recipient, address or location is required. Leave customer_name and customer_phone empty for a walk-in nobody was recorded for; give a phone and the sale attaches to that customer instead.',
        json: {
          fulfillment_type: 'pickup',
          ...NOBODY,
          product: second,
          quantity: '1',
          status: 'completed',
          channel: 'pos',
        },
      },
      {
        title: '5. Draft order, free delivery, Bengali address',
        note: 'A draft deducts no stock and posts no income until it is confirmed. shipping: "0" is a real free-delivery charge — leaving it empty means the same thing here, since no shipping method is chosen.',
        json: {
          fulfillment_type: 'delivery',
          ...RAHIMA,
          product: third,
          quantity: '1',
          discount: '250',
          shipping: '0',
          status: 'draft',
          channel: 'messenger',
        },
      },
    ],
  }
}
