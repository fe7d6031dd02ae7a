import { Store } from 'lucide-react'
import { defaultSettingsFor, useThemePresetList } from '@/data/storefront/theme-presets'
import type { ThemeSettings } from '@/data/storefront/theme-settings'
import { useUpdateThemeSettings } from '@/data/storefront/themes'
import { useMe } from '@/lib/me'
import { toast } from '@/lib/toast'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { EmptyState } from '@/ui/base/empty-state'
import { LoadFailed } from '@/ui/base/load-failed'
import { PageHeader } from '@/ui/base/page-header'
import { Skeleton } from '@/ui/base/skeleton'
import { cn } from '@/ui/cn'
import { UnsavedWork } from '@/ui/form/unsaved-work'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { EditorBar } from '../editor/editor-bar'
import { EditorFrame } from '../editor/editor-frame'
import { usePreviewControls } from '../editor/preview-controls'
import { useEditedTheme, useThemeEdits } from '../editor/theme-edits'
import { PreviewToolbar } from '../preview/preview-toolbar'
import { ThemePanel } from './theme-panel'
import { ThemePreview } from './theme-preview'

const HEAD = { title: 'Website Layout', description: "Set up your storefront's look and content." }

export default function ThemeCustomizerPage() {
  const edits = useThemeEdits()
  if (edits.isReady && edits.theme) return <Customizer edits={edits} />
  if (edits.isReady) {
    return (
      <EmptyState
        isPage
        icon={Store}
        title="No live theme"
        description="This store has no live storefront theme yet, so there is nothing to customise."
      />
    )
  }
  // Not ready, it may still hold an older copy.
  if (edits.read.isError) {
    return (
      <>
        <PageHeader {...HEAD} />
        <LoadFailed what="The theme" read={edits.read} />
      </>
    )
  }
  return (
    <EditorFrame {...HEAD} preview={<Skeleton />}>
      <Skeleton aria-busy className="h-96 lg:mb-4 lg:h-auto" />
    </EditorFrame>
  )
}

function Customizer({ edits }: { edits: ReturnType<typeof useThemeEdits> }) {
  const { theme, settings, changes, isDirty, change, discard, settle } = edits
  const slug = useMe().data?.store.slug ?? ''
  const preview = usePreviewControls()
  const presets = useThemePresetList()
  const publish = useUpdateThemeSettings({ done: 'Published to your storefront', failed: 'Could not publish' })
  const { show, close, panel } = useOpenRecord<never, 'publish' | 'reset'>()
  const edited = useEditedTheme(edits, isDirty)

  const reset = () => {
    change(defaultSettingsFor(settings, theme?.preset_key ?? null, presets))
    close()
    toast.success('Theme defaults restored — publish to apply them')
  }
  const finish = (published: ThemeSettings) => {
    settle(published)
    close()
    preview.reload()
  }
  return (
    <EditorFrame
      {...HEAD}
      tools={
        <>
          <Button variant="outline" size="sm" disabled={!isDirty} onClick={discard} className="max-md:flex-1">
            Discard
          </Button>
          <Button variant="outline" size="sm" onClick={() => show('reset')} className="max-md:flex-1">
            Defaults
          </Button>
          {/* Its place is kept, or the buttons would move under a second press. */}
          <Badge
            variant="warning"
            className={cn('max-lg:absolute max-lg:top-1.5 max-lg:right-0', !isDirty && 'invisible')}
          >
            Unsaved
          </Badge>
          <PreviewToolbar slug={slug} {...preview.toolbar} />
        </>
      }
      preview={<ThemePreview slug={slug} settings={settings} controls={preview} />}
      bar={
        <EditorBar
          pending={isDirty}
          note={
            isDirty ? (
              <>
                <span className="lg:hidden">Not published yet.</span>
                <span className="max-lg:hidden">
                  Changes are previewed only. Publishing applies them to your live store.
                </span>
              </>
            ) : (
              'No unsaved changes.'
            )
          }
        >
          <Button disabled={!isDirty} loading={publish.isPending} onClick={() => show('publish')}>
            Publish now
          </Button>
        </EditorBar>
      }
    >
      <ThemePanel value={settings} onChange={change} />
      <UnsavedWork when={isDirty} />
      <ConfirmDialog
        {...panel('publish')}
        title="Publish to your live storefront?"
        description="These changes take effect immediately for every customer visiting your store. Theme settings have no draft step."
        confirmLabel="Publish"
        variant="default"
        loading={publish.isPending}
        onConfirm={() => publish.mutate({ theme: edited, ...changes }, { onSuccess: finish })}
      />
      <ConfirmDialog
        {...panel('reset')}
        title="Reset to theme defaults?"
        description="Colours, fonts, spacing, shape and the header/footer layouts go back to your theme's stock look. Your logo, images, wording, links and SEO are untouched. Nothing reaches your live store until you publish."
        confirmLabel="Reset"
        variant="default"
        onConfirm={reset}
      />
    </EditorFrame>
  )
}
