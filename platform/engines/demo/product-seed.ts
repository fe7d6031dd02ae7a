/*
 * Turns text tables into a shop's catalogue and its opening stock. Categories, brands, labels and
 * attributes go in first, because each product row then looks up its category, brand and labels by
 * name, and a name that is not found is left out without an error. Each row becomes a product with
 * its pictures, variants and wholesale tiers, and that product goes straight on, with its unit
 * counts, to be booked into the warehouses. The tables beside the rows are keyed by product code,
 * so a code changed in one place must be changed in all of them.
 */
import { addDays } from '../../core/clock'
import { money } from '../../core/money'
import type { Shop } from '../../core/world'
import { attributes } from '../../records/attributes'
import { brands, newBrand } from '../../records/brands'
import { categories, newCategory } from '../../records/categories'
import { labels } from '../../records/labels'
import { addPicture } from '../../records/media'
import { type ProductRecord, products, warehouses } from '../../records/stock'
import { newProduct, newVariant } from '../catalogue/product-input'
import { moveStock, openStock } from '../inventory/stock'
import { type Colour, type Drawing, draw } from './drawings'

/** Category: the ones below it. */
const CATEGORIES = {
  Women: ['Sarees', 'Salwar kameez', 'Kurtis and abayas'],
  Men: ['Panjabi', 'Shirts and T-shirts', 'Trousers and lungi'],
  Kids: ['Kids’ clothes'],
  Accessories: ['Bags', 'Shoes', 'Caps and shawls'],
  Home: ['Bedding', 'Kitchen', 'Bath and care', 'Appliances'],
  Services: [],
}

/**
 * The brand cells in the rows must match these names letter for letter; a brand that is not found
 * leaves the product with a null brand_id.
 */
const BRANDS = ['Tant Ghor', 'Rongdhonu', 'Meghna Wear', 'Khoka Khuku', 'Shapla Home', 'Padma Living', 'Nimpata']

/**
 * The keys become the label names that LABELLED refers to, and the colours are spread into the
 * label record as they stand.
 */
const LABELS = {
  New: { color: '#1d4ed8', bg_color: '#dbeafe' },
  Bestseller: { color: '#b45309', bg_color: '#fef3c7' },
  'Eid collection': { color: '#047857', bg_color: '#d1fae5' },
  Handmade: { color: '#7c3aed', bg_color: null },
}

/**
 * These become the shop's attribute records. Variants are built from the text at the end of each
 * row and are not checked against these values.
 */
const ATTRIBUTES = {
  Size: ['S', 'M', 'L', 'XL', 'XXL'],
  Color: ['Red', 'Blue', 'Green', 'White', 'Black', 'Maroon'],
  Waist: ['30', '32', '34', '36'],
  Age: ['2–3 years', '4–5 years', '6–7 years'],
}

/**
 * Code | name | category | brand | price | reduced price | cost | picture | units in the shop, in the depot | variants.
 * Services have no units. The units of a product with variants are those of each, more or less.
 */
