/** A sine wave: its frequency in Hz, when it starts and how long it lasts in seconds, and how loud it gets. */
type ToneNote = [frequency: number, at: number, duration: number, gain?: number]

const QUIET = 0.0001
const LOUD = 0.14

let context: AudioContext | null | undefined

/** The page's one audio context, or null where there is no sound. */
function getAudioContext() {
  if (context === undefined) {
    try {
      context = new AudioContext()
    } catch {
      context = null
    }
  }
  if (context && context.state !== 'running') context.resume().catch(() => {})
  return context
}

function playNotes(notes: ToneNote[]) {
  // Before the first press the browser would keep every tone, and play them all at that press.
  if (navigator.userActivation?.hasBeenActive === false) return
  const audio = getAudioContext()
  if (!audio) return
  const now = audio.currentTime
  for (const [frequency, at, duration, gain = LOUD] of notes) {
    const start = now + at
    const wave = audio.createOscillator()
    const volume = audio.createGain()
    wave.frequency.value = frequency
    volume.gain.setValueAtTime(QUIET, start)
    volume.gain.exponentialRampToValueAtTime(gain, start + 0.008)
    volume.gain.exponentialRampToValueAtTime(QUIET, start + duration)
    wave.connect(volume).connect(audio.destination)
    wave.start(start)
    wave.stop(start + duration + 0.02)
  }
}

const tone =
  (...notes: ToneNote[]) =>
  () => {
    // What the sound is for shows first, in the same frame.
    setTimeout(playNotes, 16, notes)
  }

export const sounds = {
  click: tone([1200, 0, 0.05, 0.09]),
  clickLow: tone([750, 0, 0.05, 0.09]),
  remove: tone([620, 0, 0.07, 0.1], [420, 0.06, 0.12, 0.1]),
  saleComplete: tone([523, 0, 0.12], [784, 0.1, 0.2]),
  newOrder: tone([880, 0, 0.15], [1108, 0.1, 0.2]),
  paymentReceived: tone([660, 0, 0.09], [880, 0.09, 0.09], [1046, 0.18, 0.22]),
  alert: tone([740, 0, 0.18]),
}

export function playNotificationSound(action?: string) {
  if (action === 'payment.received' || action === 'payment_link.paid') sounds.paymentReceived()
  else if (action === 'order.placed') sounds.newOrder()
  else sounds.alert()
}

const PRESSES = ['pointerup', 'keydown']

/** For so many milliseconds a press has the phone for itself: the first context takes as long as a panel takes to open. */
const AFTER_PRESS = 300

/** Browsers allow sound only after a press, and not after each kind of it: so every press tries, until there is sound. */
const unlockSound = () =>
  setTimeout(() => {
    const audio = getAudioContext()
    if (audio && audio.state !== 'running') return
    for (const press of PRESSES) window.removeEventListener(press, unlockSound)
  }, AFTER_PRESS)

// Later tones then come through, though nobody pressed anything for them.
if (typeof window !== 'undefined') {
  for (const press of PRESSES) window.addEventListener(press, unlockSound)
}
