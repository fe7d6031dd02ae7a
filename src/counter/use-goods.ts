import { useRef, useState } from 'react'
import { usePosCategories, usePosProductsInfinite } from '@/data/counter/counter'
import { useDebouncedValue } from '@/ui/debounced-value'
import { useLiveShelves } from './use-live-shelves'

const ALL = 'All'

/** What the cashier looks for, and the products that it finds. */
export function useGoods() {
  useLiveShelves()
  const [search, setSearch] = useState('')
  /** The text was sent to be looked up, and nothing typed since: the same code may be on its way again. */
  const isSent = useRef(false)
  const type = (text: string) => {
    isSent.current = false
    setSearch(text)
  }
  const [category, setCategory] = useState(ALL)
  const categories = usePosCategories().data?.data ?? []
  const categoryId = categories.find(({ name }) => name === category)?.id
  const asked = useDebouncedValue(search, 250)
  const { isAnswered, ...read } = usePosProductsInfinite(asked, categoryId)
  return {
    search: { value: search, onChange: type },
    sendSearch: () => {
      isSent.current = true
    },
    /** Makes room for the next search once this one has found its product. */
    endSearch: () => isSent.current && type(''),
    categories: {
      categories: [ALL, ...categories.map(({ name }) => name)],
      value: category,
      onChange: setCategory,
    },
    grid: { ...read, answers: isAnswered ? `${categoryId} ${asked.trim()}` : undefined },
  }
}
