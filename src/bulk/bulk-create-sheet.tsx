import { type ComponentType, useEffect, useState } from 'react'
import type { BulkConfig } from '@/data/bulk/bulk-entry'
import { CreateBar } from './create-bar'
import { createRows } from './create-rows'
import { DraftBanner } from './draft-banner'
import type { OwnGuideline } from './json-sheet'
import { openRowStore, useGrid } from './row-store'
import type { RowCardProps } from './rows/row-card'
import { RowList } from './rows/row-list'
import { TitlesBanner } from './titles-banner'
import { Toolbar } from './toolbar'
import { useDuplicateCheck } from './use-duplicate-check'

interface BulkCreateSheetProps extends BulkConfig {
  /** Draws a row whose columns alone don't tell how it is edited. */
  Card?: ComponentType<RowCardProps>
  guideline?: OwnGuideline
}

/** The one screen on which records are typed, pasted or imported many at a time, and then created. */
export function BulkCreateSheet({ Card, guideline, ...config }: BulkCreateSheetProps) {
  const [store] = useState(() => openRowStore(config))
  const draftAvailable = useGrid(store, ({ hasSaved }) => hasSaved)
  useDuplicateCheck(store, config.bulkCheck)
  useEffect(() => store.follow(config.draftKey), [store, config.draftKey])
  useEffect(() => {
    store.isOpen = true
    return () => {
      store.isOpen = false
      store.flushDraft()
    }
  }, [store])

  const create = async () => {
    const isAllCreated = await createRows(store, config)
    if (isAllCreated && store.isOpen) config.onAllCreated?.()
  }

  return (
    <div className="grid grid-cols-1 gap-3">
      {draftAvailable && <DraftBanner onResume={store.resumeDraft} onDiscard={store.discardDraft} />}
      <Toolbar store={store} config={config} guideline={guideline} />
      <TitlesBanner store={store} />
      <RowList store={store} Card={Card} />
      <CreateBar store={store} remark={config.remark} onCreate={create} />
    </div>
  )
}
