import { Suspense } from 'react'
import { useMe } from '@/lib/me'
import { LoadFailed } from '@/ui/base/load-failed'
import { PageHeader } from '@/ui/base/page-header'
import { Tabs, TabsContent, TabsList, TabsTrigger } from '@/ui/base/tabs'
import { lazyPart } from '@/ui/lazy-part'
import { PersonalInfoForm, ProfileShapes } from './personal-info-form'
import { SecurityTab } from './security/security-tab'

const BillingContent = lazyPart(() => import('@/billing/billing-content'))

/** The signed-in user's own account. */
export default function ProfilePage() {
  return (
    <>
      <PageHeader title="Manage Profile" breadcrumbs={[{ label: 'Home', href: '/dashboard' }, { label: 'Profile' }]} />
      <Tabs defaultValue="general" className="grid grid-cols-1 gap-4">
        <TabsList className="justify-self-start">
          <TabsTrigger value="general">General</TabsTrigger>
          <TabsTrigger value="billing">Billing</TabsTrigger>
          <TabsTrigger value="security">Security</TabsTrigger>
        </TabsList>
        <TabsContent value="general">
          <PersonalInfoForm />
        </TabsContent>
        <TabsContent value="billing">
          <Suspense fallback={<ProfileShapes />}>
            <BillingContent />
          </Suspense>
        </TabsContent>
        <TabsContent value="security">
          <Security />
        </TabsContent>
      </Tabs>
    </>
  )
}

function Security() {
  const me = useMe()
  if (me.data) return <SecurityTab user={me.data.user} />
  if (me.isLoadingError) return <LoadFailed what="Your profile" read={me} />
  return <ProfileShapes />
}
