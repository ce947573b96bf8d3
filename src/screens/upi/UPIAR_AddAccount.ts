/*
 * Links a bank account to a new UPI ID. The customer taps a bank, its accounts are fetched, the
 * first is shown with an empty field for the ID, and `getLocation` sends the order. `bank`,
 * `accounts` and `chosen` carry the choice between these steps, so the later operations depend on
 * `callReqListAccount` having succeeded. The list of banks is kept in `Qzr.UPIDetails` and
 * outlives a visit to the screen.
 */
import {
  type BankAccount,
  checkUpiId,
  linkAccount,
  listUpiBanks,
  type UpiBank,
  type UpiCredential,
} from '../../bank/upiAccounts.ts';
import { emptyField, fillField } from '../../kit/field/values.ts';
import { fillList, listFailed, recordOf } from '../../kit/list/list.ts';
import { pick } from '../../kit/picker/picker.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { checkField, firstBroken } from '../../kit/rules/rules.ts';
import { defineViews } from '../../kit/views/views.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { hide, showIf } from '../../runtime/page/visibility.ts';
import { reportStep } from '../../shell/analytics.ts';
import { isIOS } from '../../shell/device/device.ts';
import { maskedByBank } from '../../shell/formats/masks.ts';
import { returnTo } from '../../shell/navigation/screens.ts';
import { tell } from '../../shell/question.ts';
import { whileOrdering } from '../../shell/requests/orders.ts';
import { changeUpi, upiCall, upiList } from './shared/call.ts';
import { deviceData, locate } from './shared/device.ts';
import { removeBlanks } from './shared/fields.ts';
import { askForAccounts } from './shared/lookups.ts';
import { openUpiHome } from './shared/navigation.ts';
import { offerNewBinding } from './shared/registration.ts';

/**
 * Leaving returns to one of these if the customer came from it, and otherwise to `LandingPage`.
 */
const openers: ScreenId[] = ['UPI_LandingPage', 'UPI_ManageAccount', 'UPI_Menu'];

const views = defineViews({
  banks: { back: leave },
  address: { title: 'Create your UPI ID' },
});
export const backPressed = views.back;

function leave(): void {
  const opener = fernlight.data.prevscrid;
  returnTo(openers.includes(opener) ? opener : 'LandingPage');
}

export { callGetAccPvdList as UPIAR_AddAccount_Shown };

/** The banks hardly change: they are fetched once in a session. */
async function callGetAccPvdList(): Promise<void> {
  const { UPIDetails } = Qzr;
  if (UPIDetails.bankList.length === 0) {
    // A failed call leaves an empty list, so the next visit or a retry asks again.
    UPIDetails.bankList = (await upiList(listUpiBanks, {})) ?? [];
  }
  fillList('addbank_bankList', UPIDetails.bankList);
  // An empty list counts as a failure here, not as a bank-less result.
  if (UPIDetails.bankList.length === 0) listFailed('addbank_bankList');
}

let bank: UpiBank | undefined;
let accounts: BankAccount[] = [];
/**
 * Set by `choose`, and undefined until a bank has named at least one account.
 */
let chosen: BankAccount | undefined;

/** Asks the tapped bank for the accounts that belong to the customer's mobile number. */
async function callReqListAccount(row: Element): Promise<void> {
  bank = recordOf<UpiBank>(row);
  const answer = await askForAccounts(bank.IFSC);
  if (!answer) return;
  // This code gets the bank's message and then the offer of a new binding, without a look at the
  // accounts.
  if (answer.ResponseCode === '5') {
    await tell('PLQ-ERROR-001', answer.ResponseMessage);
    await offerNewBinding();
    return;
  }
  // Any level of the reply may be missing; that ends in an empty list and the message below.
  accounts = answer.Response?.['ns2:RespListAccount']?.AccountList?.Account ?? [];
  if (accounts.length === 0) {
    await tell('PLQ-INFORMATION', `${bank.NAME} has no account linked to your mobile number.`);
    return;
  }
  showIf(accounts.length > 1, 'moreAccounts');
  // The first account is taken at once, so a customer with a single one has nothing to pick.
  choose(accounts[0]);
  // A customer who comes back is looking for another bank.
  fillField('addbank_bankList_search');
  fillList('addbank_bankList', Qzr.UPIDetails.bankList);
}

/**
 * `chosen!` holds because the button for this is in the address view, which `choose` shows after
 * setting `chosen`.
 */
async function onClickMultipleAcc(): Promise<void> {
  const show = (account: BankAccount) => ({
    title: maskedByBank(account['@maskedAccnumber']),
    detail: account['@accType'],
  });
  const account = await pick({ title: 'Choose your account', from: accounts, show });
  // Closing the list without a choice empties the UPI ID too.
  choose(account ?? chosen!);
}

function choose(account: BankAccount): void {
  chosen = account;
  paintRows('accountRows', [
    ['Bank', bank?.NAME],
    ['Account number', maskedByBank(account['@maskedAccnumber'])],
    ['Account type', account['@accType']],
    ['IFSC', account['@ifsc']],
  ]);
  fillField('addAccVirtualId');
  // An earlier answer was about an ID that has just been emptied.
  forgetAnswer();
  views.show('address');
}

function forgetAnswer(): void {
  hide('isFree', 'isTaken');
}

function addressTyped(field: HTMLInputElement): void {
  removeBlanks(field);
  forgetAnswer();
}

