import { useCan } from '@/lib/me'

/** Why a user sees no report at all. The server gives no reason: it lists what he may see, which is nothing. */
export const useReportsRefusal = () =>
  useCan()('reports.view')
    ? undefined
    : 'You do not have permission to see reports. It needs the right "Reports: View".'
