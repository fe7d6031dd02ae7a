import { onTestFinished, vi } from 'vitest'

interface Download {
  name: string
  content: Blob
}

/** Collects the files that the page hands to the user, in place of saving them. */
export function watchDownloads(): Download[] {
  const files: Download[] = []
  const contents = new Map<string, Blob>()
  const create = vi.spyOn(URL, 'createObjectURL').mockImplementation((content) => {
    const address = `blob:file-${contents.size}`
    contents.set(address, content as Blob)
    return address
  })
  const click = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function (this: HTMLAnchorElement) {
    const content = contents.get(this.href)
    if (content) files.push({ name: this.download, content })
  })
  onTestFinished(() => {
    create.mockRestore()
    click.mockRestore()
  })
  return files
}
