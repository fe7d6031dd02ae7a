/*
 * Writes the XML parts of a one-sheet .xlsx file as text and zips them. `buildWorkbook` leads: it
 * gathers the notes, has `sheetXml` write the cells, and then turns the styles met on the way into
 * the styles part, so the sheet must come before the styles. Parts find each other through ids in
 * the relation files, and each id has to match the one written in the part that uses it. Notes and
 * a picture bring parts of their own, which are left out together with their relations when there
 * are none.
 */
import { loadZip } from '@/ui/loaders'
import type { ImageData64 } from './image-data'
import { type CellNote, noteShapesXml, notesXml } from './workbook-notes'
import { tag, xmlText } from './xml'

/** Colours are eight hexadecimal digits, the first two of them for opacity. */
export interface CellStyle {
  /**
   * What a style leaves out falls back in `stylesXml`: 11 points, black, not bold, no ground and
   * no line.
   */
  size?: number
  bold?: boolean
  color?: string
  fill?: string
  /** The colour of a thin line below the cell. */
  rule?: string
  align?: 'left' | 'center' | 'right'
}

export interface SheetRow {
  /**
   * The place in the list decides the column, so a gap needs an empty cell. Finite numbers are
   * stored as numbers, all else as text.
   */
  cells: { value: string | number; style?: CellStyle; note?: string }[]
  /** In points. */
  height?: number
  /** Its one cell reaches across all columns. */
  isWide?: boolean
}

export interface Sheet {
  /**
   * Nothing here shortens or checks it: the caller must keep to what a sheet's name may hold, as
   * `sheetName` in excel.ts does.
   */
  name: string
  creator: string
  /** Column widths in characters. */
  widths: number[]
  rows: SheetRow[]
  /** So many rows stay in view while the others scroll. */
  frozen: number
  /** Stands at the top of its column, counted from 0. */
  picture?: ImageData64 & { column: number }
}

// An .xlsx file is a zip of XML parts that refer to each other.

const FORMATS = 'http://schemas.openxmlformats.org'
const MAIN = `${FORMATS}/spreadsheetml/2006/main`
const RELATIONS = `${FORMATS}/officeDocument/2006/relationships`
const SHEET_TYPE = 'application/vnd.openxmlformats-officedocument.spreadsheetml'
/**
 * The most that Excel lets one cell hold; longer texts are cut.
 */
const MOST_CHARACTERS = 32_767

/**
 * `Id` is what the referring part writes as its `r:id` or `r:embed`. `Target` is a path from that
 * part's folder, hence the "../" in those of the sheet and the drawing.
 */
const relation = (Id: string, type: string, Target: string) =>
  tag('Relationship', { Id, Type: `${FORMATS}/${type}`, Target })

const relations = (...inside: string[]) =>
  tag('Relationships', { xmlns: `${FORMATS}/package/2006/relationships` }, ...inside)

/** 0 gives "A", 26 gives "AA". */
const columnName = (index: number): string =>
  (index >= 26 ? columnName(Math.floor(index / 26) - 1) : '') + String.fromCharCode(65 + (index % 26))

