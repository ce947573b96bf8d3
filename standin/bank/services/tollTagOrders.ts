/*
 * Answers the calls by which a customer registers for toll tags, orders one for a vehicle and
 * activates it. The vehicle check notes what the customer has entered, and the order that follows
 * is compared with those notes. Orders paid from an account and orders paid through the gateway
 * both end in takeOrder, which lists the order for the customer and keeps its full data by
 * transaction. Activation brings the two together to add a vehicle. The customer's record comes
 * from tagsOf, which the other toll tag services read and change as well.
 */
import type { ReplyOf, RequestOf } from '../../../src/bank/service.ts';
import {
  activateTag,
  checkTagOrder,
  checkVehicle,
  confirmRegistration,
  fetchTagPlace,
  listOrderedVehicles,
  openGateway,
  type orderTag,
  registerBySession,
  registerForTags,
  type TagOrder,
  type TagOrderAnswer,
} from '../../../src/bank/tollTags.ts';
import { hundredths } from '../../../src/shell/amounts/moneySums.ts';
import { accountOf, agree } from '../agree.ts';
import { checkPin } from '../checkPin.ts';
import { debit } from '../ledger.ts';
import { type Phone, perPhone } from '../phone.ts';
import { answers, type Services } from '../service.ts';
import { sendTextOtp, takeTextOtp } from '../textOtp.ts';
import {
  bySession,
  checkPictures,
  onBothChannels,
  tagAnswer,
  tagList,
  tagRefusal,
  tagWords,
  toGateway,
} from '../tollTags.ts';
import { classes, orderOf, tagsOf, vehicle } from './tollTags.ts';

/** A newly registered customer has no vehicles. */
function register(phone: Phone, mobile: string): void {
  // The record is changed in place, so everything that gets it through tagsOf sees the new state.
  // Registering again empties the lists, but leaves the remarks on number changes.
  Object.assign(tagsOf(phone), { mobile, vehicles: [], ordered: [], history: [] });
}

/** The orders by their transaction: an activated vehicle takes its class and place from there. */
const details = new Map<string, TagOrder>();

/** The vehicle for which the issuer has said that it can have a tag. */
const described = perPhone((): Partial<TagOrder> => ({}));

/** Makes sure that the order is for that vehicle, and costs what its class costs. */
function checkOrder(phone: Phone, order: TagOrder): void {
  // The class must be one of `classes`: without a match, the next line would throw.
  const kind = classes.find(({ VEHICLECLASSID }) => VEHICLECLASSID === order.VEHICLECLASS)!;
  // Classes and orders spell the minimum recharge differently, hence the renaming. The parts are
  // cut to whole rupees before they are added: for class 5, 140.50, 250 and 95.75 count as 140,
  // 250 and 95, so the total must be '485'. Adding first and cutting afterwards would give 486.
  const { MININUMRECHARGEAMOUNT: MINIRECHARGEAMOUNT, SECURITYDEPOSIT, TAGCOST } = kind;
  // Without the paise of each.
  const TOTALAMOUNT = [MINIRECHARGEAMOUNT, SECURITYDEPOSIT, TAGCOST]
    .map((part) => Math.trunc(Number(part)))
    .reduce((sum, part) => sum + part)
    .toString();
  // The number comes from the tag record and not from the bank's customer, because a registration
  // by session can set another one.
  const MOBILENUMBER = tagsOf(phone).mobile;
  const price = { MINIRECHARGEAMOUNT, SECURITYDEPOSIT, TAGCOST, TOTALAMOUNT };
  agree(order, { ...described(phone), ...price, MOBILENUMBER });
  checkPictures(order.VEHICLENUMBER, {
    vehicleImg: order.VEHICLE_IMG,
    rcBookImg: order.RCBOOK_IMG,
    rcBackBookImg: order.RCBOOK_IMG_BACK,
  });
}

/** Takes an order, whose tag is now on its way. The one ordered before the demo has arrived. */
function takeOrder(phone: Phone, order: TagOrder): string {
  // Checking comes first, so an order for which it throws is neither stored nor listed.
  checkOrder(phone, order);
  const taken = orderOf(order.VEHICLENUMBER, 'On its way');
  // The list entry has only the number, date and status of an order. Its class, recharge and place
  // are kept here until activation needs them.
  details.set(taken.TRANSACTIONID, order);
  tagsOf(phone).ordered.unshift(taken);
  return taken.TRANSACTIONID;
}

/**
 * Counts vehicles that have a tag as well as those with an order, so a second order is refused
 * while the first tag is still on its way.
 */
const isTaken = (phone: Phone, number: string) =>
  [...tagsOf(phone).vehicles, ...tagsOf(phone).ordered].some(({ VEHICLENUMBER }) => VEHICLENUMBER === number);

/**
 * Turns a delivered order into a vehicle with a working tag. An order on its way has a refusal of
 * its own; an unknown transaction gets the same answer as an active one, as neither is
 * 'Delivered'. The status changes to 'Active' here, so activating the same order twice is refused.
 */
function activate(phone: Phone, transaction: string, tag: string): TagOrderAnswer {
  const { ordered, vehicles } = tagsOf(phone);
  const order = ordered.find(({ TRANSACTIONID }) => TRANSACTIONID === transaction);
  if (order?.STATUS === 'On its way') return tagRefusal('This FASTag has not arrived yet.');
  if (order?.STATUS !== 'Delivered') return tagRefusal('This FASTag is active already.');
  if (!tag.startsWith('34161')) return tagRefusal('There is no such tag.');
  order.STATUS = 'Active';
  // The sample order was never taken by takeOrder and has no details, so it falls back to class 4,
  // a balance of 100 and Bengaluru.
  const {
    VEHICLECLASS = '4',
    MINIRECHARGEAMOUNT = '100',
    REGISTRATIONLOCATION = 'Bengaluru',
  } = details.get(transaction) ?? {};
  // The minimum recharge that was paid with the order becomes the first balance of the tag.
  vehicles.push(vehicle(order.VEHICLENUMBER, tag, VEHICLECLASS, MINIRECHARGEAMOUNT, REGISTRATIONLOCATION));
  return tagWords('0', `${order.VEHICLENUMBER} can pass now.`);
}

