import { typedAmount } from '../../kit/rules/amounts';
import { checkField } from '../../kit/rules/rules';
import { fernlight } from '../../runtime/namespace';
import { setText } from '../../runtime/page/text';
import { show } from '../../runtime/page/visibility';
import { store } from '../../runtime/store';
import { chosenAccount } from '../../shell/accounts/chosen';
import { isNetworkOpen, type NetworkReply } from '../../shell/availability';
import { isBlocked } from '../../shell/blockList';
import { callBank } from '../../shell/callBank';
import { tell } from '../../shell/question';
import { type PayType, payTypes } from './payTypes';
import { chargeOf, showCharge } from './shared/charges';
import type { Route } from './shared/description';
import { readAmount, readRemarks } from './shared/fields';
import { offerPayment, paidTo, payee } from './shared/payee';
import { payNow } from './shared/payNow';
import { debited, debitedIfsc, networkRequest, type Transfer } from './shared/record';
import { startTransfer, transferRoad } from './shared/road';

interface OtherTransfer extends Transfer {
  transType: PayType;
  ifsc: string;
  bankName: string;
  charge: string;
}

const routeOf = ({ name, flow }: (typeof payTypes)[number]): Route<OtherTransfer> => ({
  ...payNow(flow, interbankRequest),
  name,
  rows: ({ charge }) => [['Charges', charge]],
});
const routes = Object.fromEntries(payTypes.map((one) => [one.type, routeOf(one)])) as Record<
  PayType,
  Route<OtherTransfer>
>;

export const { validateTransferDiv, transferconf, transferBack, ClickofDownloadShare, backPressed } =
  transferRoad({
    readForm,
    routes,
    route: ({ transType }) => transType,
    rows: ({ payeeName, ToAccNo, bankName, ifsc, fromAccNo }) => [
      ['Payee', payeeName],
      ['To account', ToAccNo],
      ['Bank', bankName],
      ['IFSC', ifsc],
      ['From account', fromAccNo],
    ],
    analytics: {
      proceed: ['other_bank_transfer_screen', 'other_bank_transfer_proceed_click'],
      confirm: ['other_bank_transfer_confirm_screen', 'other_bank_transfer_confirm_click'],
      submit: ['other_bank_transfer_authentication', 'other_bank_transfer_auth_successful'],
      success: ['other_bank_transfer_successful', 'other_bank_transfer_successful'],
      failure: ['other_bank_transfer_failed', 'other_bank_transfer_failed'],
    },
    receiptLetter: 'O',
    exit: { keys: ['TRANSFERBACK'], screen: 'TransferMenu' },
  });

function interbankRequest(transfer: OtherTransfer): object {
  return {
    ...networkRequest(transfer),
    Fromifsc: debitedIfsc(transfer),
    serviceTypeInterface: transfer.transType,
  };
}

export function load_TransferOtherAcc(): void {
  // A receipt would take the bank of an earlier quick transfer from here.
  store('OTHERBANK', '');
}

export async function TransferOtherAcc_Shown(): Promise<void> {
  if (!(await startTransfer(transferBack))) return;
  const favourite = await offerPayment(transferBack);
  if (favourite) radioOf(favourite.moduletype)?.click();
}

/** The type that the customer pays by. What he has tapped counts once the bank has it open. */
let payType: PayType | undefined;

function radioOf(type: string): HTMLInputElement | null {
  return document.querySelector(`[name=payType][value="${type}"]`);
}

export async function choosePayType({ value }: HTMLInputElement): Promise<void> {
  const { common } = fernlight.app;
  const type = value as PayType;
  if (type !== 'IMPS_IFSC') {
    const answered = type === 'NEFT' ? 'otherNeftBlockOutCB' : 'otherRtgsBlockOutCB';
    await common.getRTGSNEFTParam(type, `fernlight.app.${answered}`);
  } else if (isBlocked('IMPS')) common.displayblockmsg('IMPS');
  else takePayType(type);
  const radio = radioOf(type);
  if (!radio?.checked || payType === type) return;
  radio.checked = false;
  if (payType) radioOf(payType)!.checked = true;
}

export const otherNeftBlockOutCB = (reply: NetworkReply) => takeIfOpen('NEFT', reply);
export const otherRtgsBlockOutCB = (reply: NetworkReply) => takeIfOpen('RTGS', reply);

function takeIfOpen(type: PayType, reply: NetworkReply): void {
  // The customer may have turned to another type meanwhile.
  if (radioOf(type)?.checked && isNetworkOpen(reply)) takePayType(type);
}

function takePayType(type: PayType): void {
  payType = type;
  checkField('payType', type, []);
  const { note } = payTypes.find((one) => one.type === type)!;
  for (const id of ['payTypeText', 'confirmNote']) setText(id, note);
  show('payTypeNote');
  fernlight.app.common.getFTlimit(type);
  showCharge(type, typedAmount('amt_Within'));
}

/** The customer has typed the amount. */
export function getFTchargesOther(field: HTMLInputElement): void {
  fernlight.app.common.onBlurAmtChange(field);
  showCharge(payType, typedAmount(field.id));
}

/** Shows whose account it is, for the customer to compare. */
export async function CheckBenefName(): Promise<void> {
  if (!payType) {
    await tell('PLQ-INFORMATION', 'Please select a payment type.');
    return;
  }
  const { benacc, ifsc = '' } = payee();
  const request = {
    FETCHTYPE: 'BEN_NAME',
    TRANSACTIONTYPE: payType,
    BenefNameSearch: {
      Type: 'Other',
      BenAccountNo: benacc,
      BenifscCode: ifsc.toUpperCase(),
      SelectedAcctNo: chosenAccount('fromAccount')?.AccountNo ?? '',
    },
  };
  const reply = await callBank('FetchFTLimit', request, { callId: payType, silent: true });
  const found = Array.isArray(reply) ? reply[1]?.BenfNameSearchRes : undefined;
  if (found?.status === 'success' && String(found.statusCode) === '0') {
    fernlight.app.common.SetBenefNameSearch(reply);
  } else await tell('PLQ-INFORMATION', 'Unable to retrieve beneficiary details.');
}

async function readForm(): Promise<OtherTransfer | undefined> {
  const from = chosenAccount('fromAccount');
  const isTypeChosen = checkField('payType', payType ?? '', [[Boolean, 'Please select a payment type.']]);
  const [amount, message] = [readAmount(), readRemarks()];
  if (!from || !payType || !isTypeChosen || amount === undefined || message === undefined) return undefined;
  const { ifsc = '', bankname = '' } = payee();
  return {
    ...debited(from),
    ...paidTo(payee()),
    amount,
    message,
    transType: payType,
    ifsc,
    bankName: bankname,
    charge: await chargeOf(payType, amount),
  };
}
