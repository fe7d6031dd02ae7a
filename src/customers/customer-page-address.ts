export const customerPage = (id: number) => `/dashboard/customers/detail?id=${id}`
