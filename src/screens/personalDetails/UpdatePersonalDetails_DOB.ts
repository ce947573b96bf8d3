/*
 * Changes the date of birth on the strength of a document. readForm turns the page into a
 * NewBirth, and updateFlow takes it from there with the rows, the service name and the parameters
 * defined here.
 */
import type { Documents } from '../../bank/serviceRequests.ts';
import { checkTerms, emptyField } from '../../kit/field/values.ts';
import { offerLogout } from '../../kit/page/page.ts';
import { readFields } from '../../kit/rules/rules.ts';
import { documentType } from '../../kit/serviceRequest/ids.ts';
import { defineProof } from '../../kit/serviceRequest/proof.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { reportTap } from '../../shell/analytics.ts';
import { birthLimits, writeBirth } from '../../shell/formats/births.ts';
import { updateFlow } from './shared/update.ts';

interface NewBirth {
  birth: string;
  document: string;
  /**
   * Not filled by readForm, which returns only the date and the document type.
   */
  documents?: Documents;
}

const proof = defineProof({ service: 'DOB_UPDATE', typesFor: 'DOB', noType: 'Please Select the doctype' });

export const { proceed, leave, backPressed } = updateFlow<NewBirth>({
  name: 'DOB',
  readForm,
  proof,
  rows: ({ birth, document }) => [
    ['Date of birth', momentText(birth)],
    ['Document', document],
  ],
  confirmed: 'update_dob_confirm',
  service: 'DOB_UPDATE',
  step: 'SXE_RXT_DXB_UXE',
  // The customer confirms the date as momentText shows it, but the request carries the typed text
  // in capitals, so a month typed as Jan goes out as JAN.
  parameters: ({ birth }) => ({ DOB: birth.toUpperCase() }),
});

export function UpdatePersonalDetails_DOB_Shown(): void {
  offerLogout();
  // The limits are worked out at each showing, not once when the module is evaluated.
  guiutils.initCalendar('', 'Enter_DOB', birthLimits());
}

function readForm(): NewBirth | undefined {
  reportTap('update_dob_submit');
  // Both dates go through writeBirth first, so the same day written in two ways still counts as
  // unchanged.
  const isNew = (typed: string) => writeBirth(typed) !== writeBirth(Qzr.custDetails.DateofBirth);
  const typed = readFields({
    birth: [
      'Enter_DOB',
      [(text) => writeBirth(text) !== '', 'Please Select valid Date of Birth.'],
      [isNew, 'New Date of Birth should not be same as old Date of Birth'],
    ],
  });
  // A date that fails either rule is cleared, including a valid one that equals the registered
  // date.
  if (!typed) emptyField('Enter_DOB');
  // Building the array runs both checks even after a wrong date, so the customer sees all that is
  // missing in one go. Joined with &&, the first failure would hide the next.
  const areRight = [checkTerms('DOB_checkbox_1'), proof.isComplete()];
  return typed && areRight.every(Boolean) ? { ...typed, document: typedIn(documentType) } : undefined;
}
