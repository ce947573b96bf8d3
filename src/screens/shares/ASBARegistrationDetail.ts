/*
 * Shows a registration that was handed to the screen, and deletes it if the customer agrees.
 * `ASBARegistrationDetail_Shown` must run first, because it begins the flow with the registration
 * that the Delete button's `proceed` then works on. The flow asks, reports the attempt, sends what
 * `deletionOf` builds, and after a success goes back to the list. `holdersOf` keeps the holders in
 * a fixed order, on which the ids of the rows and sections depend.
 */
import { type BidAccount, removeRegistration } from '../../bank/shares.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { paintRows, type Row } from '../../kit/rows/rows.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { reportStep } from '../../shell/analytics.ts';
import { maskIdentity } from '../../shell/formats/masks.ts';
import { returnTo } from '../../shell/navigation/screens.ts';
import { ask, tell } from '../../shell/question.ts';
import { seenInRegistrations } from './shared/registrations.ts';
import { registrationDetails } from './shared/screens.ts';

const failed = () => reportStep('e_asba_client_details_delete_failure');
const backToList = () => returnTo('ViewASBARegistration');

const {
  begin,
  proceed: deleteDetailConf,
  leave,
  backPressed,
} = orderFlow<BidAccount>({
  steps: [
    'details',
    () => ask('Do you want to delete the registered ASBA?'),
    () => {
      // Comes after the question, so a customer who says no isn't counted as having tried to
      // delete.
      reportStep('e_asba_client_details_delete');
      return true;
    },
    order(removeRegistration, {
      request: (registration: BidAccount) => ({ asbaWebService: { request: deletionOf(registration) } }),
      refused() {
        failed();
        return 'leave';
      },
      // Unlike `refused`, which returns 'leave' to the flow, this calls `leave` itself. Both
      // report the failure first.
      afterFailure() {
        failed();
        leave();
      },
      kind: 'change',
      seenIn: seenInRegistrations,
    }),
    async (_registration, { reason }) => {
      reportStep('e_asba_client_details_delete_success');
      await tell('ZOLT-INFO-001', reason || 'The registration has been deleted.');
      backToList();
      return false;
    },
  ],
  rows: () => [],
  exit: { screen: 'EasbaMenu' },
  views: { details: { back: backToList } },
});

export { backPressed, deleteDetailConf };

export function ASBARegistrationDetail_Shown(): void {
  const registration = registrationDetails.given();
  begin(registration);
  const { depositoryName, dpId, clientId, dpModeOperationcode } = registration;
  paintRows('registrationRows', [
    ['Depository Name', depositoryName],
    depositoryName === 'NSDL' && ['DP ID', dpId],
    ['Client ID', clientId],
    ['Mode of Operation', dpModeOperationcode],
  ]);
  const holders = holdersOf(registration);
  // A single holder needs no heading.
  showIf(holders.slice(1).some(isWhole), 'primaryTitle');
  for (const [index, holder] of holders.entries()) {
    const [name, pan] = holder;
    // `place` counts from 1 and `index` from 0, and both are used below: the second holder has
    // index 1 and place 2, so the rows go to `holderRows2` and the section is `joint1`.
    const place = index + 1;
    // The e-mail address is the signed-in customer's, not part of the holder's record, so it
    // appears only with the first holder.
    const rows: Row[] = [
      ['Pan Card', maskIdentity(pan)],
      ['Investor Name', name],
      place === 1 && ['E-mail ID', Qzr.custDetails.eMail],
    ];
    // Painted for all three places, even without data. An incomplete second or third holder isn't
    // seen, because the section around the rows stays hidden.
    paintRows(`holderRows${place}`, rows);
    if (place > 1) showIf(isWhole(holder), `joint${index}`);
  }
}

type Holder = [name?: string, pan?: string];
/**
 * A holder counts only with both a name and a PAN; either one alone is treated as no holder.
 */
const isWhole = ([name, pan]: Holder): boolean => Boolean(name && pan);

const holdersOf = (one: BidAccount): Holder[] => [
  [one.firstAcctHolderName, one.firstAcctHolderPanNumber],
  [one.secondAcctHolderName, one.secondAcctHolderPanNumber],
  [one.thirdAcctHolderName, one.thirdAcctHolderPanNumber],
];

/** Identifies the registration, with all holders of the account. */
function deletionOf(registration: BidAccount) {
  const { custId, mobNo, eMail } = Qzr.custDetails;
  const { clientId, dpId, depositoryName, dpModeOperationcode } = registration;
  const { firstAcctHolderName, firstAcctHolderPanNumber } = registration;
  const { secondAcctHolderName, secondAcctHolderPanNumber } = registration;
  const { thirdAcctHolderName, thirdAcctHolderPanNumber } = registration;
  // The second holder goes along with every 'JOINT' registration, the third only if complete as
  // well. With two holders the request has no fields for a third, because spreading `false` adds
  // nothing.
  const isJoint = dpModeOperationcode === 'JOINT';
  const hasThird = isJoint && isWhole([thirdAcctHolderName, thirdAcctHolderPanNumber]);
  // A DP ID is sent only for NSDL; for another depository it is '', whatever the record has.
  return {
    clientId,
    dpId: depositoryName === 'NSDL' ? dpId : '',
    depositoryName,
    dpModeOperationcode,
    customerId: custId,
    firstAcctHolderName,
    firstAcctHolderPanNumber,
    ...(isJoint && { secondAcctHolderName, secondAcctHolderPanNumber }),
    ...(hasThird && { thirdAcctHolderName, thirdAcctHolderPanNumber }),
    mobileNumber: mobNo,
    emailId: eMail,
  };
}
