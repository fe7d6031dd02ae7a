/** Money arrives as text or as a number, sometimes with float dust. */
export const cents = (value: unknown) => Math.round(Number(value || 0) * 100) / 100

/** Money leaves as decimal text with two places. */
export const money = (value: unknown) => cents(value).toFixed(2)

export const sum = (values: unknown[]) => cents(values.reduce<number>((total, value) => total + cents(value), 0))
