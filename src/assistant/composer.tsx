import { CornerDownLeft, Paperclip, SendHorizontal } from 'lucide-react'
import { type ClipboardEvent, type KeyboardEvent, useLayoutEffect, useRef } from 'react'
import { Button } from '@/ui/base/button'
import { AttachmentTray, RemoveButton } from './attachment-tray'
import { EffortMenu } from './effort-menu'
import { labelOf } from './questions'
import type { Assistant } from './use-assistant'

const ACCEPTED = 'image/*,application/pdf,.csv,.xlsx,.xls'

/** As high as its text, also where the browser doesn't know `field-sizing`. */
function useRoomForText(text: string) {
  const field = useRef<HTMLTextAreaElement>(null)
  // biome-ignore lint/correctness/useExhaustiveDependencies: The text says when to measure.
  useLayoutEffect(() => {
    if (!field.current || CSS.supports('field-sizing', 'content')) return
    field.current.style.height = 'auto'
    field.current.style.height = `${field.current.scrollHeight}px`
  }, [text])
  return field
}

/** Where questions are written, with those that wait above it. */
export function Composer({ assistant: { chat, written, queued, isPending } }: { assistant: Assistant }) {
  const { text, attachments, reading } = written
  const field = useRoomForText(text)
  const isEmpty = text.trim() === '' && attachments.length === 0

  const hint = isPending
    ? 'Type the next one — it goes when this answer lands…'
    : 'Ask, paste an order or a screenshot…'

  const submitOnEnter = (event: KeyboardEvent) => {
    // Enter may only end a word that is being composed, as Bengali keyboards do.
    if (event.key !== 'Enter' || event.shiftKey || event.nativeEvent.isComposing) return
    event.preventDefault()
    chat.sendWritten()
  }
  const takeFiles = (event: ClipboardEvent) => {
    const files = [...event.clipboardData.files]
    if (files.length === 0) return
    event.preventDefault()
    void chat.addAttachments(files)
  }

  return (
    <footer className="grid shrink-0 grid-cols-[minmax(0,1fr)] gap-2 border-t px-5 pt-3 pb-4 max-md:px-3 max-md:pb-3">
      {queued.length > 0 && (
        <ul aria-label="Waiting questions" className="grid max-h-28 gap-1 overflow-y-auto">
          {queued.map((question) => (
            <li key={question.id} className="flex items-center rounded-control bg-muted py-0.5 pr-1 pl-3 text-table">
              <span className="flex-1 truncate">{labelOf(question)}</span>
              <RemoveButton label="Remove from the queue" onClick={() => chat.cancelQueued(question)} />
            </li>
          ))}
        </ul>
      )}
      {attachments.length > 0 && (
        <AttachmentTray
          attachments={attachments}
          onRemove={(gone) => chat.write({ attachments: attachments.filter((one) => one !== gone) })}
        />
      )}
      <div className="flex items-end rounded-[0.625rem] border border-input bg-card p-0.75 shadow-field transition-[border-color,box-shadow] duration-(--time-press) focus-within:border-primary focus-within:ring-[3px] focus-within:ring-primary/22">
        <AttachButton onChoose={chat.addAttachments} />
        <EffortMenu />
        <div className="relative grid min-w-0 flex-1">
          <textarea
            ref={field}
            rows={1}
            aria-label="Your question"
            value={text}
            placeholder={hint}
            onChange={(event) => chat.write({ text: event.target.value })}
            onKeyDown={submitOnEnter}
            onPaste={takeFiles}
            className="field-sizing-content max-h-40 resize-none px-2 py-1.5 text-heading outline-none placeholder:overflow-hidden placeholder:whitespace-nowrap placeholder:text-transparent max-md:py-2"
          />
          {/* Browsers cut the placeholder of a text area off in the middle of a letter. */}
          {text === '' && (
            <span
              aria-hidden
              className="pointer-events-none absolute inset-x-2 top-1.5 truncate text-muted-text max-md:top-2"
            >
              {hint}
            </span>
          )}
        </div>
        <Button
          size="icon-sm"
          aria-label={isPending ? 'Queue this message' : 'Send'}
          title={isPending ? 'Queued — sent when the current answer lands' : 'Send'}
          disabled={isEmpty}
          loading={reading > 0}
          onClick={chat.sendWritten}
        >
          {reading === 0 && (isPending ? <CornerDownLeft aria-hidden /> : <SendHorizontal aria-hidden />)}
        </Button>
      </div>
    </footer>
  )
}

function AttachButton({ onChoose }: { onChoose: (files: File[]) => void }) {
  const chooser = useRef<HTMLInputElement>(null)
  const label = 'Attach a photo, PDF or spreadsheet'
  return (
    <>
      <input
        ref={chooser}
        type="file"
        hidden
        multiple
        accept={ACCEPTED}
        onChange={({ target }) => {
          onChoose([...(target.files ?? [])])
          // The same file can then be chosen again.
          target.value = ''
        }}
      />
      <Button variant="ghost" size="icon-sm" aria-label={label} onClick={() => chooser.current?.click()}>
        <Paperclip aria-hidden />
      </Button>
    </>
  )
}
