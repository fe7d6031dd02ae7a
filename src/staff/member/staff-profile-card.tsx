import type { ReactNode } from 'react'
import type { StaffMember } from '@/data/staff/staff'
import { Badge } from '@/ui/base/badge'
import { Card, CardContent, CardHeader, CardTitle } from '@/ui/base/card'
import { formatPhone } from '@/ui/format'
import { SmartTimestamp } from '@/ui/smart-timestamp'
import { Absent, ActiveBadge } from '@/ui/table/column-kinds'
import { RoleBadge } from '../role-badge'

export const StaffProfileCard = ({ member }: { member: StaffMember }) => (
  <Card>
    <CardHeader>
      <CardTitle>Profile</CardTitle>
    </CardHeader>
    <CardContent className="grid gap-4 sm:grid-cols-2 lg:grid-cols-3">
      <Fact label="Email">{member.email}</Fact>
      <Fact label="Phone">{member.phone && formatPhone(member.phone)}</Fact>
      <Fact label="Username">{member.username && <code>{member.username}</code>}</Fact>
      <Fact label="Role">
        <RoleBadge role={member.role}>{member.role_label}</RoleBadge>
      </Fact>
      <Fact label="Status">
        <ActiveBadge active={member.is_active} />
      </Fact>
      <Fact label="Two-factor">
        <Badge variant={member.two_factor_enabled ? 'success' : 'outline'}>
          {member.two_factor_enabled ? 'On' : 'Off'}
        </Badge>
      </Fact>
      <Fact label="Email verified">
        <Badge variant={member.email_verified ? 'success' : 'warning'}>
          {member.email_verified ? 'Verified' : 'Not verified'}
        </Badge>
      </Fact>
      <Fact label="Joined">
        <SmartTimestamp date={member.joined_at} />
      </Fact>
    </CardContent>
  </Card>
)

const Fact = ({ label, children }: { label: string; children: ReactNode }) => (
  <div className="min-w-0">
    <p className="text-label font-semibold tracking-[0.06em] text-muted-text uppercase">{label}</p>
    <div className="mt-1 text-table wrap-anywhere text-heading">{children || <Absent />}</div>
  </div>
)
