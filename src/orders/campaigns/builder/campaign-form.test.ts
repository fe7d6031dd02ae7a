/*
 * Pins down how a campaign travels between its form, the saved body and a template. The cases
 * start from a blank form and a deliberately untidy one, and a stored campaign is made by running
 * the form through campaignLinkBody. The template cases therefore depend on the saving code as
 * well.
 */
import { expect, test } from 'vitest'
import type { CampaignLink } from '@/data/orders/order-links'
import { type CampaignForm, campaignFormFromLink, campaignLinkBody } from './campaign-form'
import { allowedPatch, replacesWork, templateFromCampaign } from './template'
import { detectVideoProvider } from './video-provider'

const blank = campaignFormFromLink()

/**
 * Mixes blank and useful entries so that each clean-up in campaignLinkBody has something to drop:
 * two empty highlights, a video without an address and a review without a name.
 */
const filled: CampaignForm = {
  ...blank,
  name: ' Eid ',
  highlights: ['Free gift', ' ', ''],
  videos: [
    { url: ' ', title: 'Lost' },
    { url: ' https://youtu.be/a ', title: ' ' },
  ],
  reviews: [
    { name: ' ', text: 'Nobody said this', rating: 5, media: null, video_url: '' },
    { name: 'Rina', text: '', rating: null, media: { id: 7, url: '/7.png' }, video_url: 'https://vimeo.com/1' },
  ],
  min_select: '3',
  payment_modes: ['online', 'cod'],
}

/**
 * Imitates what the platform sends back: the saved body plus an id and the addresses of its
 * pictures. Without the entry for 7, the review's photo could not be restored from its id.
 */
const stored = (form: CampaignForm) =>
  ({ ...campaignLinkBody(form), id: 1, cover_url: null, media_urls: { 7: '/7.png' } }) as unknown as CampaignLink

test('only what says something is saved, and it comes back as it was', () => {
  const body = campaignLinkBody(filled)
  expect(body).toMatchObject({
    name: 'Eid',
    coupon_id: null,
    channel: null,
    settings: {
      highlights: ['Free gift'],
      videos: [{ url: 'https://youtu.be/a', title: null }],
      reviews: [{ name: 'Rina', text: null, rating: null, media_id: 7, video_url: 'https://vimeo.com/1' }],
      min_select: null,
      payment_modes: ['online', 'cod'],
    },
  })
  // The form still holds '3' in both cases. It is saved as null under the blank form's 'all' and
  // as the number 3 under 'multi'.
  expect(campaignLinkBody({ ...filled, selection_mode: 'multi' }).settings.min_select).toBe(3)
  // Saving, loading and saving again must give the same body, so defaults filled in on loading may
  // not alter what is stored.
  expect(campaignLinkBody(campaignFormFromLink(stored(filled)))).toEqual(body)
})

test.each([
  [' https://www.youtube.com/watch?v=1', 'YouTube'],
  ['HTTP://YOUTU.BE/1', 'YouTube'],
  ['https://fb.watch/1/', 'Facebook'],
  ['https://cdn.test/film.mp4?size=2', 'Video file'],
  ['https://cdn.test/film.mp4s', undefined],
  ['youtube.com/watch', undefined],
])('%s is played by %s', (address, player) => expect(detectVideoProvider(address)).toBe(player))

test('a template leaves name, term and photos behind', () => {
  const patch = templateFromCampaign(stored(filled))
  for (const own of ['name', 'expires_at', 'is_active', 'cover', 'gallery']) expect(patch).not.toHaveProperty(own)
  // The stored review does resolve photo 7, so the null here shows that the template itself
  // removes it.
  expect(patch.reviews).toMatchObject([{ name: 'Rina', media: null }])
})

test.each([
  ['whoever may not edit videos', [], [undefined, undefined, '']],
  ['whoever may not delete them', ['edit'], ['', undefined, 'https://vimeo.com/1']],
  ['whoever may do both', ['edit', 'delete'], ['', 1, 'https://vimeo.com/1']],
])('%s gets of the videos what could be typed as well', (_, rights, expected) => {
  // Grants just the listed rights, by their full names, so a right asked for under another name
  // counts as refused.
  const patch = allowedPatch(templateFromCampaign(stored(filled)), (right) =>
    rights.some((one) => right === `sales.campaign_links.video.${one}`),
  )
  // The middle value is 1, not 2, because the video without an address was already dropped on
  // saving.
  expect([patch.video_url, patch.videos?.length, patch.reviews?.[0].video_url]).toEqual(expected)
})

test.each<[string, Partial<CampaignForm>, Partial<CampaignForm>, boolean]>([
  ['an untouched form', {}, { headline: 'New', items: [] }, false],
  ['an empty highlight', { highlights: [''] }, { headline: 'New' }, true],
  [
    'products, by a preset',
    { items: [{ product_id: 1, variant_id: null, quantity: 1, price_override: null }] },
    {},
    false,
  ],
  ['reviews, by a template', { reviews: filled.reviews }, { reviews: [] }, true],
])('%s: asks before replacing', (_, form, patch, asks) => {
  // Each case is laid over the blank form and names only the fields that differ from it. A single
  // empty highlight already counts as work.
  expect(replacesWork({ ...blank, ...form }, patch)).toBe(asks)
})
