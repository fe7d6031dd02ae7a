import { fileURLToPath } from 'node:url'
import tailwind from '@tailwindcss/vite'
import react from '@vitejs/plugin-react'
import { playwright } from '@vitest/browser-playwright'
import { defineConfig } from 'vitest/config'
import { localPlatform } from './platform/serve.ts'
import { appRelease } from './scripts/app-release.ts'
import { findChromium } from './scripts/chromium.ts'
import { pushWorker } from './scripts/push-worker.ts'
import { scriptGroups } from './scripts/script-groups.ts'
import { findTestsAlone } from './scripts/tests-alone.ts'
import { hiddenTime } from './tests/hidden-time.ts'
import { testStorefront } from './tests/test-storefront.ts'

const folder = (path: string) => fileURLToPath(new URL(path, import.meta.url))

const TESTS = ['src/**/*.test.{ts,tsx}', 'platform/**/*.test.ts', 'tests/**/*.test.{ts,tsx}']
const testsAlone = findTestsAlone()

export default defineConfig({
  plugins: [react(), tailwind(), testStorefront(), hiddenTime(), localPlatform(), pushWorker(), appRelease()],
  resolve: {
    alias: [
      { find: /^@\//, replacement: folder('./src/') },
      { find: /^platform\//, replacement: folder('./platform/') },
      { find: /^tests\//, replacement: folder('./tests/') },
    ],
  },
  build: {
    target: 'es2022',
    // One stylesheet, so that pages rendered ahead of time are whole before any script has run.
    cssCodeSplit: false,
    rolldownOptions: { output: { codeSplitting: { groups: scriptGroups } } },
    // Each page names its own scripts; lists for all the others would weigh more than everything on the first one.
    modulePreload: { resolveDependencies: (_, scripts, { hostType }) => (hostType === 'html' ? scripts : []) },
  },
  // What only loads on demand is prepared at the start, so that its first use doesn't reload the page.
  optimizeDeps: {
    include: [
      '@dnd-kit/dom',
      '@dnd-kit/dom/sortable',
      '@dnd-kit/react',
      '@dnd-kit/react/sortable',
      '@e965/xlsx',
      '@hookform/resolvers/zod',
      '@tanstack/react-virtual',
      'cmdk',
      'dompurify',
      'fflate',
      'htmlparser2',
      'jsbarcode',
      'jspdf',
      'jspdf-autotable',
      'libphonenumber-js/min',
      'pusher-js',
      'qrcode.react',
      'react-day-picker',
      'react-dom/client',
      'react-dom/server',
      'react-hook-form',
      'recharts',
      'zod',
      'zod/mini',
    ],
  },
  server: { port: Number(process.env.PORT) || 3000 },
  preview: { port: Number(process.env.PORT) || 3000 },
  test: {
    setupFiles: ['./tests/setup.ts'],
    // What one test spies on is not another one's business, though they share a page.
    restoreMocks: true,
    // Many real pages share one machine, so what is quick alone may take a while; what is wrong stays wrong.
    maxWorkers: '75%',
    testTimeout: 120_000,
    expect: { poll: { timeout: 20_000 } },
    browser: {
      enabled: true,
      headless: true,
      screenshotFailures: false,
      connectTimeout: 240_000,
      provider: playwright({
        launchOptions: { executablePath: findChromium() },
        // So that a press or a text that finds no place says where.
        actionTimeout: 60_000,
        // As high as the phone of the tests: a smaller window shrinks the page, and a press beside it is lost unnoticed.
        contextOptions: {
          viewport: { width: 1280, height: 844 },
          reducedMotion: 'reduce',
          timezoneId: 'Asia/Dhaka',
        },
      }),
      instances: [{ browser: 'chromium', viewport: { width: 1280, height: 800 } }],
    },
    // Test files share a page, which then loads the program once. `visit()` opens it afresh.
    projects: [
      {
        extends: true,
        test: {
          name: 'shared',
          isolate: false,
          include: TESTS,
          exclude: testsAlone,
          setupFiles: ['./tests/shared-page.ts'],
        },
      },
      { extends: true, test: { name: 'alone', include: testsAlone } },
    ],
  },
})
