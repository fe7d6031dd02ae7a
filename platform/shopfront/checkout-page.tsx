import { DEFAULT_WORDING } from '@/data/storefront/theme-vocabularies'
import { buttonLook } from '@/storefront/panels/button-look'
import { sectionSettings } from './section-settings'
import { useVisit } from './visit'

/** Shows how the checkout looks. The real one takes orders; this one says that it doesn't. */
export function CheckoutPage() {
  const visit = useVisit()
  const { theme, words } = visit
  const { layout = 'single-column' } = sectionSettings(visit, 'cart', 'checkout-settings')
  const fields = [words.name, words.phone, words.address]
  return (
    <section className="section">
      <h1>{theme.cart_term || DEFAULT_WORDING[theme.language].cart_term}</h1>
      <div className={`checkout is-${layout}`}>
        {fields.map((label, index) => (
          <label key={label} data-step={index + 1}>
            {label}
            <input />
          </label>
        ))}
        <div>
          <button type="button" className="button" disabled style={buttonLook(theme)}>
            {words.placeOrder}
          </button>
          <p className="quiet">{words.noOrders}</p>
        </div>
      </div>
    </section>
  )
}
