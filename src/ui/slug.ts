/** The slug of an address from a typed name: "Eid Sale 2024" gives "eid-sale-2024". Letters of any script stay. */
export const slugify = (text: string) => text.trim().toLowerCase().replace(/\s+/g, '-')
