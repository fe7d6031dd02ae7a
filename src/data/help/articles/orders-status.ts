/*
 * Explains the life of an order after it has been taken, from Pending through Processing to
 * Completed, in matching English and Bengali texts. The steps follow one parcel from checking the
 * address to receiving the money, and the list signs help to judge an order before it is sent. The
 * long last section handles what leaves the straight path: cancelling, refunds, returned goods,
 * money still with the courier, and advances. It keeps goods and money apart throughout, because
 * an action that settles one of them often leaves the other open.
 */
import type { HelpTopic } from '@/data/help/help'

/**
 * The bullet on an order that is "Completed already" refers to the one before it, about goods that
 * no parcel brought, so the pair has to stay together in both languages. Payments waiting for
 * approval hold an order back for a reason: if 300 of 1000 was sent in advance but isn't approved,
 * the courier would be told to collect 1000 and the customer would pay 1300. Setting Processing
 * before packing acts as a signal to colleagues, which is why it stands ahead of the dispatch
 * step. Cancel order and the change to Returned are both described as final, so that warning must
 * survive rewording.
 */
export const ordersStatus: HelpTopic = {
  id: 'orders.status',
  nav: 'Sales',
  routes: ['/dashboard/orders'],
  permission: null,
  related: ['orders.back', 'orders.create', 'payments.methods'],
  keywords: [
    'order status',
    'pending',
    'dispatch',
    'courier',
    'refund',
    'cancel',
    'return',
    'অর্ডারের অবস্থা',
    'পার্সেল',
    'কুরিয়ার',
    'বাতিল',
    'ফেরত',
    'kuriar',
    'parcel kothay',
    'order batil',
  ],
  title: { en: 'Follow an order to the door', bn: 'অর্ডার পৌঁছানো পর্যন্ত খেয়াল রাখুন' },
  summary: {
    en: 'What each status means, what to press next, and how to see at a glance which orders are waiting for you.',
    bn: 'কোন স্ট্যাটাসের মানে কী, এরপর কী চাপতে হবে, আর কোন অর্ডারগুলো আপনার অপেক্ষায় আছে, সব এখানে পাবেন।',
  },
  body: {
    en: `
      Every order goes the same way: **Pending**, **Processing**, **Completed**. You move it on. On the road, the courier reports for you.

      ### From the shop to the door
      1. Open **Orders**, choose one that is **Pending** and read name, phone and address. Is something missing? Call before you pack.
      2. Set its **Status** to **Processing** while you pack, so that nobody packs it twice.
      3. Choose the courier and press **Dispatch to courier**. For many at once, tick them in the list and press **Send to delivery**.
      4. Now **Fulfillment** tells you where the parcel is.
      5. Has it arrived, and is it paid? Set the order to **Completed**.

      ### Signs in the list
      - **Safe**, **Caution** and **High risk** say how often this phone number has sent parcels back.
      - A small triangle means that the same order may be there twice. Ask the customer before you send both.

      ### Watch out
      - **Change status** for several orders looks at each of them once more. One that a colleague has moved on meanwhile is left out, and named.
      - **Cancel order** can't be undone. It asks whether the goods go back to the shelf.
      - A completed order has **Refund** instead. It gives back the money only, each part by the way that it came, and says how the goods get back into stock. If the parcel is still on its way, press **Cancel consignment** on its shipment first.
      - A parcel comes back, also days after it was delivered? Once you hold the goods, press **Confirm return received** in the parcel's menu under **Shipments**: they are in stock again, and the customer owes that much less.
      - Goods come back that no parcel brought, as from an order for pickup? Set **Fulfillment** to **Returned**: that puts back all of them at once, and nothing is owed for them any more. It can't be undone.
      - If such an order is **Completed** already, put the goods back yourself, with **Adjust stock** under **Inventory**.
      - Money that the courier collected is not yet yours. When it has reached you, press **Settle** under **Courier COD**. Has your own rider delivered all of a parcel? Do that before you take anything of it back.
      - A payment still waits under **Approvals**? **Send to delivery** keeps that order until you tick it, since the courier would collect the same money again.
      - An advance came after the order? Write it down with **Add payment** before you send the parcel. Has the parcel left already, tell the courier, who would collect it once more. If that happens all the same, the order says how much the customer has paid too much.
      - Goods came back that were paid for? The order says how much you still have to give back, and **Parties** under **Cashbook** has the **Pay** button for it.
    `,
    bn: `
      সব অর্ডার একই পথে চলে: **Pending**, **Processing**, **Completed**। এগিয়ে দেন আপনি, আর রাস্তার খবর জানায় কুরিয়ার।

      ### দোকান থেকে দরজা পর্যন্ত
      1. **Orders**-এ গিয়ে একটা **Pending** অর্ডার খুলুন। নাম, ফোন আর ঠিকানা পড়ে দেখুন। কিছু বাদ পড়েছে? প্যাক করার আগে ফোন দিন।
      2. প্যাক করার সময় **Status** বদলে **Processing** করুন, তাহলে আরেকজন একই অর্ডার আবার প্যাক করবে না।
      3. কুরিয়ার বেছে **Dispatch to courier** চাপুন। একসঙ্গে অনেকগুলো হলে তালিকায় টিক দিয়ে **Send to delivery** চাপুন।
      4. এখন পার্সেল কোথায় আছে, **Fulfillment** দেখলেই জানবেন।
      5. মাল পৌঁছেছে, টাকাও পেয়েছেন? অর্ডারটা **Completed** করে দিন।

      ### তালিকার চিহ্নগুলো
      - **Safe**, **Caution** আর **High risk** দেখে বুঝবেন এই নম্বর থেকে পার্সেল কতবার ফেরত এসেছে।
      - ছোট ত্রিভুজ মানে একই অর্ডার হয়তো দুবার এসেছে। দুটোই পাঠানোর আগে কাস্টমারকে জিজ্ঞেস করুন।

      ### খেয়াল রাখুন
      - একসঙ্গে কয়েকটা অর্ডারে **Change status** চাপলে প্রতিটা আবার মিলিয়ে দেখা হয়। এর মধ্যে সহকর্মী কোনোটা এগিয়ে দিয়ে থাকলে সেটা বাদ থাকে, আর কোনটা বাদ গেল তা লেখা থাকে।
      - **Cancel order** করলে আর ফেরানো যায় না। মাল আবার স্টকে উঠবে কি না, তখন জানতে চাইবে।
      - অর্ডার শেষ হয়ে গেলে থাকে **Refund**। এতে শুধু টাকা ফেরত যায়, যে টাকা যেভাবে এসেছিল সেভাবেই। মাল কীভাবে আবার স্টকে উঠবে, সেখানেই লেখা থাকে। পার্সেল তখনও পথে থাকলে আগে তার শিপমেন্টে **Cancel consignment** চাপুন।
      - পার্সেল ফেরত এসেছে, হয়তো ডেলিভারির কয়েক দিন পরে? মাল হাতে পেলে **Shipments**-এ পার্সেলের মেনু থেকে **Confirm return received** চাপুন: মাল আবার স্টকে উঠবে, কাস্টমারের বাকিও ততটা কমবে।
      - পার্সেল ছাড়াই মাল ফেরত এসেছে, যেমন দোকান থেকে নেওয়া অর্ডার? **Fulfillment** বদলে **Returned** করুন: সব মাল একসঙ্গে স্টকে উঠবে, বাকিও থাকবে না। এটা আর ফেরানো যায় না।
      - এমন অর্ডার আগেই **Completed** হয়ে গেলে **Inventory**-তে গিয়ে **Adjust stock** দিয়ে নিজেই স্টকে তুলুন।
      - কুরিয়ার টাকা তুলেছে মানেই টাকা আপনার হাতে আসেনি। হাতে পেলে **Courier COD**-তে গিয়ে **Settle** চাপুন। নিজের রাইডার পুরো পার্সেলটাই পৌঁছে দিয়েছেন? তাহলে সেখান থেকে মাল ফেরত নেওয়ার আগেই টাকাটা এভাবে বুঝে নিন।
      - কোনো পেমেন্ট এখনো **Approvals**-এ আটকে আছে? আপনি টিক না দেওয়া পর্যন্ত **Send to delivery** সেই অর্ডার পাঠায় না, না হলে কুরিয়ার একই টাকা আবার নিতেন।
      - অর্ডারের পরে অ্যাডভান্স এসেছে? পার্সেল পাঠানোর আগেই **Add payment** দিয়ে লিখে রাখুন। পার্সেল আগেই চলে গিয়ে থাকলে কুরিয়ারকে জানান, না হলে তিনি একই টাকা আবার নেবেন। তারপরও নিয়ে ফেললে কাস্টমার কত বেশি দিয়েছেন, অর্ডারেই লেখা থাকবে।
      - দাম দেওয়া মাল ফেরত এসেছে? কত টাকা ফেরত দিতে হবে অর্ডারেই লেখা থাকে। **Cashbook**-এর ভেতরে **Parties**-এ গিয়ে **Pay** চেপে দিয়ে দিন।
    `,
  },
}
