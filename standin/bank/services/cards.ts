/*
 * Keeps the debit cards of each phone in memory, with everything set for them, and answers the
 * requests that list, read, change and block them. Handlers look a card up through inUse, so a
 * hotlisted card drops out of the lists and later requests for it are refused. Reads mostly go
 * through ofCard, and changes are written into the same HeldCard objects, so the next read shows
 * them. A change made with a PIN is stored only after checkPin accepts it.
 */
import {
  type CardAlerts,
  type CardControl,
  type CardDetails,
  type CardPinChange,
  type CardRecord,
  type ChangeRequest,
  type Channel,
  changeCard,
  changeChannelsAtHome,
  changes,
  type DailyLimit,
  type DebitCard,
  fetchCardAlerts,
  fetchCardDetails,
  fetchCardsOfAccount,
  fetchChannels,
  fetchControl,
  fetchDailyLimit,
  fetchMerchants,
  fetchSafeMode,
  hotlistCard,
  type Merchants,
  type PinAnswer,
  registerCustomer,
  type SafeMode,
  setCardPin,
} from '../../../src/bank/cards.ts';
import { agree } from '../agree.ts';
import { authorised } from '../authorised.ts';
import { checkPin } from '../checkPin.ts';
import { type Phone, perPhone } from '../phone.ts';
import { answers, type Searchable, type Services } from '../service.ts';

/** A card with all that its holder has set for it. */
interface HeldCard {
  card: DebitCard;
  account: string;
  /**
   * Set by HotListTwoFactorAuth and not cleared in any handler here. An absent flag means that the
   * card is in use.
   */
  isHotlisted?: boolean;
  /**
   * The DBC_Edit names double as the InterfaceId of the change that edits them: keep uses that id
   * as the key into this object. Renaming one of these fields would break saving.
   */
  DBC_EditCardControl: CardControl;
  DBC_EditDaybasedTrans: DailyLimit;
  DBC_EditMCC: Merchants;
  DBC_EditSafeMode: SafeMode;
  DBC_EditAlert: CardAlerts;
  channels: Record<'D' | 'I', Channel[]>;
}

function channel(deliveryIndex: string, deliveryChannel: string, value: string, max: string): Channel {
  return {
    deliveryIndex,
    deliveryChannel,
    dchBlkStatus: '0',
    statusDc: '1',
    tranM: [{ status: '1', value, max }],
  };
}

/**
 * newCard turns each key into a merchant group. Gambling has no merchants and is the one group
 * that starts with status '1'.
 */
const merchants = {
  Travel: ['Airlines', 'Hotels', 'Car rental'],
  'Food and drink': ['Restaurants', 'Bars', 'Groceries'],
  Shopping: ['Clothes', 'Electronics', 'Jewellery'],
  Gambling: [],
};

/**
 * Both card and own are spread after the defaults, so they win. The merge is shallow: a settings
 * block in own replaces the whole default block and must be complete, as the second card's
 * DBC_EditSafeMode is. The cnid follows from the enid, so T1 gets CT1.
 */
function newCard(card: Partial<DebitCard>, account: string, own: Partial<HeldCard> = {}): HeldCard {
  return {
    card: { rc: '00', stat: '01', exp: '08/29', cnm: 'ASHA RAO', ...card },
    account,
    DBC_EditCardControl: { stat: '1', bs: '0', ibs: '0', ncFlag: 'N', cnid: `C${card.enid}` },
    DBC_EditDaybasedTrans: {
      daylimitstatus: '1',
      maxlimit: '1,00,000.00',
      custsetlimit: '25,000.00',
    },
    DBC_EditMCC: {
      mccGRPList: Object.entries(merchants).map(([mccGrpCategory, names]) => ({
        mccGrpCategory,
        status: mccGrpCategory === 'Gambling' ? '1' : '0',
        listMccModel: names.map((mccnm) => ({ mccnm, mccstat: '0' })),
      })),
    },
    DBC_EditSafeMode: { sfl: '0', enfl: '0', lmtstat: '0', lmt: '5,000.00', mxl: '50,000.00' },
    DBC_EditAlert: {
      stat: '1',
      trt: '1',
      mcc: '0',
      it: '1',
      daylimit: '1',
      safemode: '0',
      cardBlock: '1',
      delBlock: '0',
    },
    channels: {
      D: [
        channel('01', 'ATM', '20,000.00', '50,000.00'),
        channel('02', 'POS', '50,000.00', '1,00,000.00'),
        channel('03', 'E-commerce', '25,000.00', '1,00,000.00'),
        channel('04', 'Contactless', '5,000.00', '5,000.00'),
      ],
      I: [
        channel('11', 'ATM', '10,000.00', '50,000.00'),
        channel('22', 'POS', '25,000.00', '1,00,000.00'),
        channel('33', 'E-commerce', '25,000.00', '1,00,000.00'),
        channel('44', 'Contactless', '2,000.00', '5,000.00'),
      ],
    },
    ...own,
  };
}

