/*
 * Delivers the article on adding products, written in English and Bengali with the same sections
 * in the same order. It starts with the few fields needed to begin selling and leaves variants,
 * offers, photos and bulk entry for later, so a beginner can stop after the first four steps. The
 * cautions come last because they concern goods that arrive after the product exists or that
 * expire. The object is static text plus lookup fields, and the getting-started article links to
 * it by id as the first thing to read next.
 */
import type { HelpTopic } from '@/data/help/help'

/**
 * Three colours and four sizes give 3 x 4 = 12 possible combinations, yet it stays one product
 * whose variants hold their own price and stock; the owner enters just those that exist. For an
 * offer, a price of 1000 with a Discount Price of 800 lets customers see 200 saved, which is why
 * the normal price isn't overwritten. Emptying the field ends the offer for one item, while the
 * bulk tool uses 0 for the same purpose. Opening Stock stays at 0 for goods that expire, because
 * Quick receive takes them in with their dates; filling in both would count the same pieces twice.
 */
export const productsCreate: HelpTopic = {
  id: 'products.create',
  nav: 'Catalog',
  routes: ['/dashboard/products'],
  permission: 'catalog.products.create',
  related: ['products.stock', 'orders.create'],
  tour: 'products.create',
  keywords: [
    'add product',
    'new item',
    'price',
    'size',
    'colour',
    'variant',
    'photo',
    'excel',
    'পণ্য যোগ',
    'নতুন পণ্য',
    'দাম',
    'সাইজ',
    'ponno',
    'notun mal',
    'dam',
  ],
  title: { en: 'Add your first product', bn: 'প্রথম পণ্যটা যোগ করুন' },
  summary: {
    en: 'A name and a price are enough to start selling. Sizes, colours and photos can follow on a quiet afternoon.',
    bn: 'নাম আর দাম দিলেই বিক্রি শুরু করা যায়। সাইজ, রং আর ছবি পরে হাতে সময় পেলে ধীরেসুস্থে দিলেও চলবে।',
  },
  body: {
    en: `
      Start with the thing you sell most. Five products that are right are worth more than fifty half done.

      ### The quick way
      1. Open **Products** and press **Add Product**.
      2. Write the **Product Name** as your customers say it. That is how they will search for it.
      3. Fill in the **Selling Price**. If you also give the **Cost Price**, you will see what each sale really earns.
      4. Write how many you have under **Opening Stock** and press **Save Product**. It is now at your counter and in your online shop.

      ### One product, many sizes
      A panjabi in three colours and four sizes is one product, not twelve. Press **Variable** and pick colour and size under **Choose Attribute**, or create them there. Then enter the ones you have. Each one gets its own price and its own stock.

      ### Good to know
      - For an offer, leave the price as it is and write the new one under **Discount Price**. Customers see what they save. When the offer ends, empty the field again. For many sizes at once, tick them, choose **Discount Price**, type 0 and press **Apply to selected**.
      - Tailoring or gift wrapping never runs out: switch off **Track Inventory**.
      - Take the photo by the window, in daylight. It sells better than one with flash.
      - Do you have a list in Excel? **Bulk Create** takes all of it at once, and asks what its columns hold.
      - Deleted a product by mistake? If it was ever in stock or sold, choose **Archived** under **Filter** and press **Restore**.

      ### Watch out
      **Opening Stock** is asked only once. When new goods arrive later, open **Stock** under **Inventory** and press **Quick receive**.

      Do they expire? Switch on **Track Expiry / Batches**, leave **Opening Stock** at 0, and take the goods in with their dates under **Quick receive**.
    `,
    bn: `
      যেটা সবচেয়ে বেশি বিক্রি হয়, সেটা দিয়ে শুরু করুন। পঞ্চাশটা পণ্য আধাআধি তোলার চেয়ে পাঁচটা ঠিকঠাক তোলা অনেক ভালো।

      ### সহজ উপায়
      1. **Products** খুলে **Add Product** চাপুন।
      2. কাস্টমার যে নামে চেনেন, **Product Name**-এ সেই নামই লিখুন। খোঁজার সময় ওই নামেই খুঁজবেন।
      3. **Selling Price** দিন। সঙ্গে **Cost Price** দিলে প্রতি বিক্রিতে আসলে কত লাভ হলো, সেটাও দেখতে পাবেন।
      4. **Opening Stock**-এ লিখুন কয়টা আছে, তারপর **Save Product** চাপুন। পণ্যটা এখন কাউন্টারেও আছে, অনলাইন দোকানেও আছে।

      ### এক পণ্য, অনেক সাইজ
      তিন রং আর চার সাইজের পাঞ্জাবি মানে বারোটা পণ্য নয়, একটাই। **Variable** চেপে **Choose Attribute** থেকে রং আর সাইজ বেছে নিন, তালিকায় না থাকলে ওখানেই বানিয়ে নিন। তারপর আপনার দোকানে যেগুলো আছে সেগুলো দিন। প্রতিটার আলাদা দাম আর আলাদা স্টক থাকবে।

      ### জেনে রাখা ভালো
      - অফার দিতে চাইলে আগের দাম যেমন আছে থাকুক, নতুন দামটা **Discount Price**-এ লিখুন। কাস্টমার দেখবেন কত টাকা বাঁচল। অফার শেষ হলে ঘরটা আবার খালি করে দিন। অনেকগুলো সাইজ থেকে একসঙ্গে তুলতে চাইলে সেগুলোতে টিক দিন, **Discount Price** বেছে 0 লিখুন, তারপর **Apply to selected** চাপুন।
      - সেলাই বা গিফট র‍্যাপিংয়ের মতো কাজ কখনো ফুরায় না: **Track Inventory** বন্ধ করে দিন।
      - ছবি তুলুন জানালার পাশে, দিনের আলোয়। ফ্ল্যাশে তোলা ছবির চেয়ে ভালো বিক্রি হয়।
      - এক্সেলে তালিকা করা আছে? **Bulk Create** দিয়ে একবারেই সব তুলে ফেলুন। কোন কলামে কী আছে, তা সে জিজ্ঞেস করে নেবে।
      - ভুলে কোনো পণ্য মুছে ফেলেছেন? পণ্যটা কখনো স্টকে থাকলে বা বিক্রি হয়ে থাকলে **Filter** থেকে **Archived** বেছে **Restore** চাপুন।

      ### খেয়াল রাখুন
      **Opening Stock** একবারই লেখা যায়। পরে নতুন মাল এলে **Inventory**-র ভেতরে **Stock** খুলে **Quick receive** চাপুন।

      মেয়াদ আছে এমন পণ্য? **Track Expiry / Batches** চালু করুন, **Opening Stock** 0 রাখুন, তারপর **Quick receive** থেকে মেয়াদের তারিখসহ মাল তুলুন।
    `,
  },
}
