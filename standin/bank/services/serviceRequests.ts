/*
 * Serves complaints, claims, applications and what precedes a service request, such as an OTP or
 * the list of documents. Complaints are the part that keeps state, a list for each phone: raising
 * one adds to it, and the requests for status, questions and history find their ticket in it by
 * ID. Applications, claims, locker branches and the check of a request get fixed replies. The OTP
 * steps come as pairs of a sending and a checking service, built by otpServices and used for two
 * purposes.
 */
import { randomUUID } from 'node:crypto';
import type { ReplyOf, RequestOf } from '../../../src/bank/service.ts';
import * as bank from '../../../src/bank/serviceRequests.ts';
import {
  applyForProduct,
  claimMoney,
  fetchLockerBranches,
  type Grievance,
  type OtpSteps,
  type Query,
  type Tier,
} from '../../../src/bank/serviceRequests.ts';
import { writeDate } from '../../../src/runtime/formats/dates.ts';
import { agree } from '../agree.ts';
import { inDays } from '../days.ts';
import { type Phone, perPhone } from '../phone.ts';
import { answers, refuse, type Searchable, type Services } from '../service.ts';
import { sendTextOtp, takeTextOtp } from '../textOtp.ts';

/** Sends the OTP that lets customers make a request, or see one of their numbers. */
function sendOtp({ Request }: RequestOf<OtpSteps['send']>, phone: Phone): ReplyOf<OtpSteps['send']> {
  sendTextOtp(phone);
  // The number in the request is preferred, and the customer's own one fills in if it is missing
  // or empty. It only matters for the message, which shows the last four digits, 2345 for
  // 9845012345, unless an emailId is given and named instead.
  const mobileNo = Request.mobileNo || phone.customer.mobile;
  const DispMessage = `Please enter the OTP sent to ${Request.emailId ?? `your mobile number ending in ${mobileNo.slice(-4)}`}`;
  return { Status: '0', Response: { desc: 'SENT' }, UniqueTXNID: randomUUID(), DispMessage };
}

/**
 * A wrong OTP is an ordinary reply with Status 1 and a message, not an exception, so the app can
 * show it and ask again.
 */
function checkOtp({ Request: { GenerateOTP = '' } }: RequestOf<OtpSteps['check']>, phone: Phone) {
  return takeTextOtp(phone, GenerateOTP)
    ? { Status: '0', Response: { desc: 'ACCESS_OK' } }
    : {
        Status: '1',
        Response: { desc: 'ACCESS_DENIED_OTT_INVALID' },
        ErrorMessage: 'Incorrect OTP. Please try again.',
      };
}

/** The two services that send an OTP and check it. */
export const otpServices = ({ send, check }: OtpSteps): Services => ({
  [`PostLoginWorkflowWrapper ${send.step}`]: answers(send, sendOtp),
  [`PostLoginWorkflowWrapper ${check.step}`]: answers(check, checkOtp),
});

/** These prove every change, and each kind of change has one more. */
const documents = ['Passport', 'Driving licence', 'Voter id card', 'Aadhaar card'];
/**
 * The keys are the values of serviceType. For NAME_CHANGE the app gets the four common documents
 * and then the marriage certificate, five in all.
 */
const ownDocuments: Record<string, string> = {
  NAME_CHANGE: 'Marriage certificate',
  DOB: 'Birth certificate',
  COMMUNICATION_ADDRESS: 'Rent agreement',
  PERMANENT_ADDRESS: 'Property tax receipt',
  ACCOUNT_PORTING: 'Electricity bill',
};

/**
 * The text of a tier, not its code, is what a complaint keeps: RaiseNewGrievanceTicket stores
 * tierDesc as the title, and the complaint that is there from the start has the text of T2.
 */
