const KEY = 'app_lock'

/** Whether this phone asks for its owner. It belongs to the phone, whoever is signed in. */
export const lockPreference = {
  isOn: () => localStorage.getItem(KEY) === '1',
  turnOn: () => localStorage.setItem(KEY, '1'),
  turnOff: () => localStorage.removeItem(KEY),
}
