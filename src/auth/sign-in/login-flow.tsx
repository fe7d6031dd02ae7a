/*
 * Leads a visitor through signing in: credentials first, then a second factor or a password reset
 * if needed. The forms' values, the chosen tab and the code sender are held here and not in the
 * step on screen, so a later step can be left without losing them. Every success ends in one
 * greeting and one destination. Someone who already has a session gets a spinner and is
 * redirected.
 */
import { Mail, Phone, User } from 'lucide-react'
import { useState } from 'react'
import type { SignInResult } from '@/lib/account'
import { history, navigate } from '@/lib/navigation'
import { toast } from '@/lib/toast'
import { Tabs, TabsContent, TabsList, TabsTrigger } from '@/ui/base/tabs'
import { required, useForm } from '../form'
import { useOneTimeCode } from '../one-time-code'
import { DEFAULT_CODE } from '../phone-field-shell'
import { PublicHeader, PublicSpinner } from '../public-page'
import { useRedirectIfSignedIn } from '../visitor'
import { AccountForm } from './account-form'
import { EmployeeForm } from './employee-form'
import { type Channel, identifierProblem } from './identifier'
import { ResetForm } from './reset-form'
import { SecondFactorForm } from './second-factor-form'

type Step = 'credentials' | 'login_2fa' | 'reset'

/** An invitation that waits for its account leads back to itself. */
function readDestination() {
  const invitation = new URLSearchParams(history.location.search).get('invitation')
  // Encoding keeps the value within one path segment: "a/b" gives "/invite/a%2Fb". A missing or
  // empty invitation leads to the dashboard.
  return invitation ? `/invite/${encodeURIComponent(invitation)}` : '/dashboard'
}

/** Every way in for who has an account. What was typed outlives a look at a later step. */
export function LoginFlow() {
  // Read once, on the first render, so the destination holds even if the address changes later.
  const [destination] = useState(readDestination)
  const isVisitor = useRedirectIfSignedIn(destination)
  const [step, setStep] = useState<Step>('credentials')
  const [tab, setTab] = useState<Channel | 'employee'>('phone')
  const [diallingCode, setDiallingCode] = useState(DEFAULT_CODE)
  /** Whom the later steps are about. */
  const [identifier, setIdentifier] = useState('')
  // One switch for the password fields of both sign-in forms and of the reset.
  const [show, setShow] = useState(false)
  // Lives above the steps because the code is sent from the credentials and used in the reset.
  const codes = useOneTimeCode()

  // Employees have no channel. Phone stands in, so that the lookup in identifierProblem below
  // still finds a check.
  const channel = tab === 'employee' ? 'phone' : tab
  const account = useForm({
    identifier: (typed) => identifierProblem[channel](typed),
    password: required('Password is required'),
  })
  const employee = useForm({
    username: required('Username is required'),
    password: required('Password is required'),
  })

  // Has to stay below all the hooks, which React needs in the same order on every render.
  if (!isVisitor) return <PublicSpinner />

  const choose = (next: string) => {
    // Pressing the tab that is already open must not clear what was typed.
    if (next === tab) return
    setTab(next as typeof tab)
    // Clears the form that is about to appear. Email and Phone share one, so going from one to the
    // other empties it, and a phone number is not left standing in the e-mail field.
    if (next === 'employee') employee.reset()
    else account.reset()
  }
  // Sets the step together with the person it is about, since the later steps show and send that
  // identifier.
  const goTo = (next: Step, who: string) => {
    setIdentifier(who)
    setStep(next)
  }
  const enter = (greeting: string) => {
    toast.success(greeting)
    // Replaces the history entry, so the browser's back button does not return to the sign-in
    // page.
    navigate(destination, { replace: true })
  }
  const signedIn = (answer: SignInResult, who?: string) => {
    // Typed identifiers arrive as `who`. Google and the employee form give none, and the answer
    // names the account instead.
    if ('requires_2fa' in answer) goTo('login_2fa', who ?? answer.identifier)
    else enter('Welcome back!')
  }
  // Only the step changes. The identifier and password are still in the form when the credentials
  // return.
  const back = () => setStep('credentials')
  const secret = { show, onToggle: () => setShow(!show) }

  if (step === 'login_2fa') {
    return (
      <>
        <PublicHeader title="Two-factor verification">You are signing in as {identifier}.</PublicHeader>
        <SecondFactorForm identifier={identifier} onSignedIn={signedIn} onBack={back} />
      </>
    )
  }
  if (step === 'reset') {
    return (
      <>
        <PublicHeader title="Reset your password">
          Enter the 6-digit code we sent to {identifier}, then choose a new password.
        </PublicHeader>
        <ResetForm
          identifier={identifier}
          channel={channel}
          codes={codes}
          secret={secret}
          onReset={() => enter('Password updated. Welcome back!')}
          onBack={back}
        />
      </>
    )
  }
  // The one TabsContent takes the chosen tab as its value, so it is active whichever tab that is.
  // Email and Phone draw the same AccountForm in the same place, while Employee replaces it.
  return (
    <>
      {tab === 'employee' ? (
        <PublicHeader title="Employee sign in">Use the username your store gave you.</PublicHeader>
      ) : (
        <PublicHeader title="Sign in to Marquelo">Enter your account details to continue.</PublicHeader>
      )}
      <Tabs value={tab} onValueChange={choose} className="grid gap-3.5">
        <TabsList className="grid grid-cols-3 @max-[13rem]:grid-cols-[auto_auto_auto] @max-[13rem]:[&_svg]:hidden">
          <TabsTrigger value="email" className="px-1">
            <Mail aria-hidden />
            Email
          </TabsTrigger>
          <TabsTrigger value="phone" className="px-1">
            <Phone aria-hidden />
            Phone
          </TabsTrigger>
          <TabsTrigger value="employee" className="px-1">
            <User aria-hidden />
            Employee
          </TabsTrigger>
        </TabsList>
        <TabsContent
          value={tab}
          // Named after its tab, it would be mistaken for the field of that name.
          aria-labelledby={undefined}
          aria-label="Sign-in details"
          className="grid gap-3.5"
        >
          {tab === 'employee' ? (
            <EmployeeForm form={employee} secret={secret} onSignedIn={signedIn} />
          ) : (
            <AccountForm
              form={account}
              channel={tab}
              diallingCode={diallingCode}
              onDiallingCode={setDiallingCode}
              codes={codes}
              secret={secret}
              onSignedIn={signedIn}
              onCodeSent={(who) => goTo('reset', who)}
            />
          )}
        </TabsContent>
      </Tabs>
    </>
  )
}
