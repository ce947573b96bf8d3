/*
 * Turns the flat list of manual records given to the screen into a menu of two levels, and shows
 * the PDF behind the chosen entry. Showing the screen fills the chapters; a tap on a chapter with
 * sections stores its heading in `chapter`, which both selects the sections and titles their view.
 * Both levels end in the same request for one document.
 */
import { fetchManualPage, type ManualRecord } from '../../bank/help.ts';
import { fillList, recordOf } from '../../kit/list/list.ts';
import { viewPDF } from '../../kit/pdfViewer/pdfViewer.ts';
import { defineViews } from '../../kit/views/views.ts';
import { allowScreenCapture, blockScreenCapture } from '../../shell/device/screenCapture.ts';
import { onLeaving } from '../../shell/navigation/leaving.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { manual } from './shared/screens.ts';

const records = manual.given() ?? [];
let chapter = '';

const views = defineViews({
  chapters: {},
  sections: {
    // A function, because `chapter` is still empty when the views are defined and changes with
    // later taps.
    title: () => chapter,
  },
});

export const backPressed = views.back;

export function load_UserManual(): void {
  blockScreenCapture();
  onLeaving(allowScreenCapture);
}

export async function UserManual_Shown(): Promise<void> {
  // The first record of a heading represents it.
  const headings = new Map<string, ManualRecord>();
  for (const record of records) {
    if (!headings.has(record.MAIN_MENU_HEADING)) headings.set(record.MAIN_MENU_HEADING, record);
  }
  fillList('chapters', inOrder([...headings.values()], 'MAIN_MENU_NUMBER'));
  if (headings.size === 0) await tell('QZR-LOGIN-TECH');
}

/**
 * Sorts the given array in place, so both callers pass a fresh one and `records` keeps its order.
 * The values are compared as numbers, which puts "9" before "10".
 */
function inOrder(records: ManualRecord[], number: 'MAIN_MENU_NUMBER' | 'SUB_MENU_NUMBER'): ManualRecord[] {
  return records.sort((one, other) => Number(one[number]) - Number(other[number]));
}

export function userManualpdf(row: Element): void {
  const record = recordOf<ManualRecord>(row);
  // A chapter whose first record has no sub-heading is a document itself, and the sections view is
  // skipped.
  if (!record.SUB_MENU_HEADING) {
    void showDocument(record, record.MAIN_MENU_HEADING);
    return;
  }
  chapter = record.MAIN_MENU_HEADING;
  const sections = records.filter(
    ({ MAIN_MENU_HEADING, SUB_MENU_HEADING }) => MAIN_MENU_HEADING === chapter && SUB_MENU_HEADING,
  );
  fillList('sections', inOrder(sections, 'SUB_MENU_NUMBER'));
  views.show('sections');
}

export function userManualpdfSub(row: Element): void {
  const record = recordOf<ManualRecord>(row);
  void showDocument(record, record.SUB_MENU_HEADING);
}

async function showDocument({ LOCATION, PDF_NAME }: ManualRecord, title: string): Promise<void> {
  const reply = await callBank(fetchManualPage, { LOCATION, PDF_NAME });
  if (reply) await viewPDF(reply.PDFBase64 ?? '', title);
}
