import { Bold, Italic, Link, List, ListOrdered, type LucideIcon, Underline } from 'lucide-react'
import { type ComponentPropsWithRef, type RefObject, useEffect, useLayoutEffect, useRef } from 'react'
import { toast } from '@/lib/toast'
import { Button } from '@/ui/base/button'
import { fieldClass } from '@/ui/base/input'
import { Separator } from '@/ui/base/separator'
import { cn } from '@/ui/cn'
import { cleanHtml, cleanPasted, isSafeAddress } from './clean-html'
import { richTextClass } from './rich-text'

interface RichTextEditorProps extends Omit<ComponentPropsWithRef<'div'>, 'onChange' | 'ref'> {
  /** HTML. */
  value?: string | null
  onChange: (html: string) => void
  placeholder?: string
}

/** Text with simple formatting, for descriptions and pages. */
export function RichTextEditor({ value, onChange, placeholder, className, ...props }: RichTextEditorProps) {
  const area = useRef<HTMLDivElement>(null)
  /** What the area was last given or reported itself: only other values are put into it, or the caret would jump. */
  const known = useRef('')

  useLayoutEffect(() => {
    if (!area.current || known.current === (value ?? '')) return
    known.current = value ?? ''
    area.current.innerHTML = cleanHtml(value)
  }, [value])

  useEffect(() => {
    const element = area.current
    const handlers = [insertCleaned, leaveHeading]
    for (const handle of handlers) element?.addEventListener('beforeinput', handle)
    return () => {
      for (const handle of handlers) element?.removeEventListener('beforeinput', handle)
    }
  }, [])

  useLabel(area, props.id)

  const report = () => {
    // Safari writes the look of this page into what it formats, and Chromium lists into paragraphs.
    const html = cleanHtml(area.current?.innerHTML).replaceAll('<p></p>', '')
    known.current = EMPTY.test(html) ? '' : html
    onChange(known.current)
  }
  const run = (command: string, argument?: string) => {
    area.current?.focus()
    document.execCommand(command, false, argument)
    report()
  }
  const makeList = (command: string) => area.current && keepCaret(area.current, () => run(command))
  const insertLink = () => {
    const address = window.prompt('Link URL')?.trim()
    if (!address) return
    if (!isSafeAddress(address)) toast.error('This address cannot be used in a link')
    else if (window.getSelection()?.isCollapsed) run('insertHTML', linkTo(address))
    else run('createLink', address)
  }

  return (
    <div
      className={cn(
        fieldClass,
        'px-0 focus-within:border-primary focus-within:ring-[3px] focus-within:ring-primary/22',
      )}
    >
      <div role="toolbar" aria-label="Formatting" className="flex items-center gap-0.5 border-b p-1">
        <Tool icon={Bold} label="Bold" onClick={() => run('bold')} />
        <Tool icon={Italic} label="Italic" onClick={() => run('italic')} />
        <Tool icon={Underline} label="Underline" onClick={() => run('underline')} />
        <Separator orientation="vertical" className="mx-1 h-5" />
        <Tool icon={List} label="Bullet list" onClick={() => makeList('insertUnorderedList')} />
        <Tool icon={ListOrdered} label="Numbered list" onClick={() => makeList('insertOrderedList')} />
        <Tool icon={Link} label="Insert link" onClick={insertLink} />
      </div>
      <div className="relative">
        {!value && (
          <span aria-hidden className="pointer-events-none absolute top-2 left-3 text-muted-text">
            {placeholder}
          </span>
        )}
        <div
          aria-label={placeholder}
          {...props}
          ref={area}
          role="textbox"
          aria-multiline
          tabIndex={0}
          contentEditable
          suppressContentEditableWarning
          // A browser's translation would be stored in place of what was written.
          translate="no"
          onInput={report}
          className={cn(richTextClass, 'min-h-40 px-3 py-2 outline-none focus-visible:outline-none', className)}
        />
      </div>
    </div>
  )
}

/** Browsers tie labels to form controls only, and an editable area is none. */
function useLabel(area: RefObject<HTMLElement | null>, id?: string) {
  useEffect(() => {
    const label = id && document.querySelector<HTMLLabelElement>(`label[for="${CSS.escape(id)}"]`)
    if (!label) return
    label.id ||= `${id}-label`
    area.current?.setAttribute('aria-labelledby', label.id)
    const focus = () => area.current?.focus()
    label.addEventListener('click', focus)
    return () => label.removeEventListener('click', focus)
  }, [area, id])
}

/** What browsers leave behind when everything has been deleted. */
const EMPTY = /^(<(p|div|h\d)>)?<br>(<\/\2>)?$/

/** Chromium puts the caret before a line that it makes a list of: so it returns to the letter at which it was. */
function keepCaret(area: HTMLElement, makeList: () => void) {
  const selection = window.getSelection()
  const { anchorNode, anchorOffset = 0, isCollapsed } = selection ?? {}
  const isInText = isCollapsed && anchorNode instanceof Text && area.contains(anchorNode)
  const before = document.createRange()
  before.selectNodeContents(area)
  if (isInText) before.setEnd(anchorNode, anchorOffset)
  let rest = before.toString().length
  makeList()
  if (!isInText) return
  const texts = document.createTreeWalker(area, NodeFilter.SHOW_TEXT)
  while (texts.nextNode()) {
    const { length } = texts.currentNode as Text
    // What ends one line also begins the next one.
    if (anchorOffset > 0 ? rest <= length : rest < length) return selection?.collapse(texts.currentNode, rest)
    rest -= length
  }
}

/** No button here takes a heading back: so deleting once more, when it is empty, makes a paragraph of it. */
function leaveHeading(event: InputEvent) {
  const place = window.getSelection()?.anchorNode
  const heading = (place instanceof Element ? place : place?.parentElement)?.closest('h1, h2, h3, h4, h5, h6')
  if (!event.inputType.startsWith('delete') || !heading || heading.textContent) return
  event.preventDefault()
  document.execCommand('formatBlock', false, 'p')
}

const linkTo = (address: string) => {
  const link = document.createElement('a')
  link.setAttribute('href', address)
  link.textContent = address
  return link.outerHTML
}

/** Pasted and dropped content is cleaned on its way in. */
function insertCleaned(event: InputEvent) {
  if (!event.dataTransfer || !/^insertFrom(Paste|Drop)$/.test(event.inputType)) return
  const html = event.dataTransfer.getData('text/html')
  if (!html && event.dataTransfer.getData('text/plain')) return
  event.preventDefault()
  const [place] = event.getTargetRanges()
  if (place) {
    const { startContainer, startOffset, endContainer, endOffset } = place
    window.getSelection()?.setBaseAndExtent(startContainer, startOffset, endContainer, endOffset)
  }
  document.execCommand('insertHTML', false, cleanPasted(html))
}

interface ToolProps {
  icon: LucideIcon
  label: string
  onClick: () => void
}

const Tool = ({ icon: Icon, label, onClick }: ToolProps) => (
  <Button
    variant="ghost"
    size="icon-sm"
    aria-label={label}
    // A press must not take the selection away from the text that it is to format.
    onMouseDown={(event) => event.preventDefault()}
    onClick={onClick}
  >
    <Icon aria-hidden />
  </Button>
)
