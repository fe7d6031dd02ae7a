/*
 * Holds one grid of rows in a row store for as long as the component is mounted, and passes that
 * store to the toolbar, banners, list and create bar, which read and change it directly. An
 * imported table arrives through `take`, either straight from the toolbar or after the columns
 * dialog that `ask` opens for a list. Creating goes through `createRows`, and the store's `isOpen`
 * flag tells afterwards whether the screen is still there.
 */
import { type ComponentType, useEffect, useState } from 'react'
import type { BulkConfig } from '@/data/bulk/bulk-entry'
import { countOf } from '@/lib/count-of'
import { toast } from '@/lib/toast'
import { useOpenRecord } from '@/ui/overlay/open-record'
import type { BroughtList } from './brought-list'
import { ColumnsQuestion } from './columns-question'
import { CreateBar } from './create-bar'
import { createRows } from './create-rows'
import { DraftBanner } from './draft-banner'
import type { OwnGuideline } from './json-sheet'
import { type ImportedTable, unreadNote } from './read-table'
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
  // The initialiser runs at mount only, so a later change of `config` makes no new store; a
  // changed draft key reaches the existing one through `follow` below.
  const [store] = useState(() => openRowStore(config))
  const draftAvailable = useGrid(store, ({ hasSaved }) => hasSaved)
  const { row: asked, show, close, panel } = useOpenRecord<BroughtList, 'columns'>()
  const ask = (list: BroughtList) => show('columns', list)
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
    // Creation may outlast the screen. The cleanup above has then set `isOpen` to false on the
    // store, so a finished run doesn't call back for a page somebody has left.
    if (isAllCreated && store.isOpen) config.onAllCreated?.()
  }

  const take = (table: ImportedTable) => {
    store.addImported(table.rows)
    close()
    const count = countOf(table.rows.length, 'row')
    toast.success(`${count} imported — review the issues flagged below before creating.`, unreadNote(table))
  }

  return (
    <div className="grid grid-cols-1 gap-3">
      {draftAvailable && <DraftBanner onResume={store.resumeDraft} onDiscard={store.discardDraft} />}
      <Toolbar store={store} config={config} guideline={guideline} onImport={take} onAsk={ask} />
      <TitlesBanner store={store} />
      <RowList store={store} Card={Card} onAsk={ask} />
      <CreateBar store={store} remark={config.remark} onCreate={create} />
      <ColumnsQuestion
        {...panel('columns')}
        list={asked}
        kind={store.kind}
        leftOutNote={config.leftOutNote}
        onImport={take}
      />
    </div>
  )
}
