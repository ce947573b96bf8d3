/*
 * Keeps what the tag issuer knows of each phone's customer, and answers the calls about vehicles,
 * balances, history, top-ups, transfers and number changes. Nearly all of them read or change the
 * one record that tagsOf has for a phone, which the tag orders use too. Amounts are decimal
 * strings in the records and become hundredths for sums and comparisons. Money moves through
 * `change`, while `charge` also writes the history. A top-up from an account is compared with what
 * the preceding balance check has noted.
 */
import { randomInt, randomUUID } from 'node:crypto';
import {
  changeNumber,
  changeNumberBeforeLogin,
  checkTagOrder,
  fetchTagBalances,
  fetchTagCustomer,
  findRegisteredTags,
  identifyTagCustomer,
  listTagTransactions,
  listVehicleClasses,
  listVehicles,
  type NumberRequest,
  type OrderedVehicle,
  openGateway,
  openTagSession,
  openTags,
  type PaidOrder,
  type RegisteredTag,
  readGatewayReport,
  requeryRecharge,
  sendTagOtp,
  type TagOrderAnswer,
  type TagTransaction,
  type TagTransfer,
  type TollPassage,
  type TopUp,
  tagTransactionKinds,
  topUpTag,
  trackVehicle,
  transferBetweenTags,
  transferBySession,
  type Vehicle,
  type VehicleClass,
} from '../../../src/bank/tollTags.ts';
import { hundredths, plainAmount } from '../../../src/shell/amounts/moneySums.ts';
import { agree } from '../agree.ts';
import { authorised } from '../authorised.ts';
import { inDays } from '../days.ts';
import { debit } from '../ledger.ts';
import { type Phone, perPhone } from '../phone.ts';
import { answers, type Searchable, type Services } from '../service.ts';
import { sendTextOtp } from '../textOtp.ts';
import {
  byOtp,
  bySession,
  checkPictures,
  onBothChannels,
  tagAnswer,
  tagList,
  tagRefusal,
  tagWords,
  takePayment,
  toGateway,
} from '../tollTags.ts';
import { demographicsOf } from './kyc.ts';

/**
 * Builds a vehicle with its tag. The RC number is made from the vehicle number, and each class
 * except 4 counts as commercial. The balance is a string in rupees, such as '850.5'.
 */
export const vehicle = (
  number: string,
  tag: string,
  classId: string,
  balance: string,
  city: string,
): Vehicle => ({
  VEHICLENUMBER: number,
  VEHICLECLASSID: classId,
  TAGID: tag,
  CURRENTBALANCE: balance,
  RCNUMBER: `RC${number}`,
  COMMERCIALVEHICLE: classId === '4' ? 'NO' : 'YES',
  LOCATION: city,
});

/**
 * Each row has the ID, the name, the least recharge, the deposit and the cost of the tag. The
 * amounts remain strings, and some have paise, which checkOrder drops when it works out the total
 * of an order.
 */
export const classes: VehicleClass[] = [
  ['4', 'Car / Jeep / Van', '110', '200', '90'],
  ['5', 'Light commercial vehicle', '140.50', '250', '95.75'],
  ['7', 'Bus with three axles', '300', '400', '120'],
].map(([id, name, least, deposit, cost]) => ({
  VEHICLECLASSID: id,
  VEHICLECLASSNAME: name,
  MININUMRECHARGEAMOUNT: least,
  SECURITYDEPOSIT: deposit,
  TAGCOST: cost,
}));

type Kind = keyof typeof tagTransactionKinds;

/**
 * The upper bound of randomInt is exclusive, so the number has eight digits, from 10000000 to
 * 99999999.
 */
const newReference = () => `FT${randomInt(10_000_000, 100_000_000)}`;

/**
 * Makes an entry for the history. The default reference is drawn anew for each call; a caller that
 * already has one, such as a paid top-up, passes it so that the entry can be found by it later.
 */
function entry(
  kind: Kind,
  number: string,
  text: string,
  amount: string,
  daysAgo: number,
  reference = newReference(),
) {
  // Toll is the one kind that takes money off a tag. Recharges, cashbacks and transfers are
  // credits, and the opposite column gets '0'.
  const isPaid = kind === 'toll';
  const transaction: TagTransaction = {
    TRANSACTIONID: reference,
    TRANSACTIONDATE: inDays(-daysAgo),
    VEHICLENUMBER: number,
    DESCRIPTION: text,
    CREDITAMT: isPaid ? '0' : amount,
    DEBITAMT: isPaid ? amount : '0',
  };
  // The flag stays outside the transaction: the history is filtered by it, but it isn't sent with
  // the entries.
  return { flag: tagTransactionKinds[kind] as string, transaction };
}

