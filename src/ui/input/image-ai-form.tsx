import { Shuffle } from 'lucide-react'
import { useState } from 'react'
import type { ImagePrompts } from '@/data/catalogue/ai-images'
import type { MediaRef } from '@/data/catalogue/media'
import { Button } from '@/ui/base/button'
import { Textarea } from '@/ui/base/textarea'
import { DialogDescription, DialogFooter, DialogHeader, DialogTitle } from '@/ui/overlay/dialog'
import { Select, SelectContent, SelectItem, SelectTrigger, SelectValue } from '@/ui/picker/select'
import { domainsOf, fillTemplate, promptsOf } from './image-prompts'

const SHORTEST = 3

interface ImageAiFormProps {
  prompts: ImagePrompts
  domain: string
  onDomain: (domain: string) => void
  hint: string
  description: string
  onDescription: (description: string) => void
  /** The picture that the description changes; without it, a new one is described. */
  edited: MediaRef | null
  /** Leads back to an earlier result. */
  onBack?: () => void
  onCancel: () => void
  onSubmit: () => void
}

export const ImageAiForm = ({
  description,
  onDescription,
  edited,
  onBack,
  onCancel,
  onSubmit,
  ...ideas
}: ImageAiFormProps) => (
  <>
    <DialogHeader>
      <DialogTitle>{edited ? 'Edit this image' : 'Generate an image'}</DialogTitle>
      <DialogDescription>
        {edited
          ? 'Describe the change only — the rest of the picture stays as it is. "Make the label blue", "remove the shadow", "put it on a wooden table".'
          : 'Describe the photo you want. Say what the product is, what it sits on, and the background — the more specific, the closer it lands.'}
      </DialogDescription>
    </DialogHeader>
    {edited && (
      <img src={edited.url} alt="What will be edited" className="h-24 justify-self-start rounded-control border" />
    )}
    {!edited && ideas.prompts.data.length > 1 && <Ideas {...ideas} onChoose={onDescription} />}
    <Textarea
      rows={4}
      maxLength={500}
      aria-label={edited ? 'What to change' : 'Image description'}
      placeholder={
        edited
          ? 'Change the background to plain white and brighten the lighting'
          : 'Product photo of a blue cotton t-shirt, folded on a plain white background, soft studio lighting'
      }
      value={description}
      onChange={({ target }) => onDescription(target.value)}
    />
    <DialogFooter>
      <Button variant="outline" onClick={onBack ?? onCancel}>
        {onBack ? 'Back' : 'Cancel'}
      </Button>
      <Button disabled={description.trim().length < SHORTEST} onClick={onSubmit}>
        {edited ? 'Apply edit' : 'Generate'}
      </Button>
    </DialogFooter>
  </>
)

interface IdeasProps {
  prompts: ImagePrompts
  domain: string
  onDomain: (domain: string) => void
  hint: string
  onChoose: (description: string) => void
}

/** Ready descriptions, by what the shop sells. */
function Ideas({ prompts, domain, onDomain, hint, onChoose }: IdeasProps) {
  const [position, setPosition] = useState(0)
  const ideas = promptsOf(prompts, domain)

  const choose = (from: string, at: number) => {
    setPosition(at)
    const idea = promptsOf(prompts, from)[at]
    if (idea) onChoose(fillTemplate(idea.template, hint))
  }
  return (
    <div className="grid gap-1.5">
      <div className="flex gap-2">
        <Select
          clearable={false}
          value={domain}
          onValueChange={(next) => {
            onDomain(next)
            choose(next, 0)
          }}
        >
          <SelectTrigger aria-label="Kind of product" className="flex-1">
            <SelectValue placeholder="Any product" />
          </SelectTrigger>
          <SelectContent>
            {domainsOf(prompts).map(([value, label]) => (
              <SelectItem key={value} value={value}>
                {label}
              </SelectItem>
            ))}
          </SelectContent>
        </Select>
        <Button
          variant="outline"
          disabled={ideas.length < 2}
          onClick={() => choose(domain, (position + 1) % ideas.length)}
        >
          <Shuffle aria-hidden />
          Shuffle prompt
        </Button>
      </div>
      {ideas[position] && (
        <p className="text-small text-muted-text">
          {ideas[position].label} · {position + 1} of {ideas.length}
        </p>
      )}
    </div>
  )
}
