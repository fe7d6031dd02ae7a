/*
 * Offers the bilingual article on accepting payments, which covers two separate jobs: setting up
 * the accounts that customers pay into, and confirming the transfers they claim to have made. The
 * two routes match this split, one being the settings page and the other the page with the
 * approvals. The thread through the text is that a claim becomes money after the owner has found
 * it in the bank or wallet app. Later parts show ways to avoid the manual check and cases where
 * approving too early would go wrong.
 */
import type { HelpTopic } from '@/data/help/help'

/**
 * Other articles refer to this one by the id 'payments.methods', which is spelled differently from
 * the constant paymentMethods, so search for both when renaming. In the Bengali text the word নগদ
 * means cash as well as the wallet Nagad; the wording "নগদ টাকা" marks the first meaning and
 * should not be shortened. A cheque is recorded at once but approved after the bank has paid it,
 * so that a bounced one isn't counted as money. The quoted customer sentence in the heading needs
 * no escaping because the bodies are template literals, where a backtick or a dollar sign followed
 * by a brace would.
 */
export const paymentMethods: HelpTopic = {
  id: 'payments.methods',
  nav: 'Finance',
  routes: ['/dashboard/accounting/payments', '/dashboard/settings/payments'],
  permission: 'accounting.payments.view',
  related: ['accounting.cashbook', 'orders.status'],
  keywords: [
    'payment',
    'bkash',
    'nagad',
    'bank account',
    'cash on delivery',
    'approve',
    'advance',
    'বিকাশ',
    'নগদ',
    'টাকা নেওয়া',
    'পেমেন্ট',
    'taka neya',
    'bikash',
    'agrim',
  ],
  title: { en: 'Choose how you get paid', bn: 'টাকা কীভাবে নেবেন ঠিক করুন' },
  summary: {
    en: 'Cash, bKash, bank or on delivery: switch on what you accept, and check transfers before you send the goods.',
    bn: 'নগদ টাকা, বিকাশ, ব্যাংক বা ক্যাশ অন ডেলিভারি: যা নেন চালু রাখুন, আর মাল পাঠানোর আগে টাকা এসেছে কি না দেখুন।',
  },
  body: {
    en: `
      Cash and cash on delivery work from the first day. Add your bKash, Nagad or bank account, and customers can pay you in advance.

      ### Add your account
      1. Open **Payments** under **Settings**.
      2. Press **Add account**. Write the name and the number with care: customers will copy them.
      3. Under **Available in**, choose where it is offered, then press **Add**.

      Does an account not work today? Switch it off in the list, and on again tomorrow.

      ### A customer says: "I have sent it"
      1. Open **Payments** under **Cashbook** and choose **Approvals**.
      2. Look into your own bKash or bank app. Is the same amount there, with the same transaction number?
      3. If so, press **Approve**. If there is nothing, press **Reject**.

      ### Less work
      - A payment gateway checks every payment by itself. You find them under **Addons**.
      - Do you want an advance for an order? Open it and press **Payment link**. The customer pays exactly that amount.

      ### Watch out
      - A screenshot is not money. It is easily faked, so trust only your own app.
      - Did you get a cheque? Record it on its bill, paid to your bank account. Press **Approve** once the bank has paid it.
      - Do you have a new number? Change it here on the same day, or your customers go on paying to the old one.
      - Try each new way of paying once yourself, with ten taka.
    `,
    bn: `
      নগদ টাকা আর ক্যাশ অন ডেলিভারি প্রথম দিন থেকেই চালু। আপনার বিকাশ, নগদ বা ব্যাংক অ্যাকাউন্ট যোগ করলে কাস্টমার আগেই টাকা পাঠাতে পারবেন।

      ### অ্যাকাউন্ট যোগ করুন
      1. **Settings**-এর ভেতরে **Payments** খুলুন।
      2. **Add account** চাপুন। নাম আর নম্বর দেখেশুনে লিখুন, কাস্টমার এখান থেকেই কপি করবেন।
      3. কোথায় কোথায় দেখা যাবে, **Available in**-এ ঠিক করে **Add** চাপুন।

      কোনো অ্যাকাউন্টে আজ ঝামেলা হচ্ছে? তালিকা থেকে বন্ধ করে রাখুন, কাল আবার চালু করবেন।

      ### কাস্টমার বলছেন, "টাকা পাঠিয়েছি"
      1. **Cashbook**-এর ভেতরে **Payments** খুলে **Approvals** বেছে নিন।
      2. নিজের বিকাশ বা ব্যাংকের অ্যাপ খুলে দেখুন। একই টাকা, একই ট্রানজ্যাকশন নম্বর আছে?
      3. থাকলে **Approve** চাপুন। কিছু না এলে **Reject** চাপুন।

      ### ঝামেলা কমাতে
      - পেমেন্ট গেটওয়ে নিলে টাকা মেলাতে হয় না, নিজে থেকেই মিলে যায়। **Addons**-এ পাবেন।
      - কোনো অর্ডারে অ্যাডভান্স চান? অর্ডার খুলে **Payment link** চাপুন। কাস্টমার ঠিক ওই টাকাটাই দেবেন।

      ### খেয়াল রাখুন
      - স্ক্রিনশট মানেই টাকা নয়। সহজেই নকল করা যায়, তাই নিজের অ্যাপে টাকা দেখলে তবেই মাল ছাড়ুন।
      - চেক পেয়েছেন? যে বিলের চেক, সেই বিলেই লিখুন, ব্যাংক অ্যাকাউন্টে পাওয়া বলে। ব্যাংক টাকা দিলে তবেই **Approve** চাপুন।
      - নম্বর বদলেছেন? সেদিনই এখানে বদলে দিন, না হলে কাস্টমার পুরোনো নম্বরেই টাকা পাঠাবেন।
      - টাকা নেওয়ার নতুন কোনো উপায় চালু করলে আগে নিজেই দশ টাকা পাঠিয়ে দেখে নিন।
    `,
  },
}
