import { Fragment, type ReactNode } from 'react'
import { countOf } from '@/lib/count-of'
import { type LabelLayout, labelsPerPage, layoutVars } from '@/printing/layout/label-layout'
import { paperName } from '@/printing/layout/paper-sizes'

interface TabLayoutProps {
  children: ReactNode
  preview?: ReactNode
}

/** Settings at the left, what they make at the right; below them where both have no room, as on phones and tablets. */
export const TabLayout = ({ children, preview }: TabLayoutProps) => (
  <div className="@container">
    <div className="grid @min-[42rem]:grid-cols-[minmax(0,1fr)_auto]">
      <div className="@container min-w-0 divide-y">{children}</div>
      {preview && (
        <div className="min-w-0 border-t px-4 py-3 @min-[42rem]:border-t-0 @min-[42rem]:border-l">
          <section
            aria-label="Preview"
            // biome-ignore lint/a11y/noNoninteractiveTabindex: the arrow keys scroll it
            tabIndex={0}
            className="grid gap-2 @min-[42rem]:sticky @min-[42rem]:top-4 @min-[42rem]:max-h-[calc(100dvh-11rem)] @min-[42rem]:overflow-y-auto"
          >
            <h3 className="text-small font-semibold tracking-[0.04em] text-muted-text uppercase">Preview</h3>
            {preview}
          </section>
        </div>
      )}
    </div>
  </div>
)

/** It takes the width of the preview, and never widens it. */
export const PreviewNote = ({ children }: { children: ReactNode }) => (
  <p className="w-0 min-w-full text-small text-muted-text">{children}</p>
)

const WIDTH_PX = 300
const PX_PER_MM = 96 / 25.4
/** More can't be told apart, and would make each keystroke slow. */
const MOST_DRAWN = 200

/** One page of labels, made small. */
export function LabelSheetPreview({ layout, label }: { layout: LabelLayout; label: ReactNode }) {
  const { paperWidthMm, paperHeightMm, marginMm } = layout
  const count = labelsPerPage(layout)
  return (
    <>
      <div className="mx-auto w-[316px] max-w-full overflow-hidden rounded-control bg-background p-2">
        <div
          className="label-sheet light content-start overflow-hidden bg-card"
          style={{
            ...layoutVars(layout),
            zoom: WIDTH_PX / (paperWidthMm * PX_PER_MM),
            width: `${paperWidthMm}mm`,
            height: `${paperHeightMm}mm`,
            padding: `${marginMm}mm`,
          }}
        >
          {Array.from({ length: Math.min(count, MOST_DRAWN) }, (_, cell) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: all cells hold the same label
            <Fragment key={cell}>{label}</Fragment>
          ))}
        </div>
      </div>
      <PreviewNote>
        {countOf(count, 'label')} per {paperName(layout)} page
      </PreviewNote>
    </>
  )
}
