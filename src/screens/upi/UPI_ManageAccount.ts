/*
 * Manages the linked UPI accounts: their PINs, the default, synchronising, remittances from
 * abroad, removal and the QR code. Each action starts from a control on a card, and accountOf
 * turns that control into the account it belongs to. The card texts and the menu are both worked
 * out from the account's present state. The picture last made for the QR sheet is kept in the
 * module, so that a download saves what was shown.
 */
import {
  allowRemittances,
  type LinkedAccount,
  synchroniseAccount,
  unlinkAccount,
} from '../../bank/upiAccounts.ts';
import { askPhone } from '../../bridge/askPhone.ts';
import type { SeenIn } from '../../kit/authorise/unseen.ts';
import { orderAtOnce } from '../../kit/order/orderAtOnce.ts';
import { openSheet } from '../../kit/sheet/sheet.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { setText } from '../../runtime/page/text.ts';
import { reportStep } from '../../shell/analytics.ts';
import { busyWhile } from '../../shell/busy.ts';
import { ask, tell } from '../../shell/question.ts';
import { whileOrdering } from '../../shell/requests/orders.ts';
import { chooseAction } from './actions.ts';
import { accountOf, showAccountCards } from './shared/accountCards.ts';
import { hasPin, knownAccounts, makeDefault, upiAccountNumber } from './shared/accounts.ts';
import { changeUpi } from './shared/call.ts';
import { deviceData } from './shared/device.ts';
import { saveCode, showCodeFor } from './shared/ownCode.ts';
import { changeUpiPin } from './shared/pins.ts';
import { offerPinWays } from './shared/pinWays.ts';
import { accountDetails } from './shared/screens.ts';

export async function load_UPI_ManageAccount(): Promise<void> {
  // Asks for the accounts again on loading; the retry and the repaint after a new default leave
  // this option out.
  await showAccounts({ again: true });
}

/**
 * The default account is the first of the known ones, so the order of that list carries meaning.
 * With no known accounts the comparison is with undefined.
 */
const isStandard = ({ PAYERADDR }: LinkedAccount) => knownAccounts()[0]?.PAYERADDR === PAYERADDR;
const takesRemittances = ({ FIRConsent }: LinkedAccount) => FIRConsent === 'Y';

/** What this screen shows besides the account. */
export type AccountExtras = ReturnType<typeof extrasOf>;

const extrasOf = (account: LinkedAccount) => ({
  // Payers see the name too.
  number: [account.PAYERNAME, upiAccountNumber(account)].filter(Boolean).join(' · '),
  standard: isStandard(account) ? 'Default' : '',
  pinAction: hasPin(account) ? 'Change UPI PIN' : 'Set UPI PIN',
});

const showAccounts = (when?: { again: boolean }): Promise<void> => showAccountCards(extrasOf, when);

const seenIn: SeenIn = ['your linked accounts', 'UPI_ManageAccount'];

async function usePin(control: Element): Promise<void> {
  const account = accountOf(control);
  // An account without a PIN goes to the choice of ways to set one, since there is nothing to
  // change yet. This branch reports no step.
  if (!hasPin(account)) {
    offerPinWays(account);
    return;
  }
  reportStep('change_upi_pin');
  await changeUpiPin(account);
}

async function openActions(control: Element): Promise<void> {
  const account = accountOf(control);
  // Entries that don't apply are false: the default account can't be made default again, and a
  // forgotten PIN is offered only where a PIN exists.
  await chooseAction(account.PAYERADDR, account, [
    !isStandard(account) && { title: 'Set as default', icon: 'favourite', run: makeStandard },
    hasPin(account) && { title: 'Forgot UPI PIN', icon: 'pin', run: resetPin },
    { title: 'Details', icon: 'info', run: accountDetails.open },
    { title: 'Synchronise with the bank', icon: 'refresh', run: synchronise },
    {
      title: `${takesRemittances(account) ? 'Stop' : 'Allow'} remittances from abroad`,
      icon: 'international',
      run: switchRemittances,
    },
    { title: 'Remove', icon: 'delete', run: remove },
  ]);
}

async function makeStandard({ PAYERADDR }: LinkedAccount): Promise<void> {
  reportStep('set_as_default_vpa');
  await makeDefault(PAYERADDR);
  // The badge and the menu depend on which account comes first, so the cards are built again once
  // the change is through.
  await showAccounts();
}

