/*
 * Provides the first article a new shop owner needs: one constant that leads from adding a product
 * through a sale to the daily routine. The text is bilingual, and each English section has its
 * Bengali counterpart in the same order. The related ids follow the same path as the three steps,
 * from product to order to payment, so the reader can go deeper at the point reached. Nothing is
 * computed here; the object is plain data that is ready as soon as the module is loaded.
 */
import type { HelpTopic } from '@/data/help/help'

/**
 * As text, '/dashboard' is also the beginning of the routes in the other articles, so code that
 * compared routes by prefix would match this topic on their pages too. The practice sale at the
 * end needs two actions to undo it, because Refund returns the money and leaves the goods alone.
 * With an Opening Stock of 10, selling one leaves 9; after Refund it is still 9, and Adjust stock
 * brings it back to 10. Dropping either half of that advice would leave the beginner with wrong
 * money or wrong stock.
 */
export const gettingStarted: HelpTopic = {
  id: 'getting-started',
  nav: 'Main',
  routes: ['/dashboard'],
  permission: null,
  related: ['products.create', 'orders.create', 'payments.methods'],
  keywords: [
    'start',
    'begin',
    'first day',
    'new shop',
    'home page',
    'overview',
    'শুরু',
    'নতুন দোকান',
    'প্রথম দিন',
    'হোম',
    'shuru',
    'notun dokan',
    'kivabe shuru korbo',
  ],
  title: { en: 'Your first day', bn: 'আপনার প্রথম দিন' },
  summary: {
    en: 'Add a product, take an order, get paid. Three short steps and your shop is running. Everything else can wait.',
    bn: 'একটা পণ্য তুলুন, একটা অর্ডার নিন, টাকা বুঝে নিন। ছোট ছোট তিনটা ধাপেই দোকান চালু। অন্য সব পরে হবে।',
  },
  body: {
    en: `
      You don't have to learn everything today. A shop needs three things: something to sell, an order, and the money for it.

      ### Three steps
      1. Open **Products** and press **Add Product**. Give it a name and a **Selling Price**, write how many you have under **Opening Stock**, and press **Save Product**.
      2. Open **POS**. If it asks how much cash is in the drawer, count it and press **Open register**.
      3. Press **Add** on your product, then **Checkout**. Say how the customer pays and press **Place order**. Stock and cashbook follow by themselves.

      On a phone, **View cart** comes before **Checkout**, and **Payment** after it. Pages that you don't see are under **Menu**.

      ### Every morning
      The **Dashboard** shows where to begin. Press a figure to see the list behind it.
      - **Pending Orders** are waiting for you. Start here.
      - **Awaiting Approval** is money that customers say they have sent. Check it before you pack.
      - **Low Stock Items** are nearly gone. Reorder in time.

      ### Bring people to your shop
      Your online shop already has an address. It stands on the **Dashboard**, beside the QR code. Copy it to your Facebook page, and put the code on your counter with **Print QR**.

      ### Watch out
      Practise with one cheap thing of your own. Afterwards open that order and press **Refund**, and put the piece back with **Adjust stock** under **Inventory**. Better a mistake today than with a customer waiting.
    `,
    bn: `
      আজই সব শিখতে হবে না। দোকান চালাতে তিনটা জিনিস লাগে: বেচার মাল, একটা অর্ডার, আর সেই অর্ডারের টাকা।

      ### তিনটা ধাপ
      1. **Products** খুলে **Add Product** চাপুন। পণ্যের নাম আর **Selling Price** দিন, **Opening Stock**-এ লিখুন কয়টা আছে, তারপর **Save Product** চাপুন।
      2. **POS** খুলুন। ড্রয়ারে কত টাকা আছে জানতে চাইলে গুনে লিখুন, তারপর **Open register** চাপুন।
      3. পণ্যের নিচে **Add** চাপুন, তারপর **Checkout**। কাস্টমার কীভাবে টাকা দিচ্ছেন বেছে নিয়ে **Place order** চাপুন। স্টক আর ক্যাশবুকের হিসাব নিজে থেকেই হয়ে যাবে।

      মোবাইলে **Checkout**-এর আগে **View cart** আর পরে **Payment** চাপতে হয়। কোনো পেজ খুঁজে না পেলে **Menu** খুলে দেখুন।

      ### রোজ সকালে
      কোথা থেকে শুরু করবেন, **Dashboard** দেখলেই বুঝবেন। যেকোনো সংখ্যায় চাপ দিলে তার তালিকা খুলবে।
      - **Pending Orders** আপনার অপেক্ষায় আছে। আগে এগুলো ধরুন।
      - **Awaiting Approval** মানে কাস্টমার বলছেন টাকা পাঠিয়েছেন। প্যাক করার আগে মিলিয়ে নিন।
      - **Low Stock Items** প্রায় শেষ। সময় থাকতে মাল এনে রাখুন।

      ### দোকানে কাস্টমার আনুন
      আপনার অনলাইন দোকানের ঠিকানা তৈরিই আছে। **Dashboard**-এ কিউআর কোডের পাশে পাবেন। ঠিকানাটা কপি করে ফেসবুক পেজে দিন, আর **Print QR** চেপে কোডটা ছাপিয়ে কাউন্টারে রাখুন।

      ### খেয়াল রাখুন
      আগে কম দামের কিছু একটা নিজেই কিনে দেখুন। পরে সেই অর্ডার খুলে **Refund** চাপুন, আর **Inventory**-তে গিয়ে **Adjust stock** দিয়ে মালটা আবার স্টকে তুলুন। কাস্টমারের সামনে ভুল হওয়ার চেয়ে আজ ভুল হওয়া ভালো।
    `,
  },
}
