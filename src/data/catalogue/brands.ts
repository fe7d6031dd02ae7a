import { useQuery } from '@tanstack/react-query'
import { latest } from '@/data/latest'
import { type List, ONE_PAGE, type One, useChange } from '@/data/query'
import { get, post, put, remove } from '@/lib/api'

export interface Brand {
  id: number
  name: string
  slug: string
  website: string | null
  description: string | null
  is_featured: boolean
  is_active: boolean
  /** The picture's address; written as `media_id`. */
  logo: string | null
  products_count: number
}

export interface BrandInput extends Pick<Brand, 'name' | 'is_active'> {
  /** Left out, the server makes one, or keeps the one there is. */
  slug?: string
  website?: string | null
  description?: string | null
  is_featured?: boolean
  /** Absent keeps the picture, null removes it. */
  media_id?: number | null
}

interface BrandList extends List<Brand> {
  meta: { kpis: { total: number; active: number; featured: number } }
}

const BRANDS = '/v1/catalog/brands'
const save = (id: number, body: BrandInput) => put(`${BRANDS}/${id}`, body)

export const useBrands = () =>
  useQuery({ queryKey: ['brands'], queryFn: () => get<BrandList>(BRANDS), staleTime: ONE_PAGE })

export const useCreateBrand = () =>
  useChange(
    ({ name }: { name: string }, request_key) => post<One<Brand>>(BRANDS, { name, request_key }),
    [['brands']],
    {
      done: (_, { name }) => `"${name}" created`,
      failed: 'Could not create',
    },
  )

export const useSaveBrand = (id?: number) =>
  useChange(
    (body: BrandInput, request_key) => (id ? save(id, body) : post(BRANDS, { ...body, request_key })),
    [['brands']],
    {
      done: id ? 'Brand updated' : 'Brand created',
      failed: 'Failed to save brand',
    },
  )

export const useToggleBrand = () =>
  useChange(
    async (row: Brand) => {
      const { id, name } = await latest(BRANDS, row)
      return save(id, { name, is_active: !row.is_active })
    },
    [['brands']],
    {
      done: (_, { is_active }) => (is_active ? 'Brand deactivated' : 'Brand activated'),
      failed: 'Failed to update status',
    },
  )

export const useDeleteBrand = () =>
  useChange((id: number) => remove(`${BRANDS}/${id}`), [['brands']], {
    done: 'Brand deleted',
    failed: 'Failed to delete brand',
  })
