/*
 * Recharges a FASTag from an account, from the payment gateway or from another tag of the
 * customer. `showTagRecharge` offers the tag and fetches the `limits` that `readRecharge` applies.
 * The flow then asks for the balances, shows the confirmation and makes one more check before the
 * order. Whether `from` is set decides which order step applies, and the login state, read when
 * the module loads, decides which pair of steps the flow has.
 */
import { fetchLimits as askLimits, type LimitReply } from '../../bank/funds.ts';
import {
  checkTagOrder,
  fetchTagBalances,
  type PaidOrder,
  type SessionEnd,
  type TagTransfer,
  type TopUp,
  topUpTag,
  transferBetweenTags,
  transferBySession,
} from '../../bank/tollTags.ts';
import type { Outcome } from '../../kit/authorise/outcome.ts';
import type { SeenIn } from '../../kit/authorise/unseen.ts';
import { offerRecords } from '../../kit/carousel/records.ts';
import { fillField } from '../../kit/field/values.ts';
import { type OrderStep, order, orderFlow } from '../../kit/order/order.ts';
import { askForRecord } from '../../kit/picker/cardPicker.ts';
import type { Row } from '../../kit/rows/rows.ts';
import { isAmount, isAtLeast, isAtMost, isPositive } from '../../kit/rules/amountRules.ts';
import { forgiveForm, readFields, showFault } from '../../kit/rules/rules.ts';
import { showTab } from '../../kit/tabs/tabs.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { isBeforeLogin } from '../../runtime/server/mark.ts';
import { chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import { rupees, unsigned } from '../../shell/amounts/amountTexts.ts';
import { reportStep, reportTap } from '../../shell/analytics.ts';
import { chosenRecord } from '../../shell/chosenRecord.ts';
import { announceExit } from '../../shell/navigation/way.ts';
import { readLimits, showLimits } from '../../shell/payments/limits.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { showAgain } from '../../shell/requests/records.ts';
import { orderBySession } from './shared/authorised.ts';
import {
  askTags,
  backToTagHome,
  endTagSession,
  hasEnded,
  screenOf,
  tagCustomer,
  tagMobile,
  tagOrder,
  tagSession,
  visitor,
} from './shared/channel.ts';
import { fetchVehicles, isCompany, tagVehicles } from './shared/customer.ts';
import { payOnGateway } from './shared/gateway.ts';
import { offerTagPayers } from './shared/payingAccount.ts';
import { type ChosenVehicle, tagRecharge } from './shared/screens.ts';

/**
 * Just the part the form needs, so the vehicle given to the screen and the records of a fetched
 * list both fit.
 */
type Tag = Pick<ChosenVehicle, 'VEHICLENUMBER' | 'TAGID' | 'CURRENTBALANCE'>;

interface Recharge {
  to: Tag;
  /** The tag that pays. Without one, an account or the payment gateway does. */
  from?: Tag;
  /**
   * Empty if a tag or the gateway pays. The rows then show the paying vehicle or 'Online payment'.
   */
  account: string;
  /**
   * The text as typed. Both orders pass it through `Number`, so '0500.50' is sent as '500.5'.
   */
  amount: string;
}

const seenIn: SeenIn = ['the balance of your FASTag', screenOf('FASTagHome')];
const titles = {
  success: 'FASTag recharged',
  pending: 'Payment not confirmed yet',
  failure: 'FASTag not recharged',
};
const unpaid =
  "We don't know the outcome yet: the payment page has not reported one. Please check the balance of your FASTag before you pay again.";

/**
 * These two are exact opposites, so one and only one order step applies to a recharge. Another way
 * to pay would need both of them changed.
 */
const isTransfer = ({ from }: Recharge): boolean => from !== undefined;
const isTopUp = ({ from }: Recharge): boolean => from === undefined;

const usual = {
  titles,
  kind: 'money',
  seenIn,
  // The issuer sends a text with a success too.
  result: ({ verdict, reason }: Outcome) => (verdict === 'success' ? { reason } : {}),
} as const;
const authorised = {
  ...usual,
  // `beforeLogin` does without this and the events, as it builds on `usual` alone.
  sum: ({ amount }: Recharge) => amount,
  events: { submitted: ['fasttag_recharge_auth', 'fasttag_recharge_auth_click'] },
} satisfies Partial<OrderStep<Recharge>>;

const afterLogin: OrderStep<Recharge>[] = [
  order(topUpTag, { ...authorised, only: isTopUp, request: topUpOf }),
  order(transferBetweenTags, { ...authorised, only: isTransfer, request: transferOf }),
];

const beforeLogin: OrderStep<Recharge>[] = [
  orderBySession(transferBySession, {
    ...usual,
    only: isTransfer,
    // The session proves the customer here, so the PIN goes out empty. The session is spread last,
    // and its values win if a key occurs twice.
    request(recharge) {
      reportStep('pre_login_fastag_recharge_proceed');
      const serviceInterfaceName = 'FASTagRechargeValidation';
      return { ...tagOrder({ ...transferOf(recharge), PinNo: '', serviceInterfaceName }), ...tagSession() };
    },
  }),
  {
    ...usual,
    only: isTopUp,
    service: payOnGateway('pre_login_fastag_recharge', { isTraced: true }),
    request(recharge) {
      reportStep('pre_login_fastag_recharge_proceed');
      return { ...tagOrder({ ...topUpOf(recharge), PinNo: '' }), ...tagSession() };
    },
    // Replaces the `result` of `usual`, which gives a reason only for a success. Here a failure
    // shows its reason too, and a pending payment gets the warning against paying again.
    result: ({ verdict, reason }) => ({ reason: verdict === 'pending' ? unpaid : reason }),
  },
];

/**
 * The last check follows the confirmation: the gateway's minimum before a login, the bank's own
 * check after it. The order steps come directly after, so nothing can be edited in between.
 */
export const { proceed, leave, backPressed } = orderFlow<Recharge>({
  steps: [
    'form',
    readRecharge,
    askBalance,
    'confirm',
    isBeforeLogin() ? isEnough : checkWithBank,
    ...(isBeforeLogin() ? beforeLogin : afterLogin),
    'result',
  ],
  rows: ({ to, from, account, amount }): Row[] => [
    ['Vehicle', to.VEHICLENUMBER],
    ['Tag', to.TAGID],
    ['Pay from', from ? from.VEHICLENUMBER : account || 'Online payment'],
    from !== undefined && ['Its tag', from.TAGID],
    ['Amount', rupees(amount), { total: true }],
  ],
  exit: backToTagHome,
});
// The exit above is a function, which doesn't say where it leads.
announceExit({ screen: screenOf('FASTagHome') });

/** What the bank allows for one recharge. */
let limits: LimitReply[number] = {};

export async function showTagRecharge(): Promise<void> {
  // Without a vehicle there is nothing to recharge, so the customer is told and leaves before
  // anything is registered or fetched.
  const vehicle = tagRecharge().given();
  if (!vehicle) {
    await tell('PLQ-INFORMATION', 'Please select vehicle');
    leave();
    return;
  }
  offerRecords('chargedTag', [vehicle]);
  showAgain('tollTags', renewTags);
  // Not awaited, so the limits are fetched while the accounts are still being offered.
  if (!isBeforeLogin()) void offerTagPayers(leave);
  await fetchLimits();
}

/** An earlier order was answered. Customers may look here for its outcome. */
async function renewTags(): Promise<void> {
  const tags = await tagVehicles.renew({ background: true });
  const vehicle = tagRecharge().given();
  const current = tags?.find((tag) => isSameTag(tag, vehicle));
  if (!tags || !vehicle || !current) return;
  // Only the balance is taken over; the other values stay as the screen was given them.
  tagRecharge().keep({ ...vehicle, CURRENTBALANCE: current.CURRENTBALANCE });
  // If a tag pays, the customer may have picked another tag to charge in the meantime. That choice
  // is kept, and `current` serves only if there is none.
  if (isFromTag()) offerTags(tags, chosenRecord<Tag>('chargedTag') ?? current);
  else offerRecords('chargedTag', [current]);
}

async function fetchLimits(): Promise<void> {
  const request = {
    TRANSACTIONTYPE: 'FASTAG',
    CHANNEL: 'MOBILE',
    ...(isBeforeLogin() ? tagSession() : { appVersion: fernlight.plugin.getAppversion() }),
  };
  const reply = await callBank(askLimits, request, { noRecords: () => {} });
  if (!reply) return;
  // Before a login the first record may report the end of the session instead of limits. This has
  // to be tested before the reply is used as limits.
  const [answer = {}] = reply as SessionEnd[];
  if (isBeforeLogin() && hasEnded(answer)) {
    await endTagSession(answer.ErrorMessage, tagSession().sessionId);
    return;
  }
  // An empty reply leaves an empty record, so `readRecharge` then works with '' for both limits.
  limits = reply[0] ?? {};
  showLimits(readLimits(reply), 'FASTAG');
}

/** The customer has selected the other payment source. */
export async function turnSource(): Promise<void> {
  // `showTagRecharge` has already left the screen if no vehicle was given.
  const vehicle = tagRecharge().given()!;
  // This reads the selected tab from the page, so the tab must have changed before `turnSource`
  // runs.
  if (!isFromTag()) {
    fillField('rechargeAmountInput');
    offerRecords('chargedTag', [vehicle]);
    return;
  }
  const tags = await fetchVehicles();
  // A company is refused whatever its number of tags. For others, a list of one tag or none is
  // refused. Without a list there is no refusal text, yet the next line still turns back to the
  // account tab.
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

/** A vehicle whose tag was replaced is listed twice, and several may have no tag yet. */
const isSameTag = (one: Tag, other?: Tag): boolean =>
  one.TAGID === other?.TAGID && one.VEHICLENUMBER === other?.VEHICLENUMBER;

/** Every tag can be recharged, but not from itself. */
function offerTags(tags: Tag[], vehicle: Tag): void {
  // `findIndex` gives -1 for a vehicle that isn't listed, and `Math.max` turns that into the first
  // tag.
  const start = Math.max(
    0,
    tags.findIndex((tag) => isSameTag(tag, vehicle)),
  );
  // Looked up by its values, because a renewed list holds new objects. The object found belongs to
  // `tags`, which `indexOf` below depends on.
  let source = tags.find((tag) => isSameTag(tag, chosenRecord<Tag>('payingTag')));
  const offerSources = (target: Tag) => {
    const sources = tags.filter((tag) => tag !== target);
    // Fills a gap only. With tags A, B and C and A being charged, B is proposed. If the customer
    // then picks C to pay and B to charge, the sources are A and C, and C still pays.
    source ??= sources[0];
    offerRecords('payingTag', sources, {
      // If there are two tags, the one that isn't recharged pays.
      start: sources.length === 1 ? 0 : sources.indexOf(source),
      changed(tag) {
        source = tag;
        // The balance below the amount was that of the former tag.
        forgiveForm();
      },
    });
    forgiveForm();
  };
  offerRecords('chargedTag', tags, { start, changed: offerSources });
  // Offers the sources for the card shown first. Later changes of the charged tag come through
  // `changed`.
  offerSources(tags[start]);
}

/**
 * The page holds this state and no variable copies it. An element with the ID `tagTab` must exist,
 * or the call throws.
 */
const isFromTag = (): boolean => document.getElementById('tagTab')!.getAttribute('aria-selected') === 'true';

function readRecharge(): Recharge | undefined {
  const { MAX_LIMIT_PER_TXN: most = '', MIN_LIMIT_PER_TXN: least = '' } = limits;
  const typed = readFields({
    amount: [
      'rechargeAmountInput',
      [isPositive, 'Please enter a recharge amount.'],
      [isAmount, 'Please enter a valid recharge amount.'],
      [isAtMost(most), `You can recharge maximum upto ${rupees(most)}`],
      [isAtLeast(least), `You can recharge minimum of ${rupees(least)}`],
    ],
  });
  const to = chosenRecord<Tag>('chargedTag');
  if (!typed || !to) return undefined;
  const from = isFromTag() ? chosenRecord<Tag>('payingTag') : undefined;
  // The tag tab is selected but no paying tag is chosen. The customer is asked for one, and the
  // flow stays on the form instead of falling back to an account.
  if (isFromTag() && !from) {
    void askForRecord('payingTag');
    return undefined;
  }
  // With a paying tag, the part in parentheses is false and the account becomes ''. `typed`
  // contributes the amount.
  return { to, from, account: (!from && chosenAccount('payingAccount')?.AccountNo) || '', ...typed };
}

/** A tag's balance may have gone on tolls since the customer opened the form. */
async function askBalance({ from, amount }: Recharge): Promise<boolean> {
  const reply = await askTags(fetchTagBalances, {});
  // A missing reply stops every recharge, even one that an account pays, although only a transfer
  // looks at the balances.
  if (!reply) return false;
  if (!from) return true;
  // The first test keeps a vehicle without a tag from matching a `from` that has none either,
  // since undefined equals undefined.
  const paying = reply.WALLETBALANCE?.find(({ TAGID }) => TAGID && TAGID === from.TAGID);
  const held = paying?.CURRENTBALANCE ?? '';
  const isCovered = isAtMost(held)(amount);
  // Called with false if the balance suffices, which removes an earlier fault.
  showFault('rechargeAmountInput', !isCovered && `This tag has a balance of ${rupees(held)}.`);
  return isCovered;
}

/** The gateway takes no smaller payments. */
async function isEnough({ from, amount }: Recharge): Promise<boolean> {
  reportStep('pre_login_fastag_recharge_confirm');
  const { leastPayment: least } = visitor;
  // A transfer between tags doesn't touch the gateway, so the minimum doesn't apply to it.
  if (from || isAtLeast(least)(amount)) return true;
  await tell('PLQ-ERROR', `Minimum transaction amount should be Rs.${unsigned(least)}`);
  return false;
}

/** The bank keeps these with the order, but its check doesn't take them. */
const unchecked = {
  PARAM2: undefined,
  VEHICLE_NUM: undefined,
  FROM_VEHICLE_NUM: undefined,
  TO_VEHICLE_NUM: undefined,
};

/** The bank's own check, after a login. A customer can correct what it refuses, but leaves if no answer comes. */
async function checkWithBank(recharge: Recharge): Promise<boolean> {
  reportTap('fasttag_recharge_confirm');
  const { from } = recharge;
  // `Request` is taken out of the envelope so that `unchecked` can be spread over it. Its
  // undefined values hide those of the order, such as the PARAM2 of a top-up, for this check only.
  const { Request, ...envelope } = from ? transferOf(recharge) : topUpOf(recharge);
  const checked = tagOrder({ ...envelope, Request: { ...Request, ...unchecked } });
  // An unreachable bank makes the customer leave in either case, and a refusal keeps them here.
  // Any other cause ends a transfer, while a top-up may be tried again.
  const reply = await callBank(checkTagOrder, checked, {
    afterFailure: (cause) => (cause === 'unreachable' || (from && cause !== 'refused')) && leave(),
  });
  return reply !== undefined;
}

/** The part that both kinds of order share. */
const envelopeOf = () =>
  ({
    custId: tagCustomer({ byRecord: true }).QZRCUSTOMERID,
    ...(isBeforeLogin() && { PARAM1: '2' as const }),
    TransactionId: '',
    fromSolId: 'SB',
  }) as const;

function topUpOf({ to, account, amount }: Recharge): PaidOrder<TopUp> {
  // Before a login this is false, and the customer details aren't read. For a corporate customer
  // the order carries the mobile number in place of the tag's ID.
  const isCorporate = !isBeforeLogin() && Qzr.custDetails.custType === 'C';
  return {
    ...envelopeOf(),
    InterfaceId: 'FASTag_Topup',
    ServiceName: 'Topup',
    Request: {
      ...tagCustomer(),
      ...(!isBeforeLogin() && { PARAM2: '1' }),
      CUSTOMERTYPE: isCorporate ? '1' : '0',
      TAGID: isCorporate ? tagMobile() : (to.TAGID ?? ''),
      ACCOUNTNUMBER: account,
      AMOUNT: String(Number(amount)),
      CBSTRANSACTIONID: '',
      VEHICLE_NUM: to.VEHICLENUMBER ?? '',
    },
  };
}

/**
 * Needs `from`, hence the assertions below. Its callers see to that, with `only: isTransfer` or
 * with their own test.
 */
function transferOf({ to, from, amount }: Recharge): PaidOrder<TagTransfer> {
  return {
    ...envelopeOf(),
    InterfaceId: 'FASTag_BalanceTransfer',
    ServiceName: 'BalanceTransfer',
    Request: {
      ...tagCustomer(),
      CREDIT_TAGID: to.TAGID ?? '',
      DEBIT_TAGID: from!.TAGID ?? '',
      AMOUNT: String(Number(amount)),
      FROM_VEHICLE_NUM: from!.VEHICLENUMBER ?? '',
      TO_VEHICLE_NUM: to.VEHICLENUMBER ?? '',
    },
  };
}
