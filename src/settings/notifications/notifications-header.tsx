import { PageHeader } from '@/ui/base/page-header'

interface NotificationsHeaderProps {
  title: string
  description: string
  /** What the page is called under "Notifications". */
  crumb: string
}

export const NotificationsHeader = ({ title, description, crumb }: NotificationsHeaderProps) => (
  <PageHeader
    title={title}
    description={description}
    breadcrumbs={[
      { label: 'Home', href: '/dashboard' },
      { label: 'Settings', href: '/dashboard/settings' },
      { label: 'Notifications', href: '/dashboard/settings/notifications' },
      { label: crumb },
    ]}
  />
)
