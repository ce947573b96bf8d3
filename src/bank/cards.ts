import { asText } from '../runtime/values.ts';
import { allOf, lookedUp, meant, type Reason, reasonOf, remarkOf } from './answers.ts';
import type { CredentialFailure } from './authorisation.ts';
import type { Envelope, Enveloped } from './envelope.ts';
import type { CustomerId } from './ids.ts';
import type { ChangeService, FailureRules, Notice, OrderService, Said, Service } from './service.ts';

export interface DebitCard {
  rc: string;
  /** Why the service doesn't give the card. */
  desc?: string;
  /** Names the card in every request. A card in state "02" may have none. */
  enid?: string;
  /** Its number, of which customers see the last four digits. */
  mcn?: string;
  /** "V", "R" or "M". */
  bt?: string;
  variant?: string;
  /** "02": only the PIN of this card can be set. */
  stat?: string;
  exp?: string;
  cnm?: string;
}

export type Flag = '0' | '1';

/** What a card may be used for. The service expects all of it back. */
export interface CardControl {
  /** The card can be used at all. */
  stat: Flag;
  /** Blocked for a while; blocked outside India. */
  bs: Flag;
  ibs: Flag;
  ncFlag?: string;
  cnid?: string;
}

/** One way to pay with a card. */
export interface Channel {
  deliveryIndex: string;
  deliveryChannel: string;
  /** "1": blocked. */
  dchBlkStatus: Flag;
  /** The limit applies. */
  statusDc: Flag;
  tranM?: { status: string; value: string; max: string }[];
}

export interface DailyLimit {
  /** "1" when it is on. What the customer has switched goes back as true or false. */
  daylimitstatus: string | boolean;
  maxlimit: string;
  custsetlimit: string;
}

export interface Merchants {
  mccGRPList?: MerchantGroup[];
}

export interface MerchantGroup {
  mccGrpCategory: string;
  status: Flag;
  listMccModel?: Merchant[];
}

export interface Merchant {
  mccnm: string;
  /** "1": blocked. */
  mccstat: Flag;
}

export interface SafeMode {
  /** Safe mode is on. */
  sfl: Flag;
  /** One transaction is allowed, up to a limit. */
  enfl: Flag;
  lmtstat: Flag;
  lmt: string;
  /** The highest limit that the customer may set. */
  mxl: string;
}

export type AlertKind = 'trt' | 'mcc' | 'it' | 'daylimit' | 'safemode' | 'cardBlock' | 'delBlock';
export type CardAlerts = Record<AlertKind | 'stat', Flag>;

export const noData: Notice = [
  'PLQ-ERROR',
  'Something went wrong while fetching data.Please try again later',
];
export const noChange: Notice = ['PLQ-ERROR', 'Something went wrong.Kindly please try again later'];

/** The card service says in its own words why it refuses. */
const failure: FailureRules = { otherCode: 'own text', withoutText: noData, otherStatus: noData };

/** The card service's answer for each card or change. */
interface Entry {
  rc?: string;
  desc?: string;
}

/** Which card, whose, and with which key. */
export interface CardRequest {
  enid: string | undefined;
  cid: CustomerId;
  key: string;
}

/** Registers the customer with the card service, which answers with their cards. */
export const registerCustomer: Service<
  { DCMRequest: { Request: object; TransactionId: string } },
  { Key: string; cid?: CustomerId; DCMResponse?: { Response?: DebitCard[]; ErrorMessage?: string } }
> = {
  name: 'DBC_RegistrationWrapper',
  says({ cid, DCMResponse }) {
    const { Response: cards, ErrorMessage } = DCMResponse ?? {};
    // A refusal may come with an empty list, which doesn't mean that the customer has no cards.
    if (!cards?.length && ErrorMessage) return { verdict: 'failure', reason: ErrorMessage };
    const refused = cards?.find(({ rc }) => rc !== '00');
    if (refused)
      return { verdict: 'failure', reason: refused.desc, notice: refused.desc ? undefined : noData };
    if (cards?.length === 0) return { verdict: 'empty' };
    if (cards && cid) return { verdict: 'success' };
    return { notice: cards || !DCMResponse ? ['PLQ-ERROR', 'List Card Details not found'] : noData };
  },
  failure: { ...failure, otherStatus: ['PLQ-ERROR', 'Something went wrong.Please try again later.'] },
};

