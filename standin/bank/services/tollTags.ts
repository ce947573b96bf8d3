import { randomInt, randomUUID } from 'node:crypto';
import {
  type OrderedVehicle,
  type RegisteredTag,
  type TagTransaction,
  type TollPassage,
  transactionKinds,
  type Vehicle,
  type VehicleClass,
} from '../../../src/screens/tollTags/shared/records.ts';
import { hundredths, plainAmount } from '../../../src/shell/moneySums.ts';
import { authorised } from '../authorised.ts';
import { inDays } from '../days.ts';
import { debit } from '../ledger.ts';
import { type Phone, perPhone } from '../phone.ts';
import type { Searchable, Services } from '../service.ts';
import { sendTextOtp, takeTextOtp } from '../textOtp.ts';
import {
  bySession,
  onBothChannels,
  openTagSession,
  tagAnswer,
  tagList,
  tagRefusal,
  takePayment,
  toGateway,
} from '../tollTags.ts';
import { demographicsOf } from './kyc.ts';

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
  TAGSTATUS: 'Active',
});

export const classes: VehicleClass[] = [
  ['4', 'Car / Jeep / Van', '100', '200', '100'],
  ['5', 'Light commercial vehicle', '140', '300', '100'],
  ['7', 'Bus with three axles', '300', '400', '100'],
].map(([id, name, least, deposit, cost]) => ({
  VEHICLECLASSID: id,
  VEHICLECLASSNAME: name,
  MININUMRECHARGEAMOUNT: least,
  SECURITYDEPOSIT: deposit,
  TAGCOST: cost,
}));

type Kind = keyof typeof transactionKinds;

function entry(kind: Kind, number: string, text: string, amount: string, daysAgo: number) {
  const isPaid = kind === 'toll';
  const transaction: TagTransaction = {
    TRANSACTIONID: randomUUID().slice(0, 12),
    TRANSACTIONDATE: inDays(-daysAgo),
    VEHICLENUMBER: number,
    DESCRIPTION: text,
    CREDITAMT: isPaid ? '0' : amount,
    DEBITAMT: isPaid ? amount : '0',
  };
  return { flag: transactionKinds[kind] as string, transaction };
}

export const orderOf = (number: string, status: string, daysAgo = 0): OrderedVehicle => ({
  TRANSACTIONID: `FT${randomInt(10_000_000, 100_000_000)}`,
  VEHICLENUMBER: number,
  ORDERDATE: inDays(-daysAgo),
  STATUS: status,
});

