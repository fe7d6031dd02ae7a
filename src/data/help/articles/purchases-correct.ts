import type { HelpTopic } from '@/data/help/help'

export const purchasesCorrect: HelpTopic = {
  id: 'purchases.correct',
  nav: 'Inventory',
  routes: ['/dashboard/purchase-orders'],
  permission: 'purchasing.view',
  related: ['products.stock', 'accounting.cashbook'],
  keywords: [
    'purchase order',
    'supplier',
    'mistake',
    'wrong price',
    'wrong supplier',
    'wrong quantity',
    'পারচেজ',
    'ভুল',
    'মহাজন',
    'সাপ্লায়ার',
    'bhul',
    'mohajon',
  ],
  title: { en: 'Correct a purchase', bn: 'কেনার হিসাবের ভুল ঠিক করুন' },
  summary: {
    en: 'You received goods, and then found a mistake. This puts stock, debts and profit right again.',
    bn: 'মাল বুঝে নেওয়ার পরে দেখলেন লেখায় ভুল ছিল। স্টক, দেনা আর লাভ এভাবে আবার ঠিক হবে।',
  },
  body: {
    en: `
      A purchase order can be cancelled until its goods are received. After that it stays as it is, and you write the difference beside it.

      ### Too many were typed
      You typed 100 soaps at ৳60, and 10 came. 90 soaps, or ৳5,400, are too much.
      1. Open **Stock**, press **Adjust stock** and then **Record waste**: 90 soaps.
      2. Open **Parties** and press **Add income** beside the supplier. Write 5,400, and 0 as paid.

      Did more come than you typed? Write another purchase order for the rest.

      ### The price was wrong
      You typed ৳600 for a soap of ৳60, and 10 came: ৳5,400 too much. Open **Parties** and press **Add income** beside the supplier. Write 5,400, and 0 as paid. Was the price too low? Then press **Add expense** instead.

      Leave the **Cost Price** of these soaps as it is. Your profit is right once they are sold.

      ### It was another supplier
      Open **Parties**. Press **Add income** beside the wrong supplier and **Add expense** beside the right one. Write the whole amount of the purchase both times, and 0 as paid.

      ### Then pay
      The supplier now stands in **Parties** with two amounts: what you owe, and what is too much. Pay the difference, and write down both: press **Pay** for the first and **Receive** for the second, both in cash. In the first example these are ৳6,000 and ৳5,400, and ৳600 leave your drawer.
    `,
    bn: `
      মাল বুঝে নেওয়ার আগে পারচেজ অর্ডার বাতিল করা যায়। পরে আর বদলানো যায় না, তাই ভুলটুকু আলাদা করে লিখতে হয়।

      ### সংখ্যা বেশি লেখা হয়েছে
      ৳60 দরে 100টা সাবান লিখেছেন, এসেছে 10টা। 90টা সাবান, মানে ৳5,400 বেশি।
      1. **Stock** খুলে **Adjust stock** চাপুন, তারপর **Record waste**: 90টা সাবান।
      2. **Parties** খুলে সাপ্লায়ারের পাশে **Add income** চাপুন। 5,400 লিখুন, আর কত পেয়েছেন সেই ঘরে 0।

      যা লিখেছেন তার চেয়ে বেশি এসেছে? বাকিটার জন্য আরেকটা পারচেজ অর্ডার লিখুন।

      ### দাম ভুল হয়েছে
      ৳60 টাকার সাবানের দাম ৳600 লিখেছেন, এসেছে 10টা: ৳5,400 বেশি। **Parties** খুলে সাপ্লায়ারের পাশে **Add income** চাপুন। 5,400 লিখুন, আর কত পেয়েছেন সেই ঘরে 0। দাম কম লিখেছিলেন? তাহলে **Add expense** চাপুন।

      এই সাবানের **Cost Price** বদলাবেন না। সব বিক্রি হয়ে গেলে লাভের হিসাব মিলে যাবে।

      ### সাপ্লায়ার ভুল হয়েছে
      **Parties** খুলুন। ভুল সাপ্লায়ারের পাশে **Add income** আর আসল সাপ্লায়ারের পাশে **Add expense** চাপুন। দুবারই কেনার পুরো টাকা লিখুন, আর পরিশোধের ঘরে 0।

      ### তারপর টাকা দিন
      **Parties**-এ সাপ্লায়ারের নামে এখন দুটো অঙ্ক: আপনি যা দেবেন, আর যা বেশি ধরা হয়েছে। হাতে দেবেন শুধু তফাতটুকু, কিন্তু লিখবেন দুটোই: প্রথমটার জন্য **Pay**, দ্বিতীয়টার জন্য **Receive**, দুটোই ক্যাশে। প্রথম উদাহরণে ৳6,000 আর ৳5,400, ড্রয়ার থেকে যাবে ৳600।
    `,
  },
}
