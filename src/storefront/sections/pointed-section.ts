import { useState } from 'react'

/** The section that the pointer or the focus is on, here or in the preview. Both mark it. */
export function usePointedSection() {
  const [id, point] = useState<string | null>(null)
  const leave = (left: string) => point((now) => (now === left ? null : now))
  return {
    id,
    point,
    /** For the element that stands for the section here. */
    handlers: (own: string) => ({
      onPointerEnter: () => point(own),
      onPointerLeave: () => leave(own),
      onFocus: () => point(own),
      onBlur: () => leave(own),
    }),
  }
}

export type PointedSection = ReturnType<typeof usePointedSection>

export const pointedClass = 'border-primary/60 ring-3 ring-primary/15'