/**
 * Each call of this function builds new card objects, which matters because the handlers change
 * them in place.
 */
const held = perPhone((): HeldCard[] => [
  newCard({ enid: 'T1', mcn: '652150XXXXXX4321', bt: 'R', variant: 'EMV CHIP CARD' }, '50100012345678'),
  newCard(
    {
      enid: 'T2',
      mcn: '436390XXXXXX8765',
      bt: 'V',
      variant: 'Virtual card',
      exp: '11/30',
      cnm: 'ASHA M RAO',
    },
    '50100087654321',
    {
      DBC_EditDaybasedTrans: { daylimitstatus: '1', maxlimit: '40,000.00', custsetlimit: '15,000.00' },
      DBC_EditSafeMode: { sfl: '0', enfl: '0', lmtstat: '0', lmt: '2,000.00', mxl: '20,000.00' },
    },
  ),
]);

/**
 * Returns a new array of the same card objects. Changing a card found here lasts, but adding one
 * has to go through held, as addCard does.
 */
const inUse = (phone: Phone) => held(phone).filter(({ isHotlisted }) => !isHotlisted);

/**
 * Stands for both a hotlisted card and an enid that matches nothing, since inUse does not tell
 * them apart.
 */
const refusal = { rc: '01', desc: 'This card is no longer in use.' };

/** Adds a newly issued card. Its first PIN activates it. */
export function addCard(phone: Phone, card: Partial<DebitCard>, account: string): void {
  // The '02' replaces newCard's default '01' until setPin changes it back. A stat given in card
  // would win over both.
  held(phone).push(newCard({ stat: '02', ...card }, account));
}

/** Gives one of these cards a PIN: by default, one that the customer can manage. */
export function setPin(
  request: CardPinChange,
  phone: Phone,
  numbers = inUse(phone).map(({ card }) => card.mcn),
): PinAnswer {
  agree(request, { custId: phone.customer.custId });
  // Only the last four digits are compared, so a masked number works: 652150XXXXXX4321 is found by
  // 4321.
  const ending = request['qzr:DebitCardPinSet'].CARDDET.CARDDETILAS.DebitCardNo.slice(-4);
  if (!numbers.some((number) => number?.endsWith(ending))) throw new Error(`No card ends with ${ending}`);
  // A caller may pass numbers of cards that are not in held. Such a card passes the check above,
  // nothing is found here, and the answer is still success without any card being activated.
  const found = inUse(phone).find(({ card }) => card.mcn?.endsWith(ending));
  if (found) found.card.stat = '01';
  return { status: 'success', code: '00' };
}

/** One entry of the card that a request names. */
function ofCard<Settings extends object>(
  record: CardRecord<Settings>,
  read: (card: HeldCard, place: 'D' | 'I') => Settings,
): Services[string] {
  // TransactionType matters only to a reader that uses its place argument, such as the one for
  // DBC_ListTransType; the others ignore it.
  return answers(record, ({ DCMRequest: { Request, TransactionType = 'D' } }, phone) => {
    const card = inUse(phone).find(({ card }) => card.enid === Request.enid);
    // A missing card is answered with rc '01' rather than an exception. The cast is needed because
    // the refusal carries none of the settings.
    const entry = card ? { rc: '00', ...read(card, TransactionType) } : refusal;
    return { DCMResponse: { Response: [entry as Settings] } };
  });
}

/**
 * Shared by the change made with a PIN and the change of channels at home. The expected
 * ServiceName is looked up by the change's own InterfaceId, so the two have to belong together.
 */
