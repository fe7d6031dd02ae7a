import { PageHeader } from '@/ui/base/page-header'
import { ShipmentsTable } from './shipments-table'

export default function ShipmentsPage() {
  return (
    <>
      <PageHeader title="Shipments" description="Every parcel you handed to a courier, and what it needs from you." />
      <ShipmentsTable />
    </>
  )
}
