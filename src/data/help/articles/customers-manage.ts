/*
 * Shows how to use the customer list for three things: keeping one entry per person, judging
 * whether somebody should get goods on credit, and putting debts and payments in the right place.
 * It is data only, and the type import is erased when the code is compiled, so loading the topic
 * loads nothing else. Money runs through most of the sections: an old debt enters as an opening
 * balance, shows up as outstanding, is held in check by a credit limit and goes down when a
 * payment is received. A change to one of these terms therefore touches several paragraphs in both
 * languages.
 */
import type { HelpTopic } from '@/data/help/help'

/**
 * The credit limit has a trap that both bodies must keep explaining: 0 means no limit at all, so
 * somebody who should get no credit is given 1, which leaves room for a debt of one taka at most.
 * Digits that the reader has to type, such as this 0 and 1, are in Latin figures in the Bengali
 * text too. Moving a payment has a fixed order: for 500 written down for the wrong person, take
 * back 500 there with the same method, which makes it due again, then add 500 under the right
 * name. Leaving out the first half would count the money twice.
 */
export const customersManage: HelpTopic = {
  id: 'customers.manage',
  nav: 'Customers',
  routes: ['/dashboard/customers'],
  permission: 'customers.view',
  related: ['orders.create', 'orders.status'],
  keywords: [
    'customer',
    'phone number',
    'credit',
    'due',
    'regular',
    'label',
    'কাস্টমার',
    'ক্রেতা',
    'বাকি',
    'পাওনা',
    'baki',
    'paona',
    'kreta',
  ],
  title: { en: 'Know your customers', bn: 'কাস্টমারকে চিনে রাখুন' },
  summary: {
    en: 'Who buys often, who sends parcels back, who still owes you: all that you know about somebody is on one page.',
    bn: 'কে বেশি কেনেন, কে পার্সেল ফেরত দেন, কার কাছে বাকি আছে: একজন কাস্টমারের সব খবর এক পেজেই দেখতে পাবেন।',
  },
  body: {
    en: `
      You know your regulars by face. The list of customers remembers the rest, also for the helper who started last week.

      ### Add somebody
      1. Open **Customers** and press **New customer**.
      2. Write the name and the phone number. The rest can stay empty.
      3. Press **Save customer**.

      You can do the same at the counter, in the middle of a sale.

      ### Debts from your old book
      1. Press **New customer**, or **Edit** beside somebody who is in the list already.
      2. Write what they owe under **Opening balance**, and save.

      It stands under **Outstanding** at once, and doesn't count as income: you sold those goods before you began here. With **Bulk create** you enter a whole notebook at once: a list has the column **Opening balance**, too.

      ### Before you send or give credit
      Press the name in the list and look at three things.
      - **Delivery reliability**: how many parcels were taken, and how many came back. If many came back, ask for an advance.
      - **Credit standing**: what they owe you now.
      - **Notes**: what you or your staff wrote down, such as "call after five".

      Who owes you most? **Outstanding** in the list tells you at a glance.

      ### Regulars
      - Press **Edit** and choose a label under **Labels**. If the label has a discount, their next orders get it by themselves.
      - **Credit limit override** is the most that this person may owe you. After that, the counter gives no more credit. 0 sets no limit, so type 1 for somebody who gets none.

      ### Watch out
      - One person, one entry. Search for the phone number first, or their orders and debts end up in two places.
      - Has somebody got a new number? Change it here, and their open orders have it, too. Does a courier have the parcel already? Tell him the new number.
      - Has somebody moved? Orders that they placed before keep the old address. Change it on the order as well.
      - Did somebody pay an old debt? Open **Parties** and press **Receive** beside the name: it pays the oldest debt first. A note alone doesn't lower what they owe.
      - Did you write a payment down for the wrong person? Press that name under **Parties** and **Take back a payment**, with the same amount and method. It is due again: if the parcel has left, tell the courier to collect it. Then press the right name and **Add a payment**, which also takes what somebody pays ahead. Suppliers have both buttons, too.
    `,
    bn: `
      পুরোনো কাস্টমারের মুখ আপনি চেনেন। কিন্তু কে কী কেনেন, কার কত বাকি, সব তো মনে রাখা যায় না। এখানে লেখা থাকলে দোকানে যিনি নতুন কাজে ঢুকেছেন, তিনিও জানবেন।

      ### নতুন কাউকে যোগ করুন
      1. **Customers** খুলে **New customer** চাপুন।
      2. নাম আর ফোন নম্বর লিখুন। বাকি ঘর খালি থাকলেও চলবে।
      3. **Save customer** চাপুন।

      কাউন্টারে বিক্রির মাঝখানেও একইভাবে যোগ করা যায়।

      ### পুরোনো খাতার বাকি
      1. **New customer** চাপুন। নাম আগে থেকেই তালিকায় থাকলে তাঁর পাশে **Edit** চাপুন।
      2. **Opening balance** ঘরে কত টাকা বাকি তা লিখে সেভ করুন।

      সঙ্গে সঙ্গেই **Outstanding** ঘরে দেখা যাবে। এটা আয় হিসেবে ধরা হয় না, কারণ ওই মাল আপনি এখানে হিসাব শুরু করার আগেই বিক্রি করেছেন। পুরো খাতা একসঙ্গে তুলতে চাইলে **Bulk create** চাপুন: সেখানেও **Opening balance** ঘর আছে।

      ### মাল পাঠানো বা বাকি দেওয়ার আগে
      তালিকায় নামের ওপর চাপ দিয়ে তিনটা জিনিস দেখুন।
      - **Delivery reliability**: কয়টা পার্সেল নিয়েছেন আর কয়টা ফেরত এসেছে। বেশি ফেরত এলে আগে অ্যাডভান্স নিয়ে নিন।
      - **Credit standing**: এখন তাঁর কাছে কত টাকা পান।
      - **Notes**: আপনি বা আপনার লোকজন যা লিখে রেখেছেন, যেমন "পাঁচটার পরে ফোন দেবেন"।

      কার কাছে সবচেয়ে বেশি টাকা পান? তালিকার **Outstanding** ঘরেই এক নজরে দেখা যায়।

      ### নিয়মিত কাস্টমার
      - **Edit** চেপে **Labels** থেকে একটা লেবেল দিন। লেবেলে ছাড় থাকলে পরের অর্ডারে নিজে থেকেই দাম কমবে।
      - **Credit limit override** মানে এই কাস্টমার সবচেয়ে বেশি কত টাকা বাকি রাখতে পারবেন। এর পরে কাউন্টার আর বাকি দেবে না। 0 লিখলে কোনো সীমা থাকে না, তাই যাঁকে একদম বাকি দেবেন না তাঁর ঘরে 1 লিখুন।

      ### খেয়াল রাখুন
      - একজনের নাম একবারই তুলুন। আগে ফোন নম্বর দিয়ে খুঁজে দেখুন, না হলে অর্ডার আর বাকির হিসাব দুই জায়গায় ভাগ হয়ে যাবে।
      - কারও ফোন নম্বর বদলেছে? এখানে বদলে দিলেই তাঁর খোলা অর্ডারেও নতুন নম্বর চলে যাবে। পার্সেল কুরিয়ারের হাতে চলে গেলে নতুন নম্বরটা কুরিয়ারকেও জানিয়ে দিন।
      - কেউ বাসা বদলেছেন? আগে দেওয়া অর্ডারে পুরোনো ঠিকানাই থাকে। সেই অর্ডারেও বদলে দিন।
      - কেউ পুরোনো বাকি শোধ করেছেন? **Parties** খুলে নামের পাশে **Receive** চাপুন: সবচেয়ে পুরোনো বাকি আগে শোধ হবে। শুধু নোট লিখলে বাকি কমে না।
      - একজনের টাকা ভুলে আরেকজনের নামে লিখেছেন? **Parties**-এ যাঁর নামে লিখেছেন তাঁর নামের ওপর চাপ দিয়ে **Take back a payment** চাপুন, টাকা আর পেমেন্টের মাধ্যম একই রাখুন। টাকাটা আবার বাকি হবে: পার্সেল বেরিয়ে গেলে কুরিয়ারকে টাকাটা তুলতে বলুন। তারপর আসল মানুষের নামে চাপ দিয়ে **Add a payment** চাপুন। কেউ আগাম টাকা দিলেও সেখানেই লিখুন। সাপ্লায়ারের নামেও এই দুটি বোতাম আছে।
    `,
  },
}
