export const shipmentAddress = (id: number) => `/dashboard/shipments/detail?id=${id}`
