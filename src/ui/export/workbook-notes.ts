import { tag, xmlText } from './xml'

/** A note that pops up over a cell: "A1", and the same place counted from 0. */
export interface CellNote {
  place: string
  row: number
  column: number
  text: string
}

/** What the notes say. */
export const notesXml = (notes: CellNote[], namespace: string) =>
  tag(
    'comments',
    { xmlns: namespace },
    tag('authors', {}, tag('author')),
    tag(
      'commentList',
      {},
      ...notes.map(({ place, text }) =>
        tag('comment', { ref: place, authorId: 0 }, tag('text', {}, tag('t', {}, xmlText(text)))),
      ),
    ),
  )

/** The boxes that show them: without these some programs keep the notes to themselves. */
export const noteShapesXml = (notes: CellNote[]) =>
  tag(
    'xml',
    {
      'xmlns:v': 'urn:schemas-microsoft-com:vml',
      'xmlns:o': 'urn:schemas-microsoft-com:office:office',
      'xmlns:x': 'urn:schemas-microsoft-com:office:excel',
    },
    tag('v:shapetype', { id: 'note', coordsize: '21600,21600', 'o:spt': 202, path: 'm,l,21600r21600,l21600,xe' }),
    ...notes.map(({ row, column }, at) =>
      tag(
        'v:shape',
        { id: `note${at}`, type: '#note', style: 'position:absolute;visibility:hidden', fillcolor: '#ffffe1' },
        tag(
          'x:ClientData',
          { ObjectType: 'Note' },
          tag('x:Anchor', {}, [column + 1, 8, row, 4, column + 2, 40, row + 2, 0].join(', ')),
          tag('x:Row', {}, String(row)),
          tag('x:Column', {}, String(column)),
        ),
      ),
    ),
  )
