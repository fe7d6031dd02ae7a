export const COUNTS = '/dashboard/inventory/cycle-counts'

export const countAddress = (id: number) => `${COUNTS}/detail?id=${id}`
