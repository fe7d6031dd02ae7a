import type { OverlayProps } from '@/ui/overlay/on-demand'
import type { Guide } from './guide'
import { GuideDialog } from './guide-dialog'
import { COURIER_WEBHOOK_GUIDES } from './webhook-guides'

/** How a courier service is told to report by itself. */
export default function WebhookGuideModal({ providerKey, ...overlay }: OverlayProps & { providerKey: string | null }) {
  const guide = (COURIER_WEBHOOK_GUIDES as Partial<Record<string, Guide>>)[providerKey ?? '']
  if (!guide) return null
  return (
    <GuideDialog
      {...overlay}
      guide={guide}
      title={[`Set up ${guide.label} webhooks`, `${guide.label} ওয়েবহুক সেট আপ করুন`]}
      description={['Step-by-step guide to receive live delivery updates', 'লাইভ ডেলিভারি আপডেট পাওয়ার ধাপে ধাপে গাইড']}
      closing={['Add the webhook URL and secret there', 'সেখানে ওয়েবহুক URL ও সিক্রেট যোগ করুন']}
    />
  )
}
