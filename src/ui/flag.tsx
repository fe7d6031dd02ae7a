import type { ReactNode } from 'react'
import { cn } from '@/ui/cn'

const union = (
  <>
    <path fill="#1f3a7d" d="M0 0h18v12H0z" />
    <path stroke="#fff" strokeWidth="2.4" d="m0 0 18 12M18 0 0 12" />
    <path stroke="#d2293a" strokeWidth=".9" d="m0 0 18 12M18 0 0 12" />
    <path stroke="#fff" strokeWidth="4" d="M9 0v12M0 6h18" />
    <path stroke="#d2293a" strokeWidth="2.2" d="M9 0v12M0 6h18" />
  </>
)

const DRAWINGS = {
  BD: (
    <>
      <path fill="#0b6b4f" d="M0 0h18v12H0z" />
      <circle cx="8.2" cy="6" r="3.9" fill="#e8384a" />
    </>
  ),
  US: (
    <>
      <path fill="#fff" d="M0 0h18v12H0z" />
      <path stroke="#c2303f" strokeWidth="1.33" d="M0 .67h18M0 3.33h18M0 6h18M0 8.67h18M0 11.33h18" />
      <path fill="#2c3a70" d="M0 0h8v6.67H0z" />
      <path stroke="#fff" strokeWidth=".7" strokeDasharray=".7 .9" d="M1 1.4h6.4M1 3.3h6.4M1 5.2h6.4" />
    </>
  ),
  GB: union,
  IN: (
    <>
      <path fill="#fff" d="M0 0h18v12H0z" />
      <path fill="#f59331" d="M0 0h18v4H0z" />
      <path fill="#157a3a" d="M0 8h18v4H0z" />
      <circle cx="9" cy="6" r="1.5" fill="none" stroke="#23408e" strokeWidth=".6" />
    </>
  ),
  AU: (
    <>
      <path fill="#1f3a7d" d="M0 0h18v12H0z" />
      <g transform="scale(.5)">{union}</g>
      <path
        stroke="#fff"
        strokeWidth="1.3"
        strokeLinecap="round"
        d="M13.5 2.2v0M13.5 9.8v0M11.4 5.6v0M15.9 4.7v0M4.5 9.2v0"
      />
    </>
  ),
  AE: (
    <>
      <path fill="#fff" d="M0 0h18v12H0z" />
      <path fill="#0b7a3e" d="M0 0h18v4H0z" />
      <path fill="#1b1b1b" d="M0 8h18v4H0z" />
      <path fill="#d2293a" d="M0 0h5v12H0z" />
    </>
  ),
  SA: (
    <>
      <path fill="#12713f" d="M0 0h18v12H0z" />
      <path stroke="#fff" strokeWidth="1.8" strokeDasharray="1.1 .5" d="M4.6 4.7h8.8" />
      <path stroke="#fff" strokeWidth=".7" strokeLinecap="round" d="M5 8.3h8" />
    </>
  ),
} satisfies Record<string, ReactNode>

export type FlagCountry = keyof typeof DRAWINGS

/** Drawn, since flag characters show as two letters on Windows. */
export const Flag = ({ country, className }: { country: FlagCountry; className?: string }) => (
  <svg
    aria-hidden="true"
    viewBox="0 0 18 12"
    className={cn('h-3 w-4.5 shrink-0 overflow-hidden rounded-[2px]', className)}
  >
    {DRAWINGS[country]}
  </svg>
)
