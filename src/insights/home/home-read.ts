import type { useHomeDashboard } from '@/data/insights/home'

/** The read that most of the home page is made of. */
export type HomeRead = ReturnType<typeof useHomeDashboard>
