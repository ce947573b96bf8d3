import type { LinkedAccount } from '../../../bank/upiAccounts.ts';
import { closeSheet, openSheet } from '../../../kit/sheet/sheet.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { setText } from '../../../runtime/page/text.ts';
import { showIf } from '../../../runtime/page/visibility.ts';
import { retrieve } from '../../../runtime/store.ts';
import { openScreen } from '../../../shell/screens.ts';

/** Lets the customer choose how to set an account's first UPI PIN, or to replace a forgotten one. */
export function offerPinWays(account: LinkedAccount): void {
  Qzr.UPIDetails.setOrResetVPA = { ...account, actionScreen: fernlight.data.scrid };
  const byAadhaar = retrieve('UPIAadhaarFlowAllow') === 'Y';
  const registered = byAadhaar ? 'Bank Account and aadhaar Card' : 'Bank Account';
  setText(
    'pinWaysNote',
    `Kindly proceed only if you have the same mobile number registered with ${registered} to set UPI PIN on QZR Mavro.`,
  );
  showIf(byAadhaar, 'pinByAadhaar');
  openSheet('pinWays');
}

export const accountForPin = (): LinkedAccount => Qzr.UPIDetails.setOrResetVPA as LinkedAccount;

const open = (screen: string) => (): void => {
  closeSheet('pinWays');
  openScreen(screen);
};

publish(fernlight.app.upicommon, {
  setPinByCard: open('UPISetResetVPADebitCardDtl'),
  setPinByAadhaar: open('UPI_AadhaarVerification'),
});
