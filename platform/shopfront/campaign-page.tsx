import type { CampaignLink } from '@/data/orders/order-links'
import { orderLine } from '../engines/orders/order-lines'
import { BuyButton, Price } from './goods-shelf'
import { useVisit } from './visit'

/** The landing page of a campaign link, with the goods at the campaign's prices. */
export function CampaignPage({ name, items, cover_url, media_urls, settings }: CampaignLink) {
  const { shop, theme } = useVisit()
  const colors = [settings.accent_color || theme.thread, settings.secondary_color || settings.accent_color || theme.ink]
  const lines = items.map(({ variant_id, price_override, ...item }) =>
    orderLine(shop, { ...item, product_variant_id: variant_id, price: price_override }),
  )
  return (
    <section className="section campaign">
      <div className="hero-card is-center" style={{ background: `linear-gradient(135deg, ${colors.join(', ')})` }}>
        {cover_url && <img src={cover_url} alt="" />}
        {settings.badge_text && <p className="eyebrow">{settings.badge_text}</p>}
        <h1>{settings.headline || name}</h1>
        {settings.subheadline && <p>{settings.subheadline}</p>}
      </div>
      {settings.description && <p>{settings.description}</p>}
      <ul className="lines">
        {lines.map((line) => (
          <li key={line.id}>
            {line.quantity} × {line.name}
            <Price price={line.total} listed={null} />
          </li>
        ))}
      </ul>
      <BuyButton label={settings.cta_label ?? undefined} />
      {settings.highlights.length > 0 && (
        <ul>
          {settings.highlights.map((highlight) => (
            <li key={highlight}>{highlight}</li>
          ))}
        </ul>
      )}
      <div className="gallery">
        {settings.gallery_media_ids
          .filter((id) => media_urls[id])
          .map((id) => (
            <img key={id} src={media_urls[id]} alt="" />
          ))}
      </div>
      {settings.reviews.map((review) => (
        <blockquote key={review.name}>
          {review.text} <cite>{review.name}</cite>
        </blockquote>
      ))}
    </section>
  )
}
