import type { Rolldown } from 'vite'

/** For code that at least three pages or panels share; the rest stays with who uses it. */
const shared = (name: string, test: RegExp) => ({ name, test, minShareCount: 3 })

/**
 * Which built scripts hold what, so that a page asks for a handful of files instead of a hundred tiny ones.
 * A module goes to the first group that takes it, and brings along whatever it needs.
 * Visitors load the first two, the dashboard's pages mostly all but phone numbers and pictures.
 */
export const scriptGroups: Rolldown.CodeSplittingGroup[] = [
  { name: 'start', tags: ['$initial'] },
  shared(
    'controls',
    /lucide-react.*\/(chevron-down|gift|mail|phone|user)\.|src\/(lib\/(?!count-of|fold|me\.|money|query-client|read-url|realtime|rights|search-match|sounds|time)[\w-]+\.|ui\/((?!bilingual|copy-text|coupon-value|end-mark|field-texts|flag|format|initials|last|loaders|media|smart-timestamp|toggled|with-focused)[\w-]+\.|base\/(alert|button|field|input|label|tabs)\.|input\/(composing|digits-input|password-input)))/,
  ),
  { name: 'reading', test: /src\/providers|@tanstack\/(react-query|query-core)/ },
  // Radix and all that only dialogs and menus need; see `src/ui/overlay/parts.ts`.
  { name: 'overlays', test: /src\/ui\/overlay\/radix\./ },
  shared('icons', /lucide-react/),
  shared(
    'kit',
    /src\/ui\/(base|copy-text|end-mark|field-texts|initials|last|loaders|overlay|status|toggled|figures\/(money|signed)|table\/labels|date\/days|input\/money-input)/,
  ),
  // What the counter shares with the frame of the other pages, in which it doesn't stand.
  {
    name: 'signed-in',
    test: /src\/(shell\/(page-title|shop-format|signed-in)|lib\/(realtime|sounds))\.|package-search/,
  },
  { name: 'frame', test: /src\/shell\/dashboard-layout/ },
  // Few pages need much of it: what they share is cut by who uses it, but not into crumbs.
  { ...shared('data', /src\/data\//), entriesAware: true, entriesAwareMergeThreshold: 4000 },
  shared('forms', /zod\/v4|src\/ui\/(form\/|input\/number-input)/),
  shared('pickers', /src\/ui\/picker\//),
  shared('phone-numbers', /libphonenumber|src\/ui\/input\/phone/),
  shared('lists', /src\/ui\/(table|export\/payload)/),
  shared('pictures', /src\/ui\/input\/image/),
]
