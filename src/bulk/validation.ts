import { type BulkCells, type BulkColumn, textOf, variantsOf } from '@/data/bulk/bulk-entry'
import { NO_VARIATIONS } from '@/data/catalogue/products'
import { isUnreadPhone, PHONE_PROBLEM, phoneProblem } from '@/ui/input/phone-number'
import { BARCODE_FOR_AMOUNT, BARCODE_TYPED, isBarcode, isBarcodeAmount } from '@/ui/scan/barcode'
import { type BulkRow, isFilled } from './bulk-row'

type Errors = BulkRow['errors']

const isNumber = (text: string) => /^[+-]?(\d+\.?\d*|\.\d+)(e[+-]?\d+)?$/i.test(text.trim())
const isEmail = (text: string) => /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(text)

/** What spreadsheets write in place of a long number: its last digits are gone. */
const isShortened = (text: string) => /^\s*\d([.,]\d+)?E\+\d{2}\s*$/i.test(text)
export const SHORTENED = 'A spreadsheet has shortened this number. Format the column as text and export again.'

/** What holds no number of things holds an amount. */
function numberProblem(text: string, counts = false) {
  if (!isNumber(text)) return 'Must be a number'
  const [isScanned, message] = counts ? [isBarcode, BARCODE_TYPED] : [isBarcodeAmount, BARCODE_FOR_AMOUNT]
  // Spreadsheets write a barcode as 8.9411E+12.
  return isScanned(text) || isScanned(String(Number(text))) ? message : undefined
}

/** What is wrong with a cell, or nothing. */
export function validateCell(column: BulkColumn, value: unknown, cells: BulkCells): string | undefined {
  const { type, counts, required, requiredUnless, options, check } = column
  const text = textOf(value)
  if (text.trim() === '') {
    if (required && !requiredUnless?.(cells)) return 'Required'
  } else {
    if (type !== 'number' && isShortened(text)) return SHORTENED
    if (type === 'email' && !isEmail(text)) return 'Invalid email'
    if (type === 'phone' && (isUnreadPhone(text) || phoneProblem(text))) return PHONE_PROBLEM
    const problem = type === 'number' && (check?.(cells) ?? numberProblem(text, counts))
    if (problem) return problem
    if (type === 'select' && options && !options.some((option) => option.value === text)) {
      return `Must be one of: ${options.map((option) => option.value).join(', ')}`
    }
  }
  return check?.(cells)
}

function priceError(price: unknown) {
  const text = textOf(price)
  if (text.trim() === '') return 'Price is required for every variant'
  return numberProblem(text) ?? (Number(text) < 0 ? 'Must be 0 or more' : undefined)
}

/** The figures of a variant that may be left out, and whether they count units. */
const VARIANT_FIGURES = { discount_price: false, cost_price: false, wholesale_price: false, stock: true }

export function validateVariants(cells: BulkCells): Errors {
  const errors: Errors = {}
  if (cells.product_type !== 'simple' && typeof cells.variants === 'string' && isFilled(cells.variants)) {
    errors.variants = 'Variants must be a valid JSON array — see the Import Guideline for the format'
  }
  const variants = variantsOf(cells)
  if (cells.product_type === 'variable' && variants.length === 0) errors.variants ??= NO_VARIATIONS
  for (const [index, variant] of variants.entries()) {
    const price = priceError(variant.price)
    for (const [field, counts] of Object.entries(VARIANT_FIGURES)) {
      const problem = isFilled(variant[field]) && numberProblem(textOf(variant[field]), counts)
      if (problem) errors[`variants.${index}.${field}`] = problem
    }
    if (typeof variant.name !== 'string' || !isFilled(variant.name)) errors[`variants.${index}.name`] = 'Required'
    if (price) errors[`variants.${index}.price`] = price
  }
  return errors
}

export function validateLines(columns: BulkColumn[], cells: BulkCells): Errors {
  const errors: Errors = {}
  for (const { key, fields = [] } of columns) {
    for (const [index, line] of linesOf(cells[key]).entries()) {
      for (const field of fields) {
        const problem = validateCell(field, line[field.key], line)
        if (problem) errors[`${key}.${index}.${field.key}`] = problem
      }
    }
  }
  return errors
}

/** The lines of a cell that holds a list of them. */
export const linesOf = (value: unknown): BulkCells[] => (Array.isArray(value) ? value.map((line) => line ?? {}) : [])

export function validateRow(cells: BulkCells, columns: BulkColumn[]): Errors {
  const errors: Errors = {}
  for (const column of columns) {
    const message = validateCell(column, cells[column.key], cells)
    if (message) errors[column.key] = message
  }
  return { ...errors, ...validateVariants(cells), ...validateLines(columns, cells) }
}