function checkChange(change: ChangeRequest, { customer }: Phone): void {
  agree(change, { custId: customer.custId, ServiceName: changes[change.InterfaceId] });
}

/**
 * Changes may carry a flag as true, 'true' or '1', while the stored form is '1' or '0'. Anything
 * else, undefined included, becomes '0'.
 */
const flag = (value: unknown) => (value === true || value === 'true' || value === '1' ? '1' : '0');

/** What the service keeps of a change: flags in its own form, and nothing about the sender. */
function keep(card: HeldCard, name: string, request: object) {
  // Taking these four out keeps them from being merged into the stored settings and sent back by
  // the next read.
  const { enid, cid, key, myLocation, ...settings } = request as Record<string, unknown>;
  if (name === 'DBC_EditMCC') {
    const groups = settings.mccGRPList as Merchants['mccGRPList'];
    // The list is replaced as a whole, so a group that the request leaves out is gone afterwards.
    // Flags are converted on both levels, the group and its merchants.
    card.DBC_EditMCC.mccGRPList = groups?.map((group) => ({
      ...group,
      status: flag(group.status),
      listMccModel: group.listMccModel?.map((one) => ({ ...one, mccstat: flag(one.mccstat) })),
    }));
    // Falling through to the merge below would overwrite the converted groups with the raw ones.
    return;
  }
  // The test keeps this field from being added to settings that do not have it, such as those of
  // safe mode.
  if ('daylimitstatus' in settings) settings.daylimitstatus = flag(settings.daylimitstatus);
  // Merging leaves unsent settings alone: a request with only custsetlimit '10,000.00' keeps the
  // maxlimit of '1,00,000.00'. The cast names one field to satisfy the type checker; name may be
  // another of the DBC_Edit fields.
  Object.assign(card[name as 'DBC_EditAlert'], settings);
}

/**
 * Three entries open the same action, so that searches for blocking, PINs and limits each show a
 * fitting name.
 */
export const searchable: Searchable[] = [
  {
    name: 'Block or unblock a debit card',
    action: 'Debit Card',
    words: 'block card, lost card, card lost, stolen card, unblock card, hotlist, atm card',
  },
  {
    name: 'Debit card PIN and use abroad',
    action: 'Debit Card',
    words: 'card pin, atm pin, international',
  },
  {
    name: 'Debit card limits',
    action: 'Debit Card',
    words:
      'card limit, atm limit, cash limit, withdrawal limit, online payments, online shopping, e-commerce',
  },
  {
    name: 'Debit card services',
    action: 'DebitCardServices',
    words: 'card details, number, valid till, expiry',
  },
  {
    name: 'Credit card',
    action: 'Credit Card',
    words: 'credit card bill, pay credit card, credit card statement, dues',
  },
];

