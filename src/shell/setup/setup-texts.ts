import { bilingual } from '@/ui/bilingual'

export const setupText = bilingual({
  gateTitle: ['Set up your shop', 'দোকান চালু করুন'],
  gateSubtitle: ['Four short steps — about a minute.', 'মাত্র ৪টি ছোট ধাপ — এক মিনিটেই শেষ।'],
  step: ['Step', 'ধাপ'],
  of: ['of', '/'],
  next: ['Next', 'পরবর্তী'],
  back: ['Back', 'পেছনে'],
  finish: ['Finish', 'শেষ করুন'],
  saved: ['Saved', 'সেভ হয়েছে'],
  saveFailed: ['Could not save. Please try again.', 'সেভ করা যায়নি। আবার চেষ্টা করুন।'],
  optional: ['(optional)', '(না দিলেও চলবে)'],
  loadFailed: [
    'Could not load your shop. Check your connection and try again.',
    'তথ্য আনা যায়নি। ইন্টারনেট দেখে আবার চেষ্টা করুন।',
  ],
  retry: ['Try again', 'আবার চেষ্টা করুন'],
  langTitle: ['Your language', 'আপনার ভাষা'],
  langHelp: [
    'Which language should the dashboard use? You can change it any time.',
    'ড্যাশবোর্ড কোন ভাষায় দেখতে চান? পরে যেকোনো সময় বদলাতে পারবেন।',
  ],
  contactTitle: ['Shop contact', 'দোকানের যোগাযোগ'],
  contactHelp: [
    'This is what your invoices, receipts and online shop will show.',
    'ইনভয়েস, রসিদ আর আপনার অনলাইন দোকানে এই তথ্যই দেখা যাবে।',
  ],
  phoneLabel: ['Shop mobile number', 'দোকানের মোবাইল নম্বর'],
  phoneHelp: ['The number customers will reach you on.', 'গ্রাহক এই নম্বরেই আপনাকে খুঁজবে।'],
  addressLabel: ['Shop address', 'দোকানের ঠিকানা'],
  addressPlaceholder: ['e.g. 12/A, Mirpur 10, Dhaka', 'যেমন: ১২/এ, মিরপুর ১০, ঢাকা'],
  deliveryTitle: ['Delivery charges', 'ডেলিভারি চার্জ'],
  deliveryHelp: [
    'We already set up two zones for you. Change the prices here if you want.',
    'দুটি এলাকা আমরা আগেই সাজিয়ে দিয়েছি। দাম বদলাতে চাইলে এখানেই বদলান।',
  ],
  deliveryEmpty: [
    'No delivery zones yet. You can add them later from Delivery settings.',
    'এখনো কোনো ডেলিভারি এলাকা নেই। পরে ডেলিভারি সেটিংস থেকে যোগ করে নিতে পারবেন।',
  ],
  payTitle: ['How customers pay you', 'গ্রাহক কীভাবে টাকা দেবে'],
  payHelp: [
    'Turn on the ones you accept. You can add bKash, Nagad or a bank account later.',
    'আপনি যেগুলো নেন সেগুলো চালু রাখুন। পরে বিকাশ, নগদ বা ব্যাংক অ্যাকাউন্টও যোগ করতে পারবেন।',
  ],
  payLastOn: ['At least one method must stay on.', 'অন্তত একটি পদ্ধতি চালু থাকতে হবে।'],
  payCash: ['Cash (in store)', 'নগদ টাকা (দোকানে)'],
  payCod: ['Cash on Delivery', 'ক্যাশ অন ডেলিভারি'],
  payDone: ['Your shop is ready!', 'দোকান চালু হয়ে গেছে!'],
  phoneInvalid: [
    'That does not look like a valid number — e.g. 01712345678.',
    'নম্বরটি ঠিক মনে হচ্ছে না — যেমন ০১৭১২৩৪৫৬৭৮।',
  ],
})
