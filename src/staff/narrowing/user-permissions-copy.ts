/*
 * Holds the wording of the page that narrows one member's rights, each entry as an English and
 * Bengali pair, and hands it to components through a hook. The description is a pair of functions,
 * so the caller passes in the role's label.
 */
import { bilingualTable } from '@/ui/bilingual'
import { useFormatConfig } from '@/ui/format'

const userPermissionsCopy = bilingualTable({
  backToUsers: ['Back to users', 'ব্যবহারকারীদের তালিকায় ফিরুন'],
  userNotFound: ['User not found.', 'ব্যবহারকারী পাওয়া যায়নি।'],
  title: ['Permissions', 'অনুমতি'],
  description: [
    (role: string) =>
      `Restricts what ${role} already grants. Unchecking here only affects this person — it never widens the role.`,
    (role: string) =>
      `${role} ভূমিকা যা অনুমোদন করে তা থেকে সীমিত করুন। এখানে আনচেক করলে শুধু এই ব্যক্তির উপর প্রভাব পড়বে — ভূমিকা প্রশস্ত হবে না।`,
  ],
  save: ['Save', 'সংরক্ষণ'],
  cancel: ['Cancel', 'বাতিল'],
  saved: ['Permissions updated.', 'অনুমতি হালনাগাদ হয়েছে।'],
  failed: ['Could not update permissions.', 'অনুমতি হালনাগাদ করা যায়নি।'],
  granted: ['granted', 'অনুমোদিত'],
  emptyHierarchy: [
    'The permission catalogue is unavailable. Refresh before editing.',
    'অনুমতির তালিকা পাওয়া যায়নি। সম্পাদনার আগে রিফ্রেশ করুন।',
  ],
})

export function useUserPermissionsCopy() {
  // The result is dropped, so the call matters only as a hook; it must stay outside conditions.
  useFormatConfig()
  return userPermissionsCopy()
}
