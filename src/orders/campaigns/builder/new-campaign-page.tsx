import { CampaignBuilder } from './campaign-builder'

export default function NewCampaignPage() {
  return <CampaignBuilder />
}
