import { CircleQuestionMark, Eye } from 'lucide-react'
import { useState } from 'react'
import type { CredentialField } from '@/data/settings/credentials'
import { useIsDemo } from '@/lib/me'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { PasswordInput } from '@/ui/input/password-input'
import { OnDemand } from '@/ui/overlay/on-demand'

const loadGuide = () => import('@/delivery/guides/credentials-guide-modal')

interface RevealCredentialsProps {
  revealing: boolean
  onReveal: () => void
}

/** Asks for the credentials that are stored. A demo shop's stay secret. */
export const RevealCredentials = ({ revealing, onReveal }: RevealCredentialsProps) =>
  useIsDemo() ? null : (
    <Button variant="outline" size="sm" className="justify-self-start" loading={revealing} onClick={onReveal}>
      {!revealing && <Eye aria-hidden />}
      {revealing ? 'Revealing…' : 'Reveal saved credentials'}
    </Button>
  )

interface CredentialFieldsProps {
  fields: CredentialField[]
  value: Record<string, string>
  onChange: (value: Record<string, string>) => void
  placeholder?: string
  /** What is wrong with one of them. */
  error?: (key: string) => { error?: string }
}

/** The keys by which a service knows the shop. The browser must not fill them with a saved sign-in. */
export const CredentialFields = ({ fields, value, onChange, placeholder, error }: CredentialFieldsProps) =>
  fields.map(({ key, label, secret }) => {
    const Control = secret ? PasswordInput : Input
    return (
      <Field key={key} label={label} {...error?.(key)}>
        <Control
          id={`pm-cred-${key}`}
          name={`pm-cred-${key}`}
          autoComplete={secret ? 'new-password' : 'off'}
          placeholder={placeholder}
          value={value[key] ?? ''}
          onChange={(event) => onChange({ ...value, [key]: event.target.value })}
        />
      </Field>
    )
  })

/** Leads to the steps by which a shop gets its credentials from a service. */
export function CredentialsHelp({ service }: { service: string }) {
  const [open, setOpen] = useState(false)
  return (
    <>
      <Button variant="link" size="sm" className="justify-self-start" onClick={() => setOpen(true)}>
        <CircleQuestionMark aria-hidden />
        How to get credentials?
      </Button>
      <OnDemand load={loadGuide} open={open} onOpenChange={setOpen} providerKey={service} />
    </>
  )
}
