import { bilingualTable } from '@/ui/bilingual'
import { useFormatConfig } from '@/ui/format'
import { countText } from '@/ui/table/labels'

const disableInEnglish = (count: number) =>
  `${countText(count)} ${count === 1 ? 'user' : 'users'} still ${count === 1 ? 'has' : 'have'} this role and will keep their access — it just cannot be given to anyone new. Move them to another role to remove it completely.`

const disableInBengali = (count: number) =>
  `${countText(count)} জন কর্মীর এখনো এই ভূমিকা আছে — তাদের অনুমতি বহাল থাকবে, শুধু নতুন কাউকে এই ভূমিকা দেওয়া যাবে না। পুরোপুরি সরাতে তাদের অন্য ভূমিকায় নিন।`

const rolesCopy = bilingualTable({
  title: ['Roles & permissions', 'ভূমিকা ও অনুমতি'],
  description: [
    'Control access to each store feature and action. Changes apply to everyone assigned this role.',
    'দোকানের কোন অংশে কে কী করতে পারবে তা ঠিক করুন। পরিবর্তন এই ভূমিকার সবার জন্য কার্যকর হয়।',
  ],
  newRole: ['New role', 'নতুন ভূমিকা'],
  createRole: ['Create role', 'ভূমিকা তৈরি করুন'],
  createDescription: [
    'Create a role for this store, then choose what it can do.',
    'এই দোকানের জন্য একটি ভূমিকা তৈরি করুন, তারপর সেটি কী করতে পারবে তা বেছে নিন।',
  ],
  name: ['Role name', 'ভূমিকার নাম'],
  namePlaceholder: ['e.g. Warehouse Supervisor', 'যেমন গুদাম সুপারভাইজার'],
  nameLength: ['Use 2–50 characters.', '২–৫০ অক্ষর ব্যবহার করুন।'],
  startsEmpty: [
    'Starts with no permissions. Choose permissions before assigning this role.',
    'শুরুতে কোনো অনুমতি থাকে না। কাউকে এই ভূমিকা দেওয়ার আগে অনুমতি বেছে নিন।',
  ],
  created: ['Role created — now choose its permissions.', 'ভূমিকা তৈরি হয়েছে — এবার এর অনুমতি বেছে নিন।'],
  edit: ['Edit permissions', 'অনুমতি সম্পাদনা'],
  view: ['View permissions', 'অনুমতি দেখুন'],
  save: ['Save permissions', 'অনুমতি সংরক্ষণ'],
  cancel: ['Cancel', 'বাতিল'],
  saved: ['Role permissions saved.', 'ভূমিকার অনুমতি সংরক্ষিত হয়েছে।'],
  failed: ['Could not save role.', 'ভূমিকা সংরক্ষণ করা যায়নি।'],
  loadFailed: ['Could not load roles and permissions.', 'ভূমিকা ও অনুমতি আনা যায়নি।'],
  retry: ['Try again', 'আবার চেষ্টা করুন'],
  delete: ['Delete role', 'ভূমিকা মুছুন'],
  deleteTitle: ['Delete this role?', 'এই ভূমিকা মুছবেন?'],
  deleteDescription: ['Only an unassigned custom role can be deleted.', 'শুধু সেই কাস্টম ভূমিকা মোছা যায় যা কাউকে দেওয়া নেই।'],
  deleted: ['Role deleted.', 'ভূমিকা মুছে ফেলা হয়েছে।'],
  removeFailed: ['Could not delete this role.', 'এই ভূমিকা মোছা যায়নি।'],
  type: ['Type', 'ধরন'],
  builtIn: ['System', 'সিস্টেম'],
  custom: ['Custom', 'কাস্টম'],
  members: ['Members', 'কর্মী'],
  access: ['Permissions', 'অনুমতি'],
  actions: ['Actions', 'কাজ'],
  closed: [
    (right: string) => `Without "${right}" these pages stay closed.`,
    (right: string) => `"${right}" ছাড়া এই পাতাগুলো খোলে না।`,
  ],
  selectAll: ['Select all', 'সব নির্বাচন'],
  clearAll: ['Clear all', 'সব অনির্বাচন'],
  granted: ['granted', 'অনুমোদিত'],
  emptyHierarchy: [
    'The permission catalogue is unavailable. Refresh before editing.',
    'অনুমতির তালিকা পাওয়া যায়নি। সম্পাদনার আগে রিফ্রেশ করুন।',
  ],
  search: ['Search roles…', 'ভূমিকা খুঁজুন…'],
  permissionsDescription: [
    'Grant only the actions this role needs. Each checkbox controls one specific permission.',
    'এই ভূমিকার যা দরকার শুধু সেটুকুই দিন। প্রতিটি চেকবক্স একটি নির্দিষ্ট অনুমতি নিয়ন্ত্রণ করে।',
  ],
  backToRoles: ['Back to roles', 'ভূমিকার তালিকায় ফিরুন'],
  roleNotFound: ['Role not found.', 'ভূমিকা পাওয়া যায়নি।'],
  roleDetails: ['Role details', 'ভূমিকার বিবরণ'],
  builtInNote: [
    'System role — its name and permissions are fixed platform-wide. Turn it off if this store does not use it, or create a custom role instead.',
    'সিস্টেম ভূমিকা — এর নাম ও অনুমতি সব দোকানে একই থাকে। এই দোকানে না লাগলে বন্ধ করুন, অথবা একটি কাস্টম ভূমিকা তৈরি করুন।',
  ],
  active: ['Active', 'সক্রিয়'],
  enabled: ['Enabled', 'চালু'],
  disabled: ['Disabled', 'বন্ধ'],
  enableDone: ['Role enabled.', 'ভূমিকা চালু হয়েছে।'],
  disableDone: ['Role disabled — it can no longer be assigned.', 'ভূমিকা বন্ধ হয়েছে — এটি আর কাউকে দেওয়া যাবে না।'],
  toggleFailed: ['Could not change this role’s status.', 'এই ভূমিকার অবস্থা বদলানো যায়নি।'],
  disableTitle: ['Turn off this role?', 'এই ভূমিকা বন্ধ করবেন?'],
  disableWithMembers: [disableInEnglish, disableInBengali],
  disableConfirm: ['Turn off', 'বন্ধ করুন'],
  stillHeld: ['Still held', 'এখনো কারও আছে'],
  systemRoleReadOnly: [
    'System roles cannot be edited. Turn it off if this store does not use it, or create a custom role.',
    'সিস্টেম ভূমিকা সম্পাদনা করা যায় না। এই দোকানে না লাগলে বন্ধ করুন, অথবা একটি কাস্টম ভূমিকা তৈরি করুন।',
  ],
  viewAction: ['View', 'দেখুন'],
  editAction: ['Edit', 'সম্পাদনা'],
  deleteAction: ['Delete', 'মুছুন'],
  modules: ['Modules', 'মডিউল'],
  modulesPlaceholder: ['Select modules…', 'মডিউল বেছে নিন…'],
  searchModules: ['Search modules…', 'মডিউল খুঁজুন…'],
  noModulesTitle: ['No modules selected', 'কোনো মডিউল বেছে নেওয়া হয়নি'],
  noModulesDescription: [
    'Choose the modules this role works with. Only those permissions are shown — removing a module also removes its permissions.',
    'এই ভূমিকা যেসব মডিউলে কাজ করে সেগুলো বেছে নিন। শুধু সেগুলোর অনুমতি দেখানো হয় — কোনো মডিউল সরালে তার অনুমতিও সরে যায়।',
  ],
  cannotDeleteWithMembers: [
    'Cannot delete a role assigned to active staff members.',
    'কর্মীদের দেওয়া আছে এমন ভূমিকা মোছা যায় না।',
  ],
})

/** Every text of the role screens; they change with the language at once. */
export function useRolesCopy() {
  useFormatConfig()
  return rolesCopy()
}

export type RolesCopy = ReturnType<typeof useRolesCopy>
