import type { HelpText, HelpTour, HelpTourStep } from '@/data/help/help'

/** A step that points at the element marked `data-help` with its name. */
const step = (
  route: string,
  name: string,
  advance: HelpTourStep['advance'],
  title: HelpText,
  body: HelpText,
): HelpTourStep => ({ route, target: `[data-help='${name}']`, title, body, advance })

export const tours: HelpTour[] = [
  {
    id: 'products.create',
    title: { en: 'Add your first product', bn: 'প্রথম পণ্যটা যোগ করুন' },
    steps: [
      step(
        '/dashboard/products',
        'products-new',
        'click',
        { en: 'Begin here', bn: 'এখান থেকে শুরু' },
        { en: 'Press "Add Product".', bn: '"Add Product" চাপুন।' },
      ),
      step(
        '/dashboard/products/new',
        'product-name',
        'next',
        { en: 'Its name', bn: 'পণ্যের নাম' },
        { en: 'Write it as your customers say it.', bn: 'কাস্টমার যে নামে চেনেন, সেই নাম লিখুন।' },
      ),
      step(
        '/dashboard/products/new',
        'product-price',
        'next',
        { en: 'Its price', bn: 'দাম' },
        { en: 'What one piece costs your customers.', bn: 'কাস্টমার একটার জন্য কত টাকা দেবেন।' },
      ),
      step(
        '/dashboard/products/new',
        'product-stock',
        'next',
        { en: 'How many you have', bn: 'কয়টা আছে' },
        { en: 'Count them once. Sales take them off by themselves.', bn: 'একবার গুনে লিখুন। বিক্রি হলে নিজে থেকেই কমবে।' },
      ),
      step(
        '/dashboard/products/new',
        'product-save',
        'click',
        { en: 'Ready to sell', bn: 'বিক্রির জন্য তৈরি' },
        { en: 'Press "Save Product".', bn: '"Save Product" চাপুন।' },
      ),
    ],
  },
  {
    id: 'orders.create',
    title: { en: 'Take an order', bn: 'যেভাবে অর্ডার নেবেন' },
    steps: [
      step(
        '/dashboard/pos',
        'pos-search',
        'next',
        { en: 'Find the product', bn: 'পণ্য খুঁজুন' },
        { en: 'Type its name or scan its barcode.', bn: 'নাম লিখুন বা বারকোড স্ক্যান করুন।' },
      ),
      step(
        '/dashboard/pos',
        'pos-products',
        'click',
        { en: 'Into the cart', bn: 'কার্টে নিন' },
        { en: 'Press "Add" below it.', bn: 'পণ্যের নিচে "Add" চাপুন।' },
      ),
      step(
        '/dashboard/pos',
        'pos-fulfillment',
        'next',
        { en: 'Taken along or sent', bn: 'হাতে হাতে, নাকি কুরিয়ারে' },
        { en: 'Choose "Delivery" when it goes by courier.', bn: 'কুরিয়ারে গেলে "Delivery" বেছে নিন।' },
      ),
      step(
        '/dashboard/pos',
        'pos-checkout',
        'click',
        { en: 'Finish the sale', bn: 'বিক্রি শেষ করুন' },
        { en: 'Press the large button to choose how the customer pays.', bn: 'বড় বাটনটা চেপে টাকা কীভাবে দেবেন ঠিক করুন।' },
      ),
    ],
  },
  {
    id: 'delivery.courier-setup',
    title: { en: 'Connect your courier', bn: 'কুরিয়ার যুক্ত করুন' },
    steps: [
      step(
        '/dashboard/couriers',
        'courier-list',
        'next',
        { en: 'Your couriers', bn: 'আপনার কুরিয়ার' },
        { en: 'Each one says whether it is connected.', bn: 'কোনটা যুক্ত আছে, এখানেই লেখা থাকে।' },
      ),
      step(
        '/dashboard/couriers',
        'courier-edit',
        'click',
        { en: 'Enter the keys', bn: 'কোড বসান' },
        { en: 'Press "Edit" beside your courier.', bn: 'আপনার কুরিয়ারের পাশে "Edit" চাপুন।' },
      ),
      step(
        '/dashboard/couriers',
        'courier-guide',
        'next',
        { en: 'Where to find them', bn: 'কোড কোথায় পাবেন' },
        {
          en: '"How to get credentials?" shows the place on the courier\'s website.',
          bn: '"How to get credentials?" চাপলে কুরিয়ারের ওয়েবসাইটের জায়গাটা দেখাবে।',
        },
      ),
      step(
        '/dashboard/couriers',
        'courier-webhook',
        'next',
        { en: 'News of your parcels', bn: 'পার্সেলের খবর' },
        {
          en: "Copy this address to the courier's website, and parcels report back by themselves.",
          bn: 'এই ঠিকানাটা কুরিয়ারের ওয়েবসাইটে বসালে পার্সেলের খবর নিজে থেকেই আসবে।',
        },
      ),
    ],
  },
]
