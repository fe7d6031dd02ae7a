import { Copy, FileDown, ImageDown, Link, type LucideIcon, MessageCircle, Share2 } from 'lucide-react'
import type { ReactNode } from 'react'
import { browser } from '@/lib/browser'
import { toast } from '@/lib/toast'
import { Button } from '@/ui/base/button'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from '@/ui/base/dropdown-menu'
import { cn } from '@/ui/cn'
import { copyText } from '@/ui/copy-text'
import { triggerDownload } from '@/ui/export/download'
import { pngOf, type ShareableDocument, useDocumentFiles } from './document-files'
import { canShare, canShareFile, shareContent, shareFileContent } from './share'
import { textPicture } from './text-picture'
import { whatsappAddress } from './whatsapp'

interface ShareActionsProps {
  /** The document or message as plain text. */
  lines: string[]
  /** A public address, such as an order's status page. */
  url?: string
  /** Without the extension. */
  filename: string
  title: string
  whatsappPhone?: string | null
  document?: ShareableDocument
  /** The owner's own buttons; they come first. */
  children?: ReactNode
  className?: string
}

/** The share menu of documents and links. */
export function ShareActions({
  lines,
  url,
  filename,
  title,
  whatsappPhone,
  document: source,
  children,
  className,
}: ShareActionsProps) {
  const { busy, withPdf, withPicture } = useDocumentFiles(source)
  const text = lines.join('\n')
  const message = (source && [title, url].filter(Boolean).join('\n')) || text
  const sharesFiles = source !== undefined && canShareFile()
  const chat = whatsappAddress(message, whatsappPhone)

  const savePdf = (file: Blob) => triggerDownload(file, `${filename}.pdf`)
  const savePicture = (file: Blob) => triggerDownload(file, `${filename}.png`)

  const sendToChat = async (file: Blob) => {
    if (await shareFileContent(file, `${filename}.pdf`, message)) return
    await savePdf(file)
    openChatForFile(chat)
  }
  const sendToApp = async (file: Blob) => {
    if (!(await shareFileContent(file, `${filename}.pdf`, message))) await savePdf(file)
  }
  const saveTextPicture = async () => {
    const picture = textPicture(lines)
    if (picture) await savePicture(await pngOf(picture))
    else toast.error('Could not create image')
  }

  return (
    <div className={cn('flex flex-wrap items-center gap-2', className)}>
      {children}
      <DropdownMenu>
        <DropdownMenuTrigger>
          <Button variant="outline" size="sm" loading={busy}>
            {!busy && <Share2 aria-hidden />}
            {busy ? 'Preparing…' : 'Share'}
          </Button>
        </DropdownMenuTrigger>
        <DropdownMenuContent className="w-64">
          <Entry
            icon={MessageCircle}
            label="WhatsApp"
            hint={source ? fileHint(sharesFiles) : 'Sends the text and link'}
            onClick={() => (source ? withPdf(sendToChat) : browser.open(chat))}
          />
          {canShare() && (
            <Entry
              icon={Share2}
              label="Share to another app"
              hint={sharesFiles ? 'PDF via the system sheet' : 'Text and link'}
              onClick={() => (sharesFiles ? withPdf(sendToApp) : shareContent({ title, text, ...(url && { url }) }))}
            />
          )}
          <DropdownMenuSeparator />
          <Entry icon={Copy} label="Copy text" hint="Paste into any chat" onClick={() => copy(text, 'Copied')} />
          {url && (
            <Entry icon={Link} label="Copy link" hint="Public status page" onClick={() => copy(url, 'Link copied')} />
          )}
          <DropdownMenuSeparator />
          {source && <Entry icon={FileDown} label="Download PDF" onClick={() => withPdf(savePdf)} />}
          <Entry
            icon={ImageDown}
            label="Download image"
            onClick={() => (source ? withPicture(savePicture) : saveTextPicture())}
          />
        </DropdownMenuContent>
      </DropdownMenu>
    </div>
  )
}

const fileHint = (sharesFiles: boolean) => (sharesFiles ? 'Attaches the PDF' : 'Opens the chat, saves the PDF')

interface EntryProps {
  icon: LucideIcon
  label: string
  hint?: string
  onClick: () => unknown
}

const Entry = ({ icon: Icon, label, hint, onClick }: EntryProps) => (
  <DropdownMenuItem onClick={() => void onClick()}>
    <Icon aria-hidden />
    <span className="grid">
      {label}
      {hint && <span className="text-small text-muted-text">{hint}</span>}
    </span>
  </DropdownMenuItem>
)

async function copy(text: string, done: string) {
  if (await copyText(text)) toast.success(done)
  else toast.error('Could not copy')
}

/**
 * Browsers open windows only shortly after a press, and the file may have taken longer. Whether one has opened they
 * don't say, so the user can open the chat in any case.
 */
function openChatForFile(chat: string) {
  const mayOpen = navigator.userActivation?.isActive !== false
  if (mayOpen) browser.open(chat)
  toast.success('PDF downloaded', {
    description: mayOpen ? 'Attach it in the chat that just opened.' : 'Attach it in the chat.',
    action: { label: 'Open chat', onClick: () => browser.open(chat) },
  })
}
