/*
 * The form that makes a new campaign or changes an existing one. A single form object is shared by
 * the sections, the templates, the preview and the share link, so each of them works on the same
 * unsaved values. Saving a change leads back to the list of campaigns. Saving a new one stays on
 * the page and opens the share dialog with the token just received, and closing that dialog leads
 * to the list.
 */
import { ArrowLeft, Share2 } from 'lucide-react'
import { type FormEvent, type ReactNode, useState } from 'react'
import { useWatch } from 'react-hook-form'
import {
  type CampaignLink,
  orderLinkPublicUrl,
  useCreateOrderLink,
  useOrderLink,
  useUpdateOrderLink,
} from '@/data/orders/order-links'
import type { One } from '@/data/query'
import { storeBaseUrl } from '@/data/storefront/storefront-address'
import { useMe } from '@/lib/me'
import { Link, navigate } from '@/lib/navigation'
import { toast } from '@/lib/toast'
import { Button } from '@/ui/base/button'
import { PageHeader } from '@/ui/base/page-header'
import { useRecordForm } from '@/ui/form/record-form'
import { SaveBar } from '@/ui/form/save-bar'
import { UnsavedWork } from '@/ui/form/unsaved-work'
import { CampaignShareDialog } from '../campaign-share-dialog'
import { campaignRules, type SectionProps } from './campaign-fields'
import { type CampaignForm, campaignFormFromLink, campaignLinkBody } from './campaign-form'
import { CampaignPreview } from './campaign-preview'
import { CampaignTemplates } from './campaign-templates'
import { AvailabilitySection } from './sections/availability-section'
import { BasicsSection } from './sections/basics-section'
import { DeliverySection } from './sections/delivery-section'
import { GallerySection } from './sections/gallery-section'
import { PageSection } from './sections/page-section'
import { ProductsSection } from './sections/products-section'
import { ReviewsSection } from './sections/reviews-section'
import { TrackingSection } from './sections/tracking-section'
import { UrgencySection } from './sections/urgency-section'

const CAMPAIGNS = '/dashboard/orders/campaign-links'
/**
 * Passes `saved`, which tells this way out from Cancel and the back button: they go to the same
 * address without it.
 */
const leaveSaved = () => navigate(CAMPAIGNS, { saved: true })

/** Makes a campaign, or changes the given one. */
export function CampaignBuilder({ campaign }: { campaign?: CampaignLink }) {
  // Can be missing, for instance until the user's data is loaded. The share link is then not
  // drawn, and the dialog after creating gets no address.
  const storefront = storeBaseUrl(useMe().data?.store)
  const create = useCreateOrderLink()
  const update = useUpdateOrderLink()
  // Hooks have to run on each render, so a new campaign asks with the id 0. What comes of it isn't
  // used, because `read` is handed to the form only when there is a campaign.
  const read = useOrderLink(campaign?.id ?? 0)
  const form = useRecordForm({
    rules: campaignRules,
    // Prefers the campaign as read from the server and starts from the given one until that
    // arrives. For a new campaign both are undefined, and `campaignFormFromLink` supplies the
    // starting values.
    start: (answer?: One<CampaignLink>) => campaignFormFromLink(answer?.data ?? campaign),
    read: campaign && read,
    fill: 'untouched',
  })
  // Set once a new campaign is stored. It opens the share dialog and stops the warning about
  // unsaved work, as the form can still count as changed.
  const [created, setCreated] = useState<CampaignLink>()

  const save = async (values: CampaignForm) => {
    const body = campaignLinkBody(values)
    // Both calls are awaited before anything else happens. If one fails, the error leaves `save`,
    // so the page stays open with the typed values and no share dialog appears.
    if (campaign) {
      await update.mutateAsync({ id: campaign.id, body })
      leaveSaved()
    } else setCreated((await create.mutateAsync(body)).data)
  }
  const submit = (event: FormEvent<HTMLFormElement>) => {
    // The rules are run here just for the toast, as a wrong field may be far out of view on this
    // long page. `form.submit` is called either way.
    if (!campaignRules.safeParse(form.getValues()).success) toast.error('Fix the highlighted fields')
    void form.submit(event, save)
  }
  // `noValidate` keeps the browser's own messages away, so that only those of `campaignRules`
  // appear. The disabled fieldset locks the sections while the form is being sent. The preview
  // stands in the middle of the sections: in a narrow container it follows the page section, and
  // in a wide one it moves to the second column and spans nine rows, one for each section. A tenth
  // section needs a larger span.
  return (
    <form noValidate onSubmit={submit}>
      <Head isNew={!campaign}>
        <CampaignTemplates form={form} campaignId={campaign?.id} />
        {campaign && storefront && <ShareLink form={form} storefront={storefront} campaign={campaign} />}
      </Head>
      <fieldset disabled={form.isSending} className="@container min-w-0">
        <div className="grid grid-cols-1 items-start gap-x-6 gap-y-4 @4xl:grid-cols-[minmax(0,1fr)_22.5rem]">
          <BasicsSection form={form} />
          <ProductsSection form={form} />
          <GallerySection form={form} />
          <ReviewsSection form={form} />
          <PageSection form={form} />
          <div className="self-stretch @4xl:col-start-2 @4xl:row-span-9 @4xl:row-start-1">
            <div className="@4xl:sticky @4xl:top-5 @4xl:max-h-[calc(100dvh-10rem)] @4xl:overflow-y-auto">
              <LivePreview form={form} />
            </div>
          </div>
          <UrgencySection form={form} />
          <DeliverySection form={form} />
          <TrackingSection form={form} />
          <AvailabilitySection form={form} />
        </div>
      </fieldset>
      <SaveBar changed={form.isDirty}>
        <Button variant="outline" onClick={() => navigate(CAMPAIGNS)}>
          Cancel
        </Button>
        <Button type="submit" loading={form.isSending}>
          {campaign ? 'Save changes' : 'Create campaign'}
        </Button>
      </SaveBar>
      <UnsavedWork
        when={form.isDirty && !created}
        description="This campaign has unsaved changes. Leaving now loses them."
      />
      <CampaignShareDialog
        open={created !== undefined}
        onOpenChange={leaveSaved}
        name={created?.name ?? ''}
        isLive={created?.status === 'active'}
        url={created && storefront ? orderLinkPublicUrl(storefront, created.token, created.settings) : undefined}
        token={created?.token}
      />
    </form>
  )
}

