/*
 * Joins the edits of one page's sections and of the theme to a form, a live preview and a bar that
 * publishes them. Both sets of edits are held here and handed to the children, so the form, the
 * preview and the bar work from the same state. Choosing a section in the list or the preview
 * swaps the list for that section's form; the panel is keyed by the section's id and so starts
 * afresh with each switch. The form and the list appear only when both sets of edits are ready.
 */
import { type ReactNode, useState } from 'react'
import { SCOPES, type SectionScope } from '@/data/storefront/section-documents'
import { sectionType } from '@/data/storefront/section-types'
import { useMe } from '@/lib/me'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'
import { EditorPanel } from '../editor/editor-panel'
import { usePreviewControls } from '../editor/preview-controls'
import { type ThemeEdits, useThemeEdits } from '../editor/theme-edits'
import { ArrangedSections } from './arranged-sections'
import { GivenSections } from './given-sections'
import { usePointedSection } from './pointed-section'
import { PublishBar } from './publish-bar'
import { changeSettings } from './section-document'
import { type SectionEdits, useSectionEdits } from './section-edits'
import { SectionForm } from './section-form'
import { SectionsFrame } from './sections-frame'
import { SectionsPreview } from './sections-preview'

/** On these the merchant decides which sections there are, and in what order. */
const ARRANGED: SectionScope[] = ['home', 'page']

/** Arranges one page of the storefront beside its live preview. Nothing is stored before it is published. */
export function SectionsEditor({ scope }: { scope: SectionScope }) {
  const slug = useMe().data?.store.slug ?? ''
  // An unlisted scope falls back to the first entry, so the title and description below can be
  // read without a check.
  const page = SCOPES.find(({ key }) => key === scope) ?? SCOPES[0]
  const isArranged = ARRANGED.includes(scope)
  const edits = useSectionEdits(scope)
  const theme = useThemeEdits()
  const preview = usePreviewControls()
  const pointed = usePointedSection()
  // Closing only clears `isOpen`. The id stays, so the list can be told which section was open
  // last.
  const [opened, setOpened] = useState({ id: '', isOpen: false })

  const open = (id: string) => {
    setOpened({ id, isOpen: true })
    // The row goes without the pointer having left it.
    pointed.point(null)
  }

  const { document, change } = edits
  // Looked up in the document on each render, not copied when opened. If the section is removed or
  // a discard takes it away, this becomes undefined and the panel shows the list again.
  const section = opened.isOpen ? document.sections[opened.id] : undefined
  // A stored section may have a type without a definition. The heading then shows the raw type and
  // says it is not available.
  const definition = section && sectionType(section.type)
  const head = section
    ? {
        title: definition?.label ?? section.type,
        hint: definition?.description ?? 'Not available on your storefront',
        back: { label: 'Back to sections', onClick: () => setOpened({ ...opened, isOpen: false }) },
      }
    : {
        title: `${page.label} Setup`,
        hint: isArranged ? 'Drag to reorder. Sections render top to bottom.' : 'Configure the sections on this page.',
      }

  return (
    <SectionsFrame
      title={page.label}
      description={page.description}
      slug={slug}
      controls={preview}
      bar={<PublishBar {...{ scope, theme }} sections={edits} onPublished={preview.reload} />}
      preview={
        <SectionsPreview
          {...{ scope, slug }}
          viewport={preview.viewport}
          demo={preview.demo}
          nonce={String(preview.loads)}
          isWaiting={edits.read.isPending || theme.read.isPending}
          settings={theme.read.data ? theme.settings : undefined}
          sectionDocument={edits.read.data ? document : undefined}
          selectedSectionId={section?.id ?? null}
          hoveredSectionId={pointed.id}
          onHoverSection={pointed.point}
          onSelectSection={isArranged ? (id) => document.sections[id] && open(id) : undefined}
        />
      }
    >
      <EditorPanel key={section?.id} {...head}>
        <WhenRead parts={[edits, theme]} rows={isArranged ? 3 : 1}>
          {section ? (
            <SectionForm
              {...{ section, slug }}
              onChange={(changes) => change((now) => changeSettings(now, section, changes))}
              theme={theme.settings}
              onThemeChange={theme.change}
            />
          ) : isArranged ? (
            <ArrangedSections {...{ scope, edits, pointed }} lastOpenId={opened.id} onOpen={open} />
          ) : (
            <GivenSections {...{ scope, edits, pointed, slug, theme }} />
          )}
        </WhenRead>
      </EditorPanel>
    </SectionsFrame>
  )
}

interface WhenReadProps {
  /**
   * Only these two members are needed, which lets the section edits and the theme edits be passed
   * in one array.
   */
  parts: Pick<SectionEdits | ThemeEdits, 'isReady' | 'read'>[]
  /** How many sections are to be expected, at most three. */
  rows: number
  /**
   * The parent creates these elements on each render, but they are mounted only once this
   * component returns them.
   */
  children: ReactNode
}

/** Edited before all of it was read, the page would be published with what is missing. */
function WhenRead({ parts, rows, children }: WhenReadProps) {
  // Readiness decides, not the state of the read. A part that is ready does not count as missing
  // even if a later read of it fails.
  const missing = parts.filter((part) => !part.isReady)
  // One failure is enough to show the error, even while another part is still loading: with one
  // part failed and one pending, no skeleton appears.
  const failed = missing.find(({ read }) => read.isError)?.read
  if (missing.length === 0) return children
  if (!failed) {
    // Fixed names serve as stable keys. With `rows` at 1, only "first" is drawn.
    return ['first', 'second', 'third']
      .slice(0, rows)
      .map((row) => <Skeleton key={row} className="h-18 rounded-card" />)
  }
  return <LoadFailed what="The page's sections" read={failed} />
}
