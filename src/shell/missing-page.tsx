import { NoSuchPage } from './not-found-page'

/** Stands at any address of the dashboard without a screen. */
const MissingPage = () => <NoSuchPage className="min-h-[60dvh] border-none" />

export default MissingPage