/**
 * An order as the customer's list shows it. Its transaction is the key by which activation finds
 * it again; without a number of days it is dated today.
 */
export const orderOf = (number: string, status: string, daysAgo = 0): OrderedVehicle => ({
  TRANSACTIONID: newReference(),
  VEHICLENUMBER: number,
  ORDERDATE: inDays(-daysAgo),
  STATUS: status,
});

/** What the issuer knows of the customer of a phone. */
export const tagsOf = perPhone((phone) => ({
  /** The mobile number that the tags belong to; empty before a registration. */
  mobile: process.env.MAVRO_DEMO_FASTAG === 'N' ? '' : phone.customer.mobile,
  ordered: [orderOf('KA51MK8080', 'Delivered', 4)],
  vehicles: [
    vehicle('KA01MJ4021', '34161FA8203286141', '4', '850.5', 'Bengaluru'),
    vehicle('KA05HB7719', '34161FA8203286142', '4', '120', 'Mysuru'),
    vehicle('TN09C5530', '34161FA8203286143', '5', '2310.75', 'Chennai'),
  ],
  history: [
    entry('toll', 'KA01MJ4021', 'Attibele toll plaza', '35', 2),
    entry('toll', 'TN09C5530', 'Krishnagiri toll plaza', '105', 6),
    entry('toll', 'KA01MJ4021', 'Electronic City toll plaza', '60', 11),
    entry('recharge', 'KA01MJ4021', 'From account 50100012345678', '500', 3),
    entry('recharge', 'TN09C5530', 'Paid online', '2000', 20),
    entry('cashback', 'KA01MJ4021', 'Cashback for November', '12.5', 5),
    entry('transfer', 'KA01MJ4021', 'From TN09C5530', '250', 9),
  ],
  /** The outcome of requests for another number, by tag. */
  remarks: {} as Record<string, string>,
}));

/**
 * Returns a list whose parts callers spread into an answer. With three vehicles it has the count
 * '3' and then the vehicles; with none, the second part is missing altogether instead of being
 * empty.
 */
function customerOf(phone: Phone) {
  const { vehicles } = tagsOf(phone);
  const customer = { CUSTOMERTYPE: '0', TOTALVEHICLES: String(vehicles.length) };
  return [{ CUSTOMERDETAILS: [customer] }, ...(vehicles.length > 0 ? [{ VEHICLEDETAILS: vehicles }] : [])];
}

/**
 * Looks only among the vehicles of this phone, so a tag of anybody else is undefined, like one
 * that doesn't exist.
 */
const findTag = (phone: Phone, tag: string) => tagsOf(phone).vehicles.find(({ TAGID }) => TAGID === tag);

/**
 * Takes hundredths, negative to take money off. A balance of '850.5' is 85050; adding 5000 makes
 * 90050, which is written back as a string. It sets no lower limit, so a caller that takes money
 * off must compare the balance first.
 */
function change(tag: Vehicle, amount: number): void {
  tag.CURRENTBALANCE = plainAmount(hundredths(tag.CURRENTBALANCE) + amount);
}

/** Puts money on a tag. Returns the reference that the history has for it. */
function charge(phone: Phone, tag: Vehicle, amount: string, source: string, reference = newReference()) {
  change(tag, hundredths(amount));
  // New entries go to the front, because the history is cut to its first entries when it is
  // listed.
  tagsOf(phone).history.unshift(entry('recharge', tag.VEHICLENUMBER, source, amount, 0, reference));
  return { TRANSACTIONID: reference };
}

/**
 * Moves money between two tags of the same phone. It serves both the transfer after login and the
 * one by session. All refusals come before the first change, so a refused transfer leaves both
 * balances as they were.
 */
