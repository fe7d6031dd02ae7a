import type { CopyRequest, ProductCopy } from '@/data/catalogue/ai-copy'
import { define } from '../core/module'
import { escaped } from '../core/page'
import { invalid } from '../core/refusal'
import { spendOnAi } from '../engines/billing/wallet'

const PRICE = 0.4

/** Texts made of nothing but what the details say: the first line is the name, "Brand: Padma" a fact. */
function write(details: string): Required<ProductCopy> {
  const [name, ...lines] = details.split('\n').flatMap((line) => line.trim() || [])
  const facts = lines.filter((line) => /^[^:]{1,30}: /.test(line) && !line.startsWith('Summary: '))
  const about = lines.filter((line) => !facts.includes(line)).map((line) => line.replace('Summary: ', ''))
  const sentence = [`${name}.`, ...about].join(' ')
  const brand = facts.find((fact) => fact.startsWith('Brand: '))?.slice('Brand: '.length)
  const list = facts.map((fact) => `<li>${escaped(fact)}</li>`).join('')
  return {
    short_description: sentence,
    description: `<p>${escaped(sentence)}</p>${list && `<ul>${list}</ul>`}`,
    meta_title: [name, brand].filter(Boolean).join(' · ').slice(0, 60),
    meta_description: `${sentence} Order online, delivered to your door.`.slice(0, 160),
  }
}

export default define({
  routes: {
    'POST /v1/ai/product-copy': (call) => {
      const { details = '', fields = [] } = call.body as CopyRequest
      if (details.trim().length < 3) throw invalid('Tell something about the product.', { details: 'Too short.' })
      spendOnAi(call, { amount: PRICE, label: 'Product description' })
      const texts = write(details)
      return { copy: Object.fromEntries(fields.map((field) => [field, texts[field]])) }
    },
  },
})
