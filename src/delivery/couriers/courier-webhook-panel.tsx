/*
 * Shows the address to which a courier service sends its status updates, along with the signing
 * secret, which can be revealed or replaced. The secret starts out hidden and lives in the state
 * of SigningSecret. Revealing only fills that state, whereas a reset fills it and also tells the
 * parent through onNewSecret. The setup guide is loaded on demand.
 */
import { type ReactNode, useState } from 'react'
import { useResetCourierWebhookSecret, useRevealCourierCredentials } from '@/data/delivery/couriers'
import type { CourierProvider } from '@/data/delivery/delivery-couriers'
import { COURIER_WEBHOOK_HINTS } from '@/delivery/guides/webhook-hints'
import { apiUrl } from '@/lib/api'
import { useIsDemo } from '@/lib/me'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { OnDemand } from '@/ui/overlay/on-demand'
import { CopyLinkButton } from '@/ui/share/copy-link-button'

/**
 * Stands outside the component so that its identity does not change between renders.
 */
const loadGuide = () => import('@/delivery/guides/webhook-guide-modal')

interface CourierWebhookPanelProps {
  courierId: number
  /**
   * Becomes the last part of the endpoint path, as in /v1/webhooks/courier/redx, and also picks
   * the hint and the guide. The courier's id is not part of the address.
   */
  provider: CourierProvider
  /**
   * Called after a reset, not after a reveal. A parent that holds a revealed set of credentials
   * must take the new secret over, or saving that set would send the old one back.
   */
  onNewSecret: (secret: string) => void
}

/** Where a connected service reports the moves of its parcels, and the secret that proves who reports. */
export function CourierWebhookPanel({ courierId, provider, onNewSecret }: CourierWebhookPanelProps) {
  const [isGuiding, setIsGuiding] = useState(false)
  return (
    <section className="grid gap-4">
      <div className="grid gap-1">
        <div className="flex items-baseline justify-between gap-3">
          <h3 className="text-title-small font-semibold text-heading">Delivery status webhook</h3>
          <Button variant="link" size="sm" onClick={() => setIsGuiding(true)}>
            How to set up?
          </Button>
        </div>
        <p className="text-small text-muted-text">
          Add this endpoint in your {provider} dashboard so shipment updates reach us instantly.{' '}
          {COURIER_WEBHOOK_HINTS[provider]}
        </p>
      </div>
      <Field label="Webhook URL">
        <CopyableText value={apiUrl(`/v1/webhooks/courier/${provider}`)} name="Copy URL" />
      </Field>
      <SigningSecret courierId={courierId} onNewSecret={onNewSecret} />
      <OnDemand load={loadGuide} open={isGuiding} onOpenChange={setIsGuiding} providerKey={provider} />
    </section>
  )
}

/** It is shown for as long as the panel stands, and kept nowhere else. */
function SigningSecret({ courierId, onNewSecret }: Pick<CourierWebhookPanelProps, 'courierId' | 'onNewSecret'>) {
  const isDemo = useIsDemo()
  // Undefined alone means not shown yet, as the render tests for exactly that. A reveal whose
  // answer has no webhook secret still ends in a string, so it counts as revealed.
  const [secret, setSecret] = useState<string>()
  const [isAsked, setIsAsked] = useState(false)
  const reveal = useRevealCourierCredentials('Failed to reveal secret')
  const reset = useResetCourierWebhookSecret()
  // Must stay below the hooks, which have to run in the same order on every render. A demo store
  // gets neither the reveal button nor the reset.
  if (isDemo) {
    return (
      <Hidden>
        <p className="text-table text-muted-text">Hidden on a demo store.</p>
      </Hidden>
    )
  }
  // Runs once the question is confirmed. The question is closed in onSuccess only, so a failed
  // reset leaves it open for another try.
  const replace = () =>
    reset.mutate(courierId, {
      onSuccess: ({ data }) => {
        // Set outright, because a reset outranks whatever is shown. The reveal keeps an existing
        // value instead: if it is asked first, the reset then answers with B and the reveal comes
        // last with A, B stays.
        setSecret(data.webhook_secret)
        onNewSecret(data.webhook_secret)
        setIsAsked(false)
      },
    })
  // Used both beside the hidden secret and beside the shown one, so a secret can be replaced
  // without being revealed first. The new one then shows by itself.
  const resetButton = (
    <Button variant="link" size="sm" onClick={() => setIsAsked(true)}>
      Reset
    </Button>
  )
  return (
    <>
      {secret === undefined ? (
        <Hidden aside={resetButton}>
          <Button
            variant="outline"
            className="justify-self-start"
            loading={reveal.isPending}
            onClick={() =>
              reveal.mutate(courierId, {
                // A reset that ran meanwhile has made a newer one.
                onSuccess: ({ data }) => setSecret((newer) => newer ?? data.credentials.webhook_secret ?? ''),
              })
            }
          >
            {reveal.isPending ? 'Revealing…' : 'Reveal secret'}
          </Button>
        </Hidden>
      ) : (
        <Field label="Signing secret" aside={resetButton}>
          <CopyableText value={secret} name="Copy secret" />
        </Field>
      )}
      <ConfirmDialog
        open={isAsked}
        onOpenChange={setIsAsked}
        title="Reset webhook secret?"
        description="The current secret stops working immediately. Webhooks will fail until you paste the new secret into your courier dashboard."
        confirmLabel="Reset secret"
        loading={reset.isPending}
        onConfirm={replace}
      />
    </>
  )
}

/** The secret's place while it is not shown. */
const Hidden = ({ aside, children }: { aside?: ReactNode; children: ReactNode }) => (
  <div className="grid gap-1.5">
    <div className="flex items-baseline justify-between gap-3">
      <p className="text-table font-medium text-heading">Signing secret</p>
      {aside}
    </div>
    {children}
  </div>
)

interface CopyableTextProps {
  /**
   * Both shown and copied. Focusing the input selects all of it, so it can be copied by keyboard
   * too.
   */
  value: string
  /** Of the button. */
  name: string
  /**
   * Passed on to the input with the rest props, so that a label can point to it. They are spread
   * before readOnly and value, which they therefore cannot override.
   */
  id?: string
}

/** A text that is only there to be copied. */
const CopyableText = ({ value, name, ...field }: CopyableTextProps) => (
  <div className="flex items-center gap-1">
    <Input
      {...field}
      readOnly
      value={value}
      className="font-mono text-table"
      onFocus={(event) => event.currentTarget.select()}
    />
    <CopyLinkButton value={value} label={name} size="icon" className="-mr-2.5" />
  </div>
)
