import type { Category } from '@/data/catalogue/categories'
import { tellApart } from '@/ui/picker/options'

/** What categories are called where one is chosen: those of one name by their parent, too. */
export const categoryNames = (categories?: Category[]) => tellApart(categories, ({ parent_name }) => parent_name)
