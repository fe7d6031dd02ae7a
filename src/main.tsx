import { RouterProvider } from '@tanstack/react-router'
import { StrictMode } from 'react'
import { createRoot } from 'react-dom/client'
import { outlastTranslation } from './lib/translation'
import { createAppRouter } from './router'

async function start() {
  outlastTranslation()
  const router = createAppRouter()
  // The page rendered ahead of time stays until the first route has loaded, and is then replaced in one step.
  await router.load()
  createRoot(document.getElementById('app') as HTMLElement).render(
    <StrictMode>
      <RouterProvider router={router} />
    </StrictMode>,
  )
}

// Not awaited here: pages share built files with this one, and can't load before it has ended.
start()
