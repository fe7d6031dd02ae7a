/*
 * Teaches a shop owner to keep the cash book, from the opening amount through daily entries to the
 * evening count. The order of the sections matters: the starting cash comes first, because money
 * that was in the drawer before must not look like profit, and the evening count compares the
 * drawer with what was written down until then. The last section collects the cases where an
 * obvious entry would distort the profit or count a sum twice. Both languages give the same cases
 * in the same order, which makes them easy to compare after an edit.
 */
import type { HelpTopic } from '@/data/help/help'

/**
 * The advice rests on sums that an edit must keep right. Bringing 5,000 to the bank is written as
 * 5,000 out and 5,000 in: income and expense both rise by 5,000 and the profit stays. Until the
 * second entry is approved only the first counts, so the profit looks 5,000 too low. For a bill of
 * 1,000 with 500 paid, 1,000 goes above and 500 below, and the party is owed the other 500.
 * `permission` names 'accounting.view', where the topics on billing and the assistant have null.
 * The advice on old debts, to use **Opening balance**, also stands in the topic on customers; keep
 * them in agreement.
 */
export const cashbook: HelpTopic = {
  id: 'accounting.cashbook',
  nav: 'Finance',
  routes: ['/dashboard/accounting/cashbook'],
  permission: 'accounting.view',
  related: ['payments.methods'],
  keywords: [
    'cashbook',
    'expense',
    'income',
    'profit',
    'rent',
    'close the day',
    'ক্যাশবুক',
    'খরচ',
    'হিসাব',
    'লাভ',
    'হালখাতা',
    'hishab',
    'khoroch',
    'labh',
  ],
  title: { en: 'Read your cashbook', bn: 'ক্যাশবুক বুঝে নিন' },
  summary: {
    en: 'Every taka that came in or went out, in one list. Write down rent and wages too, and the profit is real.',
    bn: 'যত টাকা এল আর যত টাকা গেল, সব এক তালিকায়। দোকানভাড়া আর বেতনও লিখে রাখুন, তাহলেই আসল লাভটা দেখবেন।',
  },
  body: {
    en: `
      Orders and their payments write themselves into this book. You add only what it can't know: rent, wages, the electricity bill.

      ### Before anything else
      Open **Account** under **Cashbook**, press **Set starting cash** and write what lay in the drawer before you began here, also if it was 0. It is yours already, and no profit.

      ### Write it down
      1. Open **Account** under **Cashbook**. Press **Cash out** for money that you paid, **Cash in** for money that you got.
      2. Write the amount and how it was paid.
      3. Choose a **Category**, so that you see at the end of the month where the money went. Then save.

      Is it cash from the drawer of an open till? Press **Pay out** at the till as well, or the cashier seems to be short.

      Was it paid by bank or bKash? Then it counts once you have approved it: open **Payments** under **Cashbook**, choose **Approvals** and press **Approve**.

      Paid only half of it? Write the full amount above and the half below, and choose under **Party** who gets the rest. The book remembers it.

      ### Every evening
      1. Count the cash in the drawer. Leave out what is on bKash or at the bank.
      2. Press **Close today's books**, write what you counted and press **Close books**. Do it before midnight: after that, it closes the next day.
      3. Is something missing, or too much? Write it down as **Cash out** or **Cash in**, or the same difference shows again tomorrow.

      If ten taka are missing today, somebody still knows why. Next month nobody does.

      ### The figures at the top
      - **Money in hand**: cash, bKash and bank together.
      - **Total receivable**: what others still owe you.
      - **Total payable**: what you still owe.
      - **With courier (COD)**: your customers have paid, but the courier still has the money. Press it, and then **Settle** once you have got it.

      ### Watch out
      - Don't enter your sales again with **Cash in**. They would count twice.
      - Did you buy goods to sell? Don't enter them with **Cash out**: they count when you sell them. Write a purchase order that is paid and received at once. Or use **Adjust stock** with **Record in accounts**, and pay that expense under **Expenses**.
      - Does somebody owe you from before you began here? Open that customer in **Customers**, press **Edit** and write it under **Opening balance**. As **Cash in**, it would count as this month's profit.
      - Couriers also keep their fee for parcels that came back, or were paid in advance. **Courier COD** lists neither. Is a payout smaller than its parcels say? Open **Parties** and press **Add expense** beside the courier. Write what is missing, and 0 as paid. Then press **Pay** and choose **Cash on delivery**, so that the drawer stays right.
      - Did you take money from the drawer for home? Write that down as well, or the book never agrees with the drawer. It lowers the profit.
      - Did you bring cash to the bank? Write the same amount twice: as **Cash out**, paid in cash, and as **Cash in**, paid to the bank. Approve the second one, or it looks like a loss until then. Income and expense both rise, and your profit stays what it was.
    `,
    bn: `
      অর্ডার আর অর্ডারের টাকা এই খাতায় নিজে থেকেই ওঠে। আপনি শুধু বাকিটা লিখবেন: দোকানভাড়া, বেতন, কারেন্ট বিল।

      ### সবার আগে
      **Cashbook**-এর ভেতরে **Account** খুলে **Set starting cash** চাপুন। এখানে হিসাব শুরুর আগে ড্রয়ারে কত টাকা ছিল লিখুন, কিছু না থাকলে 0। এ টাকা আগে থেকেই আপনার, লাভ নয়।

      ### যেভাবে লিখবেন
      1. **Cashbook**-এর ভেতরে **Account** খুলুন। টাকা দিলে **Cash out** চাপুন, টাকা পেলে **Cash in**।
      2. কত টাকা আর কীভাবে দেওয়া হলো, লিখুন।
      3. একটা **Category** বেছে নিন, তাহলে মাস শেষে বুঝবেন টাকা কোথায় গেল। তারপর সেভ করুন।

      খোলা কাউন্টারের ড্রয়ার থেকে ক্যাশ নিয়েছেন? কাউন্টারেও **Pay out** চাপুন, না হলে ক্যাশিয়ারের টাকা কম দেখাবে।

      ব্যাংক বা বিকাশে লেনদেন হয়েছে? আপনি অনুমোদন দিলে তবেই হিসাবে উঠবে: **Cashbook**-এর ভেতরে **Payments** খুলে **Approvals** বেছে নিন, তারপর **Approve** চাপুন।

      অর্ধেক দিয়েছেন, অর্ধেক বাকি? ওপরে পুরো টাকা লিখুন, নিচে যতটুকু দিলেন, আর বাকিটা কে পাবেন **Party**-তে বেছে নিন। খাতা মনে রাখবে।

      ### রোজ সন্ধ্যায়
      1. ড্রয়ারের ক্যাশ গুনুন। বিকাশ বা ব্যাংকের টাকা এর মধ্যে ধরবেন না।
      2. **Close today's books** চাপুন, গুনে যা পেলেন লিখুন, তারপর **Close books** চাপুন। রাত ১২টার আগেই করুন, তার পরে করলে পরের দিনের হিসাব বন্ধ হয়ে যায়।
      3. টাকা কম বা বেশি হলে সেটা **Cash out** বা **Cash in** দিয়ে লিখে রাখুন, না হলে কালও একই গরমিল দেখাবে।

      আজ দশ টাকা কম পড়লে কেন কম, কেউ না কেউ বলতে পারবে। এক মাস পরে কারও মনে থাকবে না।

      ### ওপরের হিসাবগুলো
      - **Money in hand**: ক্যাশ, বিকাশ আর ব্যাংক মিলিয়ে যত টাকা আছে।
      - **Total receivable**: লোকের কাছে আপনি যত টাকা পাবেন।
      - **Total payable**: লোকে আপনার কাছে যত টাকা পাবে।
      - **With courier (COD)**: কাস্টমার টাকা দিয়ে দিয়েছেন, কিন্তু টাকা এখনো কুরিয়ারের কাছে। হাতে পেলে এটায় চাপ দিয়ে **Settle** চাপুন।

      ### খেয়াল রাখুন
      - বিক্রির টাকা আবার **Cash in** দিয়ে লিখবেন না। একই টাকা দুবার উঠবে।
      - বেচার জন্য মাল কিনেছেন? **Cash out** দিয়ে লিখবেন না, মালের খরচ ধরা হয় বিক্রির সময়। পারচেজ অর্ডার লিখুন, টাকা আর মাল দুটোই সঙ্গে সঙ্গে তুলে নিন। না হয় **Record in accounts** চালু রেখে **Adjust stock** দিন, আর খরচটা **Expenses** থেকে শোধ করুন।
      - এখানে হিসাব শুরু করার আগের বাকি কারও কাছে পাবেন? **Customers**-এ তাঁর নামে ঢুকে **Edit** চাপুন, আর **Opening balance** ঘরে লিখুন। **Cash in** দিয়ে লিখলে এই মাসের লাভ বলে ধরা হবে।
      - ফেরত আসা পার্সেল আর আগেই টাকা পাওয়া পার্সেলের চার্জও কুরিয়ার কেটে রাখে। **Courier COD** তালিকায় এগুলো থাকে না। হিসাবের চেয়ে কম টাকা পেয়েছেন? **Parties** খুলে কুরিয়ারের পাশে **Add expense** চাপুন। যত টাকা কম, তা লিখুন, আর কত দিয়েছেন সেই ঘরে 0 লিখুন। তারপর **Pay** চেপে **Cash on delivery** বেছে নিন, তাহলে ড্রয়ারের হিসাব ঠিক থাকবে।
      - ড্রয়ার থেকে বাসার জন্য টাকা নিয়েছেন? সেটাও লিখুন, না হলে খাতা আর ড্রয়ার কখনো মিলবে না। এতে লাভ কমে দেখাবে।
      - ড্রয়ারের টাকা ব্যাংকে জমা দিয়েছেন? একই টাকা দুবার লিখুন: একবার **Cash out**, ক্যাশ থেকে দেওয়া, আরেকবার **Cash in**, ব্যাংকে পাওয়া। দ্বিতীয়টায় **Approve** চাপুন, না হলে তত দিন লোকসান দেখাবে। আয় আর খরচ দুটোই বাড়বে, লাভ যা ছিল তা-ই থাকবে।
    `,
  },
}
