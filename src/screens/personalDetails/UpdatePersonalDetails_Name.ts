/*
 * Changes the customer's name on the strength of a document. The form starts with the registered
 * name, so the customer edits only what differs. readForm checks the three parts and the proof,
 * and updateFlow takes the result through confirmation to the request.
 */
import type { Documents } from '../../bank/serviceRequests.ts';
import { fillKnown } from '../../kit/field/values.ts';
import { offerLogout } from '../../kit/page/page.ts';
import { ifAny, readFields } from '../../kit/rules/rules.ts';
import { documentType } from '../../kit/serviceRequest/ids.ts';
import { defineProof } from '../../kit/serviceRequest/proof.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { updateFlow } from './shared/update.ts';

interface NewName {
  first: string;
  middle: string;
  last: string;
  /**
   * The type of the document as text, for the confirmation; the documents themselves come later
   * and are optional for that reason.
   */
  document: string;
  documents?: Documents;
}

const proof = defineProof({ service: 'NAME_UPDATE', typesFor: 'NAME_CHANGE' });

export const { proceed, leave, backPressed } = updateFlow<NewName>({
  name: 'Name',
  readForm,
  proof,
  rows: ({ first, middle, last, document }) => [
    ['First name', first],
    ['Middle name', middle],
    ['Last name', last],
    ['Document', document],
  ],
  confirmed: 'update_name_confirm',
  service: 'NAME_UPDATE',
  step: 'SXE_RXT_NXE_UXE',
  // The three parts travel separately and are never joined, so a name of two words in one field
  // stays in that field.
  parameters: ({ first, middle, last }) => ({ FirstName: first, MiddleName: middle, LastName: last }),
});

export function load_UpdatePersonalDetails_Name(): void {
  // Taken from the demographics, which hold the name in parts; the dashboard's row shows custName,
  // a single text.
  const { CUST_FIRST_NAME, CUST_MIDDLE_NAME, CUST_LAST_NAME } = Qzr.custDemographics;
  fillKnown('First_Name', CUST_FIRST_NAME);
  fillKnown('Middle_Name', CUST_MIDDLE_NAME);
  fillKnown('Last_Name', CUST_LAST_NAME);
}

export const UpdatePersonalDetails_Name_Shown = offerLogout;

function readForm(): NewName | undefined {
  const { nameWithSpace: isName } = QzrPattern;
  // The first name must pass the pattern, whereas ifAny applies it to the optional parts only if
  // something was entered.
  const name = readFields({
    first: ['First_Name', [isName, 'Please enter a valid first name.']],
    middle: ['Middle_Name', ifAny(isName, 'Please enter a valid middle name.')],
    last: ['Last_Name', ifAny(isName, 'Please enter a valid last name.')],
  });
  // The proof comes first in the condition on purpose: the name has been checked by then, and with
  // the order reversed a wrong name would keep the proof from being checked.
  return proof.isComplete() && name ? { ...name, document: typedIn(documentType) } : undefined;
}
