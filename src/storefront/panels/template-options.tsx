import type { PickerOption } from './picker-sheet'
import { TemplateThumbnail } from './template-thumbnail'

/** Layouts as a `PickerSheet` offers them. */
export const templateOptions = <Kind extends string>(
  kinds: readonly Kind[],
  labels: Partial<Record<Kind, string>>,
): PickerOption<Kind>[] =>
  kinds.map((kind) => ({ value: kind, label: labels[kind] ?? kind, preview: <TemplateThumbnail kind={kind} /> }))