/** What the issuer knows of the customer of a phone. */
export const tagsOf = perPhone((phone) => ({
  /** Whose tags they are; nobody's before a registration. */
  mobile: process.env.MAVRO_DEMO_FASTAG === 'N' ? '' : phone.customer.mobile,
  ordered: [orderOf('KA51MK8080', 'Delivered', 4)],
  vehicles: [
    vehicle('KA01MJ4021', '34161FA8203286141', '4', '850.5', 'Bengaluru'),
    vehicle('KA05HB7719', '34161FA8203286142', '4', '120', 'Bengaluru'),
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
  /** What became of wishes for another number, by tag. */
  remarks: {} as Record<string, string>,
}));

function customerOf(phone: Phone) {
  const { vehicles } = tagsOf(phone);
  const customer = { CUSTOMERTYPE: '0', TOTALVEHICLES: String(vehicles.length) };
  return [{ CUSTOMERDETAILS: [customer] }, ...(vehicles.length > 0 ? [{ VEHICLEDETAILS: vehicles }] : [])];
}

const findTag = (phone: Phone, tag: string) => tagsOf(phone).vehicles.find(({ TAGID }) => TAGID === tag);

function change(tag: Vehicle, amount: number): void {
  tag.CURRENTBALANCE = plainAmount(hundredths(tag.CURRENTBALANCE) + amount);
}

/** Puts money on a tag and answers what the customer reads of that. */
function charge(phone: Phone, tag: Vehicle, amount: string, source: string): string {
  change(tag, hundredths(amount));
  tagsOf(phone).history.unshift(entry('recharge', tag.VEHICLENUMBER, source, amount, 0));
  return `${tag.VEHICLENUMBER} was recharged.`;
}

function transfer({ CREDIT_TAGID, DEBIT_TAGID, AMOUNT }: Record<string, string>, phone: Phone): object {
  const [to, from] = [CREDIT_TAGID, DEBIT_TAGID].map((tag) => findTag(phone, tag));
  if (!to || !from) return tagRefusal('There is no such tag.');
  if (hundredths(AMOUNT) > hundredths(from.CURRENTBALANCE))
    return tagRefusal('The tag holds less than that.');
  change(from, -hundredths(AMOUNT));
  charge(phone, to, AMOUNT, `From ${from.VEHICLENUMBER}`);
  const STATUS = `The money of ${from.VEHICLENUMBER} can be used at the next toll plaza.`;
  return { FastTagRes: { Response: [{ STATUSCODE: '0', STATUS }, { TRANSACTIONID: `FT${Date.now()}` }] } };
}

function isCovered(
  { FastTagReq: { Request } }: { FastTagReq: { Request: Record<string, string> } },
  phone: Phone,
) {
  const account = phone.ledger.find(({ number }) => number === Request.ACCOUNTNUMBER);
  const isEnough = account && hundredths(Request.AMOUNT) <= account.balance;
  return isEnough
    ? { Status: 'Success' }
    : { Status: 'Failure', Response: { error: 'Insufficient Balance in your account' } };
}

const registered = (phone: Phone): RegisteredTag[] =>
  tagsOf(phone).vehicles.map(({ VEHICLENUMBER, TAGID }, index) => ({
    CHASSISNUMBER: `MA3FJEB1S00${100200 + index}`,
    TAGID,
    BARCODE: `607417-001-${104500 + index}`,
    STATUS: 'Active',
    VEHICLENUMBER,
    REMARKS: tagsOf(phone).remarks[TAGID] ?? '',
    VRNSTATUS: index === 0 && !tagsOf(phone).remarks[TAGID] ? '0' : '1',
  }));

function changeNumber({ TAGID, NEWVEHICLENUMBER }: Record<string, string>, phone: Phone): object {
  const isTaken = tagsOf(phone).vehicles.some(({ VEHICLENUMBER }) => VEHICLENUMBER === NEWVEHICLENUMBER);
  if (isTaken) return { STATUSCODE: '1', STATUS: 'This number belongs to another FASTag.' };
  tagsOf(phone).remarks[TAGID] = `Change to ${NEWVEHICLENUMBER} requested`;
  return { STATUSCODE: '0', STATUS: 'SUCCESS' };
}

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
      const [TOLLID, LATITUDE, LONGITUDE] = plazas[TOLLNAME];
      return { LATITUDE, LONGITUDE, VEHICLENUMBER, TOLLID, TOLLNAME };
    });

const options = (...texts: string[]) => texts.map((text, index) => ({ val: String(index + 1), desc: text }));

export const searchable: Searchable[] = [
  { name: 'FASTag', action: 'FasTag', words: 'order a tag, new tag, toll tag, car, highway, recharge tag' },
];

