import { useState } from 'react'
import type { PageMeta } from '@/data/query'

/** Paging by the server, as `DataTable` takes it. Pages are counted from 0. */
export interface ManualPagination {
  pageIndex: number
  pageSize: number
  pageCount: number
  totalCount: number
  onPageChange: (pageIndex: number) => void
  onPageSizeChange?: (pageSize: number) => void
  /** False leaves the page-size picker out. */
  pageSizeOptions?: number[] | false
}

/** Where the user is in a list that the server pages. */
export function useTablePagination(firstSize = 20) {
  const [page, setPage] = useState(0)
  const [pageSize, setPageSize] = useState(firstSize)
  return {
    page,
    /** The page as the server counts it. */
    apiPage: page + 1,
    pageSize,
    setPage,
    /** What `DataTable` takes, from the `meta` of the last answer. */
    manual: (meta?: Pick<PageMeta, 'last_page' | 'total'>): ManualPagination => ({
      pageIndex: page,
      pageSize,
      pageCount: meta?.last_page ?? 1,
      totalCount: meta?.total ?? 0,
      onPageChange: setPage,
      onPageSizeChange: (size) => {
        setPageSize(size)
        setPage(0)
      },
    }),
  }
}
