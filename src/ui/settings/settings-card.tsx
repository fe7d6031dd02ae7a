import { PackageX } from 'lucide-react'
import type { ReactNode } from 'react'
import { type Addon, useMissingAddon } from '@/data/settings/addons'
import { useCan, useKnowsRights } from '@/lib/me'
import { Alert } from '@/ui/base/alert'
import { Button } from '@/ui/base/button'
import { Card, CardDescription, CardTitle } from '@/ui/base/card'
import { LoadFailed } from '@/ui/base/load-failed'
import { type Crumb, PageHeader } from '@/ui/base/page-header'
import { Skeleton } from '@/ui/base/skeleton'
import { TextLink } from '@/ui/base/text-link'
import { cn } from '@/ui/cn'
import type { Sendable } from '@/ui/form/record-form'
import { isFirstWait } from '@/ui/last-known'

interface SettingsPageProps {
  title: string
  description?: string
  crumbs: Crumb[]
  form: Pick<Sendable<unknown>, 'state' | 'retry' | 'readError'>
  /** Of the add-on without which these settings do nothing. */
  addon?: string
  children: ReactNode
}

/** The frame of a settings page: nothing can be changed or saved before the stored values are there. */
export function SettingsPage({ title, description, crumbs, form, addon, children }: SettingsPageProps) {
  const needed = useMissingAddon(addon)
  const isWaiting = form.state === 'waiting' || (form.state === 'ready' && isFirstWait(needed))
  return (
    <>
      <PageHeader title={title} description={isWaiting ? undefined : description} breadcrumbs={crumbs} />
      {isWaiting && <Skeleton className="h-96 rounded-card" />}
      {form.state === 'ready' && !isWaiting && (
        <>
          {needed.missing && <NotInstalled {...needed.missing} />}
          {children}
        </>
      )}
      {form.state === 'failed' && (
        <LoadFailed what="The settings" read={{ error: form.readError, refetch: form.retry }} />
      )}
    </>
  )
}

const NotInstalled = ({ name }: Addon) => (
  <Alert variant="warning" role="note" className="mb-4" icon={PackageX}>
    “{name}” is not installed. What you set here takes effect once you install it from{' '}
    <TextLink href="/dashboard/addons">Addons</TextLink>.
  </Alert>
)

interface CardHeadProps {
  title: string
  description?: string
  /** Chooses which part of the settings the card shows and saves. */
  tabs?: ReactNode
}

const CardHead = ({ title, description, tabs }: CardHeadProps) => (
  <header className="px-4 py-3.5">
    <CardTitle>{title}</CardTitle>
    {description && <CardDescription>{description}</CardDescription>}
    {tabs && <div className="mt-3 flex">{tabs}</div>}
  </header>
)

/** Settings without a button: each is stored as soon as it is changed. */
export const SettingsPanel = ({ title, description, children }: CardHeadProps & { children: ReactNode }) => (
  <Card>
    <CardHead title={title} description={description} />
    <div className="divide-y border-t">{children}</div>
  </Card>
)

interface SettingsCardProps extends CardHeadProps {
  children: ReactNode
  onSave: () => unknown
  saving: boolean
  disabled?: boolean
}

/** Says why nothing here can be pressed. */
export const LookOnly = ({ className }: { className?: string }) => (
  <p className={cn('text-muted-text', className)}>You can look at these settings, but not change them.</p>
)

/**
 * What one save stores. Its button stays in reach while the rest scrolls; on phones above the bottom bar. Who may only
 * look can't fill it in.
 */
export function SettingsCard({ title, description, tabs, children, onSave, saving, disabled }: SettingsCardProps) {
  const can = useCan()
  const isReadOnly = useKnowsRights() && !can('settings.store.update')
  return (
    <Card className="@container">
      <form
        noValidate
        onSubmit={(event) => {
          event.preventDefault()
          if (!saving && !disabled && !isReadOnly) onSave()
        }}
      >
        <CardHead title={title} description={description} tabs={tabs} />
        <fieldset disabled={isReadOnly} className="min-w-0 divide-y border-t">
          {children}
        </fieldset>
        {isReadOnly ? (
          <LookOnly className="border-t px-4 py-3" />
        ) : (
          <footer
            data-bottom-bar="card"
            className="sticky bottom-(--bottom-bar) flat:bottom-auto z-10 flex justify-end rounded-b-card border-t bg-card px-4 pt-3 pb-6 max-md:*:flex-1 md:pb-3"
          >
            <Button type="submit" disabled={saving || disabled}>
              {saving ? 'Saving…' : 'Save changes'}
            </Button>
          </footer>
        )}
      </form>
    </Card>
  )
}

/** The band that begins a group of fields. */
export const Section = ({ title, description }: { title: string; description?: string }) => (
  <div className="bg-muted px-4 py-2.5">
    <h3 className="text-small font-semibold tracking-[0.04em] text-muted-text uppercase">{title}</h3>
    {description && <p className="text-table text-muted-text">{description}</p>}
  </div>
)

/** Fields in pairs, below each other where there is little room. A child with `col-span-full` takes a whole row. */
export const Fields = ({ children, className }: { children: ReactNode; className?: string }) => (
  <div className={cn('grid grid-cols-1 gap-4 p-4 @2xl:grid-cols-2', className)}>{children}</div>
)
