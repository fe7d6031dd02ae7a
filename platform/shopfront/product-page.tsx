import { whatsappAddress } from '@/ui/share/whatsapp'
import { FormattedText } from './formatted-text'
import { BuyButton, Price } from './goods-shelf'
import { sectionSettings } from './section-settings'
import { type Goods, useVisit } from './visit'

export function ProductPage({ name, pictures, description, choices, ...price }: Goods) {
  const visit = useVisit()
  const settings = sectionSettings(visit, 'product', 'product-details')
  const number = settings.show_whatsapp_number === false ? '' : String(settings.whatsapp_number ?? '')
  const message = String(settings.whatsapp_message ?? '').replaceAll('{{product}}', name)
  return (
    <section className={`section product is-${settings.layout ?? 'classic'}`}>
      <div className="gallery">
        {pictures.map((picture) => (
          <img key={picture} src={picture} alt="" />
        ))}
      </div>
      <div>
        <h1>{name}</h1>
        <Price {...price} />
        {choices.length > 0 && (
          <ul className="choices">
            {choices.map((choice) => (
              <li key={choice}>{choice}</li>
            ))}
          </ul>
        )}
        <BuyButton />
        {number && (
          <a className="button whatsapp" href={whatsappAddress(message, number)}>
            {visit.words.order}
          </a>
        )}
        {description && <FormattedText html={description} page />}
      </div>
    </section>
  )
}
