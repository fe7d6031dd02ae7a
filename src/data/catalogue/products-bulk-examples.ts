import type { BulkCells } from '@/data/bulk/bulk-entry'

const picture = (id: number, extension = 'jpg') => `https://picsum.photos/id/${id}/600/600.${extension}`

const polo = (color: string, size: string, price: string, cost_price: string, stock: string) => ({
  name: `${color} / ${size}`,
  sku: `POLO-CLS-${color.slice(0, 3).toUpperCase()}-${size}`,
  price,
  cost_price,
  stock,
  attributes: { Color: color, Size: size },
})

const mouse = {
  name: 'Logitech MX Master 3S Wireless Mouse',
  sku: 'LOG-MX3S',
  barcode: '8901234567002',
  price: '10990',
  cost_price: '8600',
  current_stock: '35',
  category_name: 'Computer Accessories',
  brand_name: 'Logitech',
  unit: 'pcs',
}

/** What the example spreadsheet shows. */
export const spreadsheetExamples: BulkCells[] = [
  {
    name: 'Basmati Rice 5kg',
    sku: 'RICE-BAS-5KG',
    barcode: '8901234567890',
    price: '850',
    cost_price: '700',
    current_stock: '25',
    category_name: 'Grocery',
    brand_name: 'Pran',
    unit: 'pcs',
    image_urls: picture(292),
  },
  {
    name: 'Website Maintenance (1 Year)',
    sku: 'SRV-WEB-MNT-001',
    barcode: '',
    price: '12000',
    cost_price: '0',
    current_stock: '',
    category_name: 'Services',
    brand_name: '',
    unit: 'service',
  },
  {
    ...mouse,
    image_urls: [picture(160), picture(180, 'webp')].join(', '),
  },
  {
    name: 'Classic Polo Shirt',
    sku: 'POLO-CLS',
    barcode: '',
    price: '',
    cost_price: '',
    current_stock: '',
    category_name: 'Apparel',
    brand_name: '',
    unit: 'pcs',
    variants: JSON.stringify([
      polo('Red', 'M', '1200', '850', '20'),
      polo('Red', 'L', '1200', '850', '15'),
      polo('Blue', 'M', '1250', '880', '10'),
    ]),
  },
]

/** What every example in JSON begins with. */
export const emptyProduct = {
  name: '',
  sku: '',
  barcode: '',
  price: '',
  cost_price: '',
  current_stock: '',
  category_name: '',
  brand_name: '',
  unit: 'pcs',
  product_type: 'simple',
  track_inventory: true,
  tracks_expiry: false,
  tracks_serial: false,
  stock_status: 'in_stock',
  low_stock_threshold: '',
  variants: [] as object[],
}

const shoe = (color: string, size: string, price: string, cost_price: string, stock: string, image: number) => ({
  name: `${color} / ${size}`,
  sku: `NK-PEG41-${color === 'Black' ? 'BLK' : 'WHT'}-${size}`,
  price,
  cost_price,
  stock,
  attributes: { Color: color, Size: size },
  image_url: picture(image),
})

/** What the example JSON file shows. */
export const jsonExamples: BulkCells[] = [
  {
    ...emptyProduct,
    name: 'Nike Air Zoom Pegasus 41',
    sku: 'NK-PEG41',
    barcode: '8901234567001',
    category_name: 'Footwear',
    brand_name: 'Nike',
    product_type: 'variable',
    low_stock_threshold: '5',
    image_urls: [picture(21), picture(103)],
    variants: [
      shoe('Black', '42', '14500', '11000', '12', 21),
      shoe('Black', '43', '14500', '11000', '8', 21),
      shoe('White', '42', '14800', '11200', '10', 103),
    ],
  },
  {
    ...emptyProduct,
    name: 'Website Maintenance Subscription (1 Year)',
    sku: 'SRV-WEB-MNT-001',
    price: '12000',
    cost_price: '0',
    category_name: 'Services',
    unit: 'service',
    track_inventory: false,
  },
  {
    ...emptyProduct,
    ...mouse,
    low_stock_threshold: '5',
    image_urls: [picture(160)],
  },
  {
    ...emptyProduct,
    name: 'Samsung Galaxy A16 128GB',
    sku: 'SAM-A16-128',
    barcode: '8801643000000',
    price: '21500',
    cost_price: '19200',
    current_stock: '10',
    category_name: 'Mobile Phones',
    brand_name: 'Samsung',
    tracks_serial: true,
    low_stock_threshold: '3',
  },
]
