import { verdictOf } from '../../../bank/answers.ts';
import type { TaxWaiver, WaiverOffer } from '../../../bank/deposits.ts';
import { checkTerms } from '../../../kit/field/values.ts';
import { renewConsents } from '../../../kit/terms/consents.ts';
import { momentText } from '../../../runtime/formats/days.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { setText, typedIn } from '../../../runtime/page/text.ts';
import { show, showIf } from '../../../runtime/page/visibility.ts';
import { chosenRecord, setChosen } from '../../../shell/chosenRecord.ts';
import { returnTo } from '../../../shell/navigation/screens.ts';
import { tell } from '../../../shell/question.ts';

/** Elements of the panel and the members that they show. */
const details: Record<ElementId, string> = {
  tds_name: 'nameOfAssessee',
  tds_pan: 'panOfAssessee',
  tds_dob: 'dateofBirth',
  tds_status: 'status',
  tds_assesyear: 'currentFinYear',
  tds_waived_to: 'WaivedTo',
  tds_waived_from: 'WaivedFrom',
  tds_residential: 'residentialStatus',
  tds_mail: 'emailId',
  tds_address: 'commAddress',
  tds_Exemption: 'exemptionType',
};

export const isWaiverOffered = ({ TDSWaiverDisFlag }: WaiverOffer): boolean => TDSWaiverDisFlag === 'Y';

const isPossible = ({ Status: status, StatusCode: statusCode }: TaxWaiver = {}): boolean =>
  verdictOf({ status, statusCode }) === 'success';

/** Keeps the bank's data about the customer for the next step. */
export function startWaiver({ TDSWaiverRespone: waiver }: WaiverOffer): void {
  // An empty text stands for an empty record: only a missing one ends the step.
  setChosen(document.getElementById('waiver')!, waiver === undefined ? undefined : { ...waiver });
  chooseWaiver();
}

/** Shows what the customer must declare, or why they can't. */
export function chooseWaiver(): void {
  const waiver = chosenRecord<TaxWaiver>('waiver');
  const isWanted = typedIn('waiver') === 'Y';
  if (isWanted) void showTDSDetails(waiver);
  showIf(isWanted && isPossible(waiver), 'tdsDetails_row_main_div');
  showIf(isWanted && !isPossible(waiver), 'waiverRefused');
}

/** The answer to the step; undefined while a declaration is missing. */
export function readWaiver(): 'Y' | 'N' | undefined {
  if (typedIn('waiver') !== 'Y') return 'N';
  const isDeclared = isPossible(chosenRecord<TaxWaiver>('waiver'));
  return isDeclared && checkTerms('waiverDeclared', 'Kindly accept the Declaration') ? 'Y' : undefined;
}

const launchDepositTD = (): void => returnTo('DepositMenu');

/** Shows the customer's details and declaration, or why a waiver isn't possible. */
async function showTDSDetails(waiver?: TaxWaiver | ''): Promise<void> {
  if (!waiver) {
    await tell('QZR-LOGIN-TECH');
    launchDepositTD();
  } else if (isPossible(waiver)) {
    show('tdsDetails_row_main_div');
    paintCustDetails(waiver);
  } else {
    const unknown =
      'We are facing some technical difficulties in processing TDS waiver request. Kindly try again later.';
    setText('tdsErrdec_text', waiver.ErrorMessage || unknown);
  }
}

function paintCustDetails({ TDSWaiverConfDtls: customer = {} }: TaxWaiver): void {
  for (const [id, member] of Object.entries(details)) setText(id, momentText(customer[member] || '-'));
  const { currentFinYear = '', AssessYear = '', FinYearEnding = '' } = customer;
  const assessed = ` , relevant to the assessment year ${AssessYear}`;
  const declaration = [
    'I do hereby declare that I am a resident in India within in the meaning of section 6 of the Income Tax Act, 1961.',
    `I declare that the tax on my estimated total income, including the incomes from the deposits placed with The Tellan Orvisk Bank Limited, computed in accordance with the provisions of the Income Tax Act, 1961 for the current financial year ${currentFinYear}${assessed} will be nil.`,
    ` I also declare that my total income for the current financial year ending on 31st Mar ${FinYearEnding}${assessed} will not exceed the maximum amount which is not chargeable to income tax.`,
  ];
  setText('tdsdec_text', declaration.join(''));
  renewConsents(document.getElementById('tdsdec_text')!);
}

publish(fernlight.app, { chooseWaiver });
