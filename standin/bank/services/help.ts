/*
 * Answers the help screens: the list of manuals, the file of one manual and the wish for a call.
 * The list is flattened once, on loading, into a record for each section. A file is built when
 * asked for, from the PDF_NAME that a record gave out.
 */
import { askForCall, fetchManual, fetchManualPage, type ManualRecord } from '../../../src/bank/help.ts';
import { answers, type Searchable, type Services } from '../service.ts';
import { bankFile } from '../statementFiles.ts';

const manual: [heading: string, ...sections: string[]][] = [
  ['First steps'],
  ['Payments', 'To your own accounts', 'To payees', 'Bills'],
  ['Cards', 'Limits', 'A lost card'],
];

/**
 * A chapter without sections gets one record with an empty section, or it would be missing from
 * the list, and its file takes the heading's name. "Bills" has chapter 1 and index 2, so its
 * numbers are 9 and 10, its location /manual/2 and its file Bills.pdf.
 */
const records: ManualRecord[] = manual.flatMap(([heading, ...sections], chapter) =>
  (sections.length > 0 ? sections : ['']).map((section, index) => ({
    MAIN_MENU_HEADING: heading,
    SUB_MENU_HEADING: section,
    LOCATION: `/manual/${chapter + 1}`,
    PDF_NAME: `${section || heading}.pdf`,
    // 8, 9 and 10, which aren't in this order as texts.
    MAIN_MENU_NUMBER: String(chapter + 8),
    SUB_MENU_NUMBER: String(index + 8),
  })),
);

/** Long enough for two pages. */
const steps = Array.from({ length: 60 }, (_, index) => [`Step ${index + 1}`, 'Tap what you need']);

export const searchable: Searchable[] = [
  { name: 'Manuals', action: 'Manuals', words: 'help, how to, user manual, guide' },
  { name: 'Contact the bank', action: 'Reach Us', words: 'help call customer care complaint' },
  {
    name: 'Ask the bank to call you',
    action: 'CallBackService',
    words: 'call back, phone, talk to somebody',
  },
  { name: 'Send feedback', action: 'Feedback', words: 'suggestion, tell the bank' },
];

/**
 * The records are copied before reverse, which works in place and would otherwise flip their order
 * with each request.
 */
export const services: Services = {
  // Out of order: their numbers tell the right one.
  'userManualpdfDownload init': answers(fetchManual, () => ({
    statusCode: '0',
    UserManualDetails: [...records].reverse(),
  })),
  userManualpdfDownload: answers(fetchManualPage, ({ PDF_NAME }) => ({
    statusCode: '0',
    PDFBase64: bankFile(PDF_NAME, { title: PDF_NAME, rows: steps }).base64FileStr,
  })),
  CallBackService: answers(askForCall, () => ({
    OMBRINMOBRES: { Response: 'We will call you within two hours.' },
  })),
};
