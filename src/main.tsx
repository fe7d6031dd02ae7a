import { RouterProvider } from '@tanstack/react-router'
import { StrictMode } from 'react'
import { createRoot } from 'react-dom/client'
import { createAppRouter } from './router'

const router = createAppRouter()
const container = document.getElementById('app') as HTMLElement

// The page rendered ahead of time stays until the first route has loaded, and is then replaced in one step.
await router.load()
createRoot(container).render(
  <StrictMode>
    <RouterProvider router={router} />
  </StrictMode>,
)
