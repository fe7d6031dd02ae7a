/*
 * Supplies the help article on automatic courier booking as one constant object, with its text
 * held in English and Bengali side by side. The fields before the title say where the article
 * belongs and which search words go with it; title, summary and body are what the shop owner
 * reads. The body runs in dependency order: what must be set up first, then which orders stay
 * behind, then cautions. The import is type-only, so it is erased on compilation and adds no
 * runtime dependency on the help module.
 */
import type { HelpTopic } from '@/data/help/help'

/**
 * The six setup steps are numbered alike in both languages, so a change to one body needs the same
 * change in the other. Their order matters: a zone with an empty Default courier lets nothing
 * leave, even with the addon installed and the switch on. Button names in bold stay in English
 * inside the Bengali text as well, since they quote the screen; a renamed button has to be changed
 * in both. As an example of the wait setting, with 30 minutes an order cancelled after 10 costs
 * nothing, because no courier has been booked yet. A minimum rate of 0 turns that check off.
 */
export const deliveryAutomation: HelpTopic = {
  id: 'delivery.automation',
  nav: 'Delivery',
  routes: ['/dashboard/shipping/automation'],
  permission: 'delivery.view',
  related: ['delivery.courier-setup', 'addons.billing'],
  keywords: [
    'automatic',
    'auto dispatch',
    'courier booking',
    'schedule',
    'many orders',
    'অটো',
    'নিজে থেকে',
    'কুরিয়ার বুকিং',
    'auto booking',
    'kuriar',
    'nije theke',
  ],
  title: { en: 'Let parcels book themselves', bn: 'পার্সেল নিজে থেকেই বুক হোক' },
  summary: {
    en: 'Say which orders go to the courier by themselves, and when. Doubtful ones wait for you, the rest leave on their own.',
    bn: 'কোন অর্ডার কখন নিজে থেকে কুরিয়ারে যাবে, বলে দিন। সন্দেহ হলে অর্ডারটা আপনার জন্য আটকে থাকবে, অন্যগুলো চলে যাবে।',
  },
  body: {
    en: `
      With thirty orders a day, booking couriers costs you an hour. Here you say which orders may go without you. A courier must be connected first.

      ### Set it up
      1. Open **Shipping** under **Delivery** and press **Edit** beside each zone. Is **Default courier** empty? Choose one and press **Save zone**, or nothing leaves by itself.
      2. Open **Addons** and press **Install** on **Delivery automation**. It costs extra; the price is written there.
      3. Open **Automation** under **Delivery** and switch on **Online orders**.
      4. With **Register (POS) sales**, deliveries that are sold at the counter go by themselves, too. **Deliver instantly** at the checkout sends one at once.
      5. Under **Booking schedule**, let each order go after a while, or all of them together once a day. Choose the second if the courier picks up once a day.
      6. Press **Save changes**.

      ### What still waits for you
      Risky orders, possible duplicates and addresses outside your delivery zones. What could not go is marked **Dispatch failed** in **Orders**, and says why when you open it. Orders that you type in or import are never sent by themselves. Look at the **Orders** page every day, so that none is forgotten.

      ### Watch out
      - Leave some time under **Wait before booking (minutes)**. Customers change their minds soon after ordering, and until then cancelling costs nothing.
      - **Minimum delivery rate (%)** holds back customers who often refuse parcels. At 0, nobody is checked.
      - Try it for a few days with one kind of order before you switch on both.
    `,
    bn: `
      দিনে ত্রিশটা অর্ডার হলে শুধু কুরিয়ার বুক করতেই এক ঘণ্টা যায়। কোন অর্ডার আপনাকে ছাড়াই যেতে পারে, এখানে বলে দিন। তার আগে অন্তত একটা কুরিয়ার যুক্ত থাকতে হবে।

      ### যেভাবে চালু করবেন
      1. **Delivery**-র ভেতরে **Shipping** খুলে প্রতিটা এলাকার পাশে **Edit** চাপুন। **Default courier** খালি? একটা বেছে **Save zone** চাপুন, না হলে কিছুই নিজে থেকে যাবে না।
      2. **Addons** খুলে **Delivery automation**-এ **Install** চাপুন। এর জন্য আলাদা টাকা লাগে, কত লাগে সেখানেই লেখা আছে।
      3. **Delivery**-র ভেতরে **Automation** খুলে **Online orders** চালু করুন।
      4. **Register (POS) sales** চালু করলে কাউন্টারে বেচা ডেলিভারিও নিজে থেকেই যাবে। কোনোটা তখনই পাঠাতে চাইলে ক্যাশিয়ার **Deliver instantly** চালু করবেন।
      5. **Booking schedule**-এ বেছে নিন: প্রতিটা অর্ডার কিছুক্ষণ পরে যাবে, নাকি দিনে একবারে সব। কুরিয়ার দিনে একবার মাল নিতে এলে দ্বিতীয়টা নিন।
      6. **Save changes** চাপুন।

      ### যেগুলো আপনার জন্য থেমে থাকবে
      ঝুঁকির অর্ডার, দুবার এসেছে মনে হয় এমন অর্ডার, আর আপনার ডেলিভারি এলাকার বাইরের অর্ডার। যেটা যেতে পারেনি, **Orders**-এ তার গায়ে **Dispatch failed** লেখা থাকে, খুললে কারণও দেখা যায়। যে অর্ডার আপনি হাতে তোলেন বা ফাইল থেকে আনেন, সেগুলোও কখনো নিজে থেকে যায় না। রোজ একবার **Orders** পেজ দেখুন, যেন কোনোটা পড়ে না থাকে।

      ### খেয়াল রাখুন
      - **Wait before booking (minutes)**-এ কিছু সময় রাখুন। অর্ডার দেওয়ার একটু পরেই অনেকে মত বদলান। কুরিয়ার বুক হওয়ার আগে বাতিল করলে কোনো খরচ নেই।
      - যাঁরা প্রায়ই পার্সেল ফেরত দেন, **Minimum delivery rate (%)** তাঁদের অর্ডার আটকে রাখে। 0 দিলে কারও অর্ডারই আটকায় না।
      - দুটোই চালু করার আগে এক ধরনের অর্ডার দিয়ে কয়েক দিন চালিয়ে দেখুন।
    `,
  },
}