function transfer({ Request }: PaidOrder<TagTransfer>, phone: Phone): TagOrderAnswer {
  const { CREDIT_TAGID, DEBIT_TAGID, AMOUNT } = Request;
  // The order of the IDs decides the names: the credited tag is `to`, the debited one is `from`.
  const [to, from] = [CREDIT_TAGID, DEBIT_TAGID].map((tag) => findTag(phone, tag));
  if (!to || !from) return tagRefusal('There is no such tag.');
  agree(Request, {
    MOBILENUMBER: tagsOf(phone).mobile,
    TO_VEHICLE_NUM: to.VEHICLENUMBER,
    FROM_VEHICLE_NUM: from.VEHICLENUMBER,
  });
  // Compared as numbers, since as strings '1000' would count as less than '850.5'. A transfer of
  // the whole balance is allowed.
  if (hundredths(AMOUNT) > hundredths(from.CURRENTBALANCE))
    return tagRefusal("The tag's balance is lower than that.");
  change(from, -hundredths(AMOUNT));
  // Writes one entry, under the vehicle that receives the money; its text names the vehicle that
  // paid.
  const taken = charge(phone, to, AMOUNT, `From ${from.VEHICLENUMBER}`);
  const STATUS = `The money of ${from.VEHICLENUMBER} can be used at the next toll plaza.`;
  // The status comes first in the list, and the reference of the credit second.
  return { FastTagRes: { Response: [{ STATUSCODE: '0', STATUS }, taken] } };
}

/** What the bank has checked last of a payment from an account. */
const checked = perPhone((): Partial<TopUp> => ({}));

/**
 * The check that precedes a top-up from an account. It moves no money, but leaves notes with which
 * the top-up must agree.
 */
const isCovered = answers(checkTagOrder, ({ FastTagReq: { Request } }, phone) => {
  const { ACCOUNTNUMBER, AMOUNT, TAGID } = Request as TopUp;
  // Noted before the balance is compared, so also when the answer is a failure. Each check
  // replaces the notes of the one before.
  Object.assign(checked(phone), { ACCOUNTNUMBER, AMOUNT, TAGID });
  const account = phone.ledger.find(({ number }) => number === ACCOUNTNUMBER);
  // An amount equal to the balance is covered. An unknown account fails with the same message.
  return account && hundredths(AMOUNT) <= account.balance
    ? { Status: 'Success' }
    : { Status: 'Failure', Response: { error: 'Insufficient Balance in your account' } };
});

/**
 * The tags as the number change needs them. Chassis number and barcode are made from the position,
 * so they stay the same between calls while vehicles are only added at the end: the first has
 * barcode 607417-001-104500. VRNSTATUS is '0' unless a change was requested for the tag; the
 * second vehicle has '1' from the start.
 */
const registered = (phone: Phone): RegisteredTag[] =>
  tagsOf(phone).vehicles.map(({ VEHICLENUMBER, TAGID }, index) => ({
    CHASSISNUMBER: `MA3FJEB1S00${100200 + index}`,
    TAGID,
    BARCODE: `607417-001-${104500 + index}`,
    STATUS: 'Active',
    VEHICLENUMBER,
    REMARKS: tagsOf(phone).remarks[TAGID] ?? '',
    VRNSTATUS: index !== 1 && !tagsOf(phone).remarks[TAGID] ? '0' : '1',
  }));

/**
 * Notes a request for another number, for both the call before login and the one after it. The
 * vehicle keeps its old number: only the remark changes, which registered then shows, together
 * with another VRNSTATUS.
 */
function takeNumber({ FastagVRNReq }: NumberRequest, phone: Phone) {
  const { TAGID, NEWVEHICLENUMBER, VEHICLEIMAGE, RCFRONTIMAGE, RCBACKIMAGE } = FastagVRNReq;
  checkPictures(NEWVEHICLENUMBER, {
    UpdatedvehicleImg: VEHICLEIMAGE,
    UpdatedrcBookImg: RCFRONTIMAGE,
    UpdatedrcBackBookImg: RCBACKIMAGE,
  });
  // Looks at all vehicles of the phone, including the one to be changed, so asking for the number
  // that it already has is refused too.
  const isTaken = tagsOf(phone).vehicles.some(({ VEHICLENUMBER }) => VEHICLENUMBER === NEWVEHICLENUMBER);
  if (isTaken) return { STATUSCODE: '1', STATUS: 'This number belongs to another FASTag.' };
  // There is one remark for each tag, so a later request replaces the earlier one.
  tagsOf(phone).remarks[TAGID] = `Change to ${NEWVEHICLENUMBER} requested`;
  return { STATUSCODE: '0', STATUS: 'SUCCESS' };
}

/**
 * The keys must match the descriptions of the toll entries exactly, because passagesOf finds a
 * plaza by that text. An entry whose description isn't here is left out of the tracking.
 */
const plazas: Record<string, [id: string, latitude: string, longitude: string]> = {
  'Attibele toll plaza': ['114', '12.7795', '77.7706'],
  'Electronic City toll plaza': ['117', '12.8456', '77.6603'],
  'Krishnagiri toll plaza': ['203', '12.5266', '78.2150'],
};

