import type { OverlayProps } from '@/ui/overlay/on-demand'
import { CREDENTIAL_GUIDES } from './credential-guides'
import type { Guide } from './guide'
import { GuideDialog } from './guide-dialog'

interface CredentialsGuideModalProps extends OverlayProps {
  /** Of a courier service or payment gateway; others have no guide. */
  providerKey: string | null
}

/** Where a shop finds the keys that connect a service. */
export default function CredentialsGuideModal({ providerKey, ...overlay }: CredentialsGuideModalProps) {
  const guide = (CREDENTIAL_GUIDES as Partial<Record<string, Guide>>)[providerKey ?? '']
  if (!guide) return null
  return (
    <GuideDialog
      {...overlay}
      guide={guide}
      title={[`How to get ${guide.label} credentials`, `কীভাবে ${guide.label} ক্রেডেনশিয়ালস পাবেন`]}
      description={['Step-by-step guide to find your API keys', 'আপনার এপিআই কী খুঁজে পাওয়ার ধাপে ধাপে গাইড']}
      closing={['Find and copy your credentials from there', 'সেখান থেকে আপনার ক্রেডেনশিয়ালস খুঁজুন এবং কপি করুন']}
    />
  )
}
