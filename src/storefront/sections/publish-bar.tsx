import { useState } from 'react'
import {
  type SectionScope,
  useDiscardTemplates,
  usePublishTemplates,
  useSaveTemplate,
} from '@/data/storefront/section-documents'
import { useUpdateThemeSettings } from '@/data/storefront/themes'
import { Button } from '@/ui/base/button'
import { UnsavedWork } from '@/ui/form/unsaved-work'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { EditorBar } from '../editor/editor-bar'
import { type ThemeEdits, useEditedTheme } from '../editor/theme-edits'
import type { SectionEdits } from './section-edits'

interface PublishBarProps {
  scope: SectionScope
  sections: SectionEdits
  theme: ThemeEdits
  onPublished: () => void
}

/** Brings what was edited to the customers, or drops it. Each request tells its own failure. */
export function PublishBar({ scope, sections, theme, onPublished }: PublishBarProps) {
  const { show, close, panel } = useOpenRecord<never, 'publish' | 'discard'>()
  const [isPublishing, setPublishing] = useState(false)
  const saveDraft = useSaveTemplate()
  const saveTheme = useUpdateThemeSettings({ failed: 'Failed to publish' })
  const publishDrafts = usePublishTemplates()
  const discardDrafts = useDiscardTemplates()

  const isDirty = sections.changes !== null || theme.isDirty
  const edited = useEditedTheme(theme, isDirty)
  // After a refusal nothing may be left to store, and still it isn't published.
  const isPending = isDirty || sections.hasDraft || publishDrafts.isError
  const canAct = isPending && sections.isReady && theme.isReady

  const storeSections = async () => {
    if (!sections.changes) return
    await saveDraft.mutateAsync({ scope, theme: edited, ...sections.changes })
    sections.forget()
  }
  const goLive = async () => {
    if (theme.isDirty) {
      theme.settle(await saveTheme.mutateAsync({ theme: edited, ...theme.changes }))
    }
    await publishDrafts.mutateAsync(edited)
    onPublished()
  }
  const publish = async () => {
    setPublishing(true)
    try {
      // The question stays open while the sections can't be stored.
      await storeSections()
      await goLive().finally(close)
    } catch {
      // Told by the request that failed.
    }
    setPublishing(false)
  }
  const discard = async () => {
    const at = await discardDrafts.mutateAsync(edited).catch(() => null)
    if (at !== null) {
      sections.forget(at)
      theme.discard()
      publishDrafts.reset()
    }
    close()
  }

  return (
    <EditorBar
      pending={isPending}
      note={
        isDirty
          ? 'Unsaved changes'
          : sections.hasDraft
            ? 'Saved as a draft — customers still see the previous layout.'
            : isPending
              ? 'Publishing was not confirmed. Publish again to be sure.'
              : ''
      }
    >
      <Button variant="outline" disabled={!canAct} onClick={() => show('discard')} className="text-destructive">
        Discard
      </Button>
      <Button disabled={!canAct} onClick={() => show('publish')}>
        Publish
      </Button>
      <ConfirmDialog
        {...panel('publish')}
        title="Publish layout changes?"
        description="This publishes pending changes on EVERY page, not just this one — the API promotes all drafts together. Customers see the new layout on their next page load."
        confirmLabel="Publish"
        loading={isPublishing}
        onConfirm={publish}
      />
      <ConfirmDialog
        {...panel('discard')}
        title="Discard changes?"
        description="Unsaved edits and every saved draft are dropped, across all pages. What customers currently see is unaffected."
        confirmLabel="Discard"
        loading={discardDrafts.isPending}
        onConfirm={discard}
      />
      <UnsavedWork when={isDirty} />
    </EditorBar>
  )
}
