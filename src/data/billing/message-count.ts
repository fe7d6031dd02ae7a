/** Money in whole parts, so that divisions come out even. Prices of messages have more than two decimals. */
const inParts = (amount: string | number) => Math.round(Number(amount) * 1_000_000)

/** How many messages an amount pays for; undefined when that can't be told, or they cost nothing. */
export function messagesFor(amount: string | number, price: string | number) {
  const [money, cost] = [inParts(amount), inParts(price)]
  if (!(cost > 0) || !Number.isFinite(money)) return undefined
  return Math.max(0, Math.floor(money / cost))
}
