/*
 * Runs the application for a government scheme as a sequence of views and steps, and shows a
 * scheme that the customer already holds. A tap stores the scheme's code in `chosen` and proceeds;
 * then the offer is fetched, the form is read and the order is sent. The steps add their parts to
 * one draft, from which the confirmation rows, the request and the result are built. Looking up a
 * held scheme bypasses the steps and goes straight to its own view.
 */
import { fetchHeldScheme, fetchSchemeOffer, joinScheme } from '../../bank/insurance.ts';
import { preparePayers } from '../../kit/accounts/chooser.ts';
import { fillAddress, readAddress } from '../../kit/address/address.ts';
import { checkTerms, fillField } from '../../kit/field/values.ts';
import { chosenRelation } from '../../kit/nominee/relations.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { readFields, showFault } from '../../kit/rules/rules.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { guiutils } from '../../runtime/namespace.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { reportStep } from '../../shell/analytics.ts';
import { birthLimits, isMinor } from '../../shell/formats/births.ts';
import { openBrowser } from '../../shell/partners/openPage.ts';
import { showBankPage } from '../../shell/partners/webPages.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { type Enrolment, enrolmentRequest, rowsOfEnrolment } from './enrolment.ts';
import { rowsOfHeld } from './heldScheme.ts';
import type { SchemeCode } from './socialSchemes.ts';

let chosen: SchemeCode = 'PMJJBY';

/**
 * Builds two event names from one step, and only the second carries the count. For PMJJBY,
 * `report('confirm', '_3_5')` sends `social_security_scheme_pmjjby_confirm` and
 * `security_scheme_pmjjby_confirm_3_5`.
 */
function report(step: string, count = ''): void {
  const name = `scheme_${chosen.toLowerCase()}_${step}`;
  reportStep(`social_security_${name}`, `security_${name}${count}`);
}

/**
 * The strings name views, and the functions are the work between them. `offerScheme` and
 * `readForm` return the fields they add to the draft, or undefined when something they need is
 * missing.
 */
const flow = orderFlow<Enrolment>({
  steps: [
    'options',
    offerScheme,
    'form',
    readForm,
    'confirm',
    () => {
      report('confirm', '_3_5');
      return checkTerms('schemeTerms');
    },
    order(joinScheme, {
      request: (enrolment) => ({ Request: enrolmentRequest(enrolment) }),
      titles: { success: 'Scheme Applied Successfully', failure: 'Scheme Opening Failed' },
      kind: 'money',
      seenIn: ['your schemes', 'GovernmentScheme'],
      // A failure with error code '1' leads to the result view. Other refusals give 'again',
      // including a failure that came without a response.
      refused: (_outcome, { status, response }) =>
        status === 'failure' && response?.ErrorCode === '1' ? 'result' : 'again',
      // Keeps the two numbers that `result` shows beside the data of the offer.
      keep: ({ response }) => ({
        ApplicationId: response?.ApplicationId,
        ReferenceNo: response?.ReferenceNo,
      }),
      result({ verdict }, { offer, ApplicationId, ReferenceNo }) {
        // A pending order is not reported here, and only a success carries a step count.
        if (verdict !== 'pending') report(verdict, verdict === 'success' ? '_5_5' : '');
        return {
          rows: [
            ['Scheme', offer.Typeofscheme],
            ['Insurance type', offer.InsuranceType],
            ['Application ID', ApplicationId],
            ['Name', offer.PolicyHolderName],
            verdict === 'success' && ['Reference number', ReferenceNo],
          ],
        };
      },
    }),
    'result',
  ],
  rows: rowsOfEnrolment,
  views: {
    confirm: { title: 'Confirmation' },
    result: { back: () => flow.restart() },
    enrolment: { title: 'View Social Security Schemes' },
  },
  panelBack: 'close',
  exit: { screen: 'SecuritySchema' },
});
export const { proceed, backPressed } = flow;
export const leave = (): void => leaveTo();