/** The UPI ID with the bank's part, or undefined if it isn't valid. */
function typedAddress(): string | undefined {
  // The bank's part is shown after the field, but some customers type it too.
  const typed = typedIn('addAccVirtualId').replace(/@qzr$/i, '');
  // The order decides the message: an empty field is reported as missing before the pattern is
  // tried.
  const fault = firstBroken(typed, [
    [Boolean, 'Please enter Virtual ID.'],
    [QzrPattern.virtualID, 'Please enter valid Virtual ID.'],
  ]);
  // The ending is cut above and added here, so `asha` typed with or without it gives the same ID,
  // if the pattern accepts it.
  return checkField('addAccVirtualId', [() => !fault, fault ?? '']) ? `${typed}@qzr` : undefined;
}

async function callCheckPspAvailability(): Promise<void> {
  const PayerAddr = typedAddress();
  if (!PayerAddr) {
    // An invalid ID is emptied here, whereas `getLocation` leaves it in the field.
    emptyField('addAccVirtualId');
    return;
  }
  const answer = await upiCall(checkUpiId, { PayerAddr });
  if (!answer) return;
  // With code 1 the first call hides `isFree` and the second shows `isTaken`. Any other code than
  // 0 or 1 leaves both hidden.
  showIf(answer.ResponseCode === '0', 'isFree');
  showIf(answer.ResponseCode === '1', 'isTaken');
}

/** The proofs that the network's pad must ask for, for this account. */
function credentials({ CredsAllowed = [] }: BankAccount): Record<string, string> {
  // The order of the tests matters: `OTP` is recognised by its type, then `MPIN` by its subtype,
  // and whatever remains counts as the card.
  const kindOf = (one: UpiCredential) =>
    one['@type'] === 'OTP' ? 'otp' : one['@subType'] === 'MPIN' ? 'pin' : 'card';
  // If there are several of a kind, the last one counts.
  const { otp, pin, card }: Partial<Record<'otp' | 'pin' | 'card', UpiCredential>> = Object.fromEntries(
    CredsAllowed.map((one) => [kindOf(one), one]),
  );
  // A kind that the account doesn't allow is sent as empty texts, so the request has the same
  // members for every account.
  return {
    OTPDLength: otp?.['@dLength'] ?? '',
    OTPDType: otp?.['@subType'] ?? '',
    MPinDType: pin?.['@type'] ?? '',
    MPinDLength: pin?.['@dLength'] ?? '',
    ATMDType: card?.['@subType'] ?? '',
    ATMDLength: card?.['@dLength'] ?? '',
  };
}

/**
 * Works on its parameters, not on the module's `bank` and `chosen`. The account goes out as the
 * bank's reference number, with the masked number beside it.
 */
async function linkRequest(bank: UpiBank, account: BankAccount, address: string) {
  const { plugin } = fernlight;
  const { custDetails, UPIDetails } = Qzr;
  const mobile = custDetails.mobNo;
  return {
    PspName: bank.IIN,
    PayerName: custDetails.custName,
    PayerAddr: address,
    AccountType: 'ACCOUNT',
    ACCOUNT_IFSC: account['@ifsc'],
    ACCOUNT_ACTYPE: account['@accType'],
    ACCOUNT_ACNUM: account['@accRefNumber'],
    mbeba: account['@mbeba'],
    aeba: account['@aeba'],
    PayerCode: '0000',
    PayerSeqNum: '1',
    PayerType: 'PERSON',
    DeviceMOBILE: mobile,
    DeviceTYPE: 'MOB',
    DeviceID: plugin.deviceId(),
    DeviceOS: isIOS() ? `${plugin.deviceType()} NA` : `ANDROID ${plugin.getAndroidversion()}`,
    DeviceAPP: plugin.appId(),
    DeviceCAPABILITY: '011001',
    RegDetails_MOBILE: mobile,
    MaskedAccNo: account['@maskedAccnumber'],
    CryptoInfo: UPIDetails.CryptoInfo,
    ...credentials(account),
    DeviceGEOCODE: UPIDetails.geoLocation,
    DeviceLOCATION: UPIDetails.geoAddress,
    ...(await deviceData()),
  };
}

/** Links the account. The network needs the phone's position for that. */
async function getLocation(): Promise<void> {
  // Reported before the checks, so attempts with an invalid ID count too.
  reportStep('add_new_vpa_submit');
  const address = typedAddress();
  if (!address || !chosen || !bank) return;
  // Constants keep the order on the account that was checked, even if `bank` or `chosen` changes
  // during the waits. They also keep their narrowed types inside the callback.
  const atBank = bank;
  const account = chosen;
  const linked = await whileOrdering(async () => {
    // Must come before `linkRequest`, which reads the position from `UPIDetails`. Without a
    // position nothing is sent.
    if (!(await locate({ always: true }))) return undefined;
    return changeUpi(linkAccount, await linkRequest(atBank, account, address), {
      seenIn: ['your linked accounts', 'UPI_Menu'],
      done: 'Account Added Successful',
    });
  });
  // Without a result the customer stays on the form, with the ID still in the field.
  if (linked) openUpiHome();
}

/**
 * The operations that the page binds to its list, field and buttons; `callGetAccPvdList` serves as
 * the list's retry as well as the screen's start.
 */
export const upiaddacc = {
  callGetAccPvdList,
  callReqListAccount,
  onClickMultipleAcc,
  addressTyped,
  callCheckPspAvailability,
  getLocation,
};
