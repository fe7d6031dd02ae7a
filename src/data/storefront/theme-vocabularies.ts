export interface Option<Value extends string = string> {
  value: Value
  label: string
}

const options = <Value extends string>(labels: Record<Value, string>) =>
  Object.entries<string>(labels).map(([value, label]) => ({ value, label }) as Option<Value>)

/** What the merchant calls a value; one without a name shows as it is stored. */
export const labelOf = (list: Option[], value: string) => list.find((option) => option.value === value)?.label ?? value

/** The layouts of the storefront's parts, in the order in which they are offered. */
export const TEMPLATE_LABELS = {
  header: options({
    standard: 'Standard Mega Header',
    luxury: 'Luxury Centered Brand',
    inline: 'Single Row Nav',
  }),
  hero: options({
    'two-card': '2 Card Layout',
    'four-card': '4 Card Layout',
    'single-card': 'Single Card Layout',
    slider: 'Rotating Banner Slider',
  }),
  category: options({ grid: 'Grid', carousel: 'Carousel' }),
  productGrid: options({ grid: 'Grid', carousel: 'Carousel' }),
  footer: options({ detailed: 'Multi-Column Detailed Footer', centered: 'Centered Minimalist Brand Footer' }),
  sidebarDesktop: options({
    drawer: 'Slide-out drawer',
    pinned: 'Pinned beside the page',
    hidden: 'Phones only',
  }),
  sidebarShows: options({
    both: 'Menu links and categories',
    categories: 'Categories only',
    links: 'Menu links only',
  }),
  sidebarWidth: options({ narrow: 'Narrow', medium: 'Medium', wide: 'Wide' }),
  sidebarSide: options({ left: 'Left edge', right: 'Right edge' }),
  // These two belong to sections of the product page and the checkout, not to the theme.
  productDetail: options({
    classic: 'Classic Side-by-Side',
    'full-width': 'Full-Width Stacked',
    gallery: 'Gallery Showcase',
  }),
  checkout: options({
    'single-column': 'Single Column',
    'two-column': 'Two Column Split',
    stepper: 'Step-by-Step Wizard',
  }),
}

export const DENSITY_OPTIONS = options({ compact: 'Compact', comfortable: 'Comfortable', spacious: 'Spacious' })

export const LANGUAGE_OPTIONS = options({ en: 'English', bn: 'Bengali (বাংলা)' })

export const SOCIAL_PLATFORMS = options({
  facebook: 'Facebook',
  instagram: 'Instagram',
  twitter: 'X / Twitter',
  youtube: 'YouTube',
  linkedin: 'LinkedIn',
  tiktok: 'TikTok',
  whatsapp: 'WhatsApp',
})

/** Kinds of shop, by their schema.org names. */
export const BUSINESS_TYPES = options({
  OnlineStore: 'Online store (general)',
  Store: 'Shop (general)',
  ClothingStore: 'Clothing & fashion',
  ElectronicsStore: 'Electronics',
  MobilePhoneStore: 'Mobile phones',
  GroceryStore: 'Grocery',
  HealthAndBeautyBusiness: 'Health & beauty',
  JewelryStore: 'Jewellery',
  ShoeStore: 'Shoes',
  FurnitureStore: 'Furniture',
  BookStore: 'Books',
  SportingGoodsStore: 'Sports & outdoors',
  ToyStore: 'Toys',
  PetStore: 'Pet supplies',
  HardwareStore: 'Hardware',
  Bakery: 'Bakery',
  Restaurant: 'Restaurant',
  Florist: 'Florist',
  LocalBusiness: 'Other local business',
})

/** What the storefront says where the merchant has written nothing. */
export const DEFAULT_WORDING = {
  en: {
    topbar_left: 'Home delivery across Bangladesh',
    topbar_right: 'Cash on delivery & bKash',
    footer_text: 'Fast home delivery across Bangladesh. Cash on delivery and online payment.',
    hero_headline: 'Everything you need, in one place',
    hero_subline: 'Fast home delivery across Bangladesh, with cash on delivery.',
    hero_cta: 'Start shopping',
    action_label: 'Add to cart',
    cart_term: 'Shopping cart',
  },
  bn: {
    topbar_left: 'সারা বাংলাদেশে হোম ডেলিভারি',
    topbar_right: 'ক্যাশ অন ডেলিভারি ও bKash',
    footer_text: 'সারা বাংলাদেশে দ্রুত হোম ডেলিভারি। ক্যাশ অন ডেলিভারি ও অনলাইন পেমেন্ট।',
    hero_headline: 'আপনার প্রয়োজনীয় সব পণ্য এক জায়গায়',
    hero_subline: 'সারা বাংলাদেশে দ্রুত হোম ডেলিভারি ও ক্যাশ অন ডেলিভারি সুবিধা।',
    hero_cta: 'কেনাকাটা শুরু করুন',
    action_label: 'কার্টে যোগ করুন',
    cart_term: 'শপিং কার্ট',
  },
}
