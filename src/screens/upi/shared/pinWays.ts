import type { LinkedAccount } from '../../../bank/upiAccounts.ts';
import { closeSheet, openSheet } from '../../../kit/sheet/sheet.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { setText } from '../../../runtime/page/text.ts';
import { showIf } from '../../../runtime/page/visibility.ts';
import type { ScreenWith } from '../../../shell/navigation/given.ts';
import { ofPage } from '../../../shell/navigation/leaving.ts';
import { pinByAadhaar, pinByCard } from './screens.ts';

/** The account for which the sheet is open. */
const offered = ofPage<LinkedAccount>();

/** Lets the customer choose how to set an account's first UPI PIN, or to replace a forgotten one. */
export function offerPinWays(account: LinkedAccount): void {
  offered.value = account;
  const { takesAadhaar: byAadhaar } = Qzr.UPIDetails;
  const registered = byAadhaar ? 'Bank Account and aadhaar Card' : 'Bank Account';
  setText(
    'pinWaysNote',
    `Kindly proceed only if you have the same mobile number registered with ${registered} to set UPI PIN on QZR Mavro.`,
  );
  showIf(byAadhaar, 'pinByAadhaar');
  openSheet('pinWays');
}

const open = (screen: ScreenWith<LinkedAccount>) => (): void => {
  closeSheet('pinWays');
  screen.open(offered.value!);
};

export const setPinByCard = open(pinByCard);
export const setPinByAadhaar = open(pinByAadhaar);

publish(fernlight.app.upicommon, { setPinByCard, setPinByAadhaar });
