/*
 * Offers a fixed list of picture descriptions and draws a picture for a description that a shop
 * sends. Drawing takes one path: the text is checked, read for a drawing and a colour, paid from
 * the wallet, and the result is stored as an SVG file among the shop's media. The list costs
 * nothing and leaves the shop as it is.
 */
import type { ImagePrompts, ImageRequest } from '@/data/catalogue/ai-images'
import type { Call } from '../core/call'
import { define } from '../core/module'
import { wrongField } from '../core/refusal'
import { spendOnAi } from '../engines/billing/wallet'
import { draw, readDrawing } from '../engines/demo/drawings'
import { addPicture, mediaFiles } from '../records/media'

const PRICE = 1.5

/**
 * The `domain` of each entry is a key of `domains`. The templates go out with {product} still in
 * them; nothing here fills it in.
 */
const PROMPTS: ImagePrompts = {
  domains: { general: 'Any product', fashion: 'Clothes', home: 'Home and kitchen' },
  data: [
    {
      id: 'studio',
      domain: 'general',
      label: 'White studio',
      template: 'Photo of {product} in the middle of a plain white background, soft light from the left, no text.',
    },
    {
      id: 'table',
      domain: 'general',
      label: 'Wooden table',
      template: 'Photo of {product} on a wooden table beside a window, morning light, the background out of focus.',
    },
    {
      id: 'folded',
      domain: 'fashion',
      label: 'Neatly folded',
      template: 'Photo of {product}, neatly folded, from above, on light grey cloth, every thread visible.',
    },
    {
      id: 'hanger',
      domain: 'fashion',
      label: 'On a hanger',
      template: 'Photo of {product} on a wooden hanger before a cream wall, its whole length in the picture.',
    },
    {
      id: 'kitchen',
      domain: 'home',
      label: 'In use at home',
      template: 'Photo of {product} in a tidy Dhaka flat, as if it had just been used, warm evening light.',
    },
  ],
}

/** Draws what the description names. A change keeps what it doesn't speak of. */
function drawPicture(call: Call) {
  const { prompt, collection, reference_media_id } = call.body as ImageRequest
  if (!prompt?.trim()) throw wrongField('prompt', 'Describe the picture.')
  // The old picture is known by its file name alone: "Make it blue" for "red mug.svg" is read as
  // "Make it blue red mug.svg", which gives a blue mug.
  const changed = reference_media_id ? mediaFiles(call.shop).find(reference_media_id).filename : ''
  const { drawing, colour } = readDrawing(`${prompt} ${changed}`)
  // Paid before the file is stored, so a refused payment adds no picture.
  spendOnAi(call, { amount: PRICE, label: 'Picture', meta: { prompt } })
  const { id, url } = addPicture(call.shop, `${colour} ${drawing}.svg`, draw(drawing, colour), { collection })
  return { id, url }
}

export default define({
  routes: {
    'GET /v1/ai/image-prompts': () => PROMPTS,
    'POST /v1/ai/images': drawPicture,
  },
})
