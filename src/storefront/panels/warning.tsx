import type { ReactNode } from 'react'
import { Alert } from '@/ui/base/alert'

/** What customers would miss or stumble over. It blocks nothing. */
export const Warning = ({ children }: { children: ReactNode }) => (
  <Alert variant="warning" role="status">
    {children}
  </Alert>
)