export function GovernmentScheme_Shown(): void {
  guiutils.initCalendar('', 'nomineeBirth', birthLimits());
  fillAddress('nominee');
}

/**
 * The code is stored before `proceed`, because `offerScheme` sends it to the bank and the later
 * reports put it in their names.
 */
export function listClickOpen(scheme: SchemeCode): void {
  chosen = scheme;
  const name = scheme.toLowerCase();
  reportStep(`open_social_security_scheme_${name}`, `security_scheme_${name}_click_1_5`);
  void proceed();
}

/** Fills the form with the customer's own data, and offers the accounts that can pay. */
async function offerScheme(): Promise<Partial<Enrolment> | undefined> {
  const request = { Scheme: chosen, CustomerId: Qzr.custDetails.custId };
  const reply = await callBank(fetchSchemeOffer, request);
  // The accounts are prepared only once there is an offer. If either is missing, nothing is
  // painted and the draft gets no offer.
  if (!reply || !(await preparePayers('FromAccRow'))) return undefined;
  const { response: offer } = reply;
  paintRows('schemeData', [
    ['Scheme', offer.Typeofscheme],
    ['Insured', offer.PolicyHolderName],
    ['Premium', rupees(offer.PremiumAmount), { total: true }],
  ]);
  return { scheme: chosen, offer };
}

/** A nominee who is a minor needs a guardian. Another nominee has another guardian. */
function AgeValidtion(): void {
  const birth = typedIn('nomineeBirth');
  // An empty date hides both the row and the guardian's field, so the 'No' that may be painted for
  // it stays out of sight.
  showIf(birth !== '', 'nomineeMinor');
  paintRows('nomineeMinor', [['Minor', isMinor(birth) ? 'Yes' : 'No']]);
  showIf(birth !== '' && isMinor(birth), 'guardianName');
  fillField('guardianName');
}
export const GovernmentScheme = { AgeValidtion };

/**
 * Checks the fields, the relation and the address before it gives up, so a wrong name does not
 * keep a missing relation from being pointed out. The draft gets all the parts together or none.
 */
function readForm(): Partial<Enrolment> | undefined {
  report('proceed', '_2_5');
  const account = chosenAccount('FromAccRow')?.AccountNo;
  const { nameWithSpace: isName } = QzrPattern;
  const nominee = readFields({
    name: ['nomineeName', [isName, 'Please enter valid Nominee Name.']],
    birth: ['nomineeBirth', [Boolean, 'Please enter valid Date of Birth.']],
    guardian: ['guardianName', [isName, 'Please enter the valid Guardian Name.']],
  });
  const relation = chosenRelation('nomineeRelation');
  showFault('nomineeRelation', !relation.code && 'Please select the Nominee Relationship.');
  const address = readAddress('nominee');
  if (!account || !nominee || !relation.code || !address) return undefined;
  return { account, ...nominee, relation, address };
}

/**
 * Reads both addresses from the offer in the draft, so `offerScheme` must have succeeded first.
 * The scheme's description opens in a browser, the terms as a page of the bank.
 */
export function termsandcondiProceed(page: 'Proceed' | 'Terms'): void {
  const { feature_url, tnc_url } = flow.draft.offer;
  if (page === 'Proceed') void openBrowser(feature_url, { fails: 'fernlight.app.fnFailure' });
  else showBankPage(tnc_url, 'Terms & Conditions');
}

/**
 * Works with its own argument and leaves `chosen` alone, since nothing is being joined here.
 */
export async function listClickSocial(scheme: SchemeCode): Promise<void> {
  const name = scheme.toLowerCase();
  reportStep(`view_social_security_scheme_${name}`, `security_scheme_${name}_view`);
  const request = { Scheme: scheme, CustomerId: Qzr.custDetails.custId };
  const held = await callBank(fetchHeldScheme, request);
  if (!held) return;
  paintRows('enrolmentRows', rowsOfHeld(held));
  // The draft can be empty, because this view shows the rows painted just before and takes nothing
  // from the draft.
  flow.begin({}, 'enrolment');
}
