import { Check, Plus, Store } from 'lucide-react'
import { useState } from 'react'
import { useMe, useStoreId } from '@/lib/me'
import { setStoreId } from '@/lib/session'
import { menuItemClass } from '@/ui/base/dropdown-menu'
import { Separator } from '@/ui/base/separator'
import { cn } from '@/ui/cn'
import { mayLeave } from '@/ui/form/outlast-session'
import { OnDemand, type OverlayProps } from '@/ui/overlay/on-demand'
import { PopoverContent } from '@/ui/overlay/popover'
import { AccountFailed } from '../account/account-failed'

const loadSheet = () => import('./create-store-sheet')

const entryClass = cn(menuItemClass, 'hover:bg-muted hover:text-heading [&_svg]:text-muted-text')

/** The user's stores; choosing one starts the page again for it. */
export default function StoreList({ onOpenChange }: OverlayProps) {
  const [creating, setCreating] = useState(false)
  const me = useMe().data
  const current = useStoreId()
  return (
    <>
      <PopoverContent align="end" className="w-64 gap-0 p-1 max-md:px-2 max-md:pt-5 max-md:pb-3">
        <p className="px-2.5 py-1.5 text-small text-muted-text">Switch store</p>
        <AccountFailed className="m-1" />
        <div className="max-h-80 overflow-y-auto">
          {me?.stores.map(({ id, name }) => (
            <button
              key={id}
              type="button"
              aria-current={String(id) === current}
              onClick={async () => {
                onOpenChange(false)
                if (await mayLeave()) setStoreId(String(id))
              }}
              className={entryClass}
            >
              <Store aria-hidden />
              <span className="min-w-0 flex-1 truncate">{name || `Store #${id}`}</span>
              {String(id) === current && <Check aria-hidden className="text-primary!" />}
            </button>
          ))}
        </div>
        <Separator className="my-1" />
        <button
          type="button"
          onClick={() => {
            onOpenChange(false)
            setCreating(true)
          }}
          className={entryClass}
        >
          <Plus aria-hidden />
          Create new store
        </button>
      </PopoverContent>
      <OnDemand load={loadSheet} open={creating} onOpenChange={setCreating} />
    </>
  )
}
