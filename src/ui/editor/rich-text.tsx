import { cn } from '@/ui/cn'
import { cleanHtml } from './clean-html'

/** The look of formatted text, where it is read and where it is written. */
export const richTextClass = cn(
  'wrap-anywhere text-text [&_a]:text-primary [&_a]:underline [&_a]:underline-offset-[3px]',
  '[&_ol]:list-decimal [&_ol]:pl-6 [&_ul]:list-disc [&_ul]:pl-6',
  '[&_:is(h1,h2,h3,h4,h5,h6)]:font-semibold [&_:is(h1,h2,h3,h4,h5,h6)]:text-heading [&_h1]:text-title [&_h2]:text-title [&_h3]:text-title-small',
  '[&_:is(p,ul,ol,blockquote,table,h1,h2,h3)+*]:mt-2 [&_img]:max-w-full',
  '[&_:is(td,th)]:border [&_:is(td,th)]:px-2 [&_:is(td,th)]:py-1 [&_blockquote]:border-l-2 [&_blockquote]:pl-3',
)

/** Shows stored HTML as formatted text. */
export const RichText = ({ html, className }: { html: string | null | undefined; className?: string }) => (
  // biome-ignore lint/security/noDangerouslySetInnerHtml: it is cleaned first
  <div className={cn(richTextClass, className)} dangerouslySetInnerHTML={{ __html: cleanHtml(html) }} />
)
