import type { ReactNode } from 'react'
import { useSettings } from '@/data/settings/settings'
import { storefrontPreviewUrl } from '@/data/storefront/storefront-address'
import { useAddressAvailability } from '@/data/storefront/storefront-config'
import { readUrl } from '@/lib/read-url'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { Verdict } from '@/ui/base/verdict'
import { useDebouncedValue } from '@/ui/debounced-value'

interface SlugState {
  /** Saving would be refused, or nobody knows yet. */
  blocks: boolean
  note?: ReactNode
}

const plain = (slug: string) => slug.trim().toLowerCase()

/** Whether the typed handle can be saved. The shop's own counts as free, in any letter case. */
export function useSlugState(typed: string): SlugState {
  const saved = plain(useSettings().data?.data.slug ?? '')
  const tested = plain(useDebouncedValue(typed, 400))
  const isDue = tested !== '' && tested !== saved
  const check = useAddressAvailability('slug', tested, isDue)
  if (!typed.trim()) return { blocks: true, note: <Verdict state="taken">Slug cannot be empty</Verdict> }
  if (plain(typed) === saved) return { blocks: false }
  if (isDue && check.isFetching)
    return { blocks: true, note: <Verdict state="checking">Checking availability…</Verdict> }
  const answer = isDue ? check.data : undefined
  if (!answer) return { blocks: false }
  if (answer.available) return { blocks: false, note: <Verdict state="free">Link is available!</Verdict> }
  return { blocks: true, note: <Verdict state="taken">{answer.reason || 'This link is already taken'}</Verdict> }
}

interface StoreLinkFieldProps {
  value: string
  onChange: (slug: string) => void
  state: SlugState
}

/** Where customers find the shop. Only letters, digits and hyphens can be typed. */
export function StoreLinkField({ value, onChange, state }: StoreLinkFieldProps) {
  const address = storefrontPreviewUrl('')
  return (
    <Field
      label="Store Link URL"
      className="col-span-full"
      hint={
        <>
          {state.note}
          The unique link customers use to visit your online store.
          {state.note && ' Changing it breaks any link already shared.'}
        </>
      }
    >
      <StoreLinkInput value={value} onChange={onChange} host={readUrl(address)?.host ?? ''} />
    </Field>
  )
}

interface StoreLinkInputProps {
  value: string
  onChange: (slug: string) => void
  host: string
  id?: string
}

const StoreLinkInput = ({ value, onChange, host, ...field }: StoreLinkInputProps) => (
  <div className="flex">
    <span className="flex h-control max-w-1/2 shrink-0 items-center rounded-l-control border border-r-0 border-input bg-muted px-3 text-muted-text">
      <span className="truncate">{host}/</span>
    </span>
    <Input
      {...field}
      value={value}
      onChange={(event) => onChange(event.target.value.replace(/[^a-z\d-]/gi, ''))}
      placeholder="my-store"
      autoCapitalize="none"
      spellCheck={false}
      className="rounded-l-none"
    />
  </div>
)
