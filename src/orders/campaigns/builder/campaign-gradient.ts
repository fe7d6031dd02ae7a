import { type CampaignForm, DEFAULT_ACCENT_COLOR } from './campaign-form'

type Colors = Pick<CampaignForm, 'accent_color' | 'secondary_color'>

export const accentOf = ({ accent_color }: Pick<Colors, 'accent_color'>) => accent_color || DEFAULT_ACCENT_COLOR

/** The background of the campaign's buttons and badge; one plain colour without a second one. */
export const campaignGradient = (colors: Colors) =>
  `linear-gradient(135deg, ${accentOf(colors)} 0%, ${colors.secondary_color || accentOf(colors)} 100%)`
