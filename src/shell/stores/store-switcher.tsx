import { ChevronDown, ChevronsUpDown, Store } from 'lucide-react'
import { useMe, useNameAmongStores } from '@/lib/me'
import { Button } from '@/ui/base/button'
import { initialsOf } from '@/ui/initials'
import { MenuButton } from '@/ui/overlay/on-demand'

const loadList = () => import('./store-list')

export function StoreSwitcher() {
  const name = useMe().data?.store.name || 'Select store'
  const oneOfSeveral = useNameAmongStores()
  return (
    <MenuButton load={loadList}>
      <Button
        variant="outline"
        title={name}
        className="sm:ml-2 md:max-lg:ml-1 md:max-lg:px-2 max-sm:size-control max-sm:border-transparent max-sm:bg-transparent max-sm:p-0"
      >
        <span className="sr-only">Switch store</span>
        <Store aria-hidden className="max-sm:hidden" />
        <span className="max-w-36 truncate max-sm:hidden md:max-lg:hidden">{name}</span>
        <ChevronDown aria-hidden className="max-sm:hidden" />
        {oneOfSeveral ? (
          <span aria-hidden className="font-semibold sm:hidden">
            {initialsOf(oneOfSeveral)}
          </span>
        ) : (
          <ChevronsUpDown aria-hidden className="sm:hidden" />
        )}
      </Button>
    </MenuButton>
  )
}
