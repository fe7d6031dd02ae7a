import type { HelpTopic } from '@/data/help/help'

export const productsStock: HelpTopic = {
  id: 'products.stock',
  nav: 'Inventory',
  routes: ['/dashboard/inventory'],
  permission: 'inventory.view',
  related: ['products.create', 'orders.status'],
  keywords: [
    'stock',
    'quantity',
    'receive goods',
    'count',
    'damaged',
    'out of stock',
    'buy goods',
    'barcode',
    'স্টক',
    'মাল',
    'মজুদ',
    'মাল শেষ',
    'গোনা',
    'mal ashche',
    'mojud',
  ],
  title: { en: 'Keep your stock right', bn: 'স্টকের হিসাব ঠিক রাখুন' },
  summary: {
    en: 'See what is running out, add what came in, correct a count. What you sell leaves the stock by itself.',
    bn: 'কোনটা শেষ হয়ে আসছে দেখুন, নতুন মাল তুলুন, গোনায় ভুল থাকলে ঠিক করুন। যা বিক্রি হয়, তা নিজে থেকেই কমে।',
  },
  body: {
    en: `
      Every sale takes its goods out of the stock. You only add what nobody else can know: what came in, what broke, and what you counted.

      ### You have bought goods
      1. Open **Purchase Orders** under **Procurement** and press **New purchase order**.
      2. Choose the supplier, and write each product with its quantity and what one costs.
      3. Write what you paid under **Advance payment**. Switch on **Auto-receive** and press **Create purchase order**.

      Stock, cost price and cash are right now. Do this before you sell the first piece, or your profit doesn't know what it cost. Don't write the same goods down as **Cash out**: they count when you sell them. No supplier? Press **Adjust stock** instead, add the goods with their **Unit cost**, switch on **Record in accounts**, and pay that expense under **Expenses**.

      ### Goods came that you don't pay for
      1. Open **Stock** under **Inventory** and press **Quick receive**.
      2. Scan the barcode or type the product's name.
      3. Write the **Quantity** and press **Receive stock**.

      ### The number is wrong
      1. Press **Adjust stock**, then **New adjustment**.
      2. Choose the product, then **Add stock** or **Remove stock**.
      3. Write the **Quantity** and the **Reason**, and press **Save adjustment**. In a month you will be glad of the reason.

      Something tore, went bad or is gone? Use **Record waste** there: what it cost comes off your profit, which **Remove stock** doesn't do.

      ### What the columns say
      - **On hand** is what lies in your shop, without what orders have taken already. So don't add back what waits to be packed.
      - **Reserved** is promised to customers already.
      - **Available** is what you can still sell.
      - **Threshold** is when we warn you. Press the number to change it.

      ### Before you go to the market
      Press **Low stock** at the top of **Stock**, and then **Out of stock** there. The two lists that open are your shopping list.

      ### Watch out
      - Did you write a purchase order? Then receive the goods there, and the **Cost Price** becomes the average of what you had and what came, freight included. With **Quick receive** as well, they would count twice.
      - Count a few shelves each month with **Cycle counts**, best before you open. A missing piece found early can still be explained. What it cost comes off your profit, until a later count finds it again.
      - When you count, also count what is ordered and still with you, but not what a courier is booked for. So **System qty** there may differ from **On hand**.
    `,
    bn: `
      বিক্রি হলেই স্টক থেকে মাল কমে যায়। আপনি শুধু সেটুকু লিখবেন যা আর কেউ জানে না: কী এল, কী নষ্ট হলো, আর গুনে কত পেলেন।

      ### মাল কিনেছেন
      1. **Procurement**-এর ভেতরে **Purchase Orders** খুলে **New purchase order** চাপুন।
      2. সাপ্লায়ার বেছে নিন। কোন পণ্য কয়টা আর একটার কেনা দাম কত, লিখুন।
      3. যত টাকা দিলেন, **Advance payment**-এ লিখুন। **Auto-receive** চালু করে **Create purchase order** চাপুন।

      স্টক, কেনা দাম আর ক্যাশ, তিনটাই এবার ঠিক। নতুন মাল বেচার আগেই লিখে ফেলুন, না হলে লাভ থেকে কেনা দাম বাদ যাবে না। একই মাল আবার **Cash out** দিয়ে লিখবেন না: মালের খরচ ধরা হয় বিক্রির সময়। সাপ্লায়ার নেই? তাহলে **Adjust stock** চেপে **Unit cost** সহ মাল তুলুন, **Record in accounts** চালু করুন, আর খরচটা **Expenses** থেকে শোধ করুন।

      ### এমন মাল এসেছে, যার দাম দিতে হবে না
      1. **Inventory**-র ভেতরে **Stock** খুলে **Quick receive** চাপুন।
      2. বারকোড স্ক্যান করুন, না হয় পণ্যের নাম লিখুন।
      3. **Quantity** লিখে **Receive stock** চাপুন।

      ### সংখ্যা মিলছে না
      1. **Adjust stock** চাপুন, তারপর **New adjustment**।
      2. পণ্যটা বেছে নিন। বাড়াতে চাইলে **Add stock**, কমাতে চাইলে **Remove stock**।
      3. **Quantity**-তে কয়টা আর **Reason**-এ কেন, লিখে **Save adjustment** চাপুন। কারণ লেখা থাকলে এক মাস পরে কাজে লাগবে।

      কিছু ছিঁড়ে গেছে, নষ্ট হয়েছে বা হারিয়ে গেছে? সেখানেই **Record waste** দিন। তাহলে কেনা দামটা লাভ থেকে বাদ যাবে, **Remove stock** দিলে যায় না।

      ### কোন ঘরে কী লেখা
      - **On hand** মানে যত মাল দোকানে আছে, অর্ডারে চলে যাওয়া মাল বাদে। তাই যা প্যাক হওয়ার অপেক্ষায়, তা আবার যোগ করবেন না।
      - **Reserved** মানে যা কাস্টমারের জন্য রাখা।
      - **Available** মানে আর যত বেচতে পারবেন।
      - **Threshold** মানে কত থাকতে আপনাকে জানাব। সংখ্যাটায় চাপ দিয়ে বদলানো যায়।

      ### মাল কিনতে যাওয়ার আগে
      **Stock** পেজের ওপরে **Low stock** চাপুন, তারপর সেখানেই **Out of stock**। যে দুটো তালিকা খুলবে, সেগুলোই আপনার কেনাকাটার ফর্দ।

      ### খেয়াল রাখুন
      - মাল আনতে পারচেজ অর্ডার লিখেছিলেন? তাহলে সেখানেই মাল বুঝে নিন। ভাড়াসহ পুরোনো আর নতুন মালের গড় দামটা নিজে থেকেই **Cost Price** হয়ে যাবে। সঙ্গে **Quick receive** দিলে একই মাল দুবার উঠবে।
      - প্রতি মাসে কয়েকটা তাক **Cycle counts** দিয়ে গুনুন, দোকান খোলার আগে হলে ভালো। কিছু কম পড়লে তাড়াতাড়ি ধরা পড়বে। যা কম পড়ল তার কেনা দাম লাভ থেকে বাদ যায়; পরে গুনে পাওয়া গেলে আবার যোগ হয়।
      - গোনার সময় অর্ডার হওয়া মালও গুনুন, যদি তা দোকানেই থাকে। যে পার্সেলের কুরিয়ার বুক করা হয়ে গেছে, সেটা গুনবেন না। তাই সেখানকার **System qty** আর **On hand** আলাদা হতে পারে।
    `,
  },
}
