/** A text in both languages of the dashboard. */
export type Bilingual = [english: string, bengali: string]

export interface GuideStep {
  title: Bilingual
  text: Bilingual
  link?: { label: Bilingual; url: string }
}

/** How to do something on the pages of a courier service or a payment gateway. */
export interface Guide {
  /** Whose pages they are. */
  label: string
  dashboardUrl: string
  summary: Bilingual
  steps: GuideStep[]
}
