import { useState } from 'react'
import { AI_COPY_FIELD_LABELS, type AiCopyField, type ProductCopy, useWriteCopy } from '@/data/catalogue/ai-copy'
import { toast } from '@/lib/toast'
import { Button } from '@/ui/base/button'
import { Switch } from '@/ui/base/switch'
import { Textarea } from '@/ui/base/textarea'
import { RichText } from '@/ui/editor/rich-text'
import { Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from '@/ui/overlay/dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'

interface AiCopyDialogProps extends OverlayProps {
  fields: AiCopyField[]
  /** What the form knows of the product. */
  brief: string
  /** Those of the fields that hold a text already. */
  occupied: AiCopyField[]
  onApply: (copy: ProductCopy) => void
}

export default function AiCopyDialog({ open, onOpenChange, ...props }: AiCopyDialogProps) {
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent className="max-w-xl">
        <Steps {...props} onClose={() => onOpenChange(false)} />
      </DialogContent>
    </Dialog>
  )
}

const SHORTEST = 3
const SAMPLE = `Walton Primo X6
Category: Smartphones
6.7 inch AMOLED, 8 GB RAM, 128 GB storage, 5000 mAh battery`

const labelOf = (field: AiCopyField) => AI_COPY_FIELD_LABELS[field].toLowerCase()

type StepsProps = Omit<AiCopyDialogProps, keyof OverlayProps> & { onClose: () => void }

/** First what it should know, then what it has written. */
function Steps({ fields, brief, occupied, onApply, onClose }: StepsProps) {
  const write = useWriteCopy()
  const [details, setDetails] = useState(brief.trim())
  const [copy, setCopy] = useState<ProductCopy>()
  const generate = async () => {
    try {
      setCopy((await write.mutateAsync({ details: details.trim(), fields })).copy)
    } catch {
      // The change has told why; everything stays as it is.
    }
  }
  if (copy) {
    return (
      <Result
        // A new text starts with everything picked.
        key={JSON.stringify(copy)}
        {...{ copy, occupied, onApply, onClose }}
        fields={(Object.keys(copy) as AiCopyField[]).filter((field) => fields.includes(field))}
        busy={write.isPending}
        onRegenerate={generate}
      />
    )
  }
  return (
    <>
      <DialogHeader>
        <DialogTitle>Write with AI</DialogTitle>
        <DialogDescription>
          Tell it about the product — what it is, the brand, the key specs, who it is for. The more you give it, the
          less it has to guess. It writes {fields.map(labelOf).join(' and ')}.
        </DialogDescription>
      </DialogHeader>
      <Textarea
        rows={6}
        maxLength={2000}
        aria-label="Product details"
        placeholder={SAMPLE}
        value={details}
        onChange={(event) => setDetails(event.target.value)}
      />
      <DialogFooter>
        <Button variant="outline" onClick={onClose}>
          Cancel
        </Button>
        <Button loading={write.isPending} disabled={details.trim().length < SHORTEST} onClick={generate}>
          {write.isPending ? 'Writing…' : 'Generate'}
        </Button>
      </DialogFooter>
    </>
  )
}

interface ResultProps extends Omit<StepsProps, 'brief'> {
  copy: ProductCopy
  busy: boolean
  onRegenerate: () => void
}

function Result({ copy, fields, occupied, busy, onRegenerate, onApply, onClose }: ResultProps) {
  const [picked, setPicked] = useState(fields)
  const replaced = picked.filter((field) => occupied.includes(field))
  const apply = () => {
    const chosen = picked.filter((field) => copy[field])
    if (chosen.length === 0) return
    onApply(Object.fromEntries(chosen.map((field) => [field, copy[field]])))
    toast.success('Copy added to the form. Review it, then save.')
    onClose()
  }
  return (
    <>
      <DialogHeader>
        <DialogTitle>Use this copy?</DialogTitle>
      </DialogHeader>
      <div className="-mx-5 min-h-0 divide-y overflow-y-auto border-y">
        {fields.map((field) => (
          <section key={field} className="grid gap-1.5 px-5 py-3">
            <div className="flex min-h-6 items-center justify-between gap-3">
              <h3 className="text-table font-medium text-heading">{AI_COPY_FIELD_LABELS[field]}</h3>
              {fields.length > 1 && (
                <Switch
                  aria-label={`Use the generated ${labelOf(field)}`}
                  checked={picked.includes(field)}
                  onCheckedChange={(on) => setPicked(on ? [...picked, field] : picked.filter((one) => one !== field))}
                />
              )}
            </div>
            {field === 'description' ? (
              <RichText html={copy[field]} />
            ) : (
              <p className="wrap-anywhere whitespace-pre-wrap">{copy[field]}</p>
            )}
          </section>
        ))}
      </div>
      <p className="text-small text-muted-text">
        {replaced.length > 0 && `This replaces what you already wrote in: ${replaced.map(labelOf).join(', ')}. `}
        Nothing changes until you press Use this copy.
      </p>
      <DialogFooter>
        <Button variant="outline" loading={busy} onClick={onRegenerate}>
          {busy ? 'Writing…' : 'Regenerate'}
        </Button>
        <Button disabled={picked.length === 0} onClick={apply}>
          Use this copy
        </Button>
      </DialogFooter>
    </>
  )
}
