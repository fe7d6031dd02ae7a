/** One text in both languages. Without its Bengali form the English one is shown. */
export interface HelpText {
  en: string
  bn?: string
}

export interface HelpTopic {
  id: string
  title: HelpText
  summary: HelpText
  /** Written in Markdown. */
  body: HelpText
  /** The pages that the topic explains, with all below them. */
  routes: string[]
  /** The navigation group under which the help centre lists it. */
  nav: string
  /** The right without which nobody sees the topic. */
  permission: string | null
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
  steps: { route: string; target: string; title: HelpText; body: HelpText; advance: 'click' | 'next' }[]
}

export interface HelpContent {
  topics: HelpTopic[]
  tours: HelpTour[]
}

/** The articles of the in-app help. They arrive with the first look at them, so import only types from here. */
const content: HelpContent = { topics: [], tours: [] }

export default content
