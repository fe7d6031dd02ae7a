import type { CourierProvider } from '@/data/delivery/delivery-couriers'
import type { PaymentGateway } from '@/data/payments/payment-gateways'
import type { Guide } from './guide'
import { SERVICE_PAGES } from './service-pages'

/** Where a shop finds the keys that connect a service, for somebody who has never seen one. */
export const CREDENTIAL_GUIDES: Record<CourierProvider | PaymentGateway, Guide> = {
  pathao: {
    label: 'Pathao',
    dashboardUrl: SERVICE_PAGES.pathao,
    summary: [
      'Pathao collects parcels from your shop and delivers them all over the country. To book them from here you need a Client ID and a Client secret, two codes that tell Pathao which shop is calling.',
      'পাঠাও আপনার দোকান থেকে পার্সেল নিয়ে সারা দেশে পৌঁছে দেয়। এখান থেকে বুকিং করতে একটি Client ID ও একটি Client secret লাগবে। এই দুটি কোড দেখে পাঠাও আপনার দোকান চিনে নেয়।',
    ],
    steps: [
      {
        title: ['Sign in to the merchant dashboard', 'মার্চেন্ট ড্যাশবোর্ডে সাইন ইন করুন'],
        text: [
          'Use the phone number or email of your merchant account, not that of the ride app.',
          'রাইড অ্যাপের নয়, আপনার মার্চেন্ট অ্যাকাউন্টের ফোন নম্বর বা ইমেইল ব্যবহার করুন।',
        ],
        link: { label: ['Open Pathao', 'পাঠাও খুলুন'], url: SERVICE_PAGES.pathao },
      },
      {
        title: ['Find the API credentials', 'API credentials খুঁজুন'],
        text: [
          'Open the developer page in the menu. It lists the credentials of your account.',
          'মেনু থেকে ডেভেলপার পেজটি খুলুন। সেখানে আপনার অ্যাকাউন্টের ক্রেডেনশিয়াল লেখা আছে।',
        ],
      },
      {
        title: ['Copy the Client ID', 'Client ID কপি করুন'],
        text: ['Paste it into the field "Client ID" here.', 'এখানে "Client ID" ঘরে পেস্ট করুন।'],
      },
      {
        title: ['Copy the Client secret', 'Client secret কপি করুন'],
        text: [
          'Paste it into "Client secret". Treat it like a password: whoever has it can book parcels in your name.',
          '"Client secret" ঘরে পেস্ট করুন। এটি পাসওয়ার্ডের মতো গোপন রাখুন: যার কাছে এটি থাকবে, সে আপনার নামে পার্সেল বুক করতে পারবে।',
        ],
      },
      {
        title: ['Store ID, if you have several', 'একাধিক স্টোর থাকলে Store ID'],
        text: [
          'Leave "Store ID" blank with a single store: it is found by itself at the first dispatch.',
          'একটিই স্টোর হলে "Store ID" ফাঁকা রাখুন। প্রথম ডিসপ্যাচের সময় সেটি নিজে থেকেই পাওয়া যাবে।',
        ],
      },
    ],
  },
  steadfast: {
    label: 'Steadfast',
    dashboardUrl: SERVICE_PAGES.steadfast,
    summary: [
      'Steadfast delivers parcels and collects the cash for you. To book them from here you need an API key and a Secret key from your merchant account.',
      'স্টেডফাস্ট পার্সেল পৌঁছে দেয় এবং আপনার হয়ে টাকা সংগ্রহ করে। এখান থেকে বুকিং করতে আপনার মার্চেন্ট অ্যাকাউন্টের API key ও Secret key লাগবে।',
    ],
    steps: [
      {
        title: ['Sign in to your merchant account', 'মার্চেন্ট অ্যাকাউন্টে সাইন ইন করুন'],
        text: ['Use the account with which you send your parcels.', 'যে অ্যাকাউন্ট দিয়ে আপনি পার্সেল পাঠান, সেটিই ব্যবহার করুন।'],
        link: { label: ['Open the sign-in page', 'সাইন ইন পেজ খুলুন'], url: `${SERVICE_PAGES.steadfast}/login` },
      },
      {
        title: ['Open the API page', 'API পেজ খুলুন'],
        text: [
          'It stands in the menu of your account. If it shows no keys yet, ask there to have them made.',
          'এটি আপনার অ্যাকাউন্টের মেনুতে আছে। এখনো কোনো কী না থাকলে সেখান থেকেই তৈরি করে নিন।',
        ],
      },
      {
        title: ['Copy the API key', 'API key কপি করুন'],
        text: ['Paste it into the field "API key" here.', 'এখানে "API key" ঘরে পেস্ট করুন।'],
      },
      {
        title: ['Copy the Secret key', 'Secret key কপি করুন'],
        text: [
          'Paste it into "Secret key". Show it to nobody, and send it to nobody.',
          '"Secret key" ঘরে পেস্ট করুন। এটি কাউকে দেখাবেন না, কাউকে পাঠাবেন না।',
        ],
      },
    ],
  },
  redx: {
    label: 'RedX',
    dashboardUrl: SERVICE_PAGES.redx,
    summary: [
      'RedX delivers to named areas in every district. To book parcels from here you need one long code, the Access token.',
      'রেডএক্স প্রতিটি জেলার নির্দিষ্ট এলাকায় ডেলিভারি দেয়। এখান থেকে পার্সেল বুক করতে একটি লম্বা কোড লাগবে, যার নাম Access token।',
    ],
    steps: [
      {
        title: ['Sign in to the merchant panel', 'মার্চেন্ট প্যানেলে সাইন ইন করুন'],
        text: ['Use the phone number of your merchant account.', 'আপনার মার্চেন্ট অ্যাকাউন্টের ফোন নম্বরটি ব্যবহার করুন।'],
        link: { label: ['Open the sign-in page', 'সাইন ইন পেজ খুলুন'], url: `${SERVICE_PAGES.redx}/login` },
      },
      {
        title: ['Open the API settings', 'API সেটিংস খুলুন'],
        text: ['Look for the developer or API entry in the account menu.', 'অ্যাকাউন্ট মেনুতে ডেভেলপার বা API লেখা জায়গাটি খুঁজুন।'],
      },
      {
        title: ['Copy the Access token', 'Access token কপি করুন'],
        text: [
          'If there is none yet, have one generated. Copy it whole and paste it into "Access token".',
          'এখনো না থাকলে একটি তৈরি করে নিন। পুরোটা কপি করে "Access token" ঘরে পেস্ট করুন।',
        ],
      },
      {
        title: ['Pickup store ID, only if you need it', 'প্রয়োজন হলে তবেই Pickup store ID'],
        text: [
          'Leave it blank to have parcels collected at your usual place. Check it twice if you fill it in: with a wrong one every dispatch fails.',
          'ফাঁকা রাখলে আপনার নিয়মিত ঠিকানা থেকেই পার্সেল নেওয়া হবে। লিখলে দুবার মিলিয়ে নিন: ভুল হলে কোনো ডিসপ্যাচই হবে না।',
        ],
      },
    ],
  },
  carrybee: {
    label: 'Carrybee',
    dashboardUrl: SERVICE_PAGES.carrybee,
    summary: [
      'Carrybee collects parcels at your shop and brings them to your customers. To book them from here you need three codes: Client ID, Client secret and Client context.',
      'ক্যারিবি আপনার দোকান থেকে পার্সেল নিয়ে ক্রেতার কাছে পৌঁছে দেয়। এখান থেকে বুকিং করতে তিনটি কোড লাগবে: Client ID, Client secret ও Client context।',
    ],
    steps: [
      {
        title: ['Sign in to the merchant portal', 'মার্চেন্ট পোর্টালে সাইন ইন করুন'],
        text: ['Use your merchant account.', 'আপনার মার্চেন্ট অ্যাকাউন্টটি ব্যবহার করুন।'],
        link: { label: ['Open Carrybee', 'ক্যারিবি খুলুন'], url: SERVICE_PAGES.carrybee },
      },
      {
        title: ['Open the API settings', 'API সেটিংস খুলুন'],
        text: ['They stand under the developer entry of the menu.', 'মেনুর ডেভেলপার অংশের ভেতরে এটি পাবেন।'],
      },
      {
        title: ['Copy the Client ID', 'Client ID কপি করুন'],
        text: ['Paste it into the field "Client ID" here.', 'এখানে "Client ID" ঘরে পেস্ট করুন।'],
      },
      {
        title: ['Copy the Client secret', 'Client secret কপি করুন'],
        text: [
          'Paste it into "Client secret", and keep it to yourself like a password.',
          '"Client secret" ঘরে পেস্ট করুন, এবং পাসওয়ার্ডের মতো নিজের কাছেই রাখুন।',
        ],
      },
      {
        title: ['Copy the Client context', 'Client context কপি করুন'],
        text: ['Paste it into "Client context".', '"Client context" ঘরে পেস্ট করুন।'],
      },
      {
        title: ['Store ID, if you have several', 'একাধিক স্টোর থাকলে Store ID'],
        text: [
          'Leave "Store ID" blank with a single store: it is found by itself at the first use.',
          'একটিই স্টোর হলে "Store ID" ফাঁকা রাখুন। প্রথম ব্যবহারের সময় সেটি নিজে থেকেই পাওয়া যাবে।',
        ],
      },
    ],
  },
  bkash: {
    label: 'bKash',
    dashboardUrl: SERVICE_PAGES.bkash,
    summary: [
      'With a bKash payment gateway your customers pay online and the order is marked as paid by itself. It needs a merchant account with four codes: App Key, App Secret, Username and Password.',
      'বিকাশ পেমেন্ট গেটওয়ে থাকলে ক্রেতা অনলাইনে টাকা দেন, আর অর্ডারটি নিজে থেকেই পরিশোধিত হয়ে যায়। এর জন্য মার্চেন্ট অ্যাকাউন্টের চারটি কোড লাগবে: App Key, App Secret, Username ও Password।',
    ],
    steps: [
      {
        title: ['Apply for a gateway account', 'গেটওয়ে অ্যাকাউন্টের জন্য আবেদন করুন'],
        text: [
          'A personal or an ordinary merchant number is not enough. Ask for the payment gateway, with your trade licence at hand.',
          'ব্যক্তিগত বা সাধারণ মার্চেন্ট নম্বর দিয়ে হবে না। ট্রেড লাইসেন্স হাতে নিয়ে পেমেন্ট গেটওয়ের জন্য আবেদন করুন।',
        ],
        link: { label: ['Open the developer portal', 'ডেভেলপার পোর্টাল খুলুন'], url: SERVICE_PAGES.bkash },
      },
      {
        title: ['Sign in once you are approved', 'অনুমোদনের পর সাইন ইন করুন'],
        text: ['bKash sends you the way into the developer portal.', 'ডেভেলপার পোর্টালে ঢোকার তথ্য বিকাশ আপনাকে পাঠিয়ে দেবে।'],
      },
      {
        title: ['Copy the App Key', 'App Key কপি করুন'],
        text: ['Paste it into the field "App Key" here.', 'এখানে "App Key" ঘরে পেস্ট করুন।'],
      },
      {
        title: ['Copy the App Secret', 'App Secret কপি করুন'],
        text: [
          'Paste it into "App Secret". Never pass it on: it opens the way to your money.',
          '"App Secret" ঘরে পেস্ট করুন। এটি কখনো কাউকে দেবেন না: এটি দিয়ে আপনার টাকার নাগাল পাওয়া যায়।',
        ],
      },
      {
        title: ['Username and Password', 'Username ও Password'],
        text: [
          'They belong to the merchant API account, and are not the ones with which you sign in to the portal.',
          'এগুলো মার্চেন্ট API অ্যাকাউন্টের। পোর্টালে সাইন ইন করার ইউজারনেম ও পাসওয়ার্ড নয়।',
        ],
      },
    ],
  },
  sslcommerz: {
    label: 'SSLCommerz',
    dashboardUrl: SERVICE_PAGES.sslcommerz,
    summary: [
      'SSLCommerz takes cards, mobile wallets and bank transfers on one page. You need the Store ID and the Store Password of your store there.',
      'এসএসএলকমার্জ এক পেজেই কার্ড, মোবাইল ওয়ালেট ও ব্যাংক ট্রান্সফার নেয়। সেখানে থাকা আপনার স্টোরের Store ID ও Store Password লাগবে।',
    ],
    steps: [
      {
        title: ['Sign in, or register your shop', 'সাইন ইন করুন, বা দোকান নিবন্ধন করুন'],
        text: [
          'New merchants hand in their papers first; that takes a few days.',
          'নতুন মার্চেন্টদের আগে কাগজপত্র জমা দিতে হয়। এতে কয়েক দিন লাগে।',
        ],
        link: { label: ['Open the merchant dashboard', 'মার্চেন্ট ড্যাশবোর্ড খুলুন'], url: SERVICE_PAGES.sslcommerz },
      },
      {
        title: ['Open the settings of your store', 'আপনার স্টোরের সেটিংস খুলুন'],
        text: [
          'Choose the store through which your customers shall pay.',
          'যে স্টোরের মাধ্যমে ক্রেতারা টাকা দেবেন, সেটি বেছে নিন।',
        ],
      },
      {
        title: ['Copy the Store ID', 'Store ID কপি করুন'],
        text: ['Paste it into the field "Store ID" here.', 'এখানে "Store ID" ঘরে পেস্ট করুন।'],
      },
      {
        title: ['Copy the Store Password', 'Store Password কপি করুন'],
        text: [
          'Paste it into "Store Password". It is not the password with which you sign in.',
          '"Store Password" ঘরে পেস্ট করুন। এটি আপনার সাইন ইন করার পাসওয়ার্ড নয়।',
        ],
      },
    ],
  },
  nagad: {
    label: 'Nagad',
    dashboardUrl: SERVICE_PAGES.nagad,
    summary: [
      'With a Nagad merchant account your customers pay from their wallet. You need the Merchant ID and two long keys, the Public Key and the Private Key.',
      'নগদ মার্চেন্ট অ্যাকাউন্ট থাকলে ক্রেতা তাঁর ওয়ালেট থেকেই টাকা দিতে পারেন। Merchant ID এবং দুটি লম্বা কী লাগবে: Public Key ও Private Key।',
    ],
    steps: [
      {
        title: ['Apply for a merchant account', 'মার্চেন্ট অ্যাকাউন্টের জন্য আবেদন করুন'],
        text: ['Say that you want to take payments online.', 'অনলাইনে পেমেন্ট নিতে চান, সে কথা জানান।'],
        link: { label: ['Open the web site', 'ওয়েবসাইট খুলুন'], url: SERVICE_PAGES.nagad },
      },
      {
        title: ['Sign in to the merchant portal', 'মার্চেন্ট পোর্টালে সাইন ইন করুন'],
        text: ['You can do so once your account has been approved.', 'অ্যাকাউন্ট অনুমোদিত হওয়ার পর এটি করতে পারবেন।'],
      },
      {
        title: ['Copy the Merchant ID', 'Merchant ID কপি করুন'],
        text: ['Paste it into the field "Merchant ID" here.', 'এখানে "Merchant ID" ঘরে পেস্ট করুন।'],
      },
      {
        title: ['Copy the Public Key', 'Public Key কপি করুন'],
        text: [
          'Copy all of it, with the lines that begin and end it, and paste it into "Public Key".',
          'শুরুর ও শেষের লাইনসহ পুরোটা কপি করে "Public Key" ঘরে পেস্ট করুন।',
        ],
      },
      {
        title: ['Copy the Private Key', 'Private Key কপি করুন'],
        text: [
          'Copy it whole as well. Keep it strictly secret: with it anybody could take payments as you.',
          'এটিও পুরোটা কপি করুন। একদম গোপন রাখুন: এটি পেলে যে কেউ আপনার নামে পেমেন্ট নিতে পারবে।',
        ],
      },
    ],
  },
}
