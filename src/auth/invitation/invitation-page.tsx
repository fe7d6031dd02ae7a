import { MailCheck } from 'lucide-react'
import { useState } from 'react'
import { type InvitationPreview, useAcceptInvitation, useInvitationPreview } from '@/data/staff/staff'
import { enterMade } from '@/lib/account'
import { isForbidden, isRefused } from '@/lib/api'
import { roleWords } from '@/lib/me'
import { history, navigate } from '@/lib/navigation'
import { beginSession, endSession, getToken } from '@/lib/session'
import { AppDownloadButton } from '@/shell/native/app-download-button'
import { Alert } from '@/ui/base/alert'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'
import { PasswordInput } from '@/ui/input/password-input'
import { apiError } from '../api-error'
import { atLeast, useForm } from '../form'
import { PublicPage } from '../public-page'

/** Lets an invited person join a store, with a new account or the one that he has. */
function AcceptInviteFlow({ token }: { token: string }) {
  const preview = useInvitationPreview(token)
  if (preview.isLoading) return <Loading />
  if (preview.isLoadingError && !isRefused(preview.error)) {
    return <LoadFailed form="notice" what="The invitation" read={preview} />
  }
  if (!preview.data?.data) return <NotValid />
  return <Invitation token={token} {...preview.data.data} />
}

const Loading = () => (
  <div role="status" aria-label="Loading" className="grid gap-3">
    <Skeleton className="h-7 w-48" />
    <Skeleton className="h-4" />
    <Skeleton className="h-11" />
  </div>
)

const NotValid = () => (
  <>
    <Alert variant="destructive" title={<h1>This invitation is not valid</h1>}>
      The link may have expired, already been used, or been revoked. Ask whoever invited you to send a new one.
    </Alert>
    <Button asChild variant="outline">
      <a href="/login">Go to sign in</a>
    </Button>
  </>
)

function Invitation({ token, store_name, role, email, has_account }: InvitationPreview & { token: string }) {
  const invitation = useAcceptInvitation(token)
  const [isStranger, setIsStranger] = useState(has_account && getToken() === null)
  const form = useForm({
    name: (text) => !has_account && text.trim().length < 2 && 'Enter your full name',
    password: (text) => !has_account && atLeast(8, 'At least 8 characters')(text),
    password_confirmation: (text, { password }) => !has_account && text !== password && 'Passwords do not match',
  })
  const join = (typed: typeof form.values) =>
    invitation.mutateAsync(has_account ? {} : typed).catch((failure) => {
      if (has_account || (isRefused(failure) && failure.status !== 404)) throw failure
      return enterMade(failure, email, typed.password)
    })
  const accept = (typed: typeof form.values) =>
    join(typed).then(
      (answer) => {
        beginSession(answer.token, answer.store_id)
        // The invitation is used up: nothing may lead back to it.
        navigate('/dashboard', { replace: true })
      },
      (error) => {
        apiError(error, form.setError)
        if (isForbidden(error)) setIsStranger(true)
      },
    )
  const signIn = () => {
    // Somebody else may still be signed in here.
    endSession()
    navigate(`/login?invitation=${encodeURIComponent(token)}`, { replace: true })
  }

  return (
    <form {...form.whenRight(accept)} className="grid gap-3.5">
      <header>
        <MailCheck aria-hidden className="mb-4 size-8 text-brand" />
        <h1 className="text-title-large font-semibold tracking-[-0.018em] text-heading">
          Join {store_name || 'the team'}
        </h1>
        <p className="mt-1 text-muted-text">
          You were invited as <Badge>{roleWords(role)}</Badge> using{' '}
          <em className="font-medium text-heading not-italic">{email}</em>.
        </p>
      </header>
      {has_account ? (
        <Alert icon={MailCheck} title="You already have an account">
          Accepting adds {store_name || 'this store'} to it. Keep using your existing password.
        </Alert>
      ) : (
        <fieldset disabled={invitation.isPending} className="grid min-w-0 gap-3.5">
          <Field label="Your name" error={form.errors.name}>
            <Input {...form.input('name')} autoComplete="name" placeholder="Full name" />
          </Field>
          <Field label="Create a password" error={form.errors.password}>
            <PasswordInput {...form.input('password')} autoComplete="new-password" />
          </Field>
          <Field label="Confirm password" error={form.errors.password_confirmation}>
            <PasswordInput {...form.input('password_confirmation')} autoComplete="new-password" />
          </Field>
        </fieldset>
      )}
      {isStranger ? (
        <Button onClick={signIn}>Sign in to accept</Button>
      ) : (
        <Button type="submit" loading={invitation.isPending || invitation.isSuccess}>
          Accept invitation
        </Button>
      )}
    </form>
  )
}

export default function InvitationPage() {
  // Kept from the start: the address changes before the dashboard has loaded, and this page stands until then.
  const [token] = useState(() => decodeURIComponent(history.location.pathname.replace(/^\/invite\/?/, '')))
  return (
    <PublicPage>
      <AcceptInviteFlow token={token} />
      <AppDownloadButton />
    </PublicPage>
  )
}
