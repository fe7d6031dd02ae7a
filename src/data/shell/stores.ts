import { useChange } from '@/data/query'
import { post } from '@/lib/api'
import { browser } from '@/lib/browser'
import { setStoreId } from '@/lib/session'

type CreatedStore = { redirect_url: string } | { data: { id: number } }

/** Makes a store. A plan that is paid online leads to its payment page; any other into the new store. */
export const useCreateStore = () =>
  useChange(
    async (store: { name: string; plan_id: number }, request_key) => {
      const answer = await post<CreatedStore>('/v1/stores', { ...store, request_key })
      if ('redirect_url' in answer) browser.load(answer.redirect_url)
      else setStoreId(String(answer.data.id))
    },
    [['me']],
    { failed: 'Failed to create store' },
  )
