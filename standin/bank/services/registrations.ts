import { writeDate } from '../../../src/runtime/formats/dates.ts';
import type { OlderBiller } from '../../../src/screens/billers/olderBillers.ts';
import type { Registration } from '../../../src/shell/billers/record.ts';
import { authorised } from '../authorised.ts';
import { billIdOf, registrations } from '../bills.ts';
import type { Phone } from '../phone.ts';
import type { Services } from '../service.ts';
import { answered, refused } from './billers.ts';

interface ChangeRequest {
  Request: {
    BillDeskReqHeader: { billeraccountid?: string };
    BillDeskReqBody: Partial<Registration> & Pick<Registration, 'billerid' | 'authenticators' | 'short_name'>;
  };
}

const today = () => writeDate(new Date(), 'dd-MM-yyyy HH:mm:ss');
const done = (Response: object) => ({ applnResponse: { status: 'success', ...answered(Response) } });
const refusedFor = (message: string) => ({ applnResponse: { status: 'success', ...refused(message) } });

let count = 100;

const add = authorised(({ Request }: ChangeRequest, phone) => {
  const { billerid, authenticators } = Request.BillDeskReqBody;
  const id = billIdOf(billerid, authenticators);
  if (registrations(phone).some((known) => billIdOf(known.billerid, known.authenticators) === id)) {
    return refusedFor('Biller account already exists');
  }
  const { billeraccountid, registration_date } = register(phone, Request.BillDeskReqBody);
  return done({ billeraccountid, registration_date });
});

function register(phone: Phone, asked: ChangeRequest['Request']['BillDeskReqBody']): Registration {
  count += 1;
  const {
    billerid,
    short_name,
    authenticators,
    autopay_status = 'N',
    autopay_amount,
    payment_account,
  } = asked;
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
  registrations(phone).push(registration);
  return registration;
}

const change = authorised(({ Request: { BillDeskReqHeader, BillDeskReqBody } }: ChangeRequest, phone) => {
  const known = find(phone, BillDeskReqHeader.billeraccountid);
  if (!known) return refusedFor('Biller account not found');
  const { billerid, short_name, authenticators, autopay_status, autopay_amount, payment_account } =
    BillDeskReqBody;
  Object.assign(known, {
    billerid: billerid ?? known.billerid,
    short_name: short_name ?? known.short_name,
    authenticators,
    autopay_status,
    autopay_amount,
    payment_account,
  });
  return done({ billerid: known.billerid, modified_date: today() });
});

function find(phone: Phone, id: string | undefined): Registration | undefined {
  return registrations(phone).find(({ billeraccountid }) => billeraccountid === id);
}

function remove(phone: Phone, id: string | undefined): boolean {
  const own = registrations(phone);
  const place = own.findIndex(({ billeraccountid }) => billeraccountid === id);
  if (place >= 0) own.splice(place, 1);
  return place >= 0;
}

interface OlderRequest extends Omit<ChangeRequest['Request'], 'BillDeskReqBody'> {
  BillDeskReqBody?: ChangeRequest['Request']['BillDeskReqBody'];
}

/** The older screen doesn't say what it wants: with a body it adds, without one it deletes. */
const manage = authorised(({ BillDeskReqHeader, BillDeskReqBody }: OlderRequest, phone) => {
  if (!BillDeskReqBody) {
    remove(phone, BillDeskReqHeader.billeraccountid);
    return { applnResponse: { status: 'success', response: { BillDeskRes: {} } } };
  }
  const { billeraccountid: billerAccountId, registration_date } = register(phone, BillDeskReqBody);
  return {
    applnResponse: {
      status: 'success',
      response: { BillDeskRes: {}, BillerResp: { billerAccountId, registration_date } },
    },
  };
});

/** The bank's own billers, from before the network. */
export const olderBillers: OlderBiller[] = [
  older('LICIND', 'Jeevan Life', 'Insurance', ['Policy Number', 'Address', 'Email Id', 'Mode']),
  older('SHAR', 'Sharada Magazine', 'Subscription', ['Reader Number']),
  older('AKASH', 'Akash Television', 'DTH Recharge', ['Subscriber Number']),
];

function older(
  BillerId: string,
  BillerFullName: string,
  BillerCategory: string,
  names: string[],
): OlderBiller {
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
  return {
    BillerId,
    BillerFullName,
    BillerCategory,
    BillfetchFlag: 'N',
    NoOfAuthenticators: names.join('#'),
    Authenticators: Object.fromEntries(parameters),
  };
}

interface OwnRequest {
  Biller: { billerId: string; shortName: string; billerAccountId: string; AuthRef1: string };
}

export const services: Services = {
  HBDBBPSThreefactorAuth: manage,
  'HBDBBPSThreefactorAuth ADDBILLER': add,
  'HBDBBPSThreefactorAuth ADDBILLER_AUTOPAY': add,
  'HBDBBPSThreefactorAuth MODIFIYBILLER': change,
  'HBDBBPSThreefactorAuth DELETEBILLER': authorised(({ Request }: ChangeRequest, phone) =>
    remove(phone, Request.BillDeskReqHeader.billeraccountid)
      ? done({ deletion_date: today() })
      : refusedFor('Biller account not found'),
  ),
  DIZDeleteBillerAccount({ BillDeskReqHeader: { billeraccountid } }: ChangeRequest['Request'], phone) {
    remove(phone, billeraccountid);
    return { BillDeskRes: { billeraccountid } };
  },
  FetchBillerList: () => ({ Valid: 'Y', BillerDetail: olderBillers }),
  AddBiller({ Biller: { billerId: billerid, shortName: short_name, AuthRef1: value } }: OwnRequest, phone) {
    const authenticators = [{ parameter_name: 'Number', value }];
    const { billeraccountid: billerAccountId } = register(phone, { billerid, short_name, authenticators });
    return { BillerResp: { valid: 'Y', billerAccountId } };
  },
  DeleteBiller({ Biller: { billerAccountId } }: OwnRequest, phone) {
    const isGone = remove(phone, billerAccountId);
    return { BillerResp: { valid: isGone ? 'Y' : 'N', billerAccountId, errorMessage: 'Biller not found.' } };
  },
};