/** Every style has a font, a fill and a border of its own, under its own number. */
function stylesXml(styles: CellStyle[]) {
  const fill = (patternType: string, ...colour: string[]) =>
    tag('fill', {}, tag('patternFill', { patternType }, ...colour))
  const fonts = styles.map(({ size = 11, bold, color: rgb = 'FF000000' }) =>
    tag(
      'font',
      {},
      bold ? '<b/>' : '',
      tag('sz', { val: size }),
      tag('color', { rgb }),
      tag('name', { val: 'Calibri' }),
    ),
  )
  // A solid pattern is painted in its foreground colour, so the ground goes there.
  const fills = styles.map((style) => (style.fill ? fill('solid', tag('fgColor', { rgb: style.fill })) : fill('none')))
  // A style without a rule still gets an empty border, or the numbers of all later ones would
  // shift.
  const borders = styles.map(({ rule: rgb }) =>
    tag('border', {}, rgb ? tag('bottom', { style: 'thin' }, tag('color', { rgb })) : ''),
  )
  // The position in this list is the number that cells carry. Style 3 takes font 3 and border 3
  // but fill 5, behind the two fixed fills.
  const formats = styles.map(({ align: horizontal }, number) => {
    const alignment = tag('alignment', { horizontal, vertical: 'center' })
    return tag('xf', { xfId: 0, fontId: number, fillId: number + 2, borderId: number, applyAlignment: 1 }, alignment)
  })
  // The format prescribes the order of these groups, so they can't be rearranged.
  return tag(
    'styleSheet',
    { xmlns: MAIN },
    tag('fonts', {}, ...fonts),
    // The format keeps the first two fills for itself.
    tag('fills', {}, fill('none'), fill('gray125'), ...fills),
    tag('borders', {}, ...borders),
    tag('cellStyleXfs', {}, tag('xf')),
    tag('cellXfs', {}, ...formats),
    tag('cellStyles', {}, tag('cellStyle', { name: 'Normal', xfId: 0, builtinId: 0 })),
  )
}

/**
 * `Number.isFinite` doesn't convert, so the text "01712" stays text and keeps its zero; NaN and
 * Infinity become text too. Texts stand in the cell itself, which spares a part for shared
 * strings, and `preserve` keeps blanks at their ends.
 */
function cellXml(place: string, value: string | number, style: number) {
  if (Number.isFinite(value)) return tag('c', { r: place, s: style }, tag('v', {}, String(value)))
  // Cut before escaping: the other way round, the cut could split an escaped sign such as "&amp;"
  // and break the XML.
  const text = xmlText(String(value).slice(0, MOST_CHARACTERS))
  return tag('c', { r: place, s: style, t: 'inlineStr' }, tag('is', {}, tag('t', { 'xml:space': 'preserve' }, text)))
}

function sheetXml({ widths, rows, frozen }: Sheet, numberOf: (style?: CellStyle) => number) {
  // Holds row numbers counted from 1. In a table of one column there is nothing to merge, and a
  // merge of a single cell would be invalid.
  const wide = rows.flatMap(({ isWide }, at) => (isWide && widths.length > 1 ? [at + 1] : []))
  const lastColumn = columnName(widths.length - 1)
  // With 5 frozen rows the split lies below row 5 and the scrolling part begins at A6.
  const pane = { ySplit: frozen, topLeftCell: `A${frozen + 1}`, activePane: 'bottomLeft', state: 'frozen' }
  // The order of the elements is fixed by the format: views, columns, rows, merges, drawing,
  // notes. Asking `numberOf` for each cell also registers its style, so this has to run before the
  // styles are written.
  return tag(
    'worksheet',
    { xmlns: MAIN, 'xmlns:r': RELATIONS },
    tag('sheetViews', {}, tag('sheetView', { workbookViewId: 0 }, tag('pane', pane))),
    tag('cols', {}, ...widths.map((width, at) => tag('col', { min: at + 1, max: at + 1, width, customWidth: 1 }))),
    tag(
      'sheetData',
      {},
      ...rows.map(({ cells, height }, at) =>
        tag(
          'row',
          { r: at + 1, ht: height, customHeight: height && 1 },
          ...cells.map(({ value, style }, column) => cellXml(columnName(column) + (at + 1), value, numberOf(style))),
        ),
      ),
    ),
    wide.length
      ? tag('mergeCells', {}, ...wide.map((row) => tag('mergeCell', { ref: `A${row}:${lastColumn}${row}` })))
      : '',
    tag('drawing', { 'r:id': 'drawing' }),
    notesOf(rows).length ? tag('legacyDrawing', { 'r:id': 'shapes' }) : '',
  )
}

/**
 * The second column of the fifth row gives place "B5" with row 4 and column 1. The sheet and
 * `buildWorkbook` both ask here, so they agree on whether there are notes.
 */
const notesOf = (rows: SheetRow[]): CellNote[] =>
  rows.flatMap(({ cells }, row) =>
    cells.flatMap(({ note }, column) =>
      note ? [{ place: columnName(column) + (row + 1), row, column, text: note }] : [],
    ),
  )

