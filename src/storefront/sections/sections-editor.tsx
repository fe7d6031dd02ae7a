import { useState } from 'react'
import { SCOPES, type SectionScope } from '@/data/section-documents'
import { sectionType } from '@/data/section-types'
import { useMe } from '@/lib/me'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'
import { EditorFrame } from '../editor/editor-frame'
import { EditorPanel } from '../editor/editor-panel'
import { usePreviewControls } from '../editor/preview-controls'
import { useThemeEdits } from '../editor/theme-edits'
import { PreviewToolbar } from '../preview/preview-toolbar'
import { ArrangedSections } from './arranged-sections'
import { GivenSections } from './given-sections'
import { usePointedSection } from './pointed-section'
import { PublishBar } from './publish-bar'
import { changeSettings } from './section-document'
import { useSectionEdits } from './section-edits'
import { SectionForm } from './section-form'
import { SectionsPreview } from './sections-preview'

/** On these the merchant decides which sections there are, and in what order. */
const ARRANGED: SectionScope[] = ['home', 'page']

/** Arranges one page of the storefront beside its live preview. Nothing is stored before it is published. */
export function SectionsEditor({ scope }: { scope: SectionScope }) {
  const slug = useMe().data?.store.slug ?? ''
  const page = SCOPES.find(({ key }) => key === scope) ?? SCOPES[0]
  const isArranged = ARRANGED.includes(scope)
  const edits = useSectionEdits(scope)
  const theme = useThemeEdits()
  const preview = usePreviewControls()
  const pointed = usePointedSection()
  const [openId, open] = useState<string | null>(null)

  const { document, change } = edits
  const section = isArranged && openId ? document.sections[openId] : undefined
  const definition = section && sectionType(section.type)
  const reads = [edits.read, theme.read]
  const isReady = edits.isReady && theme.isReady
  const failed = isReady ? undefined : reads.find((read) => read.isError)

  return (
    <EditorFrame
      title={page.label}
      description={page.description}
      breadcrumbs={[
        { label: 'Home', href: '/dashboard' },
        { label: 'Storefront', href: '/dashboard/storefront/customize' },
      ]}
      tools={<PreviewToolbar slug={slug} {...preview.toolbar} />}
      barUnderPanel
      bar={<PublishBar {...{ scope, theme }} sections={edits} onPublished={preview.reload} />}
      preview={
        <SectionsPreview
          {...{ scope, slug }}
          viewport={preview.viewport}
          demo={preview.demo}
          nonce={String(preview.loads)}
          isWaiting={reads.some((read) => read.isPending)}
          settings={theme.read.data ? theme.settings : undefined}
          sectionDocument={edits.read.data ? document : undefined}
          selectedSectionId={section?.id ?? null}
          hoveredSectionId={pointed.id}
          onHoverSection={pointed.point}
          onSelectSection={isArranged ? (id) => document.sections[id] && open(id) : undefined}
        />
      }
    >
      <EditorPanel
        key={section?.id}
        title={section ? (definition?.label ?? section.type) : `${page.label} Setup`}
        hint={
          section
            ? (definition?.description ?? 'Not available on your storefront')
            : isArranged
              ? 'Drag to reorder. Sections render top to bottom.'
              : 'Configure the sections on this page.'
        }
        back={section && { label: 'Back to sections', onClick: () => open(null) }}
      >
        {failed ? (
          <LoadFailed
            what="The page's sections"
            error={failed.error}
            onRetry={failed.refetch}
            retrying={failed.isFetching}
          />
        ) : !isReady ? (
          (isArranged ? ['first', 'second', 'third'] : ['first']).map((row) => (
            <Skeleton key={row} className="h-18 rounded-card" />
          ))
        ) : section ? (
          <SectionForm
            {...{ section, slug }}
            onChange={(changes) => change((now) => changeSettings(now, section, changes))}
            theme={theme.settings}
            onThemeChange={theme.change}
          />
        ) : isArranged ? (
          <ArrangedSections {...{ scope, edits, pointed }} onOpen={open} />
        ) : (
          <GivenSections {...{ scope, edits, pointed, slug, theme }} />
        )}
      </EditorPanel>
    </EditorFrame>
  )
}
