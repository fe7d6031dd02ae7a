/*
 * Describes how to work with the chat assistant, as a single bilingual data object. Its body
 * follows the order in which a user meets things: install the add-on, open the chat, send a
 * message or a file, check the proposal, then confirm or cancel. The middle part carries a promise
 * that the summary makes as well, that nothing changes before the user agrees. If that flow
 * changes, four texts need an edit: the summary and the body, in both languages.
 */
import type { HelpTopic } from '@/data/help/help'

/**
 * `routes` is empty because the text ties the assistant to no page of its own: it opens from the
 * stars at the top of whatever page is shown. The link to 'addons.billing' goes both ways, since
 * the add-on is installed there and answers are paid from the wallet which that topic explains. In
 * the sample order, the phone number and the code RICE-5KG are the same in both languages, while
 * name and place are translated. The double quotes around the samples need no escape inside a
 * template literal, but a backtick or a dollar sign followed by an opening brace would need one.
 */
export const assistantBasics: HelpTopic = {
  id: 'assistant.basics',
  nav: 'Main',
  routes: [],
  permission: null,
  related: ['addons.billing'],
  keywords: [
    'ai',
    'assistant',
    'chat',
    'ask',
    'photo',
    'pdf',
    'banglish',
    'এআই',
    'অ্যাসিস্ট্যান্ট',
    'প্রশ্ন',
    'সাহায্য',
    'shahajjo',
    'ai diye order',
  ],
  title: { en: 'Let the assistant do the typing', bn: 'লেখার কাজ অ্যাসিস্ট্যান্টকে দিন' },
  summary: {
    en: 'Send it a message, a photo or a price list. It prepares orders and products, and asks before it changes anything.',
    bn: 'মেসেজ, ছবি বা দামের তালিকা পাঠান। অর্ডার আর পণ্য সে-ই তৈরি করে দেবে, কিছু বদলানোর আগে আপনাকে জিজ্ঞেস করবে।',
  },
  body: {
    en: `
      It has to be installed first: open **Addons** and press **Install** on **AI assistant**.

      Then press the red stars at the top of the page and write as you would to a helper in your shop. English, Bengali and Banglish all work.

      ### What you can give it
      - A customer's message: "Karim 01712345678, Mirpur 10, Dhaka, 2x RICE-5KG". It prepares the order.
      - A photo or PDF of a price list. Press the paper clip to attach it, and write "Add these products".
      - A question: "How much did I sell today?" or "What is running out?"

      ### Before anything changes
      1. It shows what it is about to do. So far, nothing has happened.
      2. Read names, amounts and prices. You can correct them, and leave out a row by taking away its tick.
      3. Is all of it right? Press the button beside **Cancel**. If not, press **Cancel** and tell it what was wrong. What became of it stands below its answer.

      ### Good to know
      - It may do only what you may do. A cashier's assistant doesn't open the books.
      - Not what you meant? Say it once more, in simpler words.
      - Every answer costs a little from your wallet. The price stands below it.
      - For something new, press the plus at the top. The clock beside it opens your **Recent chats**.

      ### Watch out
      - It reads handwriting well, but not always. Look twice at phone numbers and prices.
      - Never write passwords or PINs into the chat.
    `,
    bn: `
      আগে এটা ইনস্টল করে নিতে হয়: **Addons** খুলে **AI assistant**-এ **Install** চাপুন।

      এরপর পেজের ওপরে লাল তারাগুলোতে চাপ দিন, তারপর দোকানের কাউকে কাজ বোঝাতে যেভাবে বলেন, সেভাবেই লিখুন। বাংলা, ইংরেজি, বাংলিশ সবই চলে।

      ### কী কী দিতে পারেন
      - কাস্টমারের মেসেজ: "করিম 01712345678, মিরপুর ১০, ঢাকা, 2x RICE-5KG"। অর্ডার তৈরি করে দেবে।
      - দামের তালিকার ছবি বা পিডিএফ। ক্লিপের ছবিটা চেপে ফাইলটা দিন, সঙ্গে লিখুন "এই পণ্যগুলো যোগ করো"।
      - প্রশ্ন: "আজ কত বিক্রি হলো?" বা "কোন মালের স্টক কম?"

      ### কিছু বদলানোর আগে
      1. কী করতে যাচ্ছে, আগে দেখাবে। তখনো কিছুই হয়নি।
      2. নাম, পরিমাণ আর দাম পড়ে দেখুন। ভুল থাকলে ঠিক করা যায়, আর কোনোটা বাদ দিতে চাইলে টিক তুলে দিন।
      3. সব ঠিক আছে? **Cancel**-এর পাশের বাটনটা চাপুন। না হলে **Cancel** চেপে কী ভুল হয়েছে লিখে দিন। শেষে কী হলো, উত্তরের নিচেই লেখা থাকে।

      ### জেনে রাখা ভালো
      - আপনি যা করতে পারেন, সে-ও শুধু তা-ই পারে। ক্যাশিয়ারের অ্যাসিস্ট্যান্ট হিসাবের খাতা খুলবে না।
      - যা চেয়েছিলেন তা হয়নি? আরেকটু সহজ করে আবার লিখুন।
      - প্রতিটা উত্তরে ওয়ালেট থেকে অল্প টাকা কাটে। কত কাটল, উত্তরের নিচেই লেখা থাকে।
      - নতুন কিছু নিয়ে কথা বলতে ওপরের যোগ চিহ্নটা চাপুন। পাশের ঘড়িটা চাপলে আগের আলাপগুলো **Recent chats**-এ পাবেন।

      ### খেয়াল রাখুন
      - হাতের লেখা ভালোই পড়ে, তবে সব সময় নয়। ফোন নম্বর আর দাম দুবার দেখে নিন।
      - চ্যাটে কখনো কারও পাসওয়ার্ড বা পিন লিখবেন না।
    `,
  },
}
