/** In forms ids are texts, empty while nothing is chosen. */
export const idText = (id?: number | null) => (id ? String(id) : '')

export const idOrNull = (text: string) => (text ? Number(text) : null)
