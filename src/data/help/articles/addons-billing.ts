/*
 * Holds one help topic, on paying for the shop's plan, add-ons and messages, as plain data without
 * any logic. The fields before `title` say where the topic belongs and how it can be found;
 * `title`, `summary` and `body` carry the words to read, each in English and Bengali. The two
 * bodies run side by side, with the same four headings and the same three numbered steps, so a
 * change to one needs the same change in the other.
 */
import type { HelpTopic } from '@/data/help/help'

/**
 * Words between double asterisks, such as **Add funds** and **Set limit**, are labels on the
 * screen and stay English in the Bengali body too. When a button gets a new label, both bodies
 * must follow, or readers search for something that isn't there. `keywords` mixes English, Bengali
 * script and Bengali in Latin letters: a shopkeeper may type 'wallet', 'ওয়ালেট' or 'wallet e
 * taka' for the same thing. Entries in `related` are ids of other topics, not names of exports:
 * 'assistant.basics' is the `id` inside `assistantBasics`. If an id changes, the lists that
 * mention it must change with it.
 */
export const addonsBilling: HelpTopic = {
  id: 'addons.billing',
  nav: 'Settings',
  routes: ['/dashboard/addons', '/dashboard/billing'],
  permission: null,
  related: ['assistant.basics', 'delivery.automation'],
  keywords: [
    'plan',
    'package',
    'wallet',
    'add funds',
    'sms',
    'price',
    'addon',
    'প্যাকেজ',
    'ওয়ালেট',
    'রিচার্জ',
    'বিল',
    'recharge',
    'package koto',
    'wallet e taka',
  ],
  title: { en: 'Plan, add-ons and wallet', bn: 'প্ল্যান, অ্যাড-অন আর ওয়ালেট' },
  summary: {
    en: 'What your plan includes, what costs extra, and how to fill the wallet that pays for messages and add-ons.',
    bn: 'প্ল্যানে কী কী আছে, কোনটার জন্য আলাদা টাকা লাগে, আর এসএমএস ও অ্যাড-অনের জন্য ওয়ালেটে কীভাবে টাকা ভরবেন।',
  },
  body: {
    en: `
      Your plan is like the shop's rent: a fixed sum, for so many orders a month. The wallet is like mobile balance: each SMS, each email and some add-ons take a little from it.

      ### Fill the wallet
      1. Press your balance at the top of the page. It opens **Billing & wallet**.
      2. Press **Add funds** and choose an amount.
      3. Press **Continue to payment** and pay.

      Are you afraid of spending too much? **Set limit** caps it for each month or year.

      ### Get an add-on
      Open **Addons**. There you find payment gateways, couriers, fraud checks and more. What costs money has its price written on it. Press **Install**, then **Configure**. If you no longer need it, press **Uninstall**. Where it says **Needs attention**, the keys are missing or no longer work: press **Reconnect** and enter them.

      ### Your plan
      **Current plan** shows how many days are left, and how many of this month's orders you have used. When it gets tight, press **Change plan**. The new plan begins at once, and the days that you have paid for on the old one end.

      ### Watch out
      - With an empty wallet no SMS goes out, and your customers ask where their parcel is. Keep enough for a week.
      - Press **Renew** a few days before the plan ends, not on a busy Thursday evening.
      - Does a sum look odd? **Wallet usage** lists what each taka went for.
    `,
    bn: `
      প্ল্যান হলো দোকানভাড়ার মতো: টাকা বাঁধা, মাসে কতগুলো অর্ডার নেওয়া যাবে সেটাও বাঁধা। ওয়ালেট হলো মোবাইলের ব্যালেন্সের মতো: প্রতিটা এসএমএস, ইমেইল আর কিছু অ্যাড-অনের জন্য অল্প অল্প করে কাটে।

      ### ওয়ালেটে টাকা ভরুন
      1. পেজের ওপরে আপনার ব্যালেন্সে চাপ দিন। **Billing & wallet** খুলবে।
      2. **Add funds** চেপে কত টাকা ভরবেন বেছে নিন।
      3. **Continue to payment** চেপে টাকা দিন।

      বেশি খরচ হয়ে যাওয়ার ভয়? **Set limit** দিয়ে মাসে বা বছরে কত খরচ হবে বেঁধে দিন।

      ### অ্যাড-অন নিন
      **Addons** খুলুন। পেমেন্ট গেটওয়ে, কুরিয়ার, ভুয়া অর্ডার ধরার ব্যবস্থা, এমন অনেক কিছু পাবেন। যেটায় টাকা লাগে, তার গায়ে দাম লেখা আছে। **Install** চাপুন, তারপর **Configure**। পরে আর দরকার না হলে **Uninstall** চাপুন। **Needs attention** লেখা থাকলে বুঝবেন কোড বসানো নেই, বা কোডটা আর কাজ করছে না। তখন **Reconnect** চেপে কোডগুলো বসিয়ে দিন।

      ### আপনার প্ল্যান
      আর কত দিন বাকি, এ মাসের কয়টা অর্ডার হয়ে গেছে, **Current plan**-এ দেখা যায়। টান পড়লে **Change plan** চাপুন। নতুন প্ল্যান তখনই শুরু হয়, আগের প্ল্যানের বাকি দিনগুলো আর থাকে না।

      ### খেয়াল রাখুন
      - ওয়ালেট খালি থাকলে এসএমএস যায় না, তখন কাস্টমার ফোন করে জানতে চান পার্সেল কোথায়। অন্তত এক সপ্তাহের টাকা রাখুন।
      - প্ল্যান শেষ হওয়ার কয়েক দিন আগেই **Renew** চাপুন, বৃহস্পতিবার সন্ধ্যার ভিড়ে নয়।
      - হিসাবে কিছু গোলমাল লাগছে? কোন টাকা কিসে গেল, **Wallet usage**-এ সব লেখা আছে।
    `,
  },
}
