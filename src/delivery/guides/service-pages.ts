/** Where merchants sign in to each courier service and payment gateway. */
export const SERVICE_PAGES = {
  pathao: 'https://merchant.pathao.com',
  steadfast: 'https://steadfast.com.bd',
  redx: 'https://redx.com.bd',
  carrybee: 'https://merchant.carrybee.com',
  bkash: 'https://developer.bka.sh',
  sslcommerz: 'https://merchant.sslcommerz.com',
  nagad: 'https://nagad.com.bd',
}
