/*
 * Describes in two languages how a sale is entered at the POS, for a customer at the counter as
 * well as one who writes a message. One numbered sequence serves both, and it branches where
 * delivery needs more details than a sale carried home. Remarks for phone screens sit inside the
 * steps where the buttons differ, so they must move along with the step they belong to. Shortcuts
 * for busy hours and cautions about costly mistakes follow. The constant is pure data, and its id
 * is what the other articles list under related.
 */
import type { HelpTopic } from '@/data/help/help'

/**
 * The id is repeated as the value of tour, so renaming one calls for a look at the other; the
 * related lists in the getting-started, order status and product articles hold the same string
 * too. Choosing Store or Delivery comes before the checkout button because the customer details
 * are filled in for a delivery. For an advance, a total of 1000 with 200 under Paying now leaves
 * 800 On delivery; without that split the courier would ask for the full 1000. The note on Pay out
 * and Pay in is limited to entries made by a colleague, since the seller's own open till already
 * counts the cash and a second entry would count it twice.
 */
export const ordersCreate: HelpTopic = {
  id: 'orders.create',
  nav: 'Sales',
  routes: ['/dashboard/pos', '/dashboard/orders'],
  permission: 'sales.orders.create',
  related: ['orders.status', 'customers.manage'],
  tour: 'orders.create',
  keywords: [
    'new order',
    'sell',
    'pos',
    'counter',
    'checkout',
    'facebook order',
    'অর্ডার নেওয়া',
    'বিক্রি',
    'নতুন অর্ডার',
    'কাউন্টার',
    'bikri',
    'order neya',
    'notun order',
    'receipt',
    'রসিদ',
  ],
  title: { en: 'Take an order', bn: 'যেভাবে অর্ডার নেবেন' },
  summary: {
    en: 'At the counter, on the phone or from a message: pick the goods, add the customer, say how they pay.',
    bn: 'কাউন্টারে, ফোনে বা মেসেঞ্জারে: মাল বাছুন, কাস্টমারের নাম-ঠিকানা দিন, টাকা কীভাবে দেবেন ঠিক করুন।',
  },
  body: {
    en: `
      You take every order in **POS**, whether the customer stands in front of you or writes on Facebook.

      ### Step by step
      1. Open **POS**. Search for the product or scan it, then press **Add**. On a phone, press **View cart** next.
      2. Does the customer take it along? Leave **Store** on. If it goes by courier, press **Delivery**.
      3. Press the large button below the total.
      4. For a delivery, copy the customer's message into **Paste customer details** and press **Fill**. Name, phone and address find their places. Red is what you still have to ask for. If the customer is new, press **Save customer**.
      5. Choose how they pay (on a phone, press **Payment** first). **On delivery** means that the courier collects the money.
      6. Press **Place order**. The receipt opens, to **Print** or to **Share**.

      ### Handy when it's busy
      - The customer is still looking around? The clock below the total puts the cart aside while you serve the next one. **Restore** behind the clock at the top brings it back.
      - Tired of asking for addresses? **Order link** gives you a link. The customer fills in the rest.
      - Many orders in one list? Use **Bulk create** on the **Orders** page.

      ### Watch out
      - Read the phone number back to the customer. With one wrong digit the parcel comes back, and you pay for both ways.
      - Look at the area under **Delivery**. The charge depends on it.
      - They sent an advance? Choose how it came, write it under **Paying now**, and leave the rest **On delivery**. Else the courier asks for the full amount.
      - You press **Refund** or **Add payment** for an older sale? The till that you have open counts the cash by itself. Only if a colleague writes it down for you, press **Pay out** or **Pay in**: the amount of your till, at the top, opens both.
    `,
    bn: `
      কাস্টমার দোকানে আসুন বা ফেসবুকে লিখুন, সব অর্ডার **POS** থেকেই নেবেন।

      ### ধাপে ধাপে
      1. **POS** খুলুন। পণ্যটা খুঁজুন বা স্ক্যান করুন, তারপর **Add** চাপুন। মোবাইলে এরপর **View cart** চাপুন।
      2. কাস্টমার হাতে হাতে নিয়ে যাবেন? **Store** যেমন আছে থাকুক। কুরিয়ারে গেলে **Delivery** চাপুন।
      3. মোট টাকার নিচের বড় বাটনটা চাপুন।
      4. ডেলিভারি হলে কাস্টমারের মেসেজটা কপি করে **Paste customer details**-এ বসান, তারপর **Fill** চাপুন। নাম, ফোন, ঠিকানা যার যার ঘরে বসে যাবে। কোনোটা লাল দেখালে কাস্টমারের কাছে জেনে নিন। নতুন কাস্টমার হলে **Save customer** চাপুন।
      5. টাকা কীভাবে দেবেন বেছে নিন (মোবাইলে আগে **Payment** চাপুন)। **On delivery** মানে কুরিয়ার টাকা তুলবে।
      6. **Place order** চাপুন। রসিদ খুলবে, চাইলে **Print** করুন বা **Share** চেপে পাঠান।

      ### ভিড়ের সময়
      - কাস্টমার আরও দেখছেন? মোট টাকার নিচে ঘড়ির ছবিটা চেপে কার্ট সরিয়ে রাখুন, পরের জনের কাজ সেরে ফেলুন। পরে ওপরের ঘড়িটা চেপে **Restore** দিলেই কার্ট ফিরে পাবেন।
      - বারবার ঠিকানা চাইতে ভালো লাগে না? **Order link** চেপে লিংক পাঠান, কাস্টমার নিজেই লিখে দেবেন।
      - এক তালিকায় অনেক অর্ডার? **Orders** পেজে গিয়ে **Bulk create** চাপুন।

      ### খেয়াল রাখুন
      - ফোন নম্বরটা কাস্টমারকে একবার পড়ে শোনান। একটা সংখ্যা ভুল হলে পার্সেল ফেরত আসবে, দুই দিকের খরচই আপনার।
      - **Delivery**-র নিচে এলাকাটা ঠিক আছে কি না দেখে নিন। ডেলিভারি চার্জ এলাকা ধরেই বসে।
      - অ্যাডভান্স দিয়েছেন? কীভাবে দিয়েছেন বেছে নিয়ে **Paying now**-এ লিখুন, বাকিটা **On delivery** রাখুন। না হলে কুরিয়ার পুরো টাকাই চাইবে।
      - আগের বিক্রির জন্য **Refund** বা **Add payment** চাপলেন? আপনার খোলা ক্যাশ ড্রয়ারের হিসাবে সেই ক্যাশ নিজে থেকেই ধরা হবে। আপনার হয়ে অন্য কেউ লিখলে তবেই **Pay out** বা **Pay in** চাপুন। ওপরে ড্রয়ারের টাকার অঙ্কে চাপ দিলে দুটোই পাবেন।
    `,
  },
}
