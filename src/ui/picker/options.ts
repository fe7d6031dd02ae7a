import { fold } from '@/ui/fold'

export interface ComboboxOption {
  value: string
  label: string
  group?: string
}

export interface OptionGroup {
  heading?: string
  options: ComboboxOption[]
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

/** Whether every typed word stands in the label, wherever. */
export const fits = (label: string, typed: string) => {
  const text = fold(label)
  return fold(typed)
    .split(/\s+/)
    .every((word) => text.includes(word))
}

/** The options that fit what was typed, in the order in which their groups show them. Labels that begin with it lead. */
export function searchOptions(options: ComboboxOption[], typed: string): ComboboxOption[] {
  const found = options.filter(({ label }) => fits(label, typed))
  const leads = ({ label }: ComboboxOption) => fold(label).startsWith(fold(typed))
  const ranked = [...found.filter(leads), ...found.filter((option) => !leads(option))]
  return groupOptions(ranked).flatMap((group) => group.options)
}