/** What the card service says about one card. */
export type CardRecord<Settings> = Service<
  { DCMRequest: { Request: CardRequest; TransactionId: string; TransactionType?: 'D' | 'I' } },
  { DCMResponse: { Response: (Settings & Entry)[] } }
>;

const recordOf = <Settings>(name: string, rules?: FailureRules, callId = name): CardRecord<Settings> => ({
  name: `${name}_Req`,
  callId,
  says: ({ DCMResponse: { Response } }) => {
    const [{ rc = '00', desc }] = Response;
    return { verdict: meant(rc, { '00': 'success' }, 'failure'), reason: desc };
  },
  failure: { ...failure, ...rules },
});

export const fetchControl = recordOf<CardControl>('DBC_ListCardControl');
export const fetchDailyLimit = recordOf<DailyLimit>('DBC_FetchDaybasedTrans');
export const fetchMerchants = recordOf<Merchants>('DBC_FetchMCC');
export const fetchSafeMode = recordOf<SafeMode>(
  'DBC_GetSafeMode',
  { network: ['PLQ-ERROR', 'Something went wrong.Kindly please try again later'] },
  '',
);
export const fetchCardAlerts = recordOf<CardAlerts>('DBC_ListAllAlert', { network: noData }, '');
/** At home ("D") or abroad ("I"). */
export const fetchChannels = recordOf<Partial<ChannelSettings>>(
  'DBC_ListTransType',
  { network: ['PLQ-ERROR', 'Something went wrong while fetching data.Please try again later.'] },
  '',
);

/** The changes that the service knows, each with its second name. */
export const changes = {
  DBC_EditCardControl: 'DCM_EditCrdCntrl',
  DBC_EditTransType: 'DCM_EditTransType',
  DBC_EditDaybasedTrans: 'DCM_EditDaybasedTrans',
  DBC_EditMCC: 'DCM_EditMCC',
  DBC_EditSafeMode: 'DCM_EditSM',
  DBC_EditAlert: 'DCM_EditAlert',
};
export type CardChange = keyof typeof changes;

export interface ChangeRequest<Settings = object> {
  Request: CardRequest & Settings;
  custId: CustomerId;
  TransactionId: string;
  InterfaceId: CardChange;
  ServiceName: string;
}

interface Changed {
  DCMResponse?: { Response: Entry };
  /** Instead: why the service hasn't looked at the change. */
  error?: string;
}

function changed({ DCMResponse, error }: Changed): Said {
  const { rc, desc } = DCMResponse?.Response ?? {};
  const reason = desc || error;
  return { verdict: meant(rc, { '00': 'success' }, 'failure') ?? (reason ? 'failure' : undefined), reason };
}

/** A change that the customer confirms with the MPIN: the verdict on the MPIN, then the service's answer. */
type Confirmed<Answer> = {
  twoFactorAuthRes: Partial<Answer> & {
    loginResponse?: CredentialFailure & { status: string };
    error?: string;
  };
};

/** The service's answer if the MPIN is right. */
const confirmed =
  <Answer>(says: (answer: Answer) => Said) =>
  ({ twoFactorAuthRes: answer }: Confirmed<Answer>): Said =>
    answer.loginResponse?.status === 'true'
      ? says(answer as Answer)
      : { verdict: answer.loginResponse && 'failure', reason: answer.error };

export const changeCard: ChangeService<
  { DCMRequest: ChangeRequest & { PinNo: string } },
  Confirmed<Changed>
