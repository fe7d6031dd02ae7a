import { bilingual, localDigits } from '@/ui/bilingual'

const TOUR_TEXTS = {
  'ui.title': ['Merchant Panel Tour', 'দোকান চালানোর ট্যুর'],
  'ui.step': ['Step', 'ধাপ'],
  'ui.back': ['Back', 'আগের'],
  'ui.next': ['Next', 'পরের'],
  'ui.done': ['Done', 'শেষ'],
  'ui.skip': ['Skip', 'বাদ দিন'],
  'ui.keepGoing': ['Keep going', 'আরও দেখি'],
  'ui.startSelling': ['Start selling', 'বিক্রি শুরু করি'],
  'dashboard.stats.title': ['Today at a glance', 'আজকের হিসাব'],
  'dashboard.stats.body': [
    'See how much you sold today, all in one glance.',
    'আজ কত বিক্রি হলো, এক নজরে এখানেই দেখে নিন।',
  ],
  'header.storefront.title': ['Your online shop', 'আপনার অনলাইন দোকান'],
  'header.storefront.body': [
    'Open your shop exactly the way your customers see it.',
    'ক্রেতারা আপনার দোকান যেমন দেখেন, এখান থেকে ঠিক তেমনই দেখুন।',
  ],
  'nav.products.title': ['Your products', 'পণ্যের তালিকা'],
  'nav.products.body': [
    'Keep everything you sell listed here, with photos and prices.',
    'যা যা বিক্রি করেন, ছবি আর দামসহ সব এখানে সাজিয়ে রাখুন।',
  ],
  'products.new.title': ['Add a product', 'নতুন পণ্য যোগ'],
  'products.new.body': [
    'Tap here to put something new up — a name, a photo and a price is enough.',
    'নতুন কিছু তুলতে এখানে চাপ দিন — নাম, ছবি আর দাম দিলেই হবে।',
  ],
  'nav.orders.title': ['Orders', 'অর্ডার'],
  'nav.orders.body': [
    'Every customer order lands here, so you can see what is still to be sent.',
    'ক্রেতার প্রতিটি অর্ডার এখানে জমা হয়, কোনটা পাঠানো বাকি দেখে নিন।',
  ],
  'nav.pos.title': ['Sell at the counter', 'দোকানে বিক্রি'],
  'nav.pos.body': [
    'Bill the customer standing in front of you and print the receipt here.',
    'সামনে দাঁড়ানো ক্রেতার বিল আর রসিদ এখান থেকেই করুন।',
  ],
  'nav.pos.exit': [
    'This much is enough to run your shop. Start now, or see the rest?',
    'দোকান চালাতে এটুকুই যথেষ্ট। এখনই শুরু করবেন, নাকি বাকিটাও দেখবেন?',
  ],
  'nav.customers.title': ['Customers', 'ক্রেতা'],
  'nav.customers.body': [
    'Keep every buyer’s phone number and past purchases in one place.',
    'কে কী কিনেছে আর কার ফোন নম্বর কত, সব এখানে জমা থাকে।',
  ],
  'nav.accounting.title': ['Your money', 'টাকার হিসাব'],
  'nav.accounting.body': [
    'See how much money came in and how much went out.',
    'কত টাকা এলো আর কত খরচ হলো, পুরো হিসাব এখানে পাবেন।',
  ],
  'header.wallet.title': ['Your balance', 'জমা টাকা'],
  'header.wallet.body': [
    'Your balance shows here — top it up before it runs out.',
    'আপনার জমা টাকা এখানে দেখা যায় — শেষ হওয়ার আগেই ভরে নিন।',
  ],
  'nav.addons.title': ['Extras', 'বাড়তি সুবিধা'],
  'nav.addons.body': [
    'Turn on extra features from here whenever you need them.',
    'দরকার হলে বাড়তি সুবিধাগুলো এখান থেকে চালু করে নিন।',
  ],
  'header.profile.title': ['Language and profile', 'ভাষা ও নিজের তথ্য'],
  'header.profile.body': [
    'Switch between Bangla and English, or fix your own name and photo.',
    'বাংলা-ইংরেজি বদলান বা নিজের নাম-ছবি এখান থেকে ঠিক করুন।',
  ],
  'dashboard.getting-started.title': ['Getting started', 'শুরু করার ধাপ'],
  'dashboard.getting-started.body': [
    'Your first tasks are listed here — finish them one by one.',
    'শুরুর কাজগুলো এখানে সাজানো আছে — একটা একটা করে শেষ করুন।',
  ],
} satisfies Record<string, [string, string]>

export type TourText = keyof typeof TOUR_TEXTS

export const tc = bilingual<TourText>(TOUR_TEXTS)

/** "Step", "3 / 12". */
export const tcProgress = (number: number, total: number) => ({
  label: tc('ui.step'),
  value: `${localDigits(number)} / ${localDigits(total)}`,
})
