import { useState } from 'react'
import { useGenerateImage, useImagePrompts } from '@/data/catalogue/ai-images'
import type { MediaRef } from '@/data/catalogue/media'
import { tellFailure } from '@/data/lost-answer'
import { Button } from '@/ui/base/button'
import { Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from '@/ui/overlay/dialog'
import { ImageAiForm } from './image-ai-form'
import { ImageAiResult } from './image-ai-result'
import { fillTemplate, promptsOf } from './image-prompts'

interface ImageAiDialogProps {
  open: boolean
  onOpenChange: (open: boolean) => void
  /** The picture that the field holds now. */
  value: MediaRef | null
  onChange: (picture: MediaRef) => void
  collection: string
  /** The subject of the picture. */
  hint?: string
}

/** Has a picture drawn from a description. The field changes only when the user takes the result. */
export function ImageAiDialog({ open, onOpenChange, ...props }: ImageAiDialogProps) {
  // Stays as chosen from one opening to the next; everything else starts anew.
  const [domain, setDomain] = useState('general')
  // Kept here, since a press beside the dialog must not throw away what the wallet pays for.
  const generate = useGenerateImage()
  return (
    <Dialog open={open} onOpenChange={onOpenChange} busy={generate.isPending}>
      <DialogContent>
        <Steps
          {...props}
          generate={generate}
          domain={domain}
          onDomain={setDomain}
          onClose={() => onOpenChange(false)}
        />
      </DialogContent>
    </Dialog>
  )
}

interface StepsProps extends Omit<ImageAiDialogProps, 'open' | 'onOpenChange'> {
  generate: ReturnType<typeof useGenerateImage>
  domain: string
  onDomain: (domain: string) => void
  onClose: () => void
}

function Steps({ value, onChange, collection, hint = '', generate, domain, onDomain, onClose }: StepsProps) {
  const prompts = useImagePrompts()
  const [step, setStep] = useState<'form' | 'confirmation' | 'result'>('form')
  const [result, setResult] = useState<MediaRef | null>(null)
  /** Whether the description changes the result, instead of starting a new picture. */
  const [editing, setEditing] = useState(false)
  const [written, setDescription] = useState<string | null>(null)
  const [idea] = promptsOf(prompts, domain)
  const description = written ?? (hint.trim() && idea ? fillTemplate(idea.template, hint) : '')

  const describe = (edit: boolean) => {
    setEditing(edit)
    if (edit) setDescription('')
    setStep('form')
  }
  const draw = async () => {
    try {
      const prompt = description.trim()
      const reference = editing && result ? { reference_media_id: result.id } : {}
      setResult(await generate.mutateAsync({ prompt, collection, ...reference }))
      setEditing(false)
      setStep('result')
    } catch (error) {
      tellFailure(error, 'Could not generate the image')
      setStep('form')
    }
  }

  if (step === 'result' && result) {
    return (
      <ImageAiResult
        result={result}
        replaces={value !== null}
        onEdit={() => describe(true)}
        onRegenerate={() => describe(false)}
        onUse={() => {
          onChange(result)
          onClose()
        }}
      />
    )
  }
  if (step === 'confirmation') {
    return (
      <Confirmation
        description={description.trim()}
        {...{ editing }}
        replaces={result !== null}
        busy={generate.isPending}
        onBack={() => setStep('form')}
        onConfirm={draw}
      />
    )
  }
  return (
    <ImageAiForm
      {...{ prompts, domain, onDomain, hint, description }}
      edited={editing ? result : null}
      onDescription={setDescription}
      onBack={result ? () => setStep('result') : undefined}
      onCancel={onClose}
      onSubmit={() => setStep('confirmation')}
    />
  )
}

interface ConfirmationProps {
  description: string
  editing: boolean
  /** There is an earlier result, which was paid for. */
  replaces: boolean
  busy: boolean
  onBack: () => void
  onConfirm: () => void
}

const Confirmation = ({ description, editing, replaces, busy, onBack, onConfirm }: ConfirmationProps) => (
  <>
    <DialogHeader>
      <DialogTitle>{editing ? 'Apply this edit?' : 'Generate this image?'}</DialogTitle>
      <DialogDescription>
        This runs the prompt and creates a new image.
        {replaces && ' The image you already have is not refunded.'}
      </DialogDescription>
    </DialogHeader>
    <p className="max-h-40 overflow-y-auto rounded-control bg-muted p-3 wrap-anywhere whitespace-pre-wrap">
      {description}
    </p>
    <DialogFooter>
      <Button variant="outline" disabled={busy} onClick={onBack}>
        Back
      </Button>
      <Button loading={busy} onClick={onConfirm}>
        {busy ? 'Generating…' : editing ? 'Apply edit' : 'Generate'}
      </Button>
    </DialogFooter>
  </>
)
