import type { ImagePrompts } from '@/data/catalogue/ai-images'

export const promptsOf = (prompts: ImagePrompts, domain: string) =>
  prompts.data.filter((prompt) => prompt.domain === domain)

/** The domains that have prompts, each with its label. */
export const domainsOf = (prompts: ImagePrompts) =>
  Object.entries(prompts.domains).filter(([domain]) => promptsOf(prompts, domain).length > 0)

export const fillTemplate = (template: string, hint: string) =>
  template.replaceAll('{product}', () => hint.trim() || 'the product')
