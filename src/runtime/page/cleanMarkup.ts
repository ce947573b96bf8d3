import type Purify from 'dompurify';
import { loadScripts } from '../loader/scripts.ts';

declare global {
  var DOMPurify: typeof Purify;
}

/** What pages need beside plain markup: the icons and the attributes that the runtime reads. */
const pageMarkup = {
  ADD_TAGS: ['use'],
  ADD_ATTR: ['vylcontrolid', 'vyltype', 'pagesize', 'rowno', 'checkedval', 'uncheckedval'],
};

/** What a text to read needs: it has no looks of its own, and leads nowhere. */
const textMarkup = {
  ALLOWED_TAGS: ['b', 'br', 'div', 'em', 'h3', 'h4', 'i', 'li', 'ol', 'p', 'span', 'strong', 'u', 'ul'],
  ALLOWED_ATTR: [],
};

/** What a printed statement needs beside that: its tables and pictures, and the looks that the bank gives them. */
const statementMarkup = {
  ALLOWED_TAGS: [
    ...textMarkup.ALLOWED_TAGS,
    ...['caption', 'col', 'colgroup', 'table', 'tbody', 'td', 'tfoot', 'th', 'thead', 'tr'],
    ...['center', 'font', 'h1', 'h2', 'hr', 'img', 'pre', 'small', 'sub', 'sup'],
  ],
  ALLOWED_ATTR: [
    ...['align', 'alt', 'bgcolor', 'border', 'cellpadding', 'cellspacing', 'color', 'colspan', 'height'],
    ...['rowspan', 'scope', 'src', 'style', 'valign', 'width'],
  ],
};

/** Markup that the bank has sent, without anything in it that would run. */
export const cleanMarkup = (markup: string): Promise<string> => clean(markup, pageMarkup);

/** As `cleanMarkup`, for what is only read, such as terms. */
export const cleanText = (markup: string): Promise<string> => clean(markup, textMarkup);

/** As `cleanText`, for a statement. Its looks reach as far as the element that holds it: see `.statement`. */
export const cleanStatement = (markup: string): Promise<string> => clean(markup, statementMarkup);

async function clean(markup: string, allowed: object): Promise<string> {
  if (!globalThis.DOMPurify) await loadScripts(['../scripts/app/purify.js'], () => false);
  return globalThis.DOMPurify.sanitize(markup, allowed);
}
