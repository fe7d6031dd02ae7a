/** Marks a toolbar button whose filter or sort shapes the list. */
export const ActiveDot = () => <span aria-hidden className="size-1.5 rounded-full bg-primary" />
