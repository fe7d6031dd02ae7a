import type { ReactElement } from 'react'
import { lostNote } from '@/data/lost-answer'
import { useChange, WALLET } from '@/data/query'
import { errorText, post } from '@/lib/api'
import { useStoreId } from '@/lib/me'

/** The cells of one row by column key: texts as typed, or what a file brought along. */
export type BulkCells = Record<string, unknown>

export const textOf = (cell: unknown) => String(cell ?? '')

export interface CellEditor {
  value: unknown
  onChange: (value: unknown) => void
  invalid: boolean
  label: string
}

interface BulkLineField {
  key: string
  label: string
  type?: 'number'
  /** Holds how many there are: a barcode that was scanned into it is no number of them. */
  counts?: boolean
  required?: boolean
  cell?: (editor: CellEditor) => ReactElement<{ id?: string }>
}

export interface BulkColumn {
  key: string
  label: string
  /** Absent means text. */
  type?: 'text' | 'email' | 'number' | 'select' | 'phone' | 'location' | 'hidden' | 'lines'
  /** Holds how many there are: a barcode that was scanned into it is no number of them. */
  counts?: boolean
  required?: boolean
  /** Lifts `required` for a row. */
  requiredUnless?: (cells: BulkCells) => boolean
  /** What the cell lacks, or what is wrong with it, beside the others. */
  check?: (cells: BulkCells) => string | undefined
  options?: { value: string; label: string }[]
  example?: string
  /** What may mean the column in files of shops. Where two captions do, somebody is asked. */
  alsoCalled?: string[]
  /** Tells a shopkeeper what the cell says of a record: "sells at ৳120". */
  inWords?: (figure: string, cells: BulkCells) => string
  /** What it means to leave the cell empty. */
  placeholder?: (cells: BulkCells) => string | undefined
  /** What a new row starts with. */
  default?: unknown
  /** The column's name in JSON files. */
  jsonKey?: string
  /** Filled only inside the grid, so that no file holds it. */
  internalOnly?: boolean
  /** Means something only to the grid and its JSON: a caption of that name is another column's. */
  onlyJson?: boolean
  cell?: (editor: CellEditor) => ReactElement<{ id?: string }>
  /** What each line of a column of lines holds. */
  fields?: BulkLineField[]
  addLabel?: string
}

/** What shops write over their own lists of people. */
export const CAPTIONS = {
  name: [
    ...['Name', 'Full name', 'Customer', 'Customer name', 'Recipient name'],
    ...['নাম', 'গ্রাহক', 'গ্রাহকের নাম', 'কাস্টমার', 'ক্রেতা'],
  ],
  phone: ['Phone', 'Mobile', 'Contact', 'Cell', 'WhatsApp', 'Recipient phone', 'মোবাইল', 'ফোন'],
  address: ['Address', 'Recipient address', 'ঠিকানা'],
  district: ['District', 'Zila', 'Zilla', 'জেলা'],
  upazila: ['Upazila', 'Thana', 'উপজেলা', 'থানা'],
}

/** What a row's place holds beside its picker: files name it in words. */
export const PLACE_CELLS: BulkColumn[] = [
  { key: 'upazila_id', label: 'Upazila id', type: 'hidden', internalOnly: true },
  { key: 'district', label: 'District name', alsoCalled: CAPTIONS.district, type: 'hidden', example: 'Dhaka' },
  {
    key: 'city',
    label: 'Upazila name',
    alsoCalled: CAPTIONS.upazila,
    type: 'hidden',
    jsonKey: 'upazila',
    example: 'Dhanmondi',
  },
]

/** What is wrong with one row; `row_index` counts in the list that was handed over. */
export interface BulkRowError {
  row_index: number
  /** A column key, or "general" for the whole row. */
  field: string
  message: string
}

export interface BulkCreateResult {
  created: { row_index: number }[]
  errors: BulkRowError[]
  /** What has to be said besides where answers got lost. */
  note?: string
}

/** Who uses a value already. */
export interface BulkConflict {
  field: string
  value: string
  id: number
  name: string
  /** The record is deleted and can be restored. */
  trashed?: boolean
}

export interface BulkCheckResult {
  /** Column key to the values that are taken. */
  duplicates: Record<string, string[]>
  /** Those of the field "name" refuse nothing. */
  conflicts?: BulkConflict[]
}

