import type { ReactNode } from 'react'
import { type Crumb, PageHeader } from '@/ui/base/page-header'

interface ReportPageProps {
  title: string
  description?: string
  /** Between the list of all reports and this one. */
  breadcrumbs?: Crumb[]
  children: ReactNode
}

/** The frame of every report: its way back always begins at the list of all reports. */
export const ReportPage = ({ title, description, breadcrumbs = [], children }: ReportPageProps) => (
  <>
    <PageHeader
      title={title}
      description={description}
      breadcrumbs={[{ label: 'Reports', href: '/dashboard/reports' }, ...breadcrumbs, { label: title }]}
    />
    <div className="grid grid-cols-1 gap-3 md:gap-4">{children}</div>
  </>
)
