import type { Right } from '@/lib/rights'

/** One text in both languages. Without its Bengali form the English one is shown. */
export interface HelpText {
  en: string
  bn?: string
}

export interface HelpTopic {
  id: string
  title: HelpText
  summary: HelpText
  /** Written in Markdown. What it names in bold is written so on the screen, in English. */
  body: HelpText
  /** The pages that the topic explains, with all below them. */
  routes: string[]
  /** The navigation group under which the help centre lists it. */
  nav: string
  /** The right without which nobody sees the topic. */
  permission: Right | null
  /** More words to find it by, in lower case. */
  keywords: string[]
  /** Ids of further topics. */
  related: string[]
  /** The id of the guided tour that goes with it. */
  tour?: string
  video?: string
}

export interface HelpTour {
  id: string
  title: HelpText
  steps: HelpTourStep[]
}

export interface HelpTourStep {
  route: string
  /** The selector of what the step points at. */
  target: string
  title: HelpText
  body: HelpText
  advance: 'click' | 'next'
}

export interface HelpContent {
  topics: HelpTopic[]
  tours: HelpTour[]
}
