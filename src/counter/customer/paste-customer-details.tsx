/*
 * Reads an order message into a name, a phone and an address, shows them as chips, and passes them
 * on when Fill is pressed or text is pasted. An address is first sent to be matched to a place,
 * and `onFill` waits for that answer; without an address it runs at once. Where no place was
 * found, the AI button appears, and its result goes through `onLocation` alone. `lastMatch` ties a
 * place to the address it was found for, so an edited address drops the old result.
 */
import { Sparkles } from 'lucide-react'
import { useId, useState } from 'react'
import { type Location, useMatchLocation } from '@/data/delivery/locations'
import { ApiError } from '@/lib/api'
import { toast } from '@/lib/toast'
import { Button } from '@/ui/base/button'
import { Label } from '@/ui/base/label'
import { Textarea } from '@/ui/base/textarea'
import { cn } from '@/ui/cn'
import { type CustomerDetails, parseCustomerDetails } from './parse-customer-details'
import { ParsedFieldChip } from './parsed-field-chip'

/** What a pasted message fills in. */
export interface CustomerFill extends CustomerDetails {
  /** Where the address lies, if the server knows the place. */
  location: Location | null
  /** The message itself. */
  raw: string
}

interface PasteCustomerDetailsProps {
  /**
   * Called with a null location where the address is absent or matched no place. A failed match
   * request does not call it at all.
   */
  onFill: (fill: CustomerFill) => void
  /** The place that was found by AI, after a fill without one. */
  onLocation: (location: Location) => void
  /** What the box begins with, and where that text's address lies. */
  defaultText?: string
  defaultLocation?: Location | null
  /** The caller still works on the last fill. */
  busy?: boolean
  className?: string
}

const SAMPLE = 'Name: নুসরাত জাহান\nPhone: 01712345678\nAddress: House 14, Dhanmondi, Dhaka'

/** Takes an order message as the customer wrote it, and fills in whom it is from and where the parcel goes. */
export function PasteCustomerDetails({
  onFill,
  onLocation,
  defaultText = '',
  defaultLocation = null,
  busy = false,
  className,
}: PasteCustomerDetailsProps) {
  const id = useId()
  // Takes the default only on the first render; a later change of `defaultText` does not reach the
  // box.
  const [text, setText] = useState(defaultText)
  // Parsed anew at each render, so the chips and the Fill button follow the typing.
  const details = parseCustomerDetails(text)
  // Starts from the default text's own address, so a box opened on a message that was matched
  // before shows its area, or the AI button, without another request.
  const [lastMatch, setLastMatch] = useState({ address: details.address, location: defaultLocation })
  // Two mutations of the same kind keep their pending states apart: one spins Fill, the other the
  // AI button.
  const match = useMatchLocation()
  const matchWithAi = useMatchLocation()
  const isBlank = !text.trim()
  const isEmpty = !details.name && !details.phone && !details.address
  const isFilling = busy || match.isPending
  // No other message can take the place of the one that is still being read.
  const isReading = isFilling || matchWithAi.isPending
  // Filled with "House 14", then edited to "House 15", the addresses differ and the area chip
  // disappears until the next fill. The check for an empty address is needed because an empty box
  // would equal the initial `lastMatch`.
  const isMatched = details.address !== '' && details.address === lastMatch.address

  // Takes the text as an argument because a paste calls it right after `setText`, when `text`
  // still holds the old message.
  const fill = (raw: string) => {
    const found = parseCustomerDetails(raw)
    const { name, phone, address } = found
    if (!name && !phone && !address) return toast.error('No name, phone or address found in that text')
    // The shared end of both paths, with and without an address. The toast names only the parts
    // that were found, as in "Filled name · phone".
    const finish = (location: Location | null) => {
      setLastMatch({ address, location })
      onFill({ ...found, location, raw })
      const parts = [name && 'name', phone && 'phone', address && 'address', location?.path]
      toast.success(`Filled ${parts.filter(Boolean).join(' · ')}`)
    }
    if (!address) return finish(null)
    match.mutate(
      { text: address },
      { onSuccess: finish, onError: () => toast.error('Could not read that — fill the fields in below') },
    )
  }

  // Works on the address alone and leaves name and phone as they are. The box is read-only until
  // the answer comes, so the address cannot change meanwhile.
  const mapWithAi = () => {
    const { address } = details
    matchWithAi.mutate(
      { text: address, withAi: true },
      {
        onSuccess: (location) => {
          // A null answer is stored too; the AI button then stays for another try.
          setLastMatch({ address, location })
          if (!location) return toast.error("The AI couldn't place that address either — pick the area by hand")
          onLocation(location)
          toast.success(`Found ${location.path}`)
        },
        // Status 402 means that payment is required, so the server's own message is shown in place
        // of the general advice.
        onError: (error) =>
          toast.error(
            error instanceof ApiError && error.status === 402
              ? error.message
              : "Couldn't read that address — pick the area by hand",
          ),
      },
    )
  }

  return (
    <div className={cn('grid gap-2', className)}>
      <div className="flex items-center justify-between gap-2">
        <Label htmlFor={id}>Paste customer details</Label>
        <div className="flex gap-2">
          {isMatched && !lastMatch.location && (
            <Button
              variant="outline"
              size="sm"
              loading={matchWithAi.isPending}
              disabled={isFilling}
              title="Ask the AI assistant to work out the district and upazila. Charged to your wallet at the AI assistant rate."
              onClick={mapWithAi}
            >
              {!matchWithAi.isPending && <Sparkles aria-hidden />}
              Map with AI
            </Button>
          )}
          <Button
            variant="outline"
            size="sm"
            loading={isFilling}
            disabled={isReading || isEmpty}
            onClick={() => fill(text)}
          >
            Fill
          </Button>
        </div>
      </div>
      <Textarea
        id={id}
        rows={3}
        placeholder={SAMPLE}
        value={text}
        readOnly={isReading}
        aria-invalid={!isBlank && isEmpty}
        onChange={(event) => setText(event.target.value)}
        onPaste={(event) => {
          const pasted = event.clipboardData.getData('text')
          // Leaves before `preventDefault`, so a blank paste is handled by the browser as usual.
          if (isReading || !pasted.trim()) return
          // Stops the browser from inserting at the cursor: a pasted message replaces the whole
          // text instead of mixing with the former one.
          event.preventDefault()
          setText(pasted)
          fill(pasted)
        }}
      />
      {!isBlank && (
        <div className="flex flex-wrap gap-1.5">
          <ParsedFieldChip label="Name" value={details.name} />
          <ParsedFieldChip label="Phone" value={details.phone && `+${details.phone}`} />
          <ParsedFieldChip label="Address" value={details.address} />
          {isMatched && <ParsedFieldChip label="Area" value={lastMatch.location?.path ?? ''} />}
        </div>
      )}
    </div>
  )
}
