import type { Option } from '@/data/storefront/theme-vocabularies'
import type { PickerOption } from './picker-sheet'
import { TemplateThumbnail } from './template-thumbnail'

/** Layouts as a `PickerSheet` offers them. */
export const templateOptions = <Kind extends string>(templates: Option<Kind>[]): PickerOption<Kind>[] =>
  templates.map((template) => ({ ...template, preview: <TemplateThumbnail kind={template.value} /> }))
