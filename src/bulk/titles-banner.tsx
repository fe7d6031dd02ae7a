import { countOf, plural } from '@/lib/count-of'
import { Button } from '@/ui/base/button'
import { Card } from '@/ui/base/card'
import { type RowStore, useGrid } from './row-store'

const NAMED = 5

/** Asks about imported rows that may be titles inside a list: until then none of them becomes a record. */
export function TitlesBanner({ store }: { store: RowStore }) {
  const rows = useGrid(store, (state) => state.rows)
  const titles = rows.flatMap(({ mayBeTitle }) => mayBeTitle ?? [])
  if (titles.length === 0) return null
  const kind = store.kind.entityLabel.toLowerCase()
  const others = titles.length - NAMED
  return (
    <Card className="flex flex-wrap items-center gap-2 py-2 pr-2 pl-4 max-md:px-3 max-md:py-2.5">
      <p className="mr-auto min-w-0 flex-1 text-heading wrap-anywhere max-md:basis-full">
        {plural(titles.length, 'Title')} in your list, or {plural(titles.length, kind)}?{' '}
        <b className="font-medium">{titles.slice(0, NAMED).join(', ')}</b>
        {others > 0 && ` and ${countOf(others, 'other')}`}
      </p>
      <Button size="sm" variant="outline" className="max-md:flex-1" onClick={store.removeTitles}>
        Remove {countOf(titles.length, 'title')}
      </Button>
      <Button size="sm" variant="outline" className="max-md:flex-1" onClick={() => store.keepTitles()}>
        Keep as {plural(titles.length, kind)}
      </Button>
    </Card>
  )
}
