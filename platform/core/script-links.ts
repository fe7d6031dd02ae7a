import { isScriptLink } from '@/data/storefront/script-links'
import { invalid } from './refusal'

/** Nothing that customers can follow may run as a program in their browsers. */
export function refuseScriptLinks(links: unknown[]) {
  const wrong = links.find((link) => typeof link === 'string' && isScriptLink(link))
  if (wrong) throw invalid(`The link "${wrong}" cannot be used: it would run a program in your customers’ browsers.`)
}
