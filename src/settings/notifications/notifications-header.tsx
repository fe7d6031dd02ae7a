/*
 * Gives the notification pages one header, with a breadcrumb trail that differs only in its last
 * step.
 */
import { PageHeader } from '@/ui/base/page-header'

interface NotificationsHeaderProps {
  title: string
  description: string
  /** What the page is called under "Notifications". */
  crumb: string
}

/**
 * The last crumb is the page itself and so has no link. The two settings crumbs name the right
 * "settings.view", which Home does not.
 */
export const NotificationsHeader = ({ title, description, crumb }: NotificationsHeaderProps) => (
  <PageHeader
    title={title}
    description={description}
    breadcrumbs={[
      { label: 'Home', href: '/dashboard' },
      { label: 'Settings', href: '/dashboard/settings', right: 'settings.view' },
      { label: 'Notifications', href: '/dashboard/settings/notifications', right: 'settings.view' },
      { label: crumb },
    ]}
  />
)