/** Where a vehicle has paid toll. */
const passagesOf = (phone: Phone, number: string): TollPassage[] =>
  tagsOf(phone)
    .history.map(({ transaction }) => transaction)
    .filter(({ VEHICLENUMBER, DESCRIPTION }) => VEHICLENUMBER === number && DESCRIPTION in plazas)
    .map(({ VEHICLENUMBER, DESCRIPTION: TOLLNAME }) => {
      // The filter has let through only descriptions that are keys of `plazas`, so there is always
      // a plaza to take apart.
      const [TOLLID, LATITUDE, LONGITUDE] = plazas[TOLLNAME];
      return { LATITUDE, LONGITUDE, VEHICLENUMBER, TOLLID, TOLLNAME };
    });

/**
 * The values count from 1: the second text gets '2'.
 */
const options = (...texts: string[]) => texts.map((text, index) => ({ val: String(index + 1), desc: text }));

export const searchable: Searchable[] = [
  {
    name: 'FASTag',
    action: 'FasTag',
    words: 'order a tag, new tag, toll tag, car, highway, recharge tag, tag status',
  },
];

export const services: Services = {
  ...onBothChannels({
    FASTag_VerifyCustomer: answers(fetchTagCustomer, (_request, phone) => tagAnswer(...customerOf(phone))),
    FASTag_GetVehicleDetails: answers(listVehicles, (_request, phone) =>
      tagList({ VEHICLEDETAILS: tagsOf(phone).vehicles }),
    ),
    FASTag_GetVehicleClass: answers(listVehicleClasses, () => tagAnswer({ VECHICLECLASS: classes })),
    FASTag_GetWalletBalance: answers(fetchTagBalances, (_request, phone) =>
      tagAnswer({
        // In an order of its own.
        WALLETBALANCE: tagsOf(phone)
          .vehicles.map(({ TAGID, CURRENTBALANCE }) => ({ TAGID, CURRENTBALANCE }))
          .reverse(),
      }),
    ),
    FASTag_GetTransactionsHistory: answers(listTagTransactions, ({ FastTagReq: { Request } }, phone) => {
      const { FLAG, VEHICLENUMBER, NOOFTRANSACTION, FROM_DT, TO_DT } = Request;
      // Both days belong to the range. A day that can't be parsed makes each comparison false, so
      // the list comes out empty.
      const [first, last] = [FROM_DT, TO_DT].map((day) => new Date(day));
      // Narrows the history by kind, then by vehicle, where '0' stands for all of them, and then
      // by date.
      const found = tagsOf(phone)
        .history.filter(({ flag }) => flag === FLAG)
        .map(({ transaction }) => transaction)
        .filter((transaction) => ['0', transaction.VEHICLENUMBER].includes(VEHICLENUMBER))
        .filter(({ TRANSACTIONDATE }) => {
          const day = new Date(TRANSACTIONDATE);
          return day >= first && day <= last;
        });
      // Cut last, so that the number asked for counts matching entries and not the whole history.
      return tagList({ TRANSACTIONDETAILS: found.slice(0, Number(NOOFTRANSACTION)) });
    }),
    FASTag_RechargeAddvehiclerequery: answers(requeryRecharge, ({ FastTagReq: { Request } }, phone) => {
      // The reference is the one that charge put into the history, whether it was drawn there or
      // came from the gateway.
      const recharge = tagsOf(phone)
        .history.map(({ transaction }) => transaction)
        .find(({ TRANSACTIONID }) => TRANSACTIONID === Request.CBSTRANSACTIONID);
      return recharge
        ? tagWords('0', `Rs. ${recharge.CREDITAMT} is on the tag of ${recharge.VEHICLENUMBER}.`)
        : tagRefusal('There is no such recharge.');
    }),
    FASTag_GetVehicleTracking: answers(trackVehicle, ({ FastTagReq: { Request } }, phone) => {
      // KA01MJ4021 has paid at two of the plazas and gets two passages; KA05HB7719 has paid at
      // none and gets the refusal.
      const passages = passagesOf(phone, Request.VEHICLENUMBER);
      return passages.length > 0 ? tagAnswer(...passages) : tagRefusal('NO DATA FOUND');
    }),
    Fastag_VRNUpdate: answers(changeNumberBeforeLogin, (request, phone) => ({
      response: [takeNumber(request, phone)],
    })),
    Fastag_FetchDetails: answers(findRegisteredTags, (_request, phone) => ({
      response: [{ STATUSCODE: '0', STATUS: 'SUCCESS', CHASSISDETAILS: registered(phone) }],
    })),
  }),

  FasTagInitService: answers(openTags, () => ({ FastagRes: { statusCode: '0' } })),
  FASTagVerifyCustDet: answers(identifyTagCustomer, (_request, phone) => ({
    Status: '0',
    ...(tagsOf(phone).mobile === phone.customer.mobile
      ? tagAnswer(...customerOf(phone))
      : { CustDemographicData: demographicsOf(phone.customer) }),
  })),
  'FASTagRechargeValidation FASTag_Topup': isCovered,
  'FASTagRechargeValidation FASTag_BalanceTransfer': answers(checkTagOrder, () => ({ Status: 'Success' })),
  'ThreeFactorAuth_FastagRecharge FASTag_Topup': authorised(topUpTag, (order, phone) => {
    const { Request } = order;
    const tag = findTag(phone, Request.TAGID);
    if (!tag) return tagRefusal('There is no such tag.');
    const { id, custId, mobile } = phone.customer;
    agree(order, { custId });
    // Account, amount and tag must be those of the latest balance check; the other fields come
    // from the customer and from the tag that was found.
    agree(Request, {
      ...checked(phone),
      MOBILENUMBER: mobile,
      QZRCUSTOMERID: id,
      VEHICLE_NUM: tag.VEHICLENUMBER,
    });
    // The account is debited before the tag is charged, so if the debit throws, no money appears
    // on the tag.
    debit(phone.ledger, Request.ACCOUNTNUMBER, hundredths(Request.AMOUNT), `FASTag ${tag.VEHICLENUMBER}`);
    return tagAnswer(charge(phone, tag, Request.AMOUNT, `From account ${Request.ACCOUNTNUMBER}`));
  }),
  'ThreeFactorAuth_FastagRecharge FASTag_BalanceTransfer': authorised(transferBetweenTags, transfer),

  FastagUpdateVehicleNumberThreefactorAuth: authorised(changeNumber, (request, phone) => {
    const { FastagVRNReq: asked } = request;
    // The tag must be one of this phone's. The details to compare are made anew by registered,
    // which gives the same chassis number that the client got from it.
    const { VEHICLENUMBER, CHASSISNUMBER } = registered(phone).find(({ TAGID }) => TAGID === asked.TAGID)!;
    agree(asked, { VEHICLENUMBER, CHASSISNUMBER, MOBILENUMBER: phone.customer.mobile });
    return { Finalresponse: [takeNumber(request, phone)] };
  }),

  PRE_OTPGen: answers(sendTagOtp, (_request, phone) => {
    sendTextOtp(phone);
    return { status: 'success', UniqueTXNID: randomUUID() };
  }),
  TwoFactorPreFasTagLogin: byOtp(openTagSession, (phone, mobileNo) => {
    // The login succeeds either way. The number only decides whether the customer goes on to the
    // tags or to the registration, and only a known one gets the vehicles along with the lists of
    // options.
    const isKnown = tagsOf(phone).mobile === mobileNo;
    return {
      statusCode: '0',
      redirect: isKnown ? 'home' : 'registration',
      minAmtAccToTag: '100',
      tittleData: options('Mr.', 'Mrs.', 'Ms.'),
      occupationTypeData: options('Salaried', 'Self-employed', 'Student', 'Retired'),
      idProofData: options('Passport', 'Driving licence', 'Voter id'),
      addressProofData: options('Passport', 'Driving licence', 'Electricity bill'),
      ...(isKnown && tagAnswer(...customerOf(phone))),
    };
  }),
  'TwoFactorPreFasTagPayment FASTag_Topup': bySession(openGateway, ({ FastTagReq }, phone) => {
    const { TAGID, AMOUNT } = FastTagReq.Request as TopUp;
    const tag = findTag(phone, TAGID);
    // The tag is looked up before the gateway is involved, so a payment for an unknown tag never
    // starts.
    return tag
      ? toGateway(phone, (reference) => {
          // The money reaches the tag when this function is called. It passes on the gateway's
          // reference, so a later query can find the recharge by it.
          charge(phone, tag, AMOUNT, 'Paid online', reference);
          return `${tag.VEHICLENUMBER} was recharged.`;
        })
      : { status: 'failure', errorMsg: 'There is no such tag.' };
  }),
  'TwoFactorPreFasTagPayment FASTag_BalanceTransfer': bySession(transferBySession, ({ FastTagReq }, phone) =>
    transfer(FastTagReq, phone),
  ),
  PreFasTagPaymentRespCB: answers(readGatewayReport, ({ encResp }, phone) => ({
    response: takePayment(phone, encResp),
  })),
};
