/*
 * Keeps the billers that a customer has registered: adds them, changes their autopay or nickname,
 * and deletes them. Three generations of requests are served, those with an ADDBILLER or similar
 * suffix, those of the older screen, and those for the bank's own billers. They share register and
 * remove and so work on one list for each phone, and differ in how the reply is shaped. The bank's
 * own billers are built once, when the module loads, and are the same for everybody.
 */
import type { BillerRegistration } from '../../../src/bank/billerRecords.ts';
import {
  type Addition,
  addBiller,
  addOlderBiller,
  addOwnBiller,
  type BillerChange,
  type ChangeReply,
  changeAutopay,
  deleteBiller,
  deleteOwnBiller,
  forgetBiller,
  listOwnBillers,
  type OwnBiller,
  type stopAutopay,
} from '../../../src/bank/registrations.ts';
import type { RequestOf } from '../../../src/bank/service.ts';
import { writeDate } from '../../../src/runtime/formats/dates.ts';
import { authorised } from '../authorised.ts';
import { checkBiller } from '../billers.ts';
import { billIdOf, registrations } from '../bills.ts';
import type { Phone } from '../phone.ts';
import { answers, type Services } from '../service.ts';
import { answered, refused } from './billers.ts';

const today = () => writeDate(new Date(), 'dd-MM-yyyy HH:mm:ss');
const done = (Response: object) => ({ applnResponse: { status: 'success', ...answered(Response) } });
/**
 * A refusal starts from the status success just as done does. What went wrong is told by the
 * members of refused, which are spread in after it.
 */
const refusedFor = (message: string) => ({ applnResponse: { status: 'success', ...refused(message) } });

/**
 * One counter serves all phones, so no two registrations made in the same run share an ID. It goes
 * up before it is used, which makes HBA0000101 the first.
 */
let count = 100;

function add({ Request }: Addition, phone: Phone): ChangeReply {
  const { billerid, authenticators } = Request.BillDeskReqBody;
  checkBiller(Request.BillDeskReqBody);
  // Biller and authenticators together identify an account, so the same number under another
  // nickname is still a duplicate. This has to be checked before register, which adds whatever it
  // is given.
  const id = billIdOf(billerid, authenticators);
  if (registrations(phone).some((known) => billIdOf(known.billerid, known.authenticators) === id)) {
    return refusedFor('Biller account already exists');
  }
  const { billeraccountid, registration_date } = register(phone, Request.BillDeskReqBody);
  return done({ billeraccountid, registration_date });
}

/**
 * What register needs to know. The category is left out because the record doesn't hold it, and
 * this lets AddBiller call register with just a biller, a nickname and one value.
 */
type Registered = Omit<Addition['Request']['BillDeskReqBody'], 'biller_category'>;

function register(phone: Phone, asked: Registered): BillerRegistration {
  count += 1;
  const {
    billerid,
    short_name,
    authenticators,
    autopay_status = 'N',
    autopay_amount,
    payment_account,
  } = asked;
  // The number is padded to seven digits, so a count of 101 gives HBA0000101. Autopay is N unless
  // the request asks for something else.
  const registration = {
    billeraccountid: `HBA${String(count).padStart(7, '0')}`,
    billerid,
    short_name,
    registration_date: today(),
    authenticators,
    autopay_status,
    autopay_amount,
    payment_account,
  };
  // The list and the caller get the same object, so the ID and date in a reply are those that were
  // stored.
  registrations(phone).push(registration);
  return registration;
}

/** A change of autopay alone names neither the biller nor its nickname. */
function change({ Request }: BillerChange | RequestOf<typeof stopAutopay>, phone: Phone): ChangeReply {
  const known = find(phone, Request.BillDeskReqHeader.billeraccountid);
  if (!known) return refusedFor('Biller account not found');
  const { authenticators, autopay_status, autopay_amount, payment_account, ...named } =
    Request.BillDeskReqBody;
  // The type of an autopay request has no billerid or short_name, so the rest is read as a partial
  // registration. Whichever of the two is missing keeps its present value.
  const { billerid = known.billerid, short_name = known.short_name }: Partial<Registered> = named;
  // Unlike the names, these have no fallback. A request without autopay_amount sets it to
  // undefined, and the amount from before is gone.
  const terms = { authenticators, autopay_status, autopay_amount, payment_account };
  // The record is changed in place, so billeraccountid, registration_date and its position in the
  // list stay as they are.
  Object.assign(known, { billerid, short_name, ...terms });
  return done({ modified_date: today() });
}

function find(phone: Phone, id: string | undefined): BillerRegistration | undefined {
  return registrations(phone).find(({ billeraccountid }) => billeraccountid === id);
}

