import * as z from 'zod/mini'
import { type StorefrontPage, useCreatePage, useLatestPage, useUpdatePage } from '@/data/storefront/pages'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { SwitchField } from '@/ui/base/switch-field'
import { RichTextEditor } from '@/ui/editor/rich-text-editor'
import { rowOf } from '@/ui/form/latest-row'
import { useRecordForm } from '@/ui/form/record-form'
import { FormSheet } from '@/ui/overlay/form-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'

interface PageFormSheetProps extends OverlayProps {
  /** Absent for a new one. */
  page?: StorefrontPage
}

const rules = z.object({
  title: z.string().check(z.minLength(1, 'Title is required')),
  content: z.string(),
  is_published: z.boolean(),
})

const start = (page?: StorefrontPage) => ({
  title: page?.title ?? '',
  content: page?.content ?? '',
  is_published: page?.is_published ?? false,
})

export default function PageFormSheet({ page, ...sheet }: PageFormSheetProps) {
  const create = useCreatePage()
  const update = useUpdatePage()
  const form = useRecordForm({
    open: sheet.open,
    rules,
    start,
    ...rowOf(useLatestPage(page), page),
  })
  return (
    <FormSheet
      {...sheet}
      title={page ? 'Edit page' : 'New page'}
      description={page ? 'Update this page’s content or visibility.' : 'Add a custom page to your storefront.'}
      what="This page"
      saveLabel={page ? 'Update page' : 'Save page'}
      className="max-w-2xl"
      form={form}
      onSubmit={({ title, content, is_published }) => {
        const fields = { title: title.trim(), content: content.trim() || null, is_published }
        return page ? update.mutateAsync({ id: page.id, ...fields }) : create.mutateAsync(fields)
      }}
    >
      <Field label="Title" required {...form.error('title')}>
        <Input autoFocus placeholder="Ex: About Us" {...form.text('title')} />
      </Field>
      {page && (
        <Field
          label="Address"
          hint="Fixed when the page was created, so existing links keep working. Add this path to a menu to link to it."
        >
          <Input readOnly value={`/page/${page.slug}`} className="bg-muted font-mono text-table" />
        </Field>
      )}
      <Field label="Content" {...form.error('content')}>
        <RichTextEditor placeholder="Write the page content…" className="min-h-80" {...form.value('content')} />
      </Field>
      <SwitchField
        label="Published"
        hint="Unpublished pages return a 404 to visitors — only the address is reserved."
        {...form.value('is_published')}
      />
    </FormSheet>
  )
}