const tiers: Tier[] = [
  { TIER1_CODE: 'T1', TIER1_DESC: 'Payments and transfers' },
  { TIER1_CODE: 'T2', TIER1_DESC: 'Cards and ATMs' },
  { TIER1_CODE: 'T3', TIER1_DESC: 'Accounts and deposits' },
  { TIER1_CODE: 'T4', TIER1_DESC: 'Loans' },
  { TIER1_CODE: 'T5', TIER1_DESC: 'Something else' },
];

/**
 * A complaint has no status of its own. It is Closed once there is an answer and Open until then,
 * so setting answer is what closes it.
 */
interface RaisedGrievance extends Grievance {
  description: string;
  answer?: string;
  queries: Query[];
}

/**
 * Has the same pattern as the date of the first complaint, so old and new ones can be read alike.
 * As the year comes first, these texts also sort by time.
 */
const time = () => writeDate(new Date(), 'yyyy-MM-dd HH:mm:ss');

/**
 * Each phone starts with one answered complaint. Its number, 20771, is also the base from which
 * new tickets are counted.
 */
const grievances = perPhone((): RaisedGrievance[] => [
  {
    GrievanceTicketId: 'GR20771',
    GrievanceTicketRefNum: 'REF20771',
    GrievanceTitle: 'Cards and ATMs',
    TicketCreatedTime: inDays(-18, 'yyyy-MM-dd 10:42:00'),
    description: 'The ATM gave no money, but my account was debited.',
    answer: `The amount was credited to your account on ${inDays(-16, 'd MMM')}.`,
    queries: [],
  },
]);

/**
 * Callers read members of the result straight away, so refuse has to end the request for an
 * unknown ticket and must not hand back a value.
 */
const find = (phone: Phone, id: string) =>
  grievances(phone).find(({ GrievanceTicketId }) => GrievanceTicketId === id) ?? refuse('VYL_FM_EX_038');

const lockerBranches = [
  { BRANCH_CODE: '0101', BRANCH_NAME: 'Bengaluru, M G Road' },
  { BRANCH_CODE: '0102', BRANCH_NAME: 'Bengaluru, Jayanagar' },
  { BRANCH_CODE: '0201', BRANCH_NAME: 'Chennai, T Nagar' },
];

/**
 * Applications and claims are answered with a plain text in this same envelope.
 */
const said = <Response>(Response: Response) => ({ OMBRINMOBRES: { Response } });

export const searchable: Searchable[] = [
  {
    name: 'Make a complaint',
    action: 'RaiseNewGrievance',
    words: 'complain, grievance, ticket, problem, something went wrong, fraud',
  },
  { name: 'Service requests', action: 'ServiceRequests', words: 'requests, service, change something' },
  {
    name: 'Your complaints',
    action: 'CheckGrievanceStatus',
    words: 'grievance status, complaint status, answer',
  },
  {
    name: 'A digital payment went wrong',
    action: 'DigitalChannelClaim',
    words: 'refund, money back, claim, failed transaction, dispute, wrong debit',
  },
  { name: 'Claim request', action: 'ClaimRequest', words: 'refund, claim, atm did not pay, wrong debit' },
  {
    name: 'Apply online',
    action: 'ApplyOnline',
    words: 'apply now, new product, home loan, car loan, credit card',
  },
];