/**
 * On small screens the back button is taken out of the flow and lies over the line of breadcrumbs,
 * which is why that line gets a left padding and the height of a control. The two have to be
 * changed together.
 */
const Head = ({ isNew, children }: { isNew: boolean; children: ReactNode }) => (
  <div className="relative md:flex md:gap-3">
    <Button asChild variant="outline" size="icon" className="max-md:absolute md:mt-6">
      <Link href={CAMPAIGNS} aria-label="Back" title="Back">
        <ArrowLeft aria-hidden />
      </Link>
    </Button>
    <PageHeader
      title={isNew ? 'New campaign' : 'Edit campaign'}
      description="A shareable campaign page — customers land on it, review the offer and check out."
      breadcrumbs={[
        { label: 'Orders', href: '/dashboard/orders' },
        { label: 'Campaign links', href: CAMPAIGNS },
        { label: isNew ? 'New' : 'Edit' },
      ]}
      actions={children}
      className="min-w-0 flex-1 max-md:[&>nav]:flex max-md:[&>nav]:min-h-control max-md:[&>nav]:items-center max-md:[&>nav]:pl-13"
    />
  </div>
)

/** Draws itself anew at every keystroke, and only itself. */
const LivePreview = ({ form }: SectionProps) => (
  <CampaignPreview form={useWatch({ control: form.control }) as CampaignForm} />
)

interface ShareLinkProps extends SectionProps {
  storefront: string
  campaign: CampaignLink
}

/** The address follows the form, saved or not. */
function ShareLink({ form, storefront, campaign: { token, status } }: ShareLinkProps) {
  const [open, setOpen] = useState(false)
  // `getValues` reads without subscribing, so typing alone doesn't redraw this. Pressing the
  // button does, through `setOpen`, and that is when the dialog gets the newest name and settings.
  // Token and status come from the stored campaign: switching the status in the form doesn't make
  // the link live before it is saved.
  const { name, settings } = campaignLinkBody(form.getValues())
  return (
    <>
      <Button variant="outline" size="sm" onClick={() => setOpen(true)}>
        <Share2 aria-hidden />
        Share link
      </Button>
      <CampaignShareDialog
        open={open}
        onOpenChange={setOpen}
        name={name}
        isLive={status === 'active'}
        url={orderLinkPublicUrl(storefront, token, settings)}
        token={token}
      />
    </>
  )
}
