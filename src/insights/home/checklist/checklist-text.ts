import { bilingual } from '@/ui/bilingual'

export const checklistText = bilingual({
  title: ['Getting started', 'শুরু করুন'],
  done: ['done', 'সম্পূর্ণ'],
  start: ['Start', 'শুরু'],
  expand: ['Show checklist', 'চেকলিস্ট দেখুন'],
  collapse: ['Collapse', 'ছোট করুন'],
  store: ['Your shop is created', 'আপনার দোকান তৈরি হয়েছে'],
  product: ['Add your first product', 'প্রথম পণ্য যোগ করুন'],
  order: ['Take your first order', 'প্রথম অর্ডার নিন'],
  tour: ['Take tour', 'প্যানেল ট্যুর'],
  tourHelp: [
    'Take a quick guided tour to explore all key features.',
    'প্যানেলের প্রয়োজনীয় ফিচারগুলো দ্রুত ঘুরে দেখতে ট্যুর শুরু করুন।',
  ],
})