/** The cards and all that customers can set for them. */
export const services: Services = {
  DBC_RegistrationWrapper: answers(registerCustomer, ({ DCMRequest: { Request } }, phone) => {
    const { id, custId: cid, name: nm, mobile, email } = phone.customer;
    // The request writes the mobile number with a leading plus, the customer record without one.
    // The email is compared only if the customer has one; spreading an empty value adds no key.
    agree(Request, { cid, nm, mno: `+${mobile}`, ...(email && { eid: email }) });
    return {
      Key: 'desk-key',
      cid: `DCM${id}`,
      DCMResponse: { Response: inUse(phone).map(({ card }) => card) },
    };
  }),
  DBC_ListCardControl: ofCard(fetchControl, (card) => card.DBC_EditCardControl),
  DBC_FetchDaybasedTrans: ofCard(fetchDailyLimit, (card) => card.DBC_EditDaybasedTrans),
  DBC_FetchMCC: ofCard(fetchMerchants, (card) => card.DBC_EditMCC),
  DBC_GetSafeMode: ofCard(fetchSafeMode, (card) => card.DBC_EditSafeMode),
  DBC_ListAllAlert: ofCard(fetchCardAlerts, (card) => card.DBC_EditAlert),
  DBC_ListTransType: ofCard(fetchChannels, ({ channels }, place) => ({ tranList: channels[place] })),
  DBC_TwoFactorAuth: answers(changeCard, ({ DCMRequest: { PinNo, ...change } }, phone) => {
    const { InterfaceId, Request } = change;
    checkChange(change, phone);
    const loginResponse = checkPin(phone.mpin, PinNo);
    // Returning here leaves the card untouched after a wrong PIN.
    if (loginResponse.status !== 'true') return { twoFactorAuthRes: { loginResponse, error: 'pin failed' } };
    const card = inUse(phone).find(({ card }) => card.enid === Request.enid);
    if (card) keep(card, InterfaceId, Request);
    // The PIN can be right and the card still refused, so the refusal sits beside a successful
    // loginResponse.
    const Response = card ? { rc: '00', desc: 'Your changes have been saved.' } : refusal;
    return { twoFactorAuthRes: { loginResponse, DCMResponse: { Response } } };
  }),
  DCMThreeFactorAuth: authorised(changeChannelsAtHome, ({ Request: { DCMRequest } }, phone) => {
    checkChange(DCMRequest, phone);
    const { enid, tranList } = DCMRequest.Request;
    const card = inUse(phone).find(({ card }) => card.enid === enid);
    const isAbroad = tranList[0].deliveryIndex === '11';
    if (card) card.channels[isAbroad ? 'I' : 'D'] = tranList;
    return { DCMResponse: { Response: card ? { rc: '00' } : refusal } };
  }),
  DBC_ThreeFactorInstantPINGeneration: authorised(setCardPin, ({ Request }, phone) => ({
    Response: setPin(Request, phone),
  })),
  HotListTwoFactorAuth: answers(hotlistCard, ({ PinNo, DCMRequest: { Request }, ...envelope }, phone) => {
    const loginResponse = checkPin(phone.mpin, PinNo);
    if (loginResponse.status !== 'true') return { twoFactorAuthRes: { loginResponse, error: 'pin failed' } };
    const card = inUse(phone).find(({ card }) => card.enid === Request?.enid);
    const { MESSAGE } = envelope.getOMBRINMOBAPPDetails.OMBRINEREQUEST as { MESSAGE?: string };
    // The message has to name the card being blocked, for example "QZRCARD 4321 BLOCK". The check
    // comes before the flag is set, so a mismatch throws and blocks nothing.
    if (card && MESSAGE !== `QZRCARD ${card.card.mcn?.slice(-4)} BLOCK`)
      throw new Error(`"${MESSAGE}" is about another card than ${card.card.mcn}`);
    if (card) card.isHotlisted = true;
    // Stays undefined when no card in use matches. The error text is sent either way, so only
    // Response tells the two outcomes apart.
    const Response = card && `Your card ending ${card.card.mcn!.slice(-4)} has been blocked for good.`;
    return { twoFactorAuthRes: { loginResponse, OMBRINMOBRES: { Response }, error: refusal.desc } };
  }),
  DebitCardList: answers(fetchCardsOfAccount, ({ getOMBRINMOBAPPDetails: { OMBRINEREQUEST } }, phone) => {
    const cards = inUse(phone).filter(({ account }) => account === OMBRINEREQUEST.selAcct);
    // The number is sent inside literal double quotes. DebitCardDetails compares with the bare
    // number, so the quotes have to be gone by then.
    const DebitAcctDet = cards.map(({ card }) => ({ CardNo: `"${card.mcn}"` }));
    return { OMBRINMOBRES: { Response: { DebitAcctDet } } };
  }),
  DebitCardDetails: answers(fetchCardDetails, ({ getOMBRINMOBAPPDetails: { OMBRINEREQUEST } }, phone) => {
    // This local name hides the per-phone store of the same name for the rest of the handler.
    const held = inUse(phone).find(({ card }) => card.mcn === OMBRINEREQUEST.selAcct);
    if (!held) throw new Error(`The customer has no card ${OMBRINEREQUEST.selAcct}`);
    // Only the name is taken from the card; the other details are fixed text.
    const DebitDet: CardDetails = {
      CARD_DISP_NAME: held.card.cnm ?? '',
      CARD_ISSUE_DATE: '2024-08-09 00:00:00.0',
      CARD_EXPIRY_DATE: '2029-08-31 00:00:00.0',
      RENEWALDATE: '2029-07-31 00:00:00.0',
      CARD_POSITION: 'Primary card',
    };
    return { OMBRINMOBRES: { Response: { DebitDet } } };
  }),
};
