/*
 * Renders the gateway choice, the sandbox switch and the credential inputs of a gateway method.
 * The chosen gateway selects which credential fields appear, while the form keeps one record of
 * credentials for all gateways. For a method that exists, stored credentials can be fetched into
 * that record on request. Left blank, they are dropped by `gatewayOf` when the form is sent.
 */
import { GATEWAY_CREDENTIAL_FIELDS, PAYMENT_GATEWAYS } from '@/data/payments/payment-gateways'
import { useRevealGatewayCredentials } from '@/data/payments/payment-methods'
import { CredentialFields, CredentialsHelp, RevealCredentials } from '@/settings/credential-fields'
import { Field } from '@/ui/base/field'
import { SwitchField } from '@/ui/base/switch-field'
import { OptionSelect } from '@/ui/picker/option-select'
import { type MethodForm, NO_CREDENTIALS } from './method-values'
import { RuledRows } from './ruled-rows'

interface GatewayFieldsProps {
  /**
   * Must belong to the same method as `methodId`, since revealed credentials are written into it.
   */
  form: MethodForm
  /** Of a method that exists: it keeps its gateway, and has credentials. */
  methodId?: number
}

/** Which gateway takes the money, and how it knows the shop. */
export function GatewayFields({ form, methodId }: GatewayFieldsProps) {
  // A mutation and not a query: the credentials are fetched when the button is pressed, not when
  // the form opens.
  const reveal = useRevealGatewayCredentials()
  // Watched, so that choosing another gateway swaps the credential fields and the help text at
  // once.
  const gateway = form.watch('gateway_slug')
  // Held as one value, because a reveal replaces the record as a whole.
  const credentials = form.value('credentials')
  return (
    <>
      <Field label="Gateway">
        <OptionSelect
          options={[...PAYMENT_GATEWAYS]}
          disabled={methodId !== undefined}
          {...form.value('gateway_slug')}
        />
      </Field>
      <RuledRows>
        <SwitchField
          label="Sandbox mode"
          hint="Off sends real payments through the live gateway."
          {...form.value('sandbox')}
        />
      </RuledRows>
      {methodId !== undefined && (
        <RevealCredentials
          revealing={reveal.isPending}
          onReveal={() =>
            reveal.mutate(methodId, {
              // The blank record goes first, so a key that the answer lacks ends up as '' and not
              // undefined. Anything typed before the reveal is replaced.
              onSuccess: ({ data }) => credentials.onChange({ ...NO_CREDENTIALS, ...data.credentials }),
            })
          }
        />
      )}
      <SignInDecoys />
      <CredentialFields
        fields={GATEWAY_CREDENTIAL_FIELDS[gateway]}
        placeholder={methodId === undefined ? undefined : '•••• (leave blank to keep current)'}
        {...credentials}
        error={(key) => form.error(`credentials.${key}`)}
      />
      <CredentialsHelp service={gateway} />
    </>
  )
}

/** Browsers fill the first name and password that they find: let it be these. */
const SignInDecoys = () => (
  <div aria-hidden className="sr-only">
    <input type="text" name="fakeusernameremembered" tabIndex={-1} />
    <input type="password" name="fakepasswordremembered" tabIndex={-1} />
  </div>
)