const ROWS = `
SAR-JAM | ঢাকাই জামদানি শাড়ি | Sarees | Tant Ghor | 6500 | | 4200 | saree red | 8 + 4 | Color: Red, Blue, White
SAR-TNG | Tangail cotton saree | Sarees | Tant Ghor | 1650 | 1490 | 980 | saree green | 85 + 60
SAR-HSL | Half silk saree with zari border | Sarees | Tant Ghor | 3200 | 2750 | 1900 | saree purple | 64 + 30
SAR-KAT | কাতান শাড়ি, বেনারসি পাড় | Sarees | Tant Ghor | 8900 | | 6100 | saree maroon | 4
SAR-MON | Monipuri saree | Sarees | Tant Ghor | 2400 | | 1500 | saree teal | 0
KAM-BLO | Block print three-piece, unstitched | Salwar kameez | Rongdhonu | 1850 | 1650 | 1050 | dress orange | 90 + 40
KAM-LWN | Printed lawn three-piece | Salwar kameez | Rongdhonu | 2200 | | 1300 | dress pink | 16 + 6 | Color: Red, Green, Blue
KAM-GEO | Georgette party dress with stone work | Salwar kameez | Rongdhonu | 4800 | 4200 | 2900 | dress navy | 26
KUR-COT | Cotton kurti, hand embroidered | Kurtis and abayas | Rongdhonu | 1250 | | 640 | dress teal | 14 + 6 | Size: S, M, L, XL
KUR-LNG | Long kurti with pockets | Kurtis and abayas | Rongdhonu | 1450 | 1290 | 760 | dress mustard | 12 + 5 | Size: M, L, XL
ABA-DAY | Everyday abaya | Kurtis and abayas | Meghna Wear | 2350 | | 1350 | dress black | 9 | Size: M, L, XL
MAX-COT | সুতি ম্যাক্সি | Kurtis and abayas | Meghna Wear | 680 | | 390 | dress purple | 120 + 60
ORN-CHF | Chiffon orna | Caps and shawls | Rongdhonu | 450 | | 220 | scarf pink | 140 + 80
PAN-COT | Semi-long panjabi, cotton | Panjabi | Meghna Wear | 1850 | 1690 | 960 | panjabi white | 18 + 8 | Size: M, L, XL, XXL
PAN-SLK | সিল্ক পাঞ্জাবি, হাতের কাজ | Panjabi | Meghna Wear | 3900 | | 2250 | panjabi maroon | 8 | Size: M, L, XL
PAN-KBL | Kabli set | Panjabi | Meghna Wear | 2950 | 2600 | 1700 | panjabi navy | 6 | Size: M, L, XL
KOT-MUJ | Sleeveless koti | Panjabi | Meghna Wear | 1950 | | 1100 | panjabi black | 38
SHI-OXF | Oxford shirt | Shirts and T-shirts | Meghna Wear | 1350 | | 720 | shirt sky | 16 + 8 | Size: S, M, L, XL
SHI-CHK | Checked casual shirt | Shirts and T-shirts | Meghna Wear | 1250 | 990 | 650 | shirt green | 12 + 5 | Size: M, L, XL
TSH-BAS | Basic T-shirt | Shirts and T-shirts | Meghna Wear | 450 | | 210 | tshirt red | 24 + 12 | Color: Red, Blue, Black; Size: M, L, XL
POL-CLS | Classic polo shirt | Shirts and T-shirts | Meghna Wear | 850 | 790 | 430 | tshirt navy | 14 | Size: M, L, XL
VES-RIB | Ribbed vest, pack of 3 | Shirts and T-shirts | Meghna Wear | 390 | | 240 | tshirt white | 160 + 100
TRO-CHI | Chino trousers | Trousers and lungi | Meghna Wear | 1450 | | 820 | trousers beige | 10 + 5 | Waist: 30, 32, 34, 36
JEA-SLM | Slim jeans | Trousers and lungi | Meghna Wear | 1750 | 1550 | 980 | trousers navy | 9 | Waist: 30, 32, 34, 36
LUN-CHK | লুঙ্গি, সুতি চেক | Trousers and lungi | Tant Ghor | 550 | | 320 | cloth blue | 150 + 90
KID-FRK | Girls’ frock | Kids’ clothes | Khoka Khuku | 950 | 850 | 480 | dress pink | 10 | Age: 2–3 years, 4–5 years, 6–7 years
KID-PAN | Boys’ panjabi set | Kids’ clothes | Khoka Khuku | 1150 | | 620 | panjabi green | 9 | Age: 2–3 years, 4–5 years, 6–7 years
KID-TEE | Kids’ T-shirt with tiger print | Kids’ clothes | Khoka Khuku | 320 | | 150 | tshirt orange | 110 + 60
BAB-SET | নবজাতকের উপহার সেট (৫ পিস) | Kids’ clothes | Khoka Khuku | 1290 | 1150 | 690 | box sky | 7
BAG-JUT | Jute shopping bag | Bags | Shapla Home | 180 | | 85 | bag beige | 420 + 300
BAG-TOT | Canvas tote with rickshaw art | Bags | Rongdhonu | 650 | | 310 | bag orange | 75
BAG-LEA | Leather office bag | Bags | Meghna Wear | 4200 | 3850 | 2600 | bag brown | 18
SHO-NAG | Nagra sandals | Shoes | Meghna Wear | 1350 | | 760 | shoe brown | 7 | Size: 38, 40, 42
SHO-SLP | House slippers | Shoes | Meghna Wear | 280 | | 140 | shoe blue | 95
CAP-PRY | টুপি, হাতে বোনা | Caps and shawls | Tant Ghor | 150 | | 60 | cap white | 210 + 100
SHA-WOL | Woollen shawl | Caps and shawls | Tant Ghor | 1650 | 1350 | 900 | scarf maroon | 46
BED-KNG | King size bedsheet with two pillow covers | Bedding | Shapla Home | 1650 | 1450 | 890 | bedding purple | 16 + 8 | Color: Red, Blue, Green
BED-SGL | Single bedsheet | Bedding | Shapla Home | 750 | | 410 | bedding sky | 88
PIL-FIB | Fibre pillow | Bedding | Shapla Home | 420 | | 230 | pillow white | 130 + 80
KAN-NAK | নকশি কাঁথা | Bedding | Shapla Home | 3500 | | 2200 | bedding red | 16
QUI-WIN | Winter quilt, double | Bedding | Shapla Home | 2850 | 2490 | 1700 | bedding navy | 32
MOS-NET | মশারি, ডাবল | Bedding | Shapla Home | 690 | | 380 | cloth sky | 100
POT-SET | Cooking pots, set of 3 | Kitchen | Padma Living | 2450 | 2190 | 1500 | pot grey | 42
PAN-NST | Non-stick frying pan, 24 cm | Kitchen | Padma Living | 980 | | 560 | pan black | 66
PLA-MEL | Melamine dinner set, 24 pieces | Kitchen | Padma Living | 2150 | | 1280 | plate orange | 9
MUG-CER | Ceramic mug | Kitchen | Padma Living | 220 | | 95 | mug blue | 240 + 120
JAR-SPC | Spice jars, set of 6 | Kitchen | Padma Living | 540 | 480 | 270 | jar mustard | 74
BOT-STL | Steel water bottle, 750 ml | Kitchen | Padma Living | 650 | | 340 | bottle teal | 0
TOW-BTH | Bath towel | Bath and care | Shapla Home | 480 | | 250 | cloth green | 90 + 50
GAM-COT | গামছা | Bath and care | Tant Ghor | 180 | | 90 | cloth red | 260 + 200
BUC-20L | Bucket with lid, 20 litres | Bath and care | Padma Living | 360 | | 210 | bucket red | 58
SOA-NIM | Neem soap, 100 g | Bath and care | Nimpata | 65 | | 38 | soap green | 180 + 60
OIL-COC | Coconut hair oil, 200 ml | Bath and care | Nimpata | 210 | | 135 | bottle sky | 96
CRE-ALO | অ্যালোভেরা ক্রিম | Bath and care | Nimpata | 320 | 290 | 170 | jar green | 64
RIC-18L | Rice cooker, 1.8 litres | Appliances | Padma Living | 3200 | 2950 | 2300 | cooker red | 12
FAN-TAB | Table fan, 12 inch | Appliances | Padma Living | 2650 | | 1950 | fan sky | 10
IRO-STM | Steam iron | Appliances | Padma Living | 1850 | | 1290 | iron purple | 22
LAM-TAB | Table lamp with hand-painted shade | Appliances | Shapla Home | 1450 | | 820 | lamp mustard | 19
TAI-BLO | Blouse tailoring | Services | | 450 | | 0 | shirt pink
GIF-WRP | Gift wrapping | Services | | 60 | | 15 | box red
SHE-MTO | Sherwani, made to order | Services | | 14500 | | 9000 | panjabi mustard
JAC-WIN | Winter jacket | Shirts and T-shirts | Meghna Wear | 2650 | | 1600 | shirt navy | 35
RICE-5KG | Miniket rice, 5 kg | Kitchen | | 550 | | 470 | bag beige | 36
OIL-1L | Soybean oil, 1 litre | Kitchen | | 190 | | 172 | bottle mustard | 48
SUGAR-1KG | Sugar, 1 kg | Kitchen | | 140 | | 124 | bag white | 60
CAL-OLD | দেয়াল পঞ্জিকা ১৪৩০ | Home | Shapla Home | 120 | | 55 | cloth white | 14
`