function drawingXml(picture: Sheet['picture']) {
  const names = {
    xmlns: `${FORMATS}/drawingml/2006/spreadsheetDrawing`,
    'xmlns:a': `${FORMATS}/drawingml/2006/main`,
    'xmlns:r': RELATIONS,
  }
  // The sheet refers to its drawing in any case, so without a picture the part must still exist,
  // only empty.
  if (!picture) return tag('wsDr', names)
  // Lengths count in parts of an inch, 9525 to the pixel.
  const size = { cx: Math.round(picture.w * 9525), cy: Math.round(picture.h * 9525) }
  // The keys become elements in this very order, which the format demands. Just the upper left
  // corner is tied to a cell; the size is given apart, so column widths don't stretch the picture.
  const place = { col: picture.column, colOff: 0, row: 0, rowOff: 0 }
  const frame = tag('a:xfrm', {}, tag('a:off', { x: 0, y: 0 }), tag('a:ext', size))
  return tag(
    'wsDr',
    names,
    tag(
      'oneCellAnchor',
      {},
      tag('from', {}, ...Object.entries(place).map(([name, value]) => tag(name, {}, String(value)))),
      tag('ext', size),
      tag(
        'pic',
        {},
        tag('nvPicPr', {}, tag('cNvPr', { id: 1, name: 'Logo' }), tag('cNvPicPr')),
        tag('blipFill', {}, tag('a:blip', { 'r:embed': 'picture' }), tag('a:stretch', {}, tag('a:fillRect'))),
        tag('spPr', {}, frame, tag('a:prstGeom', { prst: 'rect' }, tag('a:avLst'))),
      ),
      tag('clientData'),
    ),
  )
}

/**
 * The time is UTC without fractions: "2026-02-03T14:05:09.123Z" is cut to 19 characters and gets
 * its "Z" back.
 */
const coreXml = (creator: string) =>
  tag(
    'cp:coreProperties',
    {
      'xmlns:cp': `${FORMATS}/package/2006/metadata/core-properties`,
      'xmlns:dc': 'http://purl.org/dc/elements/1.1/',
      'xmlns:dcterms': 'http://purl.org/dc/terms/',
      'xmlns:xsi': 'http://www.w3.org/2001/XMLSchema-instance',
    },
    tag('dc:creator', {}, xmlText(creator)),
    tag('dcterms:created', { 'xsi:type': 'dcterms:W3CDTF' }, `${new Date().toISOString().slice(0, 19)}Z`),
  )

/** Each part of the file with what it is. Simple readers look for these very names. */
const PARTS = {
  '/xl/workbook.xml': `${SHEET_TYPE}.sheet.main+xml`,
  '/xl/worksheets/sheet1.xml': `${SHEET_TYPE}.worksheet+xml`,
  '/xl/styles.xml': `${SHEET_TYPE}.styles+xml`,
  '/xl/drawings/drawing1.xml': 'application/vnd.openxmlformats-officedocument.drawing+xml',
  '/xl/comments1.xml': `${SHEET_TYPE}.comments+xml`,
  '/docProps/core.xml': 'application/vnd.openxmlformats-package.core-properties+xml',
}

/**
 * Relations, pictures and note shapes are known by their extension, the other parts by name. The
 * comments are listed only when they are written, as a listed part has to be in the zip.
 */
const contentsXml = (hasNotes: boolean) =>
  tag(
    'Types',
    { xmlns: `${FORMATS}/package/2006/content-types` },
    tag('Default', { Extension: 'rels', ContentType: 'application/vnd.openxmlformats-package.relationships+xml' }),
    tag('Default', { Extension: 'png', ContentType: 'image/png' }),
    tag('Default', { Extension: 'vml', ContentType: 'application/vnd.openxmlformats-officedocument.vmlDrawing' }),
    ...Object.entries(PARTS)
      .filter(([name]) => hasNotes || !name.includes('comments'))
      .map(([PartName, ContentType]) => tag('Override', { PartName, ContentType })),
  )

