import { Plus, Trash2 } from 'lucide-react'
import type { SocialLink, ThemeSettings } from '@/data/storefront/theme-settings'
import { labelOf, SOCIAL_PLATFORMS } from '@/data/storefront/theme-vocabularies'
import { isWebAddress } from '@/lib/read-url'
import { Button } from '@/ui/base/button'
import { Input } from '@/ui/base/input'
import { OptionSelect } from '@/ui/picker/option-select'
import { PanelCard } from './panel-card'
import { Warning } from './warning'

const MOST = 8

/** The platform, with a number where several links lead to it. */
function socialLinkLabel(links: SocialLink[], index: number) {
  const { platform } = links[index]
  const label = labelOf(SOCIAL_PLATFORMS, platform)
  const same = links.filter((link) => link.platform === platform)
  return same.length > 1 ? `${label} ${same.indexOf(links[index]) + 1}` : label
}

const sampleAddress = (platform: SocialLink['platform']) =>
  platform === 'whatsapp' ? 'https://wa.me/8801712345678' : `https://${platform}.com/your-shop`

interface SocialLinksCardProps {
  links: SocialLink[]
  onChange: (changes: Pick<ThemeSettings, 'social_links'>) => void
}

/** Where else the shop can be found, as the footer shows it. */
export function SocialLinksCard({ links, onChange }: SocialLinksCardProps) {
  const isFull = links.length >= MOST
  const unfit = links.filter((link) => link.url.trim() && !isWebAddress(link.url)).length
  const store = (social_links: SocialLink[]) => onChange({ social_links })
  const change = (index: number, changes: Partial<SocialLink>) =>
    store(links.map((link, at) => (at === index ? { ...link, ...changes } : link)))

  const add = () => {
    const free = SOCIAL_PLATFORMS.find(({ value }) => !links.some((link) => link.platform === value))
    store([...links, { platform: (free ?? SOCIAL_PLATFORMS[0]).value, url: '' }])
  }
  return (
    <PanelCard
      title="Social links"
      text={links.length ? `${links.length} of ${MOST}` : 'None yet — nothing shows in the footer'}
    >
      {links.length > 0 && (
        <ul className="grid gap-3">
          {links.map((link, index) => {
            const label = socialLinkLabel(links, index)
            return (
              // biome-ignore lint/suspicious/noArrayIndexKey: the fields hold no state of their own
              <li key={index} className="grid grid-cols-[minmax(0,1fr)_auto] gap-x-1 gap-y-1.5">
                <OptionSelect
                  aria-label="Platform"
                  options={SOCIAL_PLATFORMS}
                  value={link.platform}
                  onChange={(platform) => change(index, { platform })}
                />
                <Button
                  variant="ghost"
                  size="icon"
                  aria-label={`Remove ${label}`}
                  onClick={() => store(links.filter((_, at) => at !== index))}
                >
                  <Trash2 aria-hidden />
                </Button>
                <Input
                  type="url"
                  inputMode="url"
                  aria-label={`${label} link`}
                  value={link.url}
                  placeholder={sampleAddress(link.platform)}
                  maxLength={300}
                  onChange={(event) => change(index, { url: event.target.value })}
                  className="col-span-2"
                />
              </li>
            )
          })}
        </ul>
      )}
      {unfit > 0 && (
        <Warning>
          {unfit} link{unfit > 1 && 's'} must start with https:// to be published.
        </Warning>
      )}
      <Button variant="outline" size="sm" className="justify-self-start" disabled={isFull} onClick={add}>
        <Plus aria-hidden />
        {isFull ? `Maximum ${MOST} links` : 'Add social link'}
      </Button>
    </PanelCard>
  )
}
