import { useRef, useState } from 'react'
import { usePosCategories, usePosProductsInfinite } from '@/data/counter/counter'
import { useDebouncedValue } from '@/ui/debounced-value'

const ALL = 'All'

/** What the cashier looks for, and the products that it finds. */
export function useGoods() {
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
  const read = usePosProductsInfinite(asked, categoryId)
  const hasMore = read.hasNextPage && !read.isPlaceholderData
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
    grid: {
      answers: read.isPlaceholderData ? undefined : `${categoryId} ${asked.trim()}`,
      products: read.data?.pages.flatMap((page) => page.data) ?? [],
      isLoading: read.isLoading,
      hasMore,
      isLoadingMore: read.isFetchingNextPage,
      onLoadMore: () => hasMore && !read.isFetchingNextPage && void read.fetchNextPage(),
      failed: read.isError ? read : undefined,
    },
  }
}
