import { useState } from 'react'
import type { ActionTable, AssistantAction, ConfirmedRow } from '@/data/assistant/assistant'
import { plainFigure } from '@/lib/digits'
import type { Confirmation } from './use-assistant'

type Corrections = Record<string, string>

/** Amounts and counts, which end on one line; phone numbers and codes are longer, or begin with 0. */
export const isFigures = ({ rows }: ActionTable, column: string) =>
  rows.every((row) => /^-?(0|[1-9]\d{0,8})(\.\d+)?$/.test(String(row[column] ?? '')))

/** The rows that go back, each with the cells in which somebody typed, under the names that the server knows. */
export function confirmedRows(
  table: ActionTable,
  isIncluded: (position: number) => boolean,
  corrections: Record<number, Corrections>,
): ConfirmedRow[] {
  const { indexes = [], editable = {} } = table
  return indexes.flatMap((index, position) => {
    if (!isIncluded(position)) return []
    const typed = Object.entries(corrections[position] ?? {}).map(([column, text]) => [
      editable[column],
      isFigures(table, column) ? plainFigure(text) : text,
    ])
    return [{ index, cells: Object.fromEntries(typed) }]
  })
}

/** Which rows of a proposed action are wanted, and what was corrected in them. */
export function useActionChoice({ id, preview: { table } }: AssistantAction) {
  const rows = table?.rows ?? []
  const [left, setLeft] = useState<number[]>([])
  const [corrections, setCorrections] = useState<Record<number, Corrections>>({})
  // Without a number for each row the server could not tell which is meant.
  const isAnswerable = table?.indexes?.length === rows.length
  const canChoose = isAnswerable && rows.length > 1
  const isIncluded = (position: number) => !left.includes(position)
  return {
    canChoose,
    count: rows.length - left.length,
    total: rows.length,
    isIncluded,
    toggle: (position: number) =>
      setLeft(isIncluded(position) ? [...left, position] : left.filter((one) => one !== position)),
    toggleAll: () => setLeft(left.length > 0 ? [] : rows.map((_, position) => position)),
    isEditable: (column: string) => isAnswerable && table?.editable?.[column] !== undefined,
    textOf: (position: number, column: string) =>
      corrections[position]?.[column] ?? String(rows[position][column] ?? ''),
    correct: (position: number, column: string, text: string) =>
      setCorrections({ ...corrections, [position]: { ...corrections[position], [column]: text } }),
    confirmation: (): Confirmation =>
      table && isAnswerable ? { id, rows: confirmedRows(table, isIncluded, corrections) } : { id },
  }
}

export type ActionChoice = ReturnType<typeof useActionChoice>