const places: Record<string, [state: string, city: string]> = {
  560001: ['Karnataka', 'Bengaluru'],
  570001: ['Karnataka', 'Mysuru'],
  600004: ['Tamil Nadu', 'Chennai'],
};

/** What customers order from the tag issuer: an account, and tags for their vehicles. */
export const services: Services = {
  ...onBothChannels({
    FASTag_AddVehicleValidation: answers(checkVehicle, ({ FastTagReq: { Request } }, phone) => {
      const { VEHICLENUMBER, CHASSISNUMBER, ENGINENUMBER, RCNUMBER } = Request;
      // The entries are noted even if the vehicle is then refused. A later check overwrites them,
      // so an order is compared with the latest one.
      Object.assign(described(phone), { VEHICLENUMBER, CHASSISNUMBER, ENGINENUMBER, RCNUMBER });
      return isTaken(phone, VEHICLENUMBER) ? tagRefusal('This vehicle has a FASTag already.') : tagAnswer();
    }),
    FASTag_GetVehicleStatus: answers(listOrderedVehicles, (_request, phone) =>
      tagList({ VEHICLESTATUS: tagsOf(phone).ordered }),
    ),
    FASTag_UpdateVehicleStatus: answers(activateTag, ({ FastTagReq: { Request } }, phone) =>
      activate(phone, Request.TRANSACTIONID, Request.INPUT),
    ),
    GetStateCityDetails: answers(fetchTagPlace, ({ FastTagReq: { Request } }) => {
      // An unknown PIN code yields an empty list, which leaves the state undefined and leads to
      // the refusal.
      const [STATENAME, CITYNAME] = places[Request.PINCODE] ?? [];
      if (!STATENAME) return tagRefusal('There is no such PIN code.');
      // The IDs are made from the PIN code: 560001 gives state 56 and city 560001.
      const place = { STATEID: Request.PINCODE.slice(0, 2), STATENAME, CITYID: Request.PINCODE, CITYNAME };
      return tagWords('0', 'SUCCESS', place);
    }),
  }),

  FASTag_NewRegistration: answers(registerForTags, (_request, phone) => {
    sendTextOtp(phone, 6);
    return tagAnswer({ TRANSACTIONID: `RG${Date.now()}` });
  }),
  FASTag_RegOtpVerify: answers(confirmRegistration, ({ FastTagReq: { Request } }, phone) => {
    // Type 2 asks for another OTP, so it returns before an OTP is looked at.
    if (Request.TYPE === '2') {
      sendTextOtp(phone, 6);
      return tagWords('0', 'Another OTP is on its way.');
    }
    if (!takeTextOtp(phone, Request.OTP)) return tagRefusal('Incorrect OTP.');
    register(phone, phone.customer.mobile);
    return tagAnswer();
  }),
  TwoFactorPreFasTagRegistration: bySession(registerBySession, ({ FastTagReq: { Request } }, phone) => {
    register(phone, Request.MOBILENUMBER);
    return tagAnswer();
  }),

  'FASTagRechargeValidation FASTag_AddVehicle': answers(checkTagOrder, ({ FastTagReq }, { ledger }) => {
    const { DEBITEDACCOUNTNO, TOTALAMOUNT } = FastTagReq.Request as TagOrder;
    // Only compares, and debits nothing. Amounts are compared in hundredths, the unit of the
    // ledger, and an order may use up the whole balance. An account that isn't in the ledger gets
    // the same answer as one with too little money.
    const account = ledger.find(({ number }) => number === DEBITEDACCOUNTNO);
    const isEnough = account && hundredths(TOTALAMOUNT) <= account.balance;
    const error = 'Insufficient Balance in your account';
    return isEnough ? { Status: 'Success' } : { Status: 'Failure', Response: { error } };
  }),
  'FastagTwoFactorAuth FASTag_AddVehicle': (
    { FastTagReq }: ReturnType<RequestOf<typeof orderTag>>,
    phone,
  ): ReplyOf<typeof orderTag> => {
    const { PinNo, Request } = FastTagReq;
    // The PIN is checked before the account is touched; a wrong one returns the login response
    // along with the failure.
    const loginResponse = checkPin(phone.mpin, PinNo);
    if (loginResponse.status !== 'true') return { status: 'failure', error: 'pin failed', loginResponse };
    const { DEBITEDACCOUNTNO, TOTALAMOUNT, VEHICLENUMBER } = Request;
    agree(FastTagReq, { custId: phone.customer.custId, fromSolId: accountOf(phone, DEBITEDACCOUNTNO).Flg });
    debit(phone.ledger, DEBITEDACCOUNTNO, hundredths(TOTALAMOUNT), `FASTag for ${VEHICLENUMBER}`);
    return tagAnswer({ TRANSACTIONID: takeOrder(phone, Request) });
  },
  'TwoFactorPreFasTagPayment FASTag_AddVehicle': bySession(openGateway, ({ FastTagReq }, phone) =>
    toGateway(phone, () => {
      // The gateway gets a function that takes the order and returns the words for the customer,
      // so nothing is ordered unless it is called. The order gets a reference of its own in
      // orderOf.
      const ordered = FastTagReq.Request as TagOrder;
      takeOrder(phone, ordered);
      return `The FASTag for ${ordered.VEHICLENUMBER} is on its way.`;
    }),
  ),
};
