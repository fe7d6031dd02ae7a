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
