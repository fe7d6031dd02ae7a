import { fold } from '@/lib/fold'
import { isSameText, searchable, searchFor } from '@/lib/search-match'

export interface ComboboxOption {
  value: string
  label: string
  group?: string
  /** What the entry is called in full, such as its name, its code and its barcode; by default its label. */
  names?: (string | null | undefined)[]
}

export interface OptionGroup {
  heading?: string
  options: ComboboxOption[]
}

/** What records are called in a list: those that share their name show, and are found by, what tells them apart. */
export function tellApart<Row extends { name: string }>(
  rows: Row[] = [],
  detailOf: (row: Row) => string | false | null | undefined,
) {
  const seen = new Set<string>()
  const shared = new Set(rows.map(({ name }) => fold(name)).filter((name) => seen.size === seen.add(name).size))
  return (row: Row) => [row.name, shared.has(fold(row.name)) && detailOf(row)].filter(Boolean).join(' · ')
}

/** Options without a group come first, untitled; then each group in the order of its first option. */
export function groupOptions(options: ComboboxOption[]): OptionGroup[] {
  const groups = new Map<string | undefined, ComboboxOption[]>([[undefined, []]])
  for (const option of options) {
    const heading = option.group || undefined
    const group = groups.get(heading)
    if (group) group.push(option)
    else groups.set(heading, [option])
  }
  return [...groups]
    .filter(([, members]) => members.length > 0)
    .map(([heading, members]) => ({ heading, options: members }))
}

/** The options that fit what was typed, in the order in which their groups show them. Labels that begin with it lead. */
export function searchOptions(options: ComboboxOption[], typed: string): ComboboxOption[] {
  if (!typed.trim()) return groupOptions(options).flatMap((group) => group.options)
  const isWanted = searchFor(typed)
  const found = options.filter(({ label }) => isWanted(searchable(label)))
  const start = fold(typed)
  const leading = new Set(found.filter(({ label }) => fold(label).startsWith(start)))
  const ranked = [...leading, ...found.filter((option) => !leading.has(option))]
  return groupOptions(ranked).flatMap((group) => group.options)
}

type Named = Pick<ComboboxOption, 'label' | 'names'>

/** The entries that are called exactly so: by their first name if any are, else by their second, and so on. */
export function namedSo<Entry extends Named>(entries: Entry[], typed: string): Entry[] {
  const namesOf = ({ label, names }: Named) => names ?? [label]
  const most = Math.max(0, ...entries.map((entry) => namesOf(entry).length))
  for (let place = 0; place < most; place++) {
    const called = entries.filter((entry) => isSameText(namesOf(entry)[place] ?? '', typed))
    if (called.length > 0) return called
  }
  return []
}