/** A worked example of the guideline. */
export interface BulkScenario {
  title: string
  note?: string
  json: BulkCells
}

/** The rows as they can be created, in their order, and what is wrong with some. */
export interface BulkPrepareResult {
  rows: BulkCells[]
  errors: BulkRowError[]
}

/** How records of one kind are typed, pasted or imported many at a time. */
export interface BulkConfig {
  /** "Product". */
  entityLabel: string
  columns: BulkColumn[]
  /** Where the browser keeps the unfinished rows. */
  draftKey: string
  /**
   * Each row carries a `request_key` of its own. Sent again after a lost answer, whatever the rows around it and
   * though the page was closed since, it is created once.
   */
  bulkCreate: (rows: BulkCells[]) => Promise<BulkCreateResult>
  bulkCheck?: (rows: BulkCells[]) => Promise<BulkCheckResult>
  exampleRows?: { spreadsheet: BulkCells[]; json: BulkCells[] }
  scenarios?: BulkScenario[]
  /** What becomes of amounts in a list that no column takes. */
  leftOutNote?: string
  /** What somebody should know of the rows that are ready, before they are created. */
  remark?: (rows: BulkCells[]) => string | undefined
  /** Works on the rows before they are created and says what it is doing. */
  prepareRows?: (rows: BulkCells[], onProgress: (text: string | null) => void) => Promise<BulkPrepareResult>
  onAllCreated?: () => void
}

async function createBatch(path: string, rows: BulkCells[]): Promise<BulkCreateResult> {
  try {
    return await post(path, { rows })
  } catch (error) {
    const note = lostNote(error)
    const message = errorText(error, 'Import request failed — please retry.') + (note ? ` ${note}` : '')
    return { created: [], errors: rows.map((_, row_index) => ({ row_index, field: 'general', message })), note }
  }
}

/** Sends the rows some at a time. A batch that fails is an error of each of its rows, and the others go on. */
export async function createInBatches(path: string, rows: BulkCells[], size: number): Promise<BulkCreateResult> {
  const result: BulkCreateResult = { created: [], errors: [] }
  for (let start = 0; start < rows.length; start += size) {
    const answer = await createBatch(path, rows.slice(start, start + size))
    const inWholeList = <T extends { row_index: number }>(entry: T) => ({
      ...entry,
      row_index: entry.row_index + start,
    })
    result.created.push(...answer.created.map(inWholeList))
    result.errors.push(...answer.errors.map(inWholeList))
    result.note ??= answer.note
  }
  return result
}

/** The grid has one editor for the place, so that it shows what is wrong with any part of it. */
export const onLocation = (error: BulkRowError): BulkRowError =>
  error.field === 'district' || error.field === 'city' ? { ...error, field: 'district_id' } : error

export interface RepairColumn {
  key: string
  label: string
  type: string
  required: boolean
  options?: string[]
}

export interface RepairRequest {
  /** "customer". */
  entity: string
  columns: RepairColumn[]
  /** At most 50; `index` is the row's place in the grid. */
  rows: { index: number; cells: BulkCells; errors: Record<string, string> }[]
}

/** Lets the AI mend rows with faults. The wallet pays; rows that it can't mend are missing in the answer. */
export const useRepairRows = () =>
  useChange(
    (body: RepairRequest, request_key) =>
      post<{ rows: { index: number; cells: BulkCells }[] }>('/v1/ai/fix-rows', { ...body, request_key }),
    [WALLET],
  )

/** "bulk-draft:products:12"; each store has its own draft. */
export const useBulkDraftKey = (records: string) => `bulk-draft:${records}:${useStoreId() ?? 'default'}`

/** The variants that a product row will be made with. A simple product keeps those typed before, but has none. */
export const variantsOf = ({ variants, product_type }: BulkCells): BulkCells[] =>
  Array.isArray(variants) && product_type !== 'simple' ? variants.map((variant) => variant ?? {}) : []

const LETTERS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789'

/** A fresh code for a product that has none. */
export const generateSku = () =>
  `SKU-${Array.from({ length: 8 }, () => LETTERS[Math.floor(Math.random() * LETTERS.length)]).join('')}`
