import type { KeyboardEvent, PointerEvent } from 'react'
import { remember } from '@/lib/storage'

/** Where this device keeps the panel's width. */
const ASSISTANT_WIDTH_KEY = 'assistant.panel-width'

const USUAL = 448
const STEP = 32
const NARROWEST = 360
const WIDEST = 1100
const MARGIN = 120

export const clampPanelWidth = (width: number) =>
  Math.min(Math.max(width, NARROWEST), WIDEST, window.innerWidth - MARGIN)

function applyPanelWidth(panel: HTMLElement, width: number) {
  panel.style.width = `${clampPanelWidth(width)}px`
  panel.style.maxWidth = `calc(100vw - ${MARGIN}px)`
}

/** Gives the panel the width that it was left with, as soon as it has an edge to change it by. */
function restoreWidth(edge: HTMLElement | null) {
  const width = Number(localStorage.getItem(ASSISTANT_WIDTH_KEY))
  if (edge?.parentElement && Number.isFinite(width) && width > 0) applyPanelWidth(edge.parentElement, width)
}

/** Keeps the width that the panel was given; on screen it may still be on its way there. */
function storeWidth(panel: HTMLElement) {
  const width = Number.parseFloat(panel.style.width)
  if (width) remember(ASSISTANT_WIDTH_KEY, Math.round(width))
}

/** The edge by which the panel is made wider, by mouse, finger or arrow keys. */
export function AssistantPanelResizeHandle() {
  const panelOf = (event: { currentTarget: HTMLElement }) => event.currentTarget.parentElement as HTMLElement
  const set = (event: { currentTarget: HTMLElement }, width: number) => {
    applyPanelWidth(panelOf(event), width)
    storeWidth(panelOf(event))
  }
  const drag = (event: PointerEvent<HTMLElement>) => {
    if (!event.currentTarget.hasPointerCapture(event.pointerId)) return
    applyPanelWidth(panelOf(event), window.innerWidth - event.clientX)
  }
  const release = (event: PointerEvent<HTMLElement>) => {
    document.body.style.userSelect = ''
    storeWidth(panelOf(event))
  }
  const step = (event: KeyboardEvent<HTMLElement>) => {
    const direction = { ArrowLeft: 1, ArrowRight: -1 }[event.key]
    if (!direction) return
    event.preventDefault()
    set(event, panelOf(event).getBoundingClientRect().width + direction * STEP)
  }
  return (
    <div
      ref={restoreWidth}
      role="separator"
      aria-orientation="vertical"
      aria-label="Resize the assistant panel"
      title="Drag to resize · double-click to reset"
      tabIndex={0}
      aria-valuenow={USUAL}
      onPointerDown={(event) => {
        event.currentTarget.setPointerCapture(event.pointerId)
        document.body.style.userSelect = 'none'
      }}
      onPointerMove={drag}
      onLostPointerCapture={release}
      onDoubleClick={(event) => set(event, USUAL)}
      onKeyDown={step}
      className="group absolute inset-y-0 left-0 z-20 flex w-1.5 cursor-ew-resize touch-none items-center justify-center"
    >
      <span className="h-8 w-0.5 rounded-full bg-border-strong group-hover:bg-primary" />
    </div>
  )
}