/** What comes before a service request, and complaints. */
export const services: Services = {
  RaiseGrievanceInitValidator: answers(
    bank.fetchGrievances,
    ({ RaiseGrievanceInitReq: { type } }, phone) => ({
      RaiseGrievanceInitRes: {
        statusCode: '0',
        response: type === 'INIT' ? { data: tiers } : { GrievanceData: grievances(phone) },
      },
    }),
  ),
  RaiseNewGrievanceTicket: answers(
    bank.raiseGrievance,
    ({ NewGrievanceRaisedReq: { tierDesc, remarks } }, phone) => {
      // Has to be computed before the complaint is added. With only the first complaint in the
      // list the length is 1, which gives GR20772, and REF20772 below. The numbers don't repeat
      // because nothing here removes a complaint.
      const TicketNumber = `GR${20771 + grievances(phone).length}`;
      grievances(phone).unshift({
        GrievanceTicketId: TicketNumber,
        GrievanceTicketRefNum: `REF${TicketNumber.slice(2)}`,
        GrievanceTitle: tierDesc,
        TicketCreatedTime: time(),
        description: remarks,
        queries: [],
      });
      return { status: 'success', statusCode: '0', response: { TicketNumber } };
    },
  ),
  RaisedGrievanceStatus: answers(
    bank.fetchGrievance,
    ({ GrievanceStatusReq: { ticketId, refNum } }, phone) => {
      const { description, answer, TicketCreatedTime, GrievanceTicketRefNum } = find(phone, ticketId);
      // The ticket is found by its ID alone, and then the reference number has to belong to it:
      // GR20771 goes with REF20771.
      agree({ refNum }, { refNum: GrievanceTicketRefNum });
      const status = {
        TICKETNO: ticketId,
        STATUS: answer ? 'Closed' : 'Open',
        BANK_RESPONSE: answer,
        CREATION_DATETIME: TicketCreatedTime,
        ISSUE_DESCRIPTION: description,
      };
      // There is one ticket, but the reply carries it as a list with a single element.
      return { GrievanceStatusRes: { statusCode: '0', response: { data: [status] } } };
    },
  ),
  RaiseGrievanceSendQuery: answers(
    bank.sendQuery,
    ({ GrievanceStatusReq: { TicketNo, RaisedQuery } }, phone) => {
      // An unknown ticket is refused before anything is stored. Questions go to the front of the
      // ticket's own list, which the history request returns as it is, so the newest comes first.
      find(phone, TicketNo).queries.unshift({
        TICKET_NO: TicketNo,
        RAISED_QUERY: RaisedQuery,
        ACTION_BY: 'You',
        RAISED_DATE_TIME: time(),
      });
      // Just a confirmation: asking a question adds no answer, so an open complaint stays open and
      // a closed one stays closed.
      const ExternalMsg = 'We have your question and will answer within two working days.';
      return { GrievanceStatusRes: { status: 'success', statusCode: '0', ExternalMsg } };
    },
  ),
  RaiseGrievanceGetQueryHistory: answers(bank.listQueries, ({ GrievanceStatusReq: { TicketNo } }, phone) => ({
    GrievanceStatusRes: { statusCode: '0', response: { GetHistoryData: find(phone, TicketNo).queries } },
  })),
  DigitalChannelRequestInit: answers(bank.openPortal, () => ({
    Status: 'success',
    url: '/partners/claims.html',
    referenceNum: randomUUID(),
  })),
  DigitalChannelRequestWebviewCB: answers(
    bank.reportFromPortal,
    ({ DigitalChannelWebviewReq: { response } }) => ({
      DigitalChannelWebViewRes: { Status: '0', action: response },
    }),
  ),
  'PostLoginWorkflowWrapper SXE_RXT_AXN_SXS': answers(bank.checkRequest, () => ({
    appRes: { Status: '0', ErrorMessage: 'Allowed' },
  })),
  ...otpServices(bank.requestOtp),
  ...otpServices(bank.numberOtp),
  'PostLoginWorkflowWrapper SXE_RXT_DXC_TXE': answers(bank.fetchDocumentTypes, ({ serviceType }) => ({
    status: 'success',
    docType: [...documents, ownDocuments[serviceType]].map((DOCTYPE) => ({ DOCTYPE, BOTHSIDE: 'Y' })),
  })),
  LockerRequestGetBranch: answers(fetchLockerBranches, () => ({
    OMBRINERESP: { RESPONSEFROMESB: { BRANCH_INFO: { BRANCH: lockerBranches } } },
  })),
  LockerRequestApplyOnline: answers(applyForProduct, () =>
    said('Thank you for your application. We will call you soon.'),
  ),
  ClaimRequest: answers(claimMoney, () => said('We have your claim and will write to you.')),
};
