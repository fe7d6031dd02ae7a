/*
 * Puts the five print documents on tabs over one shared form, with a save and a restore that touch
 * only the open tab. The entry in PRINT_TABS gives the texts and the setting names for both. Edits
 * stay in the form when the tab changes, while a change of the logo is held beside it until an
 * invoice save succeeds. Restoring only fills the form, so storing the defaults takes a save as
 * well.
 */
import { RotateCcw } from 'lucide-react'
import { useState } from 'react'
import type { MediaRef } from '@/data/catalogue/media'
import type { SettingsChange } from '@/data/settings/settings'
import { EMPTY, type StoreSettings } from '@/data/settings/settings-defaults'
import { Button } from '@/ui/base/button'
import { Tabs, TabsContent, TabsList, TabsTrigger } from '@/ui/base/tabs'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { SettingsCard, SettingsPage } from '@/ui/settings/settings-card'
import { useSettingsForm } from '@/ui/settings/settings-form'
import { InvoiceTab } from './invoice-tab'
import { PrintFormProvider } from './print-form'
import { PRINT_TABS, type PrintTab } from './print-tabs'
import { BarcodeTab, QrTab } from './product-label-tabs'
import { ReceiptTab } from './receipt-tab'
import { ShippingTab } from './shipping-tab'

/** Paper, type and content of all that the dashboard prints. Each tab saves its own document; a preview shows it before. */
export default function PrintSettingsPage() {
  const form = useSettingsForm()
  const [tab, setTab] = useState<PrintTab>('shipping')
  const [restoring, setRestoring] = useState(false)
  // The logo needs its own state because the form knows only its address, while a save has to send
  // a media id or a request for removal.
  const { logo, setLogo, logoChange, keepLogo } = useInvoiceLogo(form)
  // The fallback to the first tab is there for the type, as find may return undefined.
  const { title, description, savedLabel, keys } = PRINT_TABS.find(({ value }) => value === tab) ?? PRINT_TABS[0]

  // The functions used here belong to the render in which the save began. keepLogo therefore knows
  // which logo was sent, even if another was chosen in the meantime.
  const save = async () => {
    // Only the invoice tab adds anything. A logo change that is waiting is not sent by a save on
    // another tab, and stays waiting.
    const extra = (values: StoreSettings) => (tab === 'invoice' ? { ...trimmed(values), ...logoChange } : {})
    // After a failed save the logo change is kept, so the next attempt sends it again.
    if ((await form.save(keys, savedLabel, extra)) && tab === 'invoice') keepLogo()
  }
  const restore = () => {
    // Goes over the open tab's names only. The logo's address is not among them, so restoring the
    // invoice leaves the logo as it is.
    for (const key of keys) form.setValue(key, EMPTY[key as keyof typeof EMPTY], { shouldDirty: true })
    setRestoring(false)
  }
  return (
    <SettingsPage
      title="Print Settings"
      description="Paper, size, type and content for everything the dashboard prints — shipping labels, product barcodes, invoices and the POS sale receipt."
      crumbs={[{ label: 'Settings', href: '/dashboard/settings' }, { label: 'Printing' }]}
      form={form}
    >
      <PrintFormProvider value={form}>
        <SettingsCard title={title} description={description} onSave={save} saving={form.saving}>
          <Tabs value={tab} onValueChange={(next) => setTab(next as PrintTab)}>
            <div className="flex items-center justify-between gap-3 border-b px-4 py-3 max-md:flex-wrap">
              <TabsList aria-label="Print settings section" className="min-w-0">
                {PRINT_TABS.map((one) => (
                  <TabsTrigger key={one.value} value={one.value}>
                    {one.title}
                  </TabsTrigger>
                ))}
              </TabsList>
              <Button variant="outline" size="sm" onClick={() => setRestoring(true)}>
                <RotateCcw aria-hidden />
                Restore defaults
              </Button>
            </div>
            <TabsContent value="shipping">
              <ShippingTab />
            </TabsContent>
            <TabsContent value="barcode">
              <BarcodeTab />
            </TabsContent>
            <TabsContent value="qr">
              <QrTab />
            </TabsContent>
            <TabsContent value="invoice">
              <InvoiceTab logo={logo} onLogoChange={setLogo} />
            </TabsContent>
            <TabsContent value="receipt">
              <ReceiptTab onInvoice={() => setTab('invoice')} />
            </TabsContent>
          </Tabs>
        </SettingsCard>
      </PrintFormProvider>
      <ConfirmDialog
        open={restoring}
        onOpenChange={setRestoring}
        title={`Restore ${title.toLowerCase()} defaults?`}
        description="Every setting on this tab goes back to the shipped default. Nothing is saved until you press Save changes, so you can still back out."
        confirmLabel="Restore defaults"
        onConfirm={restore}
      />
    </SettingsPage>
  )
}

/** Blank lines of an invoice are stored as none. */
const trimmed = ({ invoice_display_name, invoice_footer_text }: StoreSettings): SettingsChange => ({
  invoice_display_name: invoice_display_name?.trim() || null,
  invoice_footer_text: invoice_footer_text?.trim() || null,
})

/** The logo is stored by its file's id, and shown by its address. */
function useInvoiceLogo({ watch, setValue }: ReturnType<typeof useSettingsForm>) {
  /** Undefined while the stored logo stays, null once it was removed. */
  const [changed, setLogo] = useState<MediaRef | null>()
  // A stored logo is shown with id 0 because only its address is known here. That id is never
  // sent, since logoChange looks at the changed logo alone.
  const stored = watch('invoice_logo_url')
  // Three cases run through this object. Undefined shows the stored logo and sends nothing; a new
  // logo with id 7 is shown and sends invoice_logo_media_id 7; null shows none and sends
  // remove_invoice_logo.
  return {
    logo: changed === undefined ? (stored ? { id: 0, url: stored } : null) : changed,
    setLogo,
    logoChange: changed ? { invoice_logo_media_id: changed.id } : changed === null ? { remove_invoice_logo: true } : {},
    /** After a save the new logo is the stored one. */
    keepLogo: () => {
      // The address goes into the form before the change is dropped, or the old logo would come
      // back. If nothing had changed when the save began and "Remove" was pressed during it, this
      // is skipped, and the null below differs from undefined and stays.
      if (changed !== undefined) setValue('invoice_logo_url', changed?.url ?? null)
      // What was changed while the save ran waits for the next one.
      setLogo((current) => (current === changed ? undefined : current))
    },
  }
}
