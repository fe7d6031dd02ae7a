/** "accounts_payable" as "Accounts Payable". */
export const accountName = (account: string) =>
  account.replaceAll('_', ' ').replace(/(^| )\p{L}/gu, (start) => start.toUpperCase())