function resetPin(account: LinkedAccount): void {
  reportStep('forgot_upi_pin');
  offerPinWays(account);
}

async function synchronise(account: LinkedAccount): Promise<void> {
  const { MOBILE_MOBNUM, PAYERADDR, PAYERNAME, ACCOUNT_IFSC, ACCOUNT_ACNUM } = account;
  // The request has its own names for the account's members: PAYERADDR goes out as Payeraddr and
  // ACCOUNT_ACNUM as AccountNo, while ACCOUNT_IFSC keeps its name.
  const fields = {
    Linkvalue: MOBILE_MOBNUM,
    Payeraddr: PAYERADDR,
    Payername: PAYERNAME,
    ACCOUNT_IFSC,
    AccountNo: ACCOUNT_ACNUM,
  };
  await changeUpi(synchroniseAccount, fields, {
    callId: PAYERADDR,
    seenIn,
    done: 'This account is up to date.',
  });
}

async function remove({ PAYERADDR }: LinkedAccount): Promise<void> {
  if (!(await ask('Do you want to delete this account?', { title: PAYERADDR }))) return;
  const { CryptoInfo } = Qzr.UPIDetails;
  // Collecting the device data is part of the ordering too, so whileOrdering spans that wait as
  // well as the request.
  await whileOrdering(async () => {
    const fields = { PayerAddr: PAYERADDR, CryptoInfo, ...(await deviceData()) };
    return changeUpi(unlinkAccount, fields, {
      callId: `UPIRemoveBank_${PAYERADDR}`,
      seenIn,
      done: 'Account Removed Successful!',
    });
  });
}

/** Allows or stops money from abroad for an account, unless the bank has switched this choice off. */
async function switchRemittances(account: LinkedAccount): Promise<void> {
  const { UpiFIRBlockout, UpiFIRBlockoutMsg } = Qzr.UPIDetails.settings;
  // "N" is the value that switches the choice off, and the customer then sees the bank's own
  // message.
  if (UpiFIRBlockout === 'N') {
    await tell('PLQ-ERROR-001', UpiFIRBlockoutMsg);
    return;
  }
  // The order is the opposite of the present consent: an account with FIRConsent "Y" gives
  // "Disable" and "N", another one "Enable" and "Y".
  const [verb, Consent] = takesRemittances(account) ? ['Disable', 'N'] : ['Enable', 'Y'];
  const question = `Are you sure you want to ${verb} the Foreign Inward Remittance for this VPA`;
  if (!(await ask(question, { title: account.PAYERADDR }))) return;
  await whileOrdering(() => orderRemittances(account, Consent));
}

async function orderRemittances({ PAYERADDR: Payeraddr }: LinkedAccount, Consent: string): Promise<void> {
  // The order has to carry the device's IP address, so it is asked of the phone first. If that
  // fails, the customer is told and nothing is ordered.
  const network = await busyWhile(askPhone('getIP', {}));
  if (!network.ok) {
    await tell('PLQ-ERROR', 'Something went wrong while fetching data.Please try again later');
    return;
  }
  const { CryptoInfo } = Qzr.UPIDetails;
  const UPIActivationFIRReq = { Payeraddr, CryptoInfo, DeviceIP: network.reply.ip, Consent };
  const done = `This UPI ID ${Consent === 'Y' ? 'can now' : 'can no longer'} receive remittances from abroad.`;
  await orderAtOnce(allowRemittances, { UPIActivationFIRReq }, { kind: 'change', seenIn, done });
}

/** The picture that the sheet shows. */
let ownCode = '';

async function showCode(control: Element): Promise<void> {
  const { PAYERADDR: address, PAYERNAME: name } = accountOf(control);
  // Set before the check, so a failed attempt also clears the picture of the account shown
  // earlier. An empty result leaves the sheet closed.
  ownCode = await showCodeFor('ownCodePicture', { address, name });
  if (!ownCode) return;
  setText('ownCodeAddress', address);
  openSheet('ownCode');
}

export const upimanageacc = {
  // Wrapped so that whatever a caller passes, such as a control, is never taken for the "when"
  // option.
  showAccounts: () => showAccounts(),
  usePin,
  openActions,
  showCode,
  // Reads the picture at the moment of the press; passing it on directly would fix the empty one
  // from the start.
  downloadQRcode: () => saveCode(ownCode),
};
export const backPressed = wayBack({ screen: 'UPI_Menu' });
