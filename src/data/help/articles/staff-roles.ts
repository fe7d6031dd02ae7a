import type { HelpTopic } from '@/data/help/help'

export const staffRoles: HelpTopic = {
  id: 'staff.roles',
  nav: 'Team',
  routes: ['/dashboard/users', '/dashboard/roles'],
  permission: 'staff.view',
  related: ['getting-started', 'addons.billing'],
  keywords: [
    'staff',
    'employee',
    'role',
    'permission',
    'invite',
    'password',
    'login',
    'কর্মচারী',
    'স্টাফ',
    'অনুমতি',
    'ক্যাশিয়ার',
    'kormochari',
    'staff jog kora',
  ],
  title: { en: 'Bring in your staff', bn: 'কর্মচারীদের যুক্ত করুন' },
  summary: {
    en: 'Invite the people who work with you. Each of them signs in alone, and sees and does only what their role allows.',
    bn: 'যাঁরা আপনার সঙ্গে কাজ করেন, তাঁদের যোগ করুন। সবাই নিজের নামে ঢুকবেন, যাঁর যেটুকু কাজ সেটুকুই দেখবেন।',
  },
  body: {
    en: `
      Never give anybody your own password. With an account of their own, people see only what their work needs, and you can always tell who did what.

      ### Invite somebody
      1. Open **Users** under **Employees** and press **Invite**.
      2. Write the **Email** and choose a **Role**. A cashier needs less than a manager.
      3. Press **Send invitation**. The link in the email works for seven days.

      Give them a **Username** as well. With it they sign in under **Employee**, without typing an email address every morning.

      ### A role of your own
      None of the ready-made roles fits?
      1. Open **Roles** below **Users**, press **New role** and give it a name.
      2. Choose the **Modules** that this person works with, and tick what is allowed there. If a card says that its pages stay closed, tick what it names.
      3. Press **Create role**. It can now be chosen for everybody.

      ### Somebody leaves
      Press **Deactivate** beside the name, on the same day. The account is closed at once, while all that this person sold and wrote stays in your books.

      ### Watch out
      - Begin with few rights. More are given in a minute; lost money takes longer to find.
      - Refunds, deleting and the books are for those to whom you would also give the key to the drawer. Whoever may edit orders may also refund them.
      - Does something look strange? **Activity Log** shows who changed what, and when.
    `,
    bn: `
      নিজের পাসওয়ার্ড কখনো কাউকে দেবেন না। সবার আলাদা অ্যাকাউন্ট থাকলে যাঁর যেটুকু দরকার সেটুকুই দেখবেন, আর কে কী করেছেন আপনিও জানতে পারবেন।

      ### নতুন কাউকে যোগ করুন
      1. **Employees**-এর ভেতরে **Users** খুলে **Invite** চাপুন।
      2. **Email** লিখুন আর একটা **Role** বেছে নিন। ম্যানেজারের যা লাগে, ক্যাশিয়ারের তার চেয়ে কম লাগে।
      3. **Send invitation** চাপুন। ইমেইলে যে লিংক যাবে, সাত দিন কাজ করবে।

      সঙ্গে একটা **Username**-ও দিন। তাহলে রোজ সকালে ইমেইল টাইপ করতে হবে না, লগইনের পেজে **Employee** চেপে ওই নামেই ঢুকবেন।

      ### নিজের মতো রোল বানান
      তৈরি রোলগুলোর কোনোটাই মিলছে না?
      1. **Users**-এর নিচে **Roles** খুলে **নতুন ভূমিকা** চাপুন, একটা নাম দিন।
      2. উনি কোন কোন জায়গায় কাজ করবেন, **মডিউল**-এ বেছে নিন। তারপর যা যা করতে পারবেন, টিক দিন। কোনো কার্ডে লেখা থাকলে যে পাতা খোলে না, সেখানে যেটার নাম আছে তাতেও টিক দিন।
      3. **ভূমিকা তৈরি করুন** চাপুন। এখন যে কাউকে এই রোল দেওয়া যাবে।

      ### কেউ কাজ ছেড়ে গেলে
      সেদিনই নামের পাশে **Deactivate** চাপুন। অ্যাকাউন্ট সঙ্গে সঙ্গে বন্ধ হবে, কিন্তু তিনি যা বেচেছেন আর লিখেছেন, সব হিসাবে থেকে যাবে।

      ### খেয়াল রাখুন
      - শুরুতে কম অনুমতি দিন। পরে বাড়াতে এক মিনিট লাগে, হারানো টাকা খুঁজতে লাগে অনেক বেশি।
      - রিফান্ড, ডিলিট আর হিসাবের খাতা শুধু তাঁকেই দিন, যাঁর হাতে ড্রয়ারের চাবিও দিতেন। যিনি অর্ডার বদলাতে পারেন, তিনি রিফান্ডও করতে পারেন।
      - কিছু গোলমাল লাগছে? কে কখন কী বদলেছে, **Activity Log**-এ দেখা যায়।
    `,
  },
}
