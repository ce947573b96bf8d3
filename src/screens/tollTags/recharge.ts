import type { SeenIn } from '../../kit/authorise/unseen.ts';
import { offerRecords } from '../../kit/carousel/records.ts';
import { fillField } from '../../kit/field/values.ts';
import { orderRoad, type Sending } from '../../kit/order/order.ts';
import type { Row } from '../../kit/rows/rows.ts';
import { isAmount, isPositive, typedAmount } from '../../kit/rules/amountRules.ts';
import { checkField } from '../../kit/rules/rules.ts';
import { showTab } from '../../kit/tabs/tabs.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { retrieve } from '../../runtime/store.ts';
import { chosenAccount } from '../../shell/accounts/chosen.ts';
import { type Limits, readLimits, showLimits } from '../../shell/accounts/limits.ts';
import { rupees } from '../../shell/amountTexts.ts';
import { reportStep, reportTap } from '../../shell/analytics.ts';
import { callBank } from '../../shell/callBank.ts';
import { chosenRecord } from '../../shell/chosen.ts';
import { hundredths, plainAmount } from '../../shell/moneySums.ts';
import { tell } from '../../shell/question.ts';
import { orderBySession, readTagOutcome } from './shared/authorised.ts';
import { askTags, isBeforeLogin, screenOf, sender, tagMobile, tagSession } from './shared/channel.ts';
import { type ChosenVehicle, fetchVehicles, isCompany, vehicleToRecharge } from './shared/customer.ts';
import { payOnGateway } from './shared/gateway.ts';
import { offerPayingAccounts } from './shared/payingAccount.ts';
import type { TagBalance } from './shared/records.ts';
import { isAllowedByBank } from './shared/validation.ts';

type Tag = Pick<ChosenVehicle, 'VEHICLENUMBER' | 'TAGID' | 'CURRENTBALANCE'>;

interface Recharge {
  to: Tag;
  /** The tag that the money is taken from; otherwise it is an account, or the gateway's. */
  from?: Tag;
  account: string;
  amount: string;
}

const home = screenOf('FASTagHome');
const seenIn: SeenIn = ['the balance of your FASTag', home];
const titles = {
  success: 'FASTag recharged',
  pending: 'Payment not confirmed yet',
  failure: 'FASTag not recharged',
};
const unpaid =
  "We don't know the outcome yet: the payment page has not reported one. Please look at the balance of your FASTag before you pay again.";

const afterLogin: Sending<Recharge>[] = [
  {
    flow: ({ from }) => ({
      alias: `POST_FASTAG_RECHARGE_${from ? 'BALANCE_TRN' : 'TOPUP'}`,
      service: 'ThreeFactorAuth_FastagRecharge',
      names: ['launchAuthDivFastag', 'validateAuthfastagCB'],
    }),
    request: (recharge) => orderOf(recharge, { isWhole: true }),
    sum: ({ amount }) => amount,
    read: readTagOutcome,
    titles,
    kind: 'money',
    seenIn,
    events: { submitted: ['fasttag_recharge_auth', 'fasttag_recharge_auth_click'] },
  },
];

const beforeLogin: Sending<Recharge>[] = [
  {
    only: ({ from }) => from !== undefined,
    service: (request) => orderBySession('TwoFactorPreFasTagPayment', request, seenIn),
    request: requestBeforeLogin,
    titles,
    kind: 'money',
    seenIn,
    // The issuer has a word for a success too.
    result: ({ reason }) => ({ reason }),
  },
  {
    only: ({ from }) => from === undefined,
    service: payOnGateway('pre_login_fastag_recharge', { isTraced: true }),
    request: requestBeforeLogin,
    titles,
    result: ({ look, reason }) => ({ reason: look === 'pending' ? unpaid : reason }),
    kind: 'money',
    seenIn,
  },
];

export const { proceed, leave, backPressed } = orderRoad<Recharge>({
  steps: [
    'form',
    readRecharge,
    askBalance,
    'confirm',
    isBeforeLogin() ? isEnough : isAllowed,
    ...(isBeforeLogin() ? beforeLogin : afterLogin),
    'result',
  ],
  rows: ({ to, from, account, amount }): Row[] => [
    ['Vehicle', to.VEHICLENUMBER],
    ['Tag', to.TAGID],
    from ? ['Take from', from.VEHICLENUMBER] : ['Pay from', account || 'Online payment'],
    from !== undefined && ['Its tag', from.TAGID],
    ['Amount', rupees(amount), { total: true }],
  ],
  exit: { screen: home },
});

let limits: Limits | undefined;

export async function showTagRecharge(): Promise<void> {
  const vehicle = vehicleToRecharge();
  if (!vehicle) {
    await tell('PLQ-INFORMATION', 'Please select vehicle');
    leave();
    return;
  }
  offerRecords('chargedTag', [vehicle]);
  if (!isBeforeLogin() && !(await offerPayingAccounts(leave))) return;
  await fetchLimits();
}

async function fetchLimits(): Promise<void> {
  const request = {
    TRANSACTIONTYPE: 'FASTAG',
    CHANNEL: 'MOBILE',
    ...(isBeforeLogin() ? tagSession() : { appVersion: fernlight.plugin.getAppversion() }),
  };
  const reply = await callBank('FetchFTLimit', request, { noRecords: () => {} });
  if (!reply) return;
  limits = readLimits(reply);
  showLimits(limits, 'FASTAG');
}