/** What makes some products special. */
const MORE: Record<string, Partial<ProductRecord>> = {
  'SAR-KAT': { low_stock_threshold: 6 },
  'BAG-JUT': { channels: 'pos' },
  'BAG-LEA': { channels: 'online', extra_shipping_fee: '40.00' },
  'QUI-WIN': { extra_shipping_fee: '80.00', weight: '3.20' },
  'SOA-NIM': { tracks_expiry: true },
  'OIL-COC': { tracks_expiry: true },
  'CRE-ALO': { tracks_expiry: true },
  'RIC-18L': { tracks_serial: true },
  'FAN-TAB': { tracks_serial: true },
  'SHE-MTO': { stock_status: 'out_of_stock' },
  'JAC-WIN': { is_active: false },
}

/** Prices from a quantity up. */
const TIERS: Record<string, [from: number, price: number][]> = {
  'BAG-JUT': [
    [50, 150],
    [200, 130],
  ],
  'GAM-COT': [
    [20, 155],
    [100, 140],
  ],
  'MUG-CER': [[24, 180]],
  'TSH-BAS': [[30, 380]],
}

/**
 * Product code to label names, which must be keys of LABELS. A code that is absent gets no labels,
 * and a name that matches no label is skipped.
 */
const LABELLED: Record<string, string[]> = {
  'SAR-JAM': ['Handmade', 'Eid collection'],
  'KAM-LWN': ['New'],
  'PAN-SLK': ['Eid collection'],
  'PAN-COT': ['Bestseller'],
  'KAN-NAK': ['Handmade'],
  'BAG-TOT': ['New', 'Handmade'],
  'GAM-COT': ['Bestseller'],
}

