/*
 * Puts the JSON editor and the import guideline into a sheet with two tabs. The parent decides
 * whether the sheet is open and which tab is shown, while the half-typed JSON is state of the tabs
 * component and is passed down to the editor. The guideline is built from the configuration's
 * columns unless the caller brings its own, and its copy button appears just on that tab.
 */
import { Copy } from 'lucide-react'
import { type ComponentType, useState } from 'react'
import type { BulkConfig } from '@/data/bulk/bulk-entry'
import { Button } from '@/ui/base/button'
import { Tabs, TabsContent, TabsList, TabsTrigger } from '@/ui/base/tabs'
import { Sheet, SheetContent, SheetFooter, SheetHeader, SheetTitle } from '@/ui/overlay/sheet'
import { copy } from './copy'
import { buildGuidelineMarkdown } from './guideline'
import { ImportGuidelinePanel } from './import-guideline-panel'
import { JsonEditor } from './json-editor'
import type { RowStore } from './row-store'

/** Takes the place of the guideline that is written from the columns. */
export interface OwnGuideline {
  /**
   * Shown on the tab, while markdown is what the button copies. Nothing compares the two, so a
   * change in one has to be made in the other as well.
   */
  Panel: ComponentType
  markdown: string
}

interface JsonTabsProps {
  /**
   * Has to be "edit" or "guideline"; with another text neither tab has content to show.
   */
  tab: string
  onTab: (tab: string) => void
  store: RowStore
  config: BulkConfig
  guideline?: OwnGuideline
}

interface JsonSheetProps extends JsonTabsProps {
  open: boolean
  onOpenChange: (open: boolean) => void
}

/**
 * Keeps the two props of the sheet and hands all others on to the tabs.
 */
export const JsonSheet = ({ open, onOpenChange, ...tabs }: JsonSheetProps) => (
  <Sheet open={open} onOpenChange={onOpenChange}>
    <SheetContent className="max-w-3xl">
      <SheetHeader>
        <SheetTitle>Grid as JSON</SheetTitle>
      </SheetHeader>
      <JsonTabs {...tabs} />
    </SheetContent>
  </Sheet>
)

function JsonTabs({ tab, onTab, store, config, guideline }: JsonTabsProps) {
  // Kept here, so that a look at the guideline does not cost what is half typed.
  const [typed, setTyped] = useState<string>()
  // Just a missing guideline falls back to the built one; an empty markdown text would be copied
  // as it is.
  const copyGuideline = () =>
    copy(guideline?.markdown ?? buildGuidelineMarkdown(config), 'Full import documentation copied to clipboard!')
  return (
    <>
      <Tabs value={tab} onValueChange={onTab} className="flex min-h-0 flex-1 flex-col gap-4">
        <TabsList className="grid shrink-0 grid-cols-2">
          <TabsTrigger value="edit">JSON Editor</TabsTrigger>
          <TabsTrigger value="guideline">Import Guideline</TabsTrigger>
        </TabsList>
        <TabsContent value="edit" className="flex min-h-0 flex-1 flex-col gap-3">
          <JsonEditor store={store} typed={typed} onType={setTyped} examples={config.exampleRows?.json} />
        </TabsContent>
        <TabsContent value="guideline">
          {guideline ? <guideline.Panel /> : <ImportGuidelinePanel config={config} />}
        </TabsContent>
      </Tabs>
      {tab === 'guideline' && (
        <SheetFooter>
          <Button variant="outline" onClick={copyGuideline}>
            <Copy aria-hidden />
            Copy Full Documentation (Markdown)
          </Button>
        </SheetFooter>
      )}
    </>
  )
}
