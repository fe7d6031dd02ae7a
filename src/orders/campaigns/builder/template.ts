import type { CampaignLink } from '@/data/orders/order-links'
import type { Right } from '@/lib/rights'
import { type CampaignForm, campaignFormFromLink } from './campaign-form'

export type CampaignPatch = Partial<CampaignForm>

/** All of an earlier campaign that the next one can use. Photos stay with the campaign that they were made for. */
export function templateFromCampaign(link: CampaignLink): CampaignPatch {
  const { name: _, expires_at: _expiry, is_active: _switch, cover, gallery, ...form } = campaignFormFromLink(link)
  return { ...form, reviews: form.reviews.map((review) => ({ ...review, media: null })) }
}

/** The part of a patch that the user could have typed as well: videos have rights of their own. */
export function allowedPatch({ video_url, videos, ...rest }: CampaignPatch, can: (right: Right) => boolean) {
  if (!can('sales.campaign_links.video.edit')) {
    const reviews = rest.reviews?.map((review) => ({ ...review, video_url: '' }))
    return { ...rest, ...(reviews && { reviews }) }
  }
  const mayReplaceVideos = videos && can('sales.campaign_links.video.delete')
  return { ...rest, ...(video_url !== undefined && { video_url }), ...(mayReplaceVideos && { videos }) }
}

/** Whether a patch would overwrite what somebody has put together. */
export const replacesWork = (form: CampaignForm, patch: CampaignPatch) =>
  Boolean(form.headline.trim() || form.subheadline.trim()) ||
  form.highlights.length > 0 ||
  (['items', 'video_url', 'videos', 'reviews'] as const).some((field) => field in patch && form[field].length > 0)