/** How the units of a product spread over its variants. */
const SHARES = [1, 1.4, 0.8, 0.2, 1.1, 0.6, 0.9, 0.3, 1.2]

/** "Color: Red, Blue; Size: M, L" as every combination. */
function combinations(text = ''): Record<string, string>[] {
  // Each part between semicolons becomes one axis with a name and its values. A part without a
  // colon has no values and is dropped, so a product without variants ends up with no axes at all.
  const axes = text.split(';').flatMap((axis) => {
    const [name, values] = axis.split(':').map((part) => part.trim())
    return values ? [{ name, values: values.split(',').map((value) => value.trim()) }] : []
  })
  // Starts from one empty record and multiplies it by each axis in turn, so the first axis changes
  // slowest. Three colours and three sizes give nine: Red M, Red L, Red XL, Blue M and so on.
  // Without axes the single empty record comes back, and the caller has to filter it out.
  return axes.reduce<Record<string, string>[]>(
    (made, { name, values }) => made.flatMap((one) => values.map((value) => ({ ...one, [name]: value }))),
    [{}],
  )
}

/**
 * Translates a variant's Color into a colour that the drawings know. A value that is missing here,
 * such as Maroon, gives the variant no picture of its own.
 */
const COLOURS: Record<string, Colour> = { Red: 'red', Blue: 'blue', Green: 'green', White: 'white', Black: 'black' }

