/** Heavy parts that arrive with their first use. The browser keeps what it has loaded. */
export const loadPdfWriter = () => import('jspdf')
export const loadPdfTables = () => import('jspdf-autotable')
export const loadSpreadsheets = () => import('@e965/xlsx')
