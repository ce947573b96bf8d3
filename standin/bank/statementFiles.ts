/*
 * Turns a title and rows into a PDF or a workbook, and packs the bytes as base64 with a file name.
 * The PDF is put together as text: rows become lines of fixed width, lines become pages, and pages
 * become numbered objects whose positions are listed at the end. The workbook is a zip of small
 * XML parts that refer to each other by name.
 */
import { strToU8, zipSync } from 'fflate';
import type { BankFile } from '../../src/bank/answers.ts';

/** The statement of a period: what it is about, and a line for each movement. */
interface Sheet {
  title: string;
  /** Texts and, in a spreadsheet, numbers. */
  rows: (string | number)[][];
}

/**
 * With the title and an empty line a page has 50 lines. At 14 points each, counted down from 790,
 * the last one stands at 90, still on the page.
 */
const linesOnPage = 48;
/** Widths of the columns in a type whose letters are all equally wide; amounts are aligned to the right. */
const widths = [13, 38, 14, 14];

/** A picture, as the bank's own documents have: web views draw it in another way than text and lines. */
const brandBand =
  '<</Type/XObject/Subtype/Image/Width 2/Height 1/ColorSpace/DeviceRGB/BitsPerComponent 8/Filter/ASCIIHexDecode/Length 13>>stream\n0B5E570B5E57>\nendstream';

/** Writes a statement as a PDF. */
function writePdf({ title, rows }: Sheet): Uint8Array {
  // Needs no separators, since each cell is padded to its column. A full line has 79 characters,
  // which take 474 points in 10-point Courier.
  const lines = rows.map((row) => row.map(cell).join(''));
  const pages: string[][] = [];
  for (let start = 0; start < lines.length; start += linesOnPage) {
    pages.push([title, '', ...lines.slice(start, start + linesOnPage)]);
  }
  // Objects 1 to 4 are the catalog, the page list, the font and the band. Each page then takes two
  // numbers, one for itself and one for its text: the second page is 7 and its text 8. Another
  // object before the pages would shift this number.
  const firstPage = 5;
  const pageIds = pages.map((_page, index) => `${firstPage + 2 * index} 0 R`);
  const objects = [
    '<</Type/Catalog/Pages 2 0 R>>',
    `<</Type/Pages/Kids[${pageIds.join(' ')}]/Count ${pages.length}>>`,
    '<</Type/Font/Subtype/Type1/BaseFont/Courier>>',
    brandBand,
    ...pages.flatMap((page, index) => {
      // The picture is stretched to a band of 495 by 4 points, and q and Q keep that scaling away
      // from the text. The ' operator moves down a line before it shows the text.
      const text = `q 495 0 0 4 50 810 cm/Band Do Q BT/F1 10 Tf 14 TL 50 790 Td${page.map((line) => `(${escapePdf(line)})'`).join('\n')} ET`;
      return [
        `<</Type/Page/Parent 2 0 R/MediaBox[0 0 595 842]/Resources<</Font<</F1 3 0 R>>/XObject<</Band 4 0 R>>>>/Contents ${firstPage + 2 * index + 1} 0 R>>`,
        `<</Length ${text.length}>>stream\n${text}\nendstream`,
      ];
    }),
  ];
  let file = '%PDF-1.4\n';
  const places = objects.map((object, index) => {
    // Has to be read before the object is appended. Every character becomes one byte in the end,
    // so the length of the text is also the offset in the file.
    const place = file.length;
    file += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(place).padStart(10, '0')} 00000 n \n`;
  });
  // Entry 0 is the fixed start of the list of free objects, hence the one more in the counts. Each
  // entry must be exactly 20 bytes long, including the space before the line break.
  const table = `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${places.join('')}`;
  // The table isn't part of the file text yet, so the length is the position where the table will
  // begin.
  const end = `trailer<</Size ${objects.length + 1}/Root 1 0 R>>\nstartxref\n${file.length}\n%%EOF`;
  return strToU8(file + table + end, true);
}

/**
 * Text is cut one character short of its column, so a space always remains before the next.
 * Numbers get two decimals and are not cut: 1234.5 becomes 1234.50.
 */
function cell(value: string | number, column: number): string {
  const text = typeof value === 'number' ? value.toFixed(2) : value.slice(0, widths[column] - 1);
  return column < 2 ? text.padEnd(widths[column]) : text.padStart(widths[column]);
}

/**
 * Anything outside printable ASCII becomes a question mark, which keeps one byte for each
 * character. Backslashes and brackets need a backslash, because brackets delimit a text in a PDF.
 */
const escapePdf = (text: string) => text.replace(/[^ -~]/g, '?').replace(/[\\()]/g, '\\$&');

const main = 'http://schemas.openxmlformats.org/spreadsheetml/2006/main';
const office = 'http://schemas.openxmlformats.org/officeDocument/2006/relationships';
const parts = 'http://schemas.openxmlformats.org/package/2006';
const kind = 'application/vnd.openxmlformats-officedocument.spreadsheetml';
/**
 * The id r1 is the one by which the workbook part refers to its sheet.
 */
const relation = (type: string, target: string) =>
  `<Relationships xmlns="${parts}/relationships"><Relationship Id="r1" Type="${office}/${type}" Target="${target}"/></Relationships>`;

/** Writes a statement as a workbook. */
function writeXlsx({ title, rows }: Sheet): Uint8Array {
  const lines = [[title], ...rows].map((row) => `<row>${row.map(xmlCell).join('')}</row>`);
  const files = {
    '[Content_Types].xml': `<Types xmlns="${parts}/content-types"><Default Extension="rels" ContentType="application/vnd.openxmlformats-package.relationships+xml"/><Override PartName="/book.xml" ContentType="${kind}.sheet.main+xml"/><Override PartName="/sheet.xml" ContentType="${kind}.worksheet+xml"/></Types>`,
    '_rels/.rels': relation('officeDocument', 'book.xml'),
    '_rels/book.xml.rels': relation('worksheet', 'sheet.xml'),
    'book.xml': `<workbook xmlns="${main}" xmlns:r="${office}"><sheets><sheet name="Statement" sheetId="1" r:id="r1"/></sheets></workbook>`,
    'sheet.xml': `<worksheet xmlns="${main}"><sheetData>${lines.join('')}</sheetData></worksheet>`,
  };
  return zipSync(Object.fromEntries(Object.entries(files).map(([name, text]) => [name, strToU8(text)])));
}

/**
 * Numbers stay numbers, so a spreadsheet can calculate with them. Texts stand directly in their
 * cell, which saves a separate part for shared texts.
 */
function xmlCell(value: string | number): string {
  if (typeof value === 'number') return `<c><v>${value}</v></c>`;
  const text = value.replace(/[<&]/g, (sign) => (sign === '<' ? '&lt;' : '&amp;'));
  return `<c t="inlineStr"><is><t>${text}</t></is></c>`;
}

const writers = { PDF: writePdf, XLSX: writeXlsx };

/** A document as it travels to the phone. */
export function bankFile(name: string, sheet: Sheet, format: keyof typeof writers = 'PDF'): BankFile {
  return {
    filename: name.replaceAll('/', '-'),
    base64FileStr: Buffer.from(writers[format](sheet)).toString('base64'),
  };
}