/**
 * Has to run before the first product is made, since products store the ids of the categories,
 * brands and labels added here.
 */
function seedCatalogue(shop: Shop) {
  // The position in CATEGORIES sets the sort order, counted from 1, and features the first two,
  // Women and Men. Reordering the keys changes both.
  for (const [index, [name, below]] of Object.entries(CATEGORIES).entries()) {
    // The parent is added before its children because they need the id that it gets here.
    const parent = categories(shop).add(newCategory(shop, { name, sort_order: index + 1, is_featured: index < 2 }))
    for (const child of below) categories(shop).add(newCategory(shop, { name: child, parent_id: parent.id }))
  }
  for (const name of BRANDS) brands(shop).add(newBrand(shop, { name, is_featured: name === 'Tant Ghor' }))
  for (const [name, colors] of Object.entries(LABELS)) labels(shop).add({ name, ...colors, is_active: true })
  for (const [name, values] of Object.entries(ATTRIBUTES)) attributes(shop).add({ name, values, is_active: true })
}

/**
 * Makes one product out of a row. The age in days sets the creation date and also the barcode, so
 * two rows with the same age would share a barcode. The unit counts are returned beside the
 * product because they are booked per warehouse afterwards.
 */
function seedProduct(shop: Shop, line: string, daysOld: number) {
  const cells = line.split('|').map((cell) => cell.trim())
  // The order of the cells is fixed, so an empty one must keep its bars. Rows of services stop
  // after the picture, and products without variants stop after the units; the missing cells take
  // the default or stay undefined.
  const [sku, name, category, brand, price, reduced, cost, picture, units = '', axes] = cells
  // "saree red" is the drawing and its colour. The cast checks nothing, so a misspelt word in a
  // row is not caught by the compiler.
  const [drawing, colour] = picture.split(' ') as [Drawing, Colour]
  // Reads created_at, which is declared further down. That works because the first call comes
  // after that declaration; a call placed above it would throw a ReferenceError.
  const take = (shade: Colour) =>
    addPicture(shop, `${sku.toLowerCase()}-${shade}.svg`, draw(drawing, shade), { created_at }).id

  const created_at = `${addDays(shop.today(), -daysOld)}T04:30:00.000Z`
  const picture_id = take(colour)
  // The product and each of its variants get these same three prices. A blank reduced price
  // becomes null, which means no discount rather than a price of zero.
  const prices = { price: money(price), discount_price: reduced ? money(reduced) : null, cost_price: money(cost) }
  // Each tier ends one unit below the start of the next, and the last has no upper end. BAG-JUT
  // gives 50 to 199 at 150, then 200 and up at 130. The tiers of a product must therefore be
  // listed by rising quantity.
  const tiers = (TIERS[sku] ?? []).map(([min_qty, tier], index, all) => {
    const next = all[index + 1]
    return { product_variant_id: null, min_qty, max_qty: next ? next[0] - 1 : null, price: money(tier) }
  })
  // Dropping the empty combination leaves an empty list for a product without variants, and that
  // is what makes it 'simple' further down and has its stock booked on the product itself.
  const variants = combinations(axes)
    .filter((attributes) => Object.keys(attributes).length > 0)
    .map((attributes) => {
      const values = Object.values(attributes)
      // A variant gets a picture only when its colour differs from the one in the row, since the
      // product's own picture already shows that. SAR-JAM is drawn in red, so Blue and White get
      // pictures and Red keeps null. Variants without a Color find no shade and keep null as well.
      const shade = COLOURS[attributes.Color]
      // The code is built from the first three characters of each value: Red and M under TSH-BAS
      // give TSH-BAS-RED-M, and "2–3 years" under KID-FRK gives KID-FRK-2-3, with a plain hyphen
      // for the dash. Values of one axis must differ in their first three characters, or two
      // variants get the same code.
      return newVariant(shop, {
        name: values.join(' / '),
        attributes,
        sku: [sku, ...values.map((value) => value.slice(0, 3).replace('–', '-').toUpperCase())].join('-'),
        ...prices,
        low_stock_threshold: 3,
        media_id: shade && shade !== colour ? take(shade) : null,
      })
    })

  // MORE is spread last so that its fields win over the ones worked out from the row, such as
  // is_active: false for JAC-WIN. The category is found by name among parents and children alike,
  // which lets a row sit directly under Home or Services.
  const product = products(shop).add(
    newProduct(shop, {
      sku,
      name,
      ...prices,
      barcode: `8941100${String(daysOld).padStart(6, '0')}`,
      category_id: categories(shop).first((one) => one.name === category)?.id ?? null,
      brand_id: brands(shop).first((one) => one.name === brand)?.id ?? null,
      track_inventory: category !== 'Services',
      unit: category === 'Services' ? 'service' : 'pcs',
      product_type: variants.length > 0 ? 'variable' : 'simple',
      variants,
      wholesale_enabled: tiers.length > 0,
      wholesale_tiers: tiers,
      label_ids: labels(shop)
        .where((label) => LABELLED[sku]?.includes(label.name))
        .map((label) => label.id),
      media_ids: [picture_id],
      created_at,
      updated_at: created_at,
      ...MORE[sku],
    }),
  )
  // The variants were made before the product had an id, so the link back can only be set now.
  for (const variant of variants) variant.product_id = product.id
  // "8 + 4" becomes 8 and 4, because Number ignores the spaces around each part. A single number
  // leaves the second warehouse without a count.
  return { product, units: units.split('+').map(Number) }
}