> = {
  name: 'DBC_TwoFactorAuth_Req',
  changes: ['cardControl'],
  callId: 'DBC_TwoFactorAuth',
  says: confirmed(changed),
  failure: { ...failure, withoutText: noChange },
};

/**
 * Blocks a card for good. The service only answers with a text, which proves nothing: the list of cards shows whether
 * the card is gone.
 */
export const hotlistCard: ChangeService<
  Envelope<object> & {
    PinNo: string;
    custId: CustomerId;
    DCMRequest: { Request?: CardRequest; TransactionId: string };
  },
  Confirmed<Enveloped<string>>
> = {
  name: 'HotListTwoFactorAuth_Req',
  changes: ['cards'],
  callId: 'HotListTwoFactorAuth',
  says: confirmed(({ OMBRINMOBRES, ...answer }: Enveloped<string> & { error?: string }) => {
    const reason = asText(OMBRINMOBRES?.Response);
    const error = asText(answer.error);
    return reason
      ? { verdict: 'pending', isPartly: true, reason }
      : { verdict: error ? 'failure' : undefined, reason: error };
  }),
};

/** The channels of one place. */
export interface ChannelSettings {
  tranList: Channel[];
}

const changeChannels = (
  place: 'DOMESTIC' | 'INTERNATIONAL',
): OrderService<{ Request: { DCMRequest: ChangeRequest<ChannelSettings> } }, Changed> => ({
  name: 'DCMThreeFactorAuth',
  changes: ['cardControl'],
  alias: `CARD_CONTROL_TRANS_${place}`,
  names: ['launchDBCAuthDiv', 'validateDBCAuthCB'],
  says: changed,
});

export const changeChannelsAtHome = changeChannels('DOMESTIC');
export const changeChannelsAbroad = changeChannels('INTERNATIONAL');

/** A new PIN for a card, which the bank identifies by the end of its number. */
export interface CardPinChange {
  'qzr:DebitCardPinSet': { CARDDET: { CARDDETILAS: { DebitCardNo: string; Pin: string } } };
  custId: CustomerId;
}

export interface PinAnswer extends Reason {
  status: string;
  code: string;
  msg?: string;
}

export function pinSet({ status, code, msg, ...answer }: PinAnswer): Said {
  return {
    verdict: allOf(
      meant(status, { success: 'success' }, 'failure'),
      meant(code, { '00': 'success' }, 'failure'),
    ),
    ...remarkOf({ errorMessage: reasonOf(answer).reason || msg }),
  };
}

export const setCardPin: OrderService<{ Request: CardPinChange }, { Response: PinAnswer }> = {
  name: 'DBC_ThreeFactorInstantPINGeneration',
  changes: ['cards'],
  alias: 'CARD_CONTROL_INSTANT_PIN_GENERATION',
  names: ['launchDBCAuthDiv', 'validateDBCAuthCB'],
  says: ({ Response }) => pinSet(Response),
};

/** The cards of an account, as the core banking system knows them. */
export const fetchCardsOfAccount: Service<
  Envelope<{ Option: 'debitdet'; selAcct: string }>,
  Enveloped<{ DebitAcctDet?: { CardNo: string }[] }>
> = {
  name: 'DebitCardList_Req',
  callId: 'DebitCardList',
  says: (reply) => lookedUp(reply, ({ DebitAcctDet: cards }) => cards),
};

export interface CardDetails {
  CARD_DISP_NAME: string;
  /** Written as "2024-03-09 00:00:00.0". */
  CARD_ISSUE_DATE: string;
  CARD_EXPIRY_DATE: string;
  RENEWALDATE: string;
  /** What the card is for. */
  CARD_POSITION: string;
}

export const fetchCardDetails: Service<
  Envelope<{ Option: 'debitview'; selAcct: string }>,
  Enveloped<{ DebitDet?: CardDetails }>
> = {
  name: 'DebitCardDetails_Req',
  callId: 'DebitCardDetails',
  says: (reply) => lookedUp(reply, ({ DebitDet: card }) => card),
};
