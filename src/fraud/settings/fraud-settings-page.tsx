import { useId } from 'react'
import { joinKnown } from '@/data/orders/recipient'
import type { StoreSettings } from '@/data/settings/settings-defaults'
import { trustBands } from '@/fraud/score/trust-bands'
import { Alert } from '@/ui/base/alert'
import { Badge } from '@/ui/base/badge'
import { Field } from '@/ui/base/field'
import { SwitchField } from '@/ui/base/switch-field'
import { clampSetting, NumberSetting, type NumberSettingProps } from '@/ui/settings/number-setting'
import { Fields, Section, SettingsCard, SettingsPage } from '@/ui/settings/settings-card'
import { useSettingsForm } from '@/ui/settings/settings-form'

const FRAUD_SETTING_KEYS: (keyof StoreSettings)[] = [
  'fraud_check_enabled',
  'order_verification_enabled',
  'verification_accept_threshold',
  'verification_skip_online_payment',
  'verification_skip_verified_phone',
  'verification_min_order_value',
  'verification_resend_cooldown_seconds',
]

const readScore = clampSetting(0, 100, 70)
const readOrderValue = clampSetting(0, 1_000_000, 0)
const readCooldown = clampSetting(30, 600, 60)

export default function FraudSettingsPage() {
  const form = useSettingsForm()
  const isOff = !form.watch('order_verification_enabled')
  return (
    <SettingsPage
      title="Fraud Settings"
      description="How orders are scored, and what a low score costs the customer."
      crumbs={[{ label: 'Fraud Detection', href: '/dashboard/fraud' }, { label: 'Settings' }]}
      form={form}
      addon="fraud_protection"
    >
      <Alert variant="info" role="note" className="mb-4">
        A customer is never turned away. If a verification code cannot be sent — no wallet balance, a dead number — or
        they run out of attempts, the order is held for you on the <b className="font-semibold">Pending</b> tab instead
        of being refused. Nothing is charged, no stock moves, and you decide.
      </Alert>
      <SettingsCard
        title="Fraud screening"
        description="Every delivery order gets a 0–100 trust score from the customer's order and courier history."
        onSave={() => form.save(FRAUD_SETTING_KEYS, 'Fraud settings')}
        saving={form.saving}
      >
        <Fields>
          <SwitchField
            className="col-span-full"
            label="Check courier history after an order is placed"
            hint="A separate, after-the-fact check: looks the customer up in the courier fraud-check service and flags a high cancellation rate before you dispatch. Independent of the trust score — either can run without the other."
            {...form.value('fraud_check_enabled')}
          />
        </Fields>
        <Section
          title="SMS verification at checkout"
          description="What a low score costs the customer: they confirm a code texted to their phone before the order is placed."
        />
        <Fields>
          <SwitchField
            className="col-span-full"
            label="Ask low-scoring customers to verify by SMS"
            hint="Below your trusted score, the customer gets a code by SMS and confirms it before the order exists. Above it, checkout is untouched. Each code costs one SMS from your wallet."
            {...form.value('order_verification_enabled')}
          />
          <Field
            className="col-span-full"
            label="Trusted score"
            hint="The line SMS verification acts on — a customer scoring below it verifies by phone first. It also sets where the score bands split on the trust badges and the Overview distribution."
          >
            <TrustedScore disabled={isOff} {...form.value('verification_accept_threshold')} />
          </Field>
          <SwitchField
            disabled={isOff}
            label="Skip when the customer already paid online"
            hint="A completed online payment is stronger proof than a code — the money has already cleared. Only cash-on-delivery orders are gated."
            {...form.value('verification_skip_online_payment')}
          />
          <SwitchField
            disabled={isOff}
            label="Skip a phone that verified before"
            hint="Once a number has confirmed a code at your store, later orders from it go straight through. Off means every low-scoring order verifies again."
            {...form.value('verification_skip_verified_phone')}
          />
          <Field
            label="Minimum order value"
            hint="Orders below this are never asked to verify — the SMS costs more than the order risks. Set 0 to gate every low-scoring order."
          >
            <NumberSetting disabled={isOff} read={readOrderValue} {...form.value('verification_min_order_value')} />
          </Field>
          <Field
            label="Resend cooldown (seconds)"
            hint="How long a customer waits before they can ask for another code. Too short and a stuck customer burns your wallet; too long and a lost SMS strands them."
          >
            <NumberSetting
              disabled={isOff}
              read={readCooldown}
              {...form.value('verification_resend_cooldown_seconds')}
            />
          </Field>
        </Fields>
      </SettingsCard>
    </SettingsPage>
  )
}

type TrustedScoreProps = Omit<NumberSettingProps, 'read'>

/** The score beside the bands that it makes. */
function TrustedScore({ 'aria-describedby': hint, ...input }: TrustedScoreProps) {
  const bands = useId()
  return (
    <div className="flex gap-3 max-sm:flex-col sm:items-center">
      <div id={bands} className="flex flex-1 flex-wrap gap-1.5">
        {trustBands(input.value).map(({ key, label, min, max, variant }) => (
          <Badge key={key} variant={variant}>
            {`${label} · ${min}–${max}`}
          </Badge>
        ))}
      </div>
      <NumberSetting {...input} read={readScore} aria-describedby={joinKnown([bands, hint], ' ')} className="sm:w-28" />
    </div>
  )
}
