import { KeyRound } from 'lucide-react'
import { type StaffMember, useStaff } from '@/data/staff/staff'
import { Link, useRouteId } from '@/lib/navigation'
import { Button } from '@/ui/base/button'
import { EmptyState } from '@/ui/base/empty-state'
import { LoadFailed } from '@/ui/base/load-failed'
import { PageHeader } from '@/ui/base/page-header'
import { Skeleton } from '@/ui/base/skeleton'
import { Tabs, TabsContent, TabsList, TabsTrigger } from '@/ui/base/tabs'
import { BackLink } from '../back-link'
import { nameOf, rightsAddress, USERS } from '../member-facts'
import { StaffActivityTab } from './staff-activity-tab'
import { StaffCustomersTab } from './staff-customers-tab'
import { StaffOrdersTab } from './staff-orders-tab'
import { StaffPermissionsCard } from './staff-permissions-card'
import { StaffProfileCard } from './staff-profile-card'

/** One member of the store: what he may do, and what he has done. */
export default function UserDetailPage() {
  const id = useRouteId()
  const read = useStaff()
  const member = read.data?.data.find((one) => one.id === id)
  if (read.isPending) return <Shapes />
  return (
    <>
      <BackLink href={USERS}>Back to users</BackLink>
      {member ? (
        <Member key={member.id} member={member} />
      ) : read.data ? (
        <EmptyState
          isPage
          title="User not found"
          description="This person may have been removed from the store, or you do not have access to them."
        />
      ) : (
        <LoadFailed what="The user" read={read} />
      )}
    </>
  )
}

const Member = ({ member }: { member: StaffMember }) => (
  <>
    <PageHeader
      title={nameOf(member)}
      description={`${member.role_label} · ${member.is_active ? 'Active' : 'Inactive'} · what they may do, and everything they have changed.`}
      actions={
        <Button asChild variant="outline">
          <Link href={rightsAddress(member)}>
            <KeyRound aria-hidden />
            Customize permissions
          </Link>
        </Button>
      }
    />
    <div className="grid grid-cols-1 gap-4">
      <StaffProfileCard member={member} />
      <StaffPermissionsCard permissions={member.permissions} />
      <Tabs defaultValue="activity" className="grid grid-cols-1 gap-4">
        <TabsList className="justify-self-start">
          <TabsTrigger value="activity">Activity</TabsTrigger>
          <TabsTrigger value="orders">Orders</TabsTrigger>
          <TabsTrigger value="customers">Customers</TabsTrigger>
        </TabsList>
        <TabsContent value="activity">
          <StaffActivityTab userId={member.user_id} />
        </TabsContent>
        <TabsContent value="orders">
          <StaffOrdersTab memberId={member.id} />
        </TabsContent>
        <TabsContent value="customers">
          <StaffCustomersTab memberId={member.id} />
        </TabsContent>
      </Tabs>
    </div>
  </>
)

const Shapes = () => (
  <div aria-busy className="grid gap-4">
    <Skeleton className="h-9 w-64 max-w-full" />
    <Skeleton className="h-44" />
    <Skeleton className="h-64" />
    <Skeleton className="h-96" />
  </div>
)
