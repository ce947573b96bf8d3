import { verdictOf } from '../../../bank/answers.ts';
import type { TaxWaiver } from '../../../bank/deposits.ts';
import { renewConsents } from '../../../kit/terms/consents.ts';
import { momentText } from '../../../runtime/formats/days.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { setText } from '../../../runtime/page/text.ts';
import { show } from '../../../runtime/page/visibility.ts';
import { callArea } from '../../../shell/callArea.ts';
import { tell } from '../../../shell/question.ts';
import { returnTo } from '../../../shell/screens.ts';

/** Elements of the panel and the members that they show. */
const details = {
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

function launchDepositTD(): void {
  returnTo('DepositMenu');
}

export const isPossible = ({ Status: status, StatusCode: statusCode }: Partial<TaxWaiver> = {}): boolean =>
  verdictOf({ status, statusCode }) === 'success';

/** Shows the customer's details and declaration, or why a waiver isn't possible. */
async function showTDSDetails(waiver?: TaxWaiver | ''): Promise<void> {
  if (!waiver) {
    await tell('QZR-LOGIN-TECH');
    void callArea('launchDepositTD');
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
  setText('tdsdec_text', declaration(customer));
  renewConsents(document.getElementById('tdsdec_text')!);
}

function declaration({
  currentFinYear,
  AssessYear,
  FinYearEnding,
}: Record<string, string | undefined>): string {
  return [
    'I do hereby declare that I am a resident in India within in the meaning of section 6 of the Income Tax Act, 1961.',
    'I declare that the tax on my estimated total income, including the incomes from the deposits placed with The Tellan Orvisk Bank Limited, computed in accordance with the provisions of the Income Tax Act, 1961 for the current financial year ',
    currentFinYear,
    ' , relevant to the assessment year ',
    AssessYear,
    ' will be nil. I also declare that my total income for the current financial year ending on 31st Mar ',
    FinYearEnding,
    ' , relevant to the assessment year ',
    AssessYear,
    ' will not exceed the maximum amount which is not chargeable to income tax.',
  ].join('');
}

const app = { showTDSDetails, paintCustDetails, launchDepositTD };
publish(fernlight.app, app);
type Published = typeof app;
declare module '../../../runtime/namespace.ts' {
  interface App extends Published {}
}
