import type { ReactNode } from 'react'
import { cn } from '@/ui/cn'

const Bar = ({ className }: { className?: string }) => (
  <span className={cn('block h-1.5 rounded-xs bg-border-strong', className)} />
)
const Block = ({ className }: { className?: string }) => (
  <span className={cn('block rounded-sm bg-border-strong', className)} />
)
const Dot = () => <span className="block size-3 shrink-0 rounded-full bg-border-strong" />
const ButtonBar = () => <Bar className="h-3 w-9/20 bg-primary/45" />

const SearchBox = ({ className }: { className?: string }) => (
  <span className={cn('block h-3 rounded-xs border border-border-strong', className)} />
)

const times = (count: number, draw: (index: number) => ReactNode) => Array.from({ length: count }, (_, at) => draw(at))

/** Every picture of a layout, by its kind. Kinds without one of their own are a row of four blocks. */
const DRAWINGS: Record<string, ReactNode> = {
  standard: (
    <span className="grid content-center">
      <span className="flex items-center gap-2 border-b border-border-strong pb-2">
        <Bar className="h-3 w-1/5" />
        <SearchBox className="flex-1" />
        <Dot />
      </span>
      <span className="flex gap-2 pt-2">
        {times(4, (at) => (
          <Bar key={at} className="w-8" />
        ))}
      </span>
    </span>
  ),
  luxury: (
    <span className="grid content-center justify-items-center gap-2">
      <Bar className="h-3 w-2/5" />
      <Bar className="h-1 w-3/5" />
    </span>
  ),
  inline: (
    <span className="flex items-center gap-2">
      <Bar className="h-3 w-1/5" />
      <span className="flex flex-1 justify-center gap-1.5">
        {times(3, (at) => (
          <Bar key={at} className="w-6" />
        ))}
      </span>
      <SearchBox className="w-1/6" />
      <Dot />
    </span>
  ),
  'two-card': (
    <span className="grid grid-cols-2 gap-1.5">
      <Block />
      <Block />
    </span>
  ),
  'four-card': (
    <span className="grid grid-cols-2 grid-rows-2 gap-1.5">
      {times(4, (at) => (
        <Block key={at} className={cn((at === 1 || at === 2) && 'opacity-60')} />
      ))}
    </span>
  ),
  'single-card': (
    <span className="grid grid-rows-[auto_1fr] justify-items-center gap-2">
      <Bar className="w-2/5" />
      <Block className="w-full" />
    </span>
  ),
  slider: (
    <span className="relative grid">
      <Block className="bg-linear-to-r from-border-strong to-border" />
      <span className="absolute inset-x-0 bottom-2 flex justify-center gap-1">
        {times(3, (at) => (
          <span key={at} className={cn('h-1.5 rounded-full bg-card', at === 0 ? 'w-4' : 'w-1.5')} />
        ))}
      </span>
    </span>
  ),
  carousel: (
    <span className="flex items-center gap-2 text-muted-text">
      ‹
      <span className="grid h-full flex-1 grid-cols-4 gap-1.5">
        {times(4, (at) => (
          <Block key={at} />
        ))}
      </span>
      ›
    </span>
  ),
  centered: (
    <span className="grid content-center justify-items-center gap-2 rounded-small bg-border">
      <Bar className="w-1/4" />
      <Bar className="w-1/2" />
    </span>
  ),
  detailed: (
    <span className="grid grid-cols-3 items-center gap-3 rounded-small bg-border px-3">
      {times(3, (at) => (
        <span key={at} className="grid gap-1.5">
          <Bar />
          <Bar className="w-3/5" />
        </span>
      ))}
    </span>
  ),
  classic: (
    <span className="grid grid-cols-2 gap-3">
      <Block />
      <span className="grid content-center gap-1.5">
        <Bar />
        <Bar className="w-3/5" />
        <ButtonBar />
      </span>
    </span>
  ),
  'full-width': (
    <span className="grid grid-rows-[1fr_auto_auto] gap-1.5">
      <Block />
      <Bar className="w-3/5" />
      <ButtonBar />
    </span>
  ),
  gallery: (
    <span className="grid grid-cols-[1fr_2rem] gap-1.5">
      <Block />
      <span className="grid gap-1.5">
        {times(3, (at) => (
          <Block key={at} />
        ))}
      </span>
    </span>
  ),
}

/** A layout of the storefront in a few bars and blocks; only its button has a colour. */
export const TemplateThumbnail = ({ kind }: { kind: string }) => (
  <span aria-hidden className={cn('grid', DRAWINGS[kind] ? 'h-16' : 'h-10')}>
    {DRAWINGS[kind] ?? (
      <span className="grid grid-cols-4 gap-1.5">
        {times(4, (at) => (
          <Block key={at} />
        ))}
      </span>
    )}
  </span>
)
