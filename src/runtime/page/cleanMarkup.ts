import type Purify from 'dompurify';
import { loadScripts } from '../loader/scripts';

declare global {
  var DOMPurify: typeof Purify;
}

/** What pages need beside plain markup: the icons and the attributes that the runtime reads. */
const pageMarkup = {
  ADD_TAGS: ['use'],
  ADD_ATTR: ['vylcontrolid', 'vyltype', 'pagesize', 'rowno', 'checkedval', 'uncheckedval'],
};

/** Markup that the bank has sent, without anything in it that would run. */
export async function cleanMarkup(markup: string): Promise<string> {
  if (!globalThis.DOMPurify) await loadScripts(['../scripts/app/purify.js'], () => false);
  return globalThis.DOMPurify.sanitize(markup, pageMarkup);
}
