/*
 * Holds the bilingual instructions for taking goods back, split by what the customer returns: part
 * of the order or an exchange, or everything. Both paths share one rule, which is to correct the
 * order first and settle the money afterwards, because the order then shows who owes whom. The
 * closing section covers the cases in which that normal path would give wrong books, such as
 * courier returns, goods the customer keeps, or a refund paid another way. Its second section and
 * its cautions point back to earlier steps with "as above", so the sections can't be reordered
 * freely.
 */
import type { HelpTopic } from '@/data/help/help'

/**
 * Three pieces at 500, fully paid, come to 1500. Lowering the quantity to 2 puts one piece back in
 * stock and makes the order 1000, so it reports 500 too much paid, which Pay under Parties hands
 * back. In the mixed case, a Refund of 500 is booked against bKash although cash was given; the
 * extra Cash in by bKash and Cash out in cash move that 500 to the right account. For old credit
 * of 200 on a new sale of 1000, the shop takes 800, then enters Receive 200 and Pay 200, which
 * cancel out without touching the till.
 */
export const ordersBack: HelpTopic = {
  id: 'orders.back',
  nav: 'Sales',
  routes: ['/dashboard/orders', '/dashboard/accounting/parties'],
  permission: null,
  related: ['orders.status', 'accounting.cashbook'],
  keywords: [
    'return',
    'exchange',
    'refund',
    'give back',
    'money back',
    'ফেরত',
    'বদল',
    'টাকা ফেরত',
    'ferot',
    'bodol',
    'taka ferot',
  ],
  title: { en: 'A customer brings something back', bn: 'কাস্টমার মাল ফেরত আনলে' },
  summary: {
    en: 'One of three, all of it, or another size instead: change the order first, then the money. The stock follows.',
    bn: 'তিনটার একটা, সব মাল, নাকি অন্য সাইজ: আগে অর্ডার বদলান, তারপর টাকা। স্টক নিজে থেকেই মিলে যাবে।',
  },
  body: {
    en: `
      Change the order until it says what the customer keeps. It then tells you who owes whom how much.

      ### One of three comes back, or is exchanged
      1. Is the order **Completed**? Tick it in **Orders**, press **Change status** and choose **Processing**.
      2. Open it. Lower the quantity of what came back, add what the customer takes instead, and press **Save changes**. The goods are in stock again.
      3. Does it say that money is due? Take it, and press **Add payment**.
      4. Does it say that too much was paid? Open **Parties** under **Cashbook** and press **Pay** beside the customer; a walk-in stands there with the order's number. Choose how you give it back. Cash leaves your own till by itself. If it is from another, the form says what to press.
      5. Set the order to **Completed** again.

      ### All of it comes back
      1. Is the order **Completed**? Set it to **Processing**, as above.
      2. Set **Fulfillment** to **Returned**. All goods are in stock again.
      3. Press **Refund**. The question says how much goes back by which way: what was paid by bKash goes back by bKash. Send that yourself.
      4. Do you give it back another way, or did a courier collect it? Then leave out **Refund**, and press **Pay** under **Parties**, as above.

      ### Watch out
      - Did a courier deliver the goods, or bring them back? Then press **Confirm return received** in the parcel's menu under **Shipments** instead.
      - May you not open **Parties**? Give the money back, press **Pay out** at the till if it is cash, and have it written down there.
      - Does he keep the goods, and gets money back all the same? Leave out **Refund**, or your profit knows nothing of their cost. Write the amount under **Discount** on the order, press **Save changes**, and give it back as above.
      - Is the customer not listed under **Parties**? You kept the books by hand when it was sold. Give the money back, and press **Pay out** at the till.
      - Have you pressed **Refund**, and given cash for what was paid by bKash? Press **Pay out** at the till. Then write the same amount twice in **Account** under **Cashbook**: as **Cash out**, paid in cash, and as **Cash in**, paid by bKash, which counts once you have approved it.
      - Does the shop still owe him from before, and he buys again? Take that much less. Then press **Receive** beside him under **Parties** and after that **Pay**, each time for that amount and by **Cash on delivery**. Both are settled, and the till stays as it is.
    `,
    bn: `
      কাস্টমার যা রাখছেন, অর্ডারে ঠিক তা-ই রাখুন। কে কার কাছে কত টাকা পাবেন, অর্ডারই তখন বলে দেবে।

      ### তিনটার একটা ফেরত, বা বদল
      1. অর্ডারটা **Completed**? **Orders**-এর তালিকায় টিক দিয়ে **Change status** চাপুন, তারপর **Processing** বেছে নিন।
      2. অর্ডারটা খুলুন। যা ফেরত এসেছে তার সংখ্যা কমান, বদলে যা নিচ্ছেন তা যোগ করুন, তারপর **Save changes** চাপুন। ফেরত মাল আবার স্টকে উঠবে।
      3. টাকা বাকি দেখাচ্ছে? টাকাটা নিয়ে **Add payment** চাপুন।
      4. বেশি দেওয়া হয়েছে দেখাচ্ছে? **Cashbook**-এর ভেতরে **Parties** খুলে কাস্টমারের পাশে **Pay** চাপুন; নাম না থাকলে অর্ডার নম্বর দিয়ে খুঁজুন। টাকা কীভাবে ফেরত দিচ্ছেন বেছে নিন। ক্যাশ দিলে আপনার নিজের ড্রয়ারের হিসাব থেকে নিজেই কমে যাবে। অন্য ড্রয়ার থেকে দিলে কী চাপতে হবে, ফর্মেই লেখা থাকে।
      5. অর্ডারটা আবার **Completed** করে দিন।

      ### সব মাল ফেরত
      1. অর্ডারটা **Completed**? ওপরের মতো **Processing** করুন।
      2. **Fulfillment** বদলে **Returned** করুন। সব মাল আবার স্টকে উঠবে।
      3. **Refund** চাপুন। কোন পথে কত টাকা ফেরত যাবে, সেখানেই লেখা থাকে: বিকাশে পাওয়া টাকা বিকাশেই ফেরত যায়। টাকাটা আপনি নিজে পাঠাবেন।
      4. অন্যভাবে ফেরত দিচ্ছেন, নাকি টাকাটা কুরিয়ার তুলেছিল? তাহলে **Refund** না চেপে ওপরের মতো **Parties**-এ গিয়ে **Pay** চাপুন।

      ### খেয়াল রাখুন
      - মাল কুরিয়ার পৌঁছে দিয়েছিল, বা কুরিয়ারই ফেরত এনেছে? তাহলে এর বদলে **Shipments**-এ পার্সেলের মেনু থেকে **Confirm return received** চাপুন।
      - আপনি **Parties** খুলতে পারেন না? টাকা ফেরত দিন, ক্যাশ হলে কাউন্টারে **Pay out** চাপুন, আর যিনি পারেন তাঁকে দিয়ে সেখানে লিখিয়ে নিন।
      - কাস্টমার মাল রেখে দিচ্ছেন, তবু টাকা ফেরত পাবেন? তাহলে **Refund** চাপবেন না, না হলে লাভের হিসাবে ওই মালের খরচ আর থাকে না। যত ফেরত দেবেন, অর্ডারের **Discount**-এ লিখে **Save changes** চাপুন, তারপর ওপরের মতো ফেরত দিন।
      - **Parties**-এ কাস্টমারকে পাচ্ছেন না? বিক্রির সময় তাহলে আপনি হিসাব হাতে রাখতেন। টাকা ফেরত দিন, আর কাউন্টারে **Pay out** চাপুন।
      - **Refund** চেপেছেন, কিন্তু বিকাশে পাওয়া টাকা ক্যাশে ফেরত দিয়েছেন? কাউন্টারে **Pay out** চাপুন। তারপর **Cashbook**-এর ভেতরে **Account**-এ একই টাকা দুবার লিখুন: একবার **Cash out**, ক্যাশে দেওয়া, আরেকবার **Cash in**, বিকাশে পাওয়া। বিকাশেরটা আপনি অনুমোদন দিলে তবেই হিসাবে উঠবে।
      - কাস্টমারের আগের টাকা দোকানে জমা আছে, আর তিনি আবার কিনছেন? ততটা টাকা কম নিন। তারপর **Parties**-এ তাঁর পাশে প্রথমে **Receive**, পরে **Pay** চাপুন। দুবারই ওই টাকাটা লিখে **Cash on delivery** বেছে নিন। দুই দিকের হিসাবই মিটে যাবে, ড্রয়ারে কিছু বদলাবে না।
    `,
  },
}