/** Writes an .xlsx file that holds one sheet. */
export async function buildWorkbook(sheet: Sheet): Promise<Blob> {
  const { strToU8, zipSync } = await loadZip()
  // Style 0 is the sheet's own, by whose letters columns are measured.
  const styles = new Map([['{}', 0]])
  // Equal styles share a number: the first new one gets 1, the next 2, and an empty one 0. Fields
  // that are undefined vanish in the JSON, so a row without a stripe matches a style that has no
  // `fill` at all. The same fields in another order count as a new style.
  const numberOf = (style: CellStyle = {}) => {
    const key = JSON.stringify(style)
    styles.set(key, styles.get(key) ?? styles.size)
    return styles.get(key) as number
  }
  const { picture } = sheet
  const notes = notesOf(sheet.rows)
  // The entries are worked out from top to bottom, and the sheet fills `styles` while it is
  // written. Moved above the sheet, the styles part would know style 0 alone, and cells would
  // point to numbers that don't exist. Without notes the spread of 0 adds nothing.
  const parts = {
    '[Content_Types].xml': contentsXml(notes.length > 0),
    '_rels/.rels': relations(
      relation('workbook', 'officeDocument/2006/relationships/officeDocument', 'xl/workbook.xml'),
      relation('core', 'package/2006/relationships/metadata/core-properties', 'docProps/core.xml'),
    ),
    'docProps/core.xml': coreXml(sheet.creator),
    'xl/workbook.xml': tag(
      'workbook',
      { xmlns: MAIN, 'xmlns:r': RELATIONS },
      tag('sheets', {}, tag('sheet', { name: sheet.name, sheetId: 1, 'r:id': 'sheet' })),
    ),
    'xl/_rels/workbook.xml.rels': relations(
      relation('sheet', 'officeDocument/2006/relationships/worksheet', 'worksheets/sheet1.xml'),
      relation('styles', 'officeDocument/2006/relationships/styles', 'styles.xml'),
    ),
    'xl/worksheets/sheet1.xml': sheetXml(sheet, numberOf),
    'xl/worksheets/_rels/sheet1.xml.rels': relations(
      relation('drawing', 'officeDocument/2006/relationships/drawing', '../drawings/drawing1.xml'),
      ...(notes.length
        ? [
            relation('notes', 'officeDocument/2006/relationships/comments', '../comments1.xml'),
            relation('shapes', 'officeDocument/2006/relationships/vmlDrawing', '../drawings/notes.vml'),
          ]
        : []),
    ),
    ...(notes.length && {
      'xl/comments1.xml': notesXml(notes, MAIN),
      'xl/drawings/notes.vml': noteShapesXml(notes),
    }),
    'xl/styles.xml': stylesXml([...styles.keys()].map((key) => JSON.parse(key))),
    'xl/drawings/drawing1.xml': drawingXml(picture),
    'xl/drawings/_rels/drawing1.xml.rels': relations(
      picture ? relation('picture', 'officeDocument/2006/relationships/image', '../media/image1.png') : '',
    ),
  }
  // Each part so far is text and gets the XML declaration in front; `strToU8` encodes it as the
  // UTF-8 that this line promises.
  const files = Object.fromEntries(
    Object.entries(parts).map(([name, text]) => [name, strToU8(`<?xml version="1.0" encoding="UTF-8"?>${text}`)]),
  )
  // Added afterwards because it is bytes: a declaration in front would spoil the PNG. The name
  // must match the target in the drawing's relations.
  if (picture) files['xl/media/image1.png'] = toBytes(picture.dataUrl)
  return new Blob([zipSync(files)], { type: `${SHEET_TYPE}.sheet` })
}

/**
 * Takes a base64 data address, as `loadLogo` makes it. `atob` gives one character per byte, with
 * codes from 0 to 255.
 */
const toBytes = (dataUrl: string) => Uint8Array.from(atob(dataUrl.split(',')[1]), (sign) => sign.charCodeAt(0))
