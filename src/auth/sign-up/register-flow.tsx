import { useQueryClient } from '@tanstack/react-query'
import { Suspense, useState } from 'react'

import { useGoogleAuth, useRegister } from '@/lib/account'
import { put } from '@/lib/api'
import { navigate } from '@/lib/navigation'
import { useSend } from '@/lib/send'
import { toast } from '@/lib/toast'
import { lazyPart } from '@/ui/lazy-part'
import { apiError, asToasts } from '../api-error'
import { atLeast, required, useForm } from '../form'
import { useOneTimeCode } from '../one-time-code'
import { DEFAULT_CODE } from '../phone-field-shell'
import { PublicHeader, PublicSpinner } from '../public-page'
import { fullNumber, numberProblem } from '../sign-in/identifier'
import { useRedirectIfSignedIn } from '../visitor'
import { AccountStep } from './account-step'
import { CodeStep } from './code-step'
import { ReferralBanner, useReferralCode } from './referral'
import type { Logo, NewStore } from './store-step'

/** Its pickers and pictures weigh more than all the rest. They come while the number is being confirmed. */
const StoreStep = lazyPart(() => import('./store-step'))

type Step = 'account' | 'otp' | 'store'

/** A Google account that proves who signs up, in place of a phone number and a password. */
interface GoogleAccount {
  credential: string
  email: string
}

const isStoreField = (field: string) => field === 'store_name' || field === 'store_type'

/** Makes an account together with its first store. */
export function RegisterFlow() {
  const isVisitor = useRedirectIfSignedIn()
  const referral_code = useReferralCode()
  const [step, setStep] = useState<Step>('account')
  const [google, setGoogle] = useState<GoogleAccount>()
  const [diallingCode, setDiallingCode] = useState(DEFAULT_CODE)
  const [logo, setLogo] = useState<Logo | null>(null)
  const codes = useOneTimeCode()
  const register = useRegister()
  const googleAuth = useGoogleAuth()
  const cache = useQueryClient()
  const saveLogo = useSend(async (file: Blob) => {
    const { uploadMedia } = await import('@/data/catalogue/media')
    const { id } = await uploadMedia(file, 'store-logo')
    await put('/v1/settings', { store_logo_media_id: id })
    // The dashboard may have read them by now.
    void cache.invalidateQueries({ queryKey: ['settings'] })
  })

  const account = useForm({
    first_name: required('First name is required'),
    last_name: required('Last name is required'),
    phone: (typed) => numberProblem(typed, diallingCode),
    email: (text) => text !== '' && !/^\S+@\S+\.\S+$/.test(text) && 'Enter a valid email',
    password: atLeast(8, 'At least 8 characters'),
  })
  const code = useForm({ code: (text) => text.length !== 6 && 'Enter the 6-digit code' })
  const store = useForm({
    store_name: atLeast(2, 'Store name is required'),
    store_type: required('Select what you sell'),
  })
  const phone = fullNumber(diallingCode, account.values.phone)

  const startWithGoogle = (credential: string) =>
    googleAuth.mutateAsync({ credential }).then(
      (answer) => {
        if ('needs_registration' in answer) {
          setGoogle({ credential, email: answer.profile.email })
          store.reset()
          setStep('store')
        } else if ('requires_2fa' in answer) {
          toast.info('You already have an account — sign in to continue.')
          navigate('/login')
        } else {
          toast.success('Welcome back!')
          navigate('/dashboard')
        }
      },
      (error) => apiError(error, asToasts),
    )

  const leaveGoogle = () => {
    setGoogle(undefined)
    setStep('account')
  }

  /** Puts a refusal where it can be mended. */
  const showRefusal = (field: string, message: string) => {
    if (isStoreField(field)) return store.setError(field, message)
    if (google) {
      leaveGoogle()
      toast.error(message)
    } else if (field === 'code') {
      code.setError(field, message)
      setStep('otp')
    } else {
      account.setError(field, message)
      setStep('account')
    }
  }

  const signUp = async (chosen: NewStore) => {
    if (google) return googleAuth.mutateAsync({ credential: google.credential, ...chosen, referral_code })
    const { email, ...person } = account.values
    const details = { ...person, ...code.values, identifier: phone, phone, email: email || undefined }
    return register.mutateAsync({ ...details, ...chosen, referral_code })
  }

  const create = async (chosen: NewStore, logoFile: Blob) => {
    try {
      const answer = await signUp(chosen)
      if (!('token' in answer)) {
        leaveGoogle()
        return toast.error('That Google sign-in expired. Please try again.')
      }
      // From here on there is a session, which leads on to the dashboard; the logo follows.
      await saveLogo
        .mutateAsync(logoFile)
        .catch(() => toast.warning('Your store is ready, but the logo failed to upload. Add it in Settings.'))
      // A store that an earlier try has made is not named again.
      toast.success(`Store "${answer.store?.name ?? chosen.store_name}" created! Welcome!`)
    } catch (error) {
      apiError(error, showRefusal)
    }
  }

  if (!isVisitor) return <PublicSpinner />
  return (
    <>
      <StepHeader step={step} phone={phone} google={google} />
      <ReferralBanner code={referral_code} />
      {step === 'account' && (
        <AccountStep
          form={account}
          diallingCode={diallingCode}
          onDiallingCode={(chosen) => {
            setDiallingCode(chosen)
            // What was wrong with the number may not be wrong with this code.
            account.set('phone', account.values.phone)
          }}
          codes={codes}
          onGoogle={startWithGoogle}
          onCodeSent={() => {
            code.reset()
            setStep('otp')
            void StoreStep.preload()
          }}
        />
      )}
      {step === 'otp' && (
        <CodeStep
          form={code}
          phone={phone}
          codes={codes}
          onVerified={() => setStep('store')}
          onBack={() => setStep('account')}
        />
      )}
      {step === 'store' && (
        <Suspense fallback={<PublicSpinner />}>
          <StoreStep
            form={store}
            logo={logo}
            onLogo={setLogo}
            busy={register.isPending || googleAuth.isPending || saveLogo.isPending}
            onCreate={create}
            onBack={google ? leaveGoogle : () => setStep('otp')}
          />
        </Suspense>
      )}
    </>
  )
}

function StepHeader({ step, phone, google }: { step: Step; phone: string; google?: GoogleAccount }) {
  if (step === 'account') {
    return (
      <PublicHeader title="Create your account">Set up your store on Marquelo — it only takes a minute.</PublicHeader>
    )
  }
  if (step === 'otp') {
    return <PublicHeader title="Verify your phone">We sent a 6-digit code to {phone || 'your phone'}.</PublicHeader>
  }
  return (
    <PublicHeader title="Set up your store">
      {google ? `Signing up as ${google.email}` : 'Last step'} — name your store, pick what you sell, and add your logo.
    </PublicHeader>
  )
}
