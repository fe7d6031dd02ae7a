import type { HelpContent } from '@/data/help/help'

// Heavy parts that arrive with their first use; the browser keeps them for the page load.

export const loadPdfWriter = () => import('jspdf')
export const loadPdfTables = () => import('jspdf-autotable')
export const loadSpreadsheetReader = () => import('@e965/xlsx')
export const loadZip = () => import('fflate')

export const loadHelpContent = async (): Promise<HelpContent> => (await import('@/data/help/help-content')).default
