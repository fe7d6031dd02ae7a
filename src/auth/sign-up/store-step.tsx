import { Store } from 'lucide-react'
import { useState } from 'react'
import type { MediaRef } from '@/data/catalogue/media'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { ImageUpload } from '@/ui/input/image-upload'
import { Select, SelectContent, SelectItem, SelectTrigger, SelectValue } from '@/ui/picker/select'
import type { Form } from '../form'
import { StoreNameVerdict, useStoreNameCheck } from '../store-name'

const STORE_TYPES = {
  fashion: 'Fashion & Apparel',
  electronics: 'Electronics & Gadgets',
  grocery: 'Grocery & Food',
  beauty: 'Health & Beauty',
  home: 'Home & Living',
  books: 'Books & Stationery',
  sports: 'Sports & Fitness',
  other: 'Other',
}

export interface NewStore {
  store_name: string
  store_type: string
}

/** The logo waits here until there is a store to keep it. */
export interface Logo {
  file: Blob
  picture: MediaRef
}

interface StoreStepProps {
  form: Form<keyof NewStore>
  logo: Logo | null
  onLogo: (logo: Logo | null) => void
  busy: boolean
  onCreate: (store: NewStore, logo: Blob) => void
  onBack: () => void
}

/** What the new store is called, what it sells and how it is recognised. */
export default function StoreStep({ form, logo, onLogo, busy, onCreate, onBack }: StoreStepProps) {
  const [logoMissing, setLogoMissing] = useState(false)
  const name = form.values.store_name
  const check = useStoreNameCheck(name)

  const keepLogo = async (file: Blob) => {
    const picture = { id: 0, url: URL.createObjectURL(file) }
    onLogo({ file, picture })
    setLogoMissing(false)
    return picture
  }
  const create = (store: NewStore) => {
    if (check.state === 'checking') return
    if (check.state === 'taken') form.setError('store_name', check.message ?? 'Choose an available store name.')
    else if (logo) onCreate(store, logo.file)
    else setLogoMissing(true)
  }

  return (
    <form {...form.whenRight(create)} className="grid gap-3.5">
      <Field label="Store Name" required error={form.errors.store_name}>
        <StoreNameInput {...form.input('store_name')} placeholder="My Awesome Store" autoFocus />
      </Field>
      {name && (
        <p className="-mt-2 grid gap-1 text-small text-muted-text">
          <span className="wrap-anywhere">
            Your store URL: <span className="font-mono text-heading">{check.slug}</span>
          </span>
          <StoreNameVerdict {...check} />
        </p>
      )}
      <Select value={form.values.store_type} onValueChange={(type) => form.set('store_type', type)} clearable={false}>
        <Field label="Store Type" required error={form.errors.store_type}>
          <SelectTrigger name="store_type">
            <SelectValue placeholder="What do you sell?" />
          </SelectTrigger>
        </Field>
        <SelectContent>
          {Object.entries(STORE_TYPES).map(([value, label]) => (
            <SelectItem key={value} value={value}>
              {label}
            </SelectItem>
          ))}
        </SelectContent>
      </Select>
      <Field label="Store Logo" required error={logoMissing && 'A logo is required.'}>
        <ImageUpload
          value={logo?.picture ?? null}
          onChange={(picture) => picture ?? onLogo(null)}
          maxSizeMb={2}
          collection="store-logo"
          upload={keepLogo}
          className="w-40"
        />
      </Field>
      <Button type="submit" loading={busy} disabled={check.state === 'checking' || check.state === 'taken'}>
        Create My Store
      </Button>
      <Button variant="link" disabled={busy} onClick={onBack}>
        ← Back
      </Button>
    </form>
  )
}

const StoreNameInput = (props: React.ComponentProps<typeof Input>) => (
  <div className="relative">
    <Store aria-hidden className="absolute top-1/2 left-3 size-4 -translate-y-1/2 text-muted-text" />
    <Input {...props} className="pl-9" />
  </div>
)
