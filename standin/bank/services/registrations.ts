import { writeDate } from '../../../src/runtime/formats/dates';
import type { Registration } from '../../../src/shell/billers/record';
import { authorised } from '../authorised';
import { billIdOf, registrations } from '../bills';
import type { Phone } from '../phone';
import type { Services } from '../service';
import { answered, refused } from './billers';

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
  const { billerid, short_name, authenticators, ...autopay } = Request.BillDeskReqBody;
  const own = registrations(phone);
  const id = billIdOf(billerid, authenticators);
  if (own.some((known) => billIdOf(known.billerid, known.authenticators) === id)) {
    return refusedFor('Biller account already exists');
  }
  count += 1;
  const billeraccountid = `HBA${String(count).padStart(7, '0')}`;
  const registration_date = today();
  const { autopay_status = 'N', autopay_amount, payment_account } = autopay;
  own.push({
    billeraccountid,
    billerid,
    short_name,
    registration_date,
    authenticators,
    autopay_status,
    autopay_amount,
    payment_account,
  });
  return done({ billeraccountid, registration_date });
});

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

export const services: Services = {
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
};
