/*
 * Guides a shop through connecting a delivery company, or its own rider, as one data object in two
 * languages. The steps depend on each other: the keys come from a merchant account, the form that
 * takes them appears after the install, and a zone can name a default courier only once there is
 * one. Reports from the courier and the charge that customers pay are separate sections, because
 * connecting alone sets up neither. A manual courier skips the keys but still needs the zone step,
 * so that section refers back to it with "as above".
 */
import type { HelpTopic } from '@/data/help/help'

/**
 * Of the topics written out here, this one alone has a `tour`. Its value equals the topic's own
 * `id`, 'delivery.courier-setup', yet they are two separate strings: renaming one doesn't rename
 * the other. Tours are kept beside the topics in the help content, not inside them. The English
 * summary is in double quotes because it contains an apostrophe. Step 5 is easy to drop when
 * shortening the text, but it is what decides who takes a parcel; the section on the own rider
 * relies on it too. The body is a template literal, so its line breaks and the indentation of each
 * line are part of the string.
 */
export const courierSetup: HelpTopic = {
  id: 'delivery.courier-setup',
  nav: 'Delivery',
  routes: ['/dashboard/couriers'],
  permission: 'delivery.couriers.view',
  related: ['delivery.automation', 'orders.status'],
  tour: 'delivery.courier-setup',
  keywords: [
    'courier',
    'steadfast',
    'pathao',
    'redx',
    'api key',
    'webhook',
    'rider',
    'delivery charge',
    'কুরিয়ার',
    'ডেলিভারি চার্জ',
    'পার্সেল বুকিং',
    'kuriar',
    'delivery man',
    'courier jukto',
  ],
  title: { en: 'Connect your courier', bn: 'কুরিয়ার যুক্ত করুন' },
  summary: {
    en: "Copy a few keys from your courier's website, once. Then a parcel is booked with one press and reports back by itself.",
    bn: 'কুরিয়ারের ওয়েবসাইট থেকে কয়েকটা কোড একবার কপি করুন। এরপর এক চাপেই পার্সেল বুক হবে, খবরও নিজে থেকে আসবে।',
  },
  body: {
    en: `
      No more typing addresses into the courier's website. Once it is connected, you book the parcel from the order and see there how far it has come.

      ### Connect it
      1. You need a merchant account with the courier. If you have none, open one with them first.
      2. Open **Addons**, choose **Couriers** and press **Install** beside yours.
      3. Press **How to get credentials?**. It shows where on the courier's website you find the keys.
      4. Copy them into the form and press **Save & connect**. We try them at once, so you know right away whether they work.
      5. Open **Shipping** under **Delivery** and press **Edit** beside each zone. Choose your courier under **Default courier** and press **Save zone**. Without one, no parcel knows who takes it.

      ### Let parcels report back
      Open **Couriers** under **Delivery**, press **Edit** beside yours and copy the **Webhook URL** to the courier's website. **How to set up?** shows the place. From then on, news of your parcels arrives within moments.

      ### Your own rider
      Does somebody from the neighbourhood deliver for you? Press **Add a manual courier** there; he needs no keys. Then make him the **Default courier** of his zones, as above. You hand over the parcels and change their status yourself.

      ### What customers pay
      Connecting a courier doesn't set your delivery charge. You do that under **Shipping**, area by area.

      ### Watch out
      - Send one real parcel before you send fifty.
      - These keys can book parcels in your name. Never send them in a chat.
      - It says **Not connected**? Press **Edit** and enter all the keys again.
    `,
    bn: `
      কুরিয়ারের ওয়েবসাইটে গিয়ে আর ঠিকানা টাইপ করতে হবে না। একবার যুক্ত করলে অর্ডার থেকেই পার্সেল বুক হবে, কত দূর গেল সেখানেই দেখবেন।

      ### যেভাবে যুক্ত করবেন
      1. কুরিয়ারের কাছে আপনার মার্চেন্ট অ্যাকাউন্ট লাগবে। না থাকলে আগে তাদের কাছে খুলে নিন।
      2. **Addons** খুলে **Couriers** বেছে নিন, তারপর আপনার কুরিয়ারের পাশে **Install** চাপুন।
      3. **How to get credentials?** চাপুন। কোডগুলো কুরিয়ারের ওয়েবসাইটে কোথায় আছে, দেখিয়ে দেবে।
      4. কোডগুলো কপি করে ফর্মে বসান, তারপর **Save & connect** চাপুন। আমরা তখনই পরীক্ষা করে দেখি, তাই কাজ করছে কি না সঙ্গে সঙ্গে জানবেন।
      5. **Delivery**-র ভেতরে **Shipping** খুলে প্রতিটা এলাকার পাশে **Edit** চাপুন। **Default courier**-এ আপনার কুরিয়ার বেছে **Save zone** চাপুন। এটা খালি থাকলে কোন পার্সেল কে নেবেন, ঠিক থাকে না।

      ### পার্সেলের খবর নিজে থেকে আসুক
      **Delivery**-র ভেতরে **Couriers** খুলুন। আপনার কুরিয়ারের পাশে **Edit** চেপে **Webhook URL** কপি করুন, তারপর কুরিয়ারের ওয়েবসাইটে বসান। কোথায় বসাবেন, **How to set up?** চাপলে দেখা যাবে। এরপর পার্সেলের খবর সঙ্গে সঙ্গে চলে আসবে।

      ### নিজের ডেলিভারিম্যান
      পাড়ার কেউ ডেলিভারি দেন? ওই পেজেই **Add a manual courier** চাপুন, তাঁর জন্য কোনো কোড লাগে না। তারপর ওপরের মতো তাঁর এলাকাগুলোর **Default courier**-এ তাঁকে বেছে দিন। পার্সেল তাঁর হাতে দেবেন, স্ট্যাটাসও নিজেই বদলাবেন।

      ### কাস্টমার কত দেবেন
      কুরিয়ার যুক্ত করলেই ডেলিভারি চার্জ ঠিক হয় না। **Shipping**-এ গিয়ে কোন এলাকায় কত নেবেন, লিখে দিন।

      ### খেয়াল রাখুন
      - পঞ্চাশটা পাঠানোর আগে একটা আসল পার্সেল পাঠিয়ে দেখুন।
      - এই কোড দিয়ে আপনার নামে পার্সেল বুক করা যায়। কখনো চ্যাটে কাউকে পাঠাবেন না।
      - **Not connected** লেখা দেখাচ্ছে? **Edit** চেপে সব কোড আবার বসান।
    `,
  },
}