function remove(phone: Phone, id: string | undefined): boolean {
  const own = registrations(phone);
  const place = own.findIndex(({ billeraccountid }) => billeraccountid === id);
  // findIndex gives -1 for an unknown ID, and splice would take -1 as the last element and delete
  // a different biller.
  if (place >= 0) own.splice(place, 1);
  return place >= 0;
}

/** The older screen doesn't say what it wants: with a body it adds, without one it deletes. */
const manage = authorised(
  addOlderBiller,
  ({ BillDeskReqHeader, BillDeskReqBody }: Partial<RequestOf<typeof addOlderBiller>>, phone) => {
    // The type is made partial because this one service receives both kinds of request. The header
    // is read with care for the same reason, as it may be absent too.
    if (!BillDeskReqBody) {
      remove(phone, BillDeskReqHeader?.billeraccountid);
      return { applnResponse: { status: 'success', response: { BillDeskRes: {} } } };
    }
    // The older reply spells the ID billerAccountId, so it is renamed here, while the record keeps
    // its own spelling.
    const { billeraccountid: billerAccountId, registration_date } = register(phone, BillDeskReqBody);
    return {
      applnResponse: {
        status: 'success',
        response: { BillDeskRes: {}, BillerResp: { billerAccountId, registration_date } },
      },
    };
  },
);

/** The bank's own billers, from before the network. */
export const ownBillers: OwnBiller[] = [
  own('LICIND', 'Jeevan Life', 'Insurance', ['Policy Number', 'Address', 'Email Id', 'Mode']),
  own('SHAR', 'Sharada Magazine', 'Subscription', ['Reader Number']),
  own('AKASH', 'Akash Television', 'DTH Recharge', ['Subscriber Number']),
];

/**
 * Has to stay a function declaration: ownBillers above calls it while the module is still loading,
 * and a constant defined here would not be ready by then.
 */
function own(BillerId: string, BillerFullName: string, BillerCategory: string, names: string[]): OwnBiller {
  // Labels are numbered from 1. Policy Number becomes Authenticator1 and, as it ends in Number,
  // takes 6 to 12 digits. Address becomes Authenticator2 and takes letters, digits, @ and full
  // stops, but no spaces.
  const parameters = names.map((LableName, index) => [
    `Authenticator${index + 1}`,
    [
      {
        LableName,
        RegExValidation: LableName.endsWith('Number') ? '^[0-9]{6,12}$' : '^[A-Za-z0-9@.]+$',
        ValidationMessage: `Please enter a valid ${LableName}.`,
      },
    ],
  ]);
  // NoOfAuthenticators holds the labels and not a count: Policy Number#Address#Email Id#Mode for
  // the first biller.
  return {
    BillerId,
    BillerFullName,
    BillerCategory,
    BillfetchFlag: 'N',
    NoOfAuthenticators: names.join('#'),
    Authenticators: Object.fromEntries(parameters),
  };
}

export const services: Services = {
  HBDBBPSThreefactorAuth: manage,
  'HBDBBPSThreefactorAuth ADDBILLER': authorised(addBiller, add),
  'HBDBBPSThreefactorAuth ADDBILLER_AUTOPAY': authorised(addBiller, add),
  'HBDBBPSThreefactorAuth MODIFIYBILLER': authorised(changeAutopay, change),
  'HBDBBPSThreefactorAuth DELETEBILLER': authorised(deleteBiller, ({ Request }, phone) =>
    remove(phone, Request.BillDeskReqHeader.billeraccountid)
      ? done({ deletion_date: today() })
      : refusedFor('Biller account not found'),
  ),
  DIZDeleteBillerAccount: answers(forgetBiller, ({ BillDeskReqHeader: { billeraccountid } }, phone) => {
    // The reply names the ID that was asked for and doesn't depend on whether it was in the list,
    // so repeating the request gives the same answer.
    remove(phone, billeraccountid);
    return { BillDeskRes: { billeraccountid } };
  }),
  FetchBillerList: answers(listOwnBillers, () => ({ Valid: 'Y', BillerDetail: ownBillers })),
  AddBiller: answers(addOwnBiller, ({ Biller }, phone) => {
    const { billerId: billerid, shortName: short_name, AuthRef1: value } = Biller;
    // Own billers send a bare value, which is put into the list form of the other registrations,
    // under the fixed name Number.
    const authenticators = [{ parameter_name: 'Number', value }];
    const { billeraccountid: billerAccountId } = register(phone, { billerid, short_name, authenticators });
    return { BillerResp: { valid: 'Y', billerAccountId } };
  }),
  DeleteBiller: answers(deleteOwnBiller, ({ Biller: { billerAccountId } }, phone) => {
    // Here the result does count: valid tells whether a biller was deleted. The errorMessage is
    // part of both replies and only means something with N.
    const isGone = remove(phone, billerAccountId);
    return { BillerResp: { valid: isGone ? 'Y' : 'N', billerAccountId, errorMessage: 'Biller not found.' } };
  }),
};
