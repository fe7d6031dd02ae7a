import { FileSpreadsheet, FileText, X } from 'lucide-react'
import type { AssistantAttachment } from './attachments'

interface AttachmentTrayProps {
  attachments: AssistantAttachment[]
  onRemove: (attachment: AssistantAttachment) => void
}

/** The files that go with the next question. */
export const AttachmentTray = ({ attachments, onRemove }: AttachmentTrayProps) => (
  <ul className="flex flex-wrap gap-1.5">
    {attachments.map((attachment) => (
      <li
        key={attachment.id}
        className="flex h-8 max-w-44 min-w-0 items-center gap-1.5 rounded-control border border-border-strong pl-1 text-small text-heading"
      >
        <Sign attachment={attachment} />
        <span className="truncate">{attachment.name}</span>
        <RemoveButton label={`Remove ${attachment.name}`} onClick={() => onRemove(attachment)} />
      </li>
    ))}
  </ul>
)

function Sign({ attachment: { kind, previewUrl } }: { attachment: AssistantAttachment }) {
  if (previewUrl) return <img src={previewUrl} alt="" className="size-6 shrink-0 rounded-small object-cover" />
  const Icon = kind === 'sheet' ? FileSpreadsheet : FileText
  return <Icon aria-hidden className="ml-1 size-4 shrink-0 text-muted-text" />
}

/** A small cross that answers to a whole thumb. */
export const RemoveButton = ({ label, onClick }: { label: string; onClick: () => void }) => (
  <button
    type="button"
    aria-label={label}
    title={label}
    onClick={onClick}
    className="relative grid size-7 shrink-0 place-items-center rounded-small text-muted-text before:absolute before:-inset-y-1.5 before:inset-x-0 hover:text-heading"
  >
    <X aria-hidden className="size-3.5" />
  </button>
)
