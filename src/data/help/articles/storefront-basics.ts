import type { HelpTopic } from '@/data/help/help'

export const storefrontBasics: HelpTopic = {
  id: 'storefront.basics',
  nav: 'Storefront',
  routes: ['/dashboard/storefront/customize'],
  permission: 'storefront.view',
  related: ['getting-started'],
  keywords: [
    'website',
    'online shop',
    'theme',
    'logo',
    'colours',
    'domain',
    'ওয়েবসাইট',
    'অনলাইন দোকান',
    'লোগো',
    'ডিজাইন',
    'online dokan',
    'website banano',
  ],
  title: { en: 'Open your online shop', bn: 'অনলাইন দোকান সাজিয়ে নিন' },
  summary: {
    en: 'Your shop already has an address on the web. Give it your logo and your colours, publish it, and share the link.',
    bn: 'আপনার অনলাইন দোকানের ঠিকানা তৈরিই আছে। নিজের লোগো আর রং দিন, পাবলিশ করুন, তারপর লিংকটা সবাইকে দিন।',
  },
  body: {
    en: `
      Your products are in the online shop already. Here you give it your own look. Customers see nothing of it before you publish.

      ### Make it yours
      1. Open **Layout** under **Storefront**. Press the pencil beside **Theme** and choose the one made for goods like yours.
      2. Open **Branding** and upload your logo. Without one, your shop's name stands there.
      3. Open **Colours** and take the colours of your signboard, so that people know they are in the right shop. If a text becomes hard to read, we tell you.
      4. Press **Publish now**, then **Publish**.

      ### Look at it as a customer does
      Most of them come by phone. On a computer, press the little phone above the preview to see what they see. Then press **Visit** (on your own phone, the arrow at the top) and order something from yourself.

      ### One step further
      - **Pages** decides what stands on each page, and in which order. Your bestsellers belong at the top.
      - **Configuration** gives you a shorter address, or one of your own.

      ### Watch out
      - A new theme replaces your colours and letters. Choose the theme first, do the rest afterwards.
      - Once you have shared your link, leave the **Store handle** alone. With a new one, old links on Facebook no longer work.
      - **Discard** takes back everything since you last published.
    `,
    bn: `
      আপনার পণ্যগুলো অনলাইন দোকানে আগে থেকেই আছে। এখানে দোকানটা নিজের মতো সাজাবেন। পাবলিশ করার আগে কাস্টমার কিছুই দেখবেন না।

      ### নিজের মতো সাজান
      1. **Storefront**-এর ভেতরে **Layout** খুলুন। **Theme**-এর পাশের পেনসিলে চাপ দিন, আপনার মালের সঙ্গে যেটা মানায় সেটা নিন।
      2. **Branding** খুলে আপনার লোগো দিন। লোগো না থাকলে দোকানের নামটাই দেখা যাবে।
      3. **Colours** খুলে সাইনবোর্ডের রংগুলো দিন, তাহলে লোকে দেখেই আপনার দোকান চিনবে। কোনো লেখা পড়তে কষ্ট হলে আমরা বলে দেব।
      4. **Publish now** চাপুন, তারপর **Publish**।

      ### কাস্টমারের চোখে দেখুন
      বেশির ভাগ কাস্টমার মোবাইল থেকে আসেন। কম্পিউটারে বসলে ওপরে মোবাইলের ছোট ছবিটা চাপুন, তাঁরা যেমন দেখেন তেমনই দেখবেন। তারপর **Visit** চেপে (মোবাইলে থাকলে ওপরের তীরচিহ্নটা) নিজেই একটা অর্ডার দিয়ে দেখুন।

      ### আরেকটু এগোলে
      - কোন পেজে কী থাকবে আর কোনটার পরে কোনটা, **Pages**-এ ঠিক হয়। যেগুলো বেশি চলে, সবার ওপরে রাখুন।
      - **Configuration** থেকে ছোট একটা ঠিকানা নিতে পারেন, নিজের কেনা ডোমেইনও বসানো যায়।

      ### খেয়াল রাখুন
      - থিম বদলালে রং আর লেখার ধরন বদলে যায়। তাই আগে থিম ঠিক করুন, বাকি কাজ পরে।
      - লিংক একবার সবাইকে দিলে **Store handle** আর বদলাবেন না। বদলালে ফেসবুকে দেওয়া পুরোনো লিংক আর কাজ করবে না।
      - **Discard** চাপলে শেষবার পাবলিশ করার পর যা যা বদলেছেন, সব মুছে যাবে।
    `,
  },
}
