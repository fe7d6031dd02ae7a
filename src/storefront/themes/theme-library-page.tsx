import { Palette, Plus } from 'lucide-react'
import { useThemePresetList } from '@/data/storefront/theme-presets'
import {
  type StoreTheme,
  useActivateTheme,
  useDeleteTheme,
  useDuplicateTheme,
  useResetTheme,
  useThemeLibrary,
} from '@/data/storefront/themes'
import { Button } from '@/ui/base/button'
import { EmptyState } from '@/ui/base/empty-state'
import { LoadFailed } from '@/ui/base/load-failed'
import { PageHeader } from '@/ui/base/page-header'
import { Skeleton } from '@/ui/base/skeleton'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { OnDemand } from '@/ui/overlay/on-demand'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { ThemeCard } from './theme-card'

const loadSheet = () => import('./new-theme-sheet')

const gridClass = 'grid grid-cols-[repeat(auto-fill,minmax(min(19rem,100%),1fr))] gap-4'

export default function ThemeLibraryPage() {
  const themes = useThemeLibrary()
  const presets = useThemePresetList()
  const { row: theme, show, close, panel } = useOpenRecord<StoreTheme, 'new' | 'publish' | 'reset' | 'delete'>()
  const publish = useActivateTheme()
  const duplicate = useDuplicateTheme()
  const reset = useResetTheme()
  const remove = useDeleteTheme()

  const presetOf = (one?: StoreTheme) => presets.find((preset) => preset.key === one?.preset_key)
  const preset = presetOf(theme)

  const newTheme = (
    <Button onClick={() => show('new')}>
      <Plus aria-hidden />
      New theme
    </Button>
  )
  return (
    <>
      <PageHeader
        title="Themes"
        description="Every look your store owns. One is live; the rest are drafts you can switch to."
        breadcrumbs={[
          { label: 'Home', href: '/dashboard' },
          { label: 'Storefront', href: '/dashboard/storefront/customize' },
          { label: 'Themes' },
        ]}
        actions={newTheme}
      />
      {themes.isPending && (
        <div aria-busy className={gridClass}>
          <Skeleton className="h-52 rounded-card" />
          <Skeleton className="h-52 rounded-card" />
          <Skeleton className="h-52 rounded-card" />
        </div>
      )}
      {themes.isLoadingError && <LoadFailed what="Themes" read={themes} />}
      {themes.data?.length === 0 && (
        <EmptyState
          icon={Palette}
          title="No themes yet"
          description="Create one from a preset to get a full look — colours, type and layout."
          action={newTheme}
        />
      )}
      <ul className={gridClass}>
        {themes.data?.map((one) => (
          <ThemeCard
            key={one.id}
            theme={one}
            preset={presetOf(one)?.label}
            busy={publish.isResting || duplicate.isResting}
            onDuplicate={() => duplicate.mutate(one.id)}
            onAsk={(question) => show(question, one)}
          />
        ))}
      </ul>
      <OnDemand load={loadSheet} {...panel('new')} presets={presets} />
      <ConfirmDialog
        {...panel('publish')}
        title="Publish this theme?"
        description={`"${theme?.name}" becomes your live storefront immediately — customers see it on their next page load. Its texts, pictures, contact details and page sections replace those that customers see now.`}
        confirmLabel="Publish"
        variant="default"
        loading={publish.isPending}
        onConfirm={() => theme && publish.mutate(theme.id, { onSettled: close })}
      />
      <ConfirmDialog
        {...panel('reset')}
        title="Reset to the original look?"
        description={
          <>
            Every colour, font and layout change made to "{theme?.name}" is discarded and its {preset?.label ?? 'stock'}{' '}
            look restored.
            {theme?.is_live && ' This theme is live, so the change is visible to customers immediately.'}
          </>
        }
        confirmLabel="Reset"
        loading={reset.isPending}
        onConfirm={() => theme && reset.mutate({ id: theme.id, preset }, { onSettled: close })}
      />
      <ConfirmDialog
        {...panel('delete')}
        title="Delete theme?"
        description={`"${theme?.name}" and all of its layout edits will be removed.`}
        confirmLabel="Delete"
        loading={remove.isPending}
        onConfirm={() => theme && remove.mutate(theme.id, { onSettled: close })}
      />
    </>
  )
}
