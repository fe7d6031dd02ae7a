const UNITS = ['B', 'KB', 'MB', 'GB']

/** 1536 gives "1.5 KB". */
export function formatFileSize(bytes: number | null | undefined) {
  if (!bytes) return '0 B'
  const power = Math.min(Math.floor(Math.log2(bytes) / 10), UNITS.length - 1)
  return `${(bytes / 1024 ** power).toFixed(power && 1)} ${UNITS[power]}`
}