/** What came into the warehouses when the shop began to keep its stock here. */
function seedStock(shop: Shop, { product, units }: ReturnType<typeof seedProduct>) {
  // A null target stands for the product itself. With variants the stock is kept on each of them
  // and none on the product.
  const targets = product.variants.length > 0 ? product.variants.map((one) => one.id) : [null]
  // Counts are paired with warehouses by position, so the first warehouse must be the shop and the
  // second the depot. A warehouse without a count is treated as having zero.
  for (const [index, warehouse] of warehouses(shop).all().entries()) {
    for (const [position, product_variant_id] of targets.entries()) {
      // The shares repeat after nine variants. SAR-JAM with 8 in the shop gets 8, 11 and 6 for its
      // three colours, from 8, 11.2 and 6.4 rounded, so the total is not 8 but 25.
      const share = product_variant_id ? SHARES[position % SHARES.length] : 1
      const quantity = Math.round((units[index] ?? 0) * share)
      const place = { product_id: product.id, product_variant_id, warehouse_id: warehouse.id }
      const opening = { type: 'in', reason: 'Opening stock', at: product.created_at } as const
      // No movement is booked for a quantity of zero. The first warehouse still gets a stock row
      // through openStock, as for SAR-MON, while the other warehouses get nothing.
      if (quantity > 0) moveStock(shop, { ...place, ...opening, quantity })
      else if (index === 0) openStock(shop, place)
    }
  }
}

export function seedProducts(shop: Shop) {
  seedCatalogue(shop)
  // Trimming removes the line breaks at both ends of the table, which would otherwise be read as
  // rows without cells.
  const lines = ROWS.trim().split('\n')
  // Each row is six days younger than the one before: the first is 400 days old and the last of
  // the 66 is 10. The age has to stay above zero, so only one more row fits before the dates reach
  // the future and the barcode gets a minus sign.
  for (const [index, line] of lines.entries()) seedStock(shop, seedProduct(shop, line, 400 - index * 6))
  // The row at the end of the table is added last and has the latest creation date. It is marked
  // as deleted only after its stock was booked, so the shop also holds a deleted product with
  // stock history. A row added below it would take over this role.
  const last = products(shop).newest()[0]
  last.deleted_at = shop.stamp()
}
