import { useQuery, useQueryClient } from '@tanstack/react-query'
import { latest, useLatest } from '@/data/latest'
import { differ } from '@/data/lay-over'
import { answerOrLook, failedOrLost } from '@/data/lost-answer'
import { type ChangeWords, type Paged, useChange } from '@/data/query'
import type { Unpromised } from '@/data/unpromised'
import { get, post, put, remove } from '@/lib/api'

const PAGES = ['storefront-pages']

export interface StorefrontPage {
  id: number
  title: string
  /** Made by the platform from the first title, and never changed. */
  slug: string
  /** HTML. */
  content: string | null
  is_published: boolean
}

export type PageFields = Pick<StorefrontPage, 'title' | 'content' | 'is_published'>

export const usePages = (page = 1) =>
  useQuery({
    queryKey: [...PAGES, page],
    queryFn: () => get<Paged<StorefrontPage>>(`/v1/storefront/pages?page=${page}`),
  })

const latestPage = (page: StorefrontPage) => latest('/v1/storefront/pages', page)

/** One page as it is stored by now, wherever its list has it. */
export const useLatestPage = (page?: StorefrontPage) => useLatest(PAGES, page, latestPage)

export const useCreatePage = () =>
  useChange((page: PageFields, request_key) => post('/v1/storefront/pages', { ...page, request_key }), [PAGES], {
    done: 'Page created',
    failed: 'Failed to save page',
  })

function useChangePage<Input extends { id: number }>(
  fieldsOf: (input: Input) => PageFields | Promise<PageFields>,
  words: ChangeWords<Input, unknown>,
) {
  const cache = useQueryClient()
  return useChange(
    async (input: Input) => {
      const fields = await fieldsOf(input)
      const sent = put<Unpromised<StorefrontPage>>(`/v1/storefront/pages/${input.id}`, fields)
      const answer = await answerOrLook(sent, async () => {
        const now = await latest<{ id: number } & Partial<StorefrontPage>>('/v1/storefront/pages', { id: input.id })
        return !differ({ ...now, ...fields }, now) && null
      })
      cache.setQueriesData<Paged<StorefrontPage>>(
        { queryKey: PAGES },
        (list) =>
          list && {
            ...list,
            data: list.data.map((row) => (row.id === input.id ? { ...row, ...fields, ...answer?.data } : row)),
          },
      )
    },
    [PAGES],
    words,
  )
}

export const useUpdatePage = () =>
  useChangePage(({ id: _, ...fields }: PageFields & { id: number }) => fields, {
    done: 'Page updated',
    failed: failedOrLost('Failed to save page'),
  })

/** Shows a page to customers, or hides it. */
export const usePublishPage = () =>
  useChangePage(
    async (page: StorefrontPage) => {
      const { title, content } = await latestPage(page)
      return { title, content, is_published: !page.is_published }
    },
    {
      done: (_, { is_published }) => (is_published ? 'Page unpublished' : 'Page published'),
      failed: failedOrLost('Failed to update status'),
    },
  )

export const useDeletePage = () =>
  useChange((id: number) => remove(`/v1/storefront/pages/${id}`), [PAGES], {
    done: 'Page deleted',
    failed: 'Failed to delete page',
  })