/** The customer has turned to the other source of the money. */
export async function turnSource(): Promise<void> {
  const vehicle = vehicleToRecharge()!;
  if (!isFromTag()) {
    fillField('rechargeAmountInput');
    offerRecords('chargedTag', [vehicle]);
    return;
  }
  const tags = await fetchVehicles();
  const refusal =
    (isCompany() && 'Corporate user is not allowed for tag to tag recharge') ||
    (tags && tags.length < 2 && 'You have only one tag');
  if (!tags || refusal) showTab('accountTab');
  if (refusal) await tell('PLQ-ERROR-001', refusal);
  else if (tags) {
    fillField('rechargeAmountInput');
    offerTags(tags, vehicle);
  }
}

/** Every tag can be charged, though not from itself. */
function offerTags(tags: Tag[], vehicle: Tag): void {
  // A vehicle whose tag was replaced stands there twice.
  const start = Math.max(
    0,
    tags.findIndex(({ TAGID }) => TAGID === vehicle.TAGID),
  );
  const offerSources = (target: Tag) => {
    const sources = tags.filter((tag) => tag !== target);
    const chosen = sources.indexOf(chosenRecord<Tag>('payingTag')!);
    offerRecords('payingTag', sources, { start: Math.max(0, chosen) });
    checkField('rechargeAmountInput', '', []);
  };
  offerRecords('chargedTag', tags, { start, changed: offerSources });
  offerSources(tags[start]);
}

const isFromTag = (): boolean => document.getElementById('tagTab')!.getAttribute('aria-selected') === 'true';

function readRecharge(): Recharge | undefined {
  const amount = typedAmount('rechargeAmountInput');
  const [most, least] = [limits?.perTransaction, limits?.minimum].map((limit) => limit ?? Number.NaN);
  const isRight = checkField('rechargeAmountInput', amount, [
    [isPositive, 'Please enter a recharge amount.'],
    [isAmount, 'Please enter a valid recharge amount.'],
    // Without a limit nothing is above it.
    [(typed) => !(hundredths(typed) > most), `You can recharge maximum upto ${rupees(plainAmount(most))}`],
    [(typed) => !(hundredths(typed) < least), `You can recharge minimum of ${rupees(plainAmount(least))}`],
  ]);
  const to = chosenRecord<Tag>('chargedTag');
  if (!isRight || !to) return undefined;
  const from = isFromTag() ? chosenRecord<Tag>('payingTag') : undefined;
  return { to, from, account: (!from && chosenAccount('payingAccount')?.AccountNo) || '', amount };
}

/** What is on the tags may have gone at a toll plaza since the customer has opened the form. */
async function askBalance({ from, amount }: Recharge): Promise<boolean> {
  const reply = await askTags<{ WALLETBALANCE: TagBalance[] }>('FASTag_GetWalletBalance');
  if (!reply) return false;
  if (!from) return true;
  const held = reply.WALLETBALANCE?.find(({ TAGID }) => TAGID === from.TAGID)?.CURRENTBALANCE;
  return checkField('rechargeAmountInput', amount, [
    [(typed) => !(hundredths(typed) > hundredths(held)), `This tag holds ${rupees(held)}.`],
  ]);
}

/** The gateway takes no smaller payments. */
async function isEnough({ from, amount }: Recharge): Promise<boolean> {
  reportStep('pre_login_fastag_recharge_confirm');
  const least = retrieve('minAmtAccToTag');
  if (from || !(hundredths(amount) < hundredths(least))) return true;
  await tell('PLQ-ERROR', `Minimum transaction amount should be Rs.${least}`);
  return false;
}

/** The bank's own check, after a login. Without an answer there is no use in staying. */
async function isAllowed(recharge: Recharge): Promise<boolean> {
  reportTap('fasttag_recharge_confirm');
  return isAllowedByBank(
    orderOf(recharge),
    (code) => (recharge.from || code === 'PLQ-NETWORKERROR') && leave(),
  );
}

/** The order as the issuer takes it. `isWhole`: with what the bank keeps of it beside that. */
function orderOf({ to, from, account, amount }: Recharge, { isWhole = false } = {}): object {
  const isCorporate = !isBeforeLogin() && Qzr.custDetails.custType === 'C';
  const topUp = {
    ...(isWhole && !isBeforeLogin() && { PARAM2: '1' }),
    CUSTOMERTYPE: isCorporate ? '1' : '0',
    TAGID: isCorporate ? tagMobile() : to.TAGID,
    ACCOUNTNUMBER: account,
    AMOUNT: String(Number(amount)),
    CBSTRANSACTIONID: '',
    ...(isWhole && { VEHICLE_NUM: to.VEHICLENUMBER }),
  };
  const transfer = {
    CREDIT_TAGID: to.TAGID,
    DEBIT_TAGID: from?.TAGID,
    AMOUNT: String(Number(amount)),
    ...(isWhole && { FROM_VEHICLE_NUM: from?.VEHICLENUMBER ?? '', TO_VEHICLE_NUM: to.VEHICLENUMBER }),
  };
  return {
    custId: isBeforeLogin() ? retrieve('PreFasTagCustId') : Qzr.custDetails.custId,
    ...(isBeforeLogin() && { PARAM1: '2' }),
    InterfaceId: from ? 'FASTag_BalanceTransfer' : 'FASTag_Topup',
    ServiceName: from ? 'BalanceTransfer' : 'Topup',
    Request: { ...sender(), ...(from ? transfer : topUp) },
    TransactionId: '',
    fromSolId: 'SB',
  };
}

function requestBeforeLogin(recharge: Recharge): object {
  reportStep('pre_login_fastag_recharge_proceed');
  const order = {
    ...orderOf(recharge, { isWhole: true }),
    PinNo: '',
    ...(recharge.from && { serviceInterfaceName: 'FASTagRechargeValidation' }),
  };
  return { ...fernlight.app.common.geTwoFactorReqWrapper('FastTagReq', order), ...tagSession() };
}
