import { Check, Copy, Palette, RotateCcw, Trash2 } from 'lucide-react'
import { sectionType } from '@/data/storefront/section-types'
import { THEME_DEFAULTS } from '@/data/storefront/theme-settings'
import type { StoreTheme } from '@/data/storefront/themes'
import { Link } from '@/lib/navigation'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { Card } from '@/ui/base/card'
import { RowAction } from '@/ui/table/row-actions'

const STRIP = ['thread', 'denim', 'ink', 'paper', 'oat'] as const

/** Sections of the home page in few words. Others go by the name that they have in their editor. */
const HOME_SECTION_LABELS: Record<string, string | undefined> = {
  hero: 'Hero',
  'featured-collection': 'Featured products',
  'collection-list': 'Categories',
  'announcement-bar': 'Announcement',
  header: 'Header',
  footer: 'Footer',
  'product-details': 'Product details',
  'collection-banner': 'Collection banner',
  'product-grid': 'Product grid',
  'page-content': 'Page content',
  'blog-content': 'Blog content',
}

const SHOWN = 4

interface ThemeCardProps {
  theme: StoreTheme
  /** The name of the preset that it was made from. */
  preset?: string
  /** Some theme is being published or copied. */
  busy: boolean
  onDuplicate: () => void
  onAsk: (question: 'publish' | 'reset' | 'delete') => void
}

export const ThemeCard = ({ theme, preset = 'Custom', busy, onDuplicate, onAsk }: ThemeCardProps) => (
  <li className="min-w-0">
    <Card className="flex h-full flex-col overflow-hidden">
      <div aria-hidden className="flex h-16 border-b">
        {STRIP.map((key) => {
          const color = theme.settings?.[key]
          return (
            <span
              key={key}
              title={key}
              className="flex-1"
              style={{ background: typeof color === 'string' ? color : THEME_DEFAULTS[key] }}
            />
          )
        })}
      </div>
      <div className="grid flex-1 grid-cols-1 content-start gap-3 p-4">
        <div className="flex items-start gap-3">
          <div className="min-w-0 flex-1">
            <h2 className="truncate text-title-small font-semibold text-heading">{theme.name}</h2>
            <p className="truncate text-table text-muted-text">
              {preset}
              {theme.source_theme_id !== null && ' · duplicated'}
            </p>
          </div>
          {theme.is_live ? (
            <Badge variant="success">
              <Check aria-hidden />
              Live
            </Badge>
          ) : (
            <Badge variant="outline">Draft</Badge>
          )}
        </div>
        <HomeSections sections={theme.home_sections} />
      </div>
      <div className="flex flex-wrap items-center gap-1.5 px-4 pb-4">
        {theme.is_live ? (
          <Button asChild variant="outline" size="sm">
            <Link href="/dashboard/storefront/customize">
              <Palette aria-hidden />
              Customize
            </Link>
          </Button>
        ) : (
          <Button size="sm" disabled={busy} aria-label={`Publish ${theme.name}`} onClick={() => onAsk('publish')}>
            <Check aria-hidden />
            Publish
          </Button>
        )}
        <div className="ml-auto flex gap-1.5">
          <RowAction icon={Copy} label="Duplicate" name={theme.name} disabled={busy} onPress={onDuplicate} />
          <RowAction icon={RotateCcw} label="Reset to original" name={theme.name} onPress={() => onAsk('reset')} />
          {!theme.is_live && (
            <RowAction icon={Trash2} label="Delete" name={theme.name} onPress={() => onAsk('delete')} />
          )}
        </div>
      </div>
    </Card>
  </li>
)

function HomeSections({ sections }: { sections: StoreTheme['home_sections'] }) {
  if (sections.length === 0) return null
  return (
    <ul className="flex flex-wrap gap-1.5">
      {sections.slice(0, SHOWN).map(({ id, type }) => (
        <li key={id} className="max-w-full">
          <Badge variant="secondary">{HOME_SECTION_LABELS[type] ?? sectionType(type)?.label ?? type}</Badge>
        </li>
      ))}
      {sections.length > SHOWN && (
        <li>
          <Badge variant="secondary">{`+${sections.length - SHOWN} more`}</Badge>
        </li>
      )}
    </ul>
  )
}
