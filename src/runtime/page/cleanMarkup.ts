import type Purify from 'dompurify';
import { loadOnce } from '../loader/scripts.ts';

declare global {
  var DOMPurify: typeof Purify;
}

/** What pages need besides plain markup: the icons and the attributes that the runtime reads. */
const pageMarkup = {
  ADD_TAGS: ['use'],
  ADD_ATTR: ['vylcontrolid', 'vyltype', 'rowno', 'checkedval', 'uncheckedval'],
  ALLOW_DATA_ATTR: true,
  ALLOW_ARIA_ATTR: true,
};

/** What a text needs: headings, lists and tables, but no styles and no links. */
const textMarkup = {
  ALLOWED_TAGS: [
    ...[
      'b',
      'br',
      'div',
      'em',
      'hr',
      'i',
      'li',
      'ol',
      'p',
      'pre',
      'small',
      'span',
      'strong',
      'sub',
      'sup',
      'u',
      'ul',
    ],
    ...['h1', 'h2', 'h3', 'h4', 'h5', 'h6'],
    ...['caption', 'col', 'colgroup', 'table', 'tbody', 'td', 'tfoot', 'th', 'thead', 'tr'],
  ],
  ALLOWED_ATTR: ['colspan', 'rowspan', 'scope'],
};

/** What a printed statement needs besides: pictures, and the bank's own styles. */
const statementMarkup = {
  ALLOWED_TAGS: [...textMarkup.ALLOWED_TAGS, 'center', 'font', 'img'],
  ALLOWED_ATTR: [
    ...textMarkup.ALLOWED_ATTR,
    ...['align', 'alt', 'bgcolor', 'border', 'cellpadding', 'cellspacing', 'color', 'height'],
    ...['src', 'style', 'valign', 'width'],
  ],
};

/** Markup that the bank has sent, without anything in it that would run. */
export const cleanMarkup = (markup: string): Promise<string> => clean(markup, pageMarkup);

/** Writes a text that the bank has formatted, such as terms, into an element. Resolves to whether there is any. */
export const writeText = (id: ElementId, markup: string): Promise<boolean> => write(id, markup, textMarkup);

/** As `writeText`, for a statement. Its styles stay within the element: see `.bank-text`. */
export const writeStatement = (id: ElementId, markup: string): Promise<boolean> =>
  write(id, markup, statementMarkup);

async function write(id: string, markup: string, allowed: object): Promise<boolean> {
  const text = await clean(markup, allowed);
  document.getElementById(id)!.innerHTML = text;
  return text !== '';
}

async function clean(markup: string, allowed: object): Promise<string> {
  await loadOnce('../scripts/widgets/purify.js');
  // Attributes mark the controls of a page and name what they run: a text from outside may bring none.
  const ofText = { ALLOW_DATA_ATTR: false, ALLOW_ARIA_ATTR: false };
  return globalThis.DOMPurify.sanitize(markup, { ...ofText, ...allowed });
}