export const services: Services = {
  ...onBothChannels({
    FASTag_VerifyCustomer: (_request, phone) => tagAnswer(...customerOf(phone)),
    FASTag_GetVehicleDetails: (_request, phone) => tagList('VEHICLEDETAILS', tagsOf(phone).vehicles),
    FASTag_GetVehicleClass: () => tagAnswer({ VECHICLECLASS: classes }),
    FASTag_GetWalletBalance: (_request, phone) =>
      tagAnswer({
        WALLETBALANCE: tagsOf(phone).vehicles.map(({ TAGID, CURRENTBALANCE }) => ({ TAGID, CURRENTBALANCE })),
      }),
    FASTag_GetTransactionsHistory: ({ FastTagReq: { Request } }, phone) => {
      const { FLAG, VEHICLENUMBER, NOOFTRANSACTION, FROM_DT, TO_DT } = Request;
      const [first, last] = [FROM_DT, TO_DT].map((day) => new Date(day));
      const found = tagsOf(phone)
        .history.filter(({ flag }) => flag === FLAG)
        .map(({ transaction }) => transaction)
        .filter((transaction) => ['0', transaction.VEHICLENUMBER].includes(VEHICLENUMBER))
        .filter(({ TRANSACTIONDATE }) => {
          const day = new Date(TRANSACTIONDATE);
          return day >= first && day <= last;
        });
      return tagList('TRANSACTIONDETAILS', found.slice(0, Number(NOOFTRANSACTION)));
    },
    FASTag_GetVehicleTracking: ({ FastTagReq: { Request } }, phone) => {
      const passages = passagesOf(phone, Request.VEHICLENUMBER);
      return passages.length > 0 ? tagAnswer(...passages) : tagRefusal('NO DATA FOUND');
    },
    Fastag_VRNUpdate: ({ FastagVRNReq }, phone) => ({ response: [changeNumber(FastagVRNReq, phone)] }),
    Fastag_FetchDetails: (_request, phone) => ({
      response: [{ STATUSCODE: '0', STATUS: 'SUCCESS', CHASSISDETAILS: registered(phone) }],
    }),
  }),

  FasTagInitService: () => ({ FastagRes: { statusCode: '0' } }),
  FASTagVerifyCustDet: (_request, phone) => ({
    Status: '0',
    ...(tagsOf(phone).mobile === phone.customer.mobile
      ? tagAnswer(...customerOf(phone))
      : { CustDemographicData: demographicsOf(phone.customer) }),
  }),
  'FASTagRechargeValidation FASTag_Topup': isCovered,
  'FASTagRechargeValidation FASTag_BalanceTransfer': () => ({ Status: 'Success' }),
  'ThreeFactorAuth_FastagRecharge FASTag_Topup': authorised(({ Request }, phone) => {
    const tag = findTag(phone, Request.TAGID);
    if (!tag) return tagRefusal('There is no such tag.');
    debit(phone.ledger, Request.ACCOUNTNUMBER, hundredths(Request.AMOUNT), `FASTag ${tag.VEHICLENUMBER}`);
    charge(phone, tag, Request.AMOUNT, `From account ${Request.ACCOUNTNUMBER}`);
    return tagAnswer({ TRANSACTIONID: `FT${Date.now()}` });
  }),
  'ThreeFactorAuth_FastagRecharge FASTag_BalanceTransfer': authorised(({ Request }, phone) =>
    transfer(Request, phone),
  ),

  FastagUpdateVehicleNumberThreefactorAuth: authorised(({ FastagVRNReq }, phone) => ({
    Finalresponse: [changeNumber(FastagVRNReq, phone)],
  })),

  PRE_OTPGen: (_request, phone) => {
    sendTextOtp(phone);
    return { status: 'success', UniqueTXNID: randomUUID() };
  },
  TwoFactorPreFasTagLogin: ({ twoFactorAuthReq: { mobileNo, otpRequest } }, phone) => {
    if (!takeTextOtp(phone, otpRequest.Request.GenerateOTP)) {
      const otpvalidateresponse = { status: 'failure', errormessage: 'ACCESS_DENIED_OTT_INVALID' };
      return { twoFactorAuthRes: { otpvalidateresponse } };
    }
    const isKnown = tagsOf(phone).mobile === mobileNo;
    const transferresponse = {
      statusCode: '0',
      redirect: isKnown ? 'home' : 'registration',
      sessionId: openTagSession(phone),
      minAmtAccToTag: '100',
      tittleData: options('Mr.', 'Mrs.', 'Ms.'),
      occupationTypeData: options('Salaried', 'Self-employed', 'Student', 'Retired'),
      idProofData: options('Passport', 'Driving licence', 'Voter id'),
      addressProofData: options('Passport', 'Driving licence', 'Electricity bill'),
      ...(isKnown && tagAnswer(...customerOf(phone))),
    };
    return { twoFactorAuthRes: { otpvalidateresponse: { status: 'success' }, transferresponse } };
  },
  'TwoFactorPreFasTagPayment FASTag_Topup': bySession(({ FastTagReq: { Request } }, phone) => {
    const tag = findTag(phone, Request.TAGID);
    return tag
      ? toGateway(phone, () => charge(phone, tag, Request.AMOUNT, 'Paid online'))
      : { status: 'failure', errorMsg: 'There is no such tag.' };
  }),
  'TwoFactorPreFasTagPayment FASTag_BalanceTransfer': bySession(({ FastTagReq: { Request } }, phone) =>
    transfer(Request, phone),
  ),
  PreFasTagPaymentRespCB: ({ encResp }, phone) => ({ response: takePayment(phone, encResp) }),
};
