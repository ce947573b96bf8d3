import { fernlight, publish } from '../../runtime/namespace.ts';
import { retrieve, store } from '../../runtime/store.ts';
import { reportStep, reportTap } from '../../shell/analytics.ts';
import { callBank } from '../../shell/callBank.ts';
import { ask, tell } from '../../shell/question.ts';
import { belongsTo } from '../../shell/session/owners.ts';
import {
  callTags,
  channelCode,
  isBeforeLogin,
  nothingFound,
  screenOf,
  sender,
  tagFailure,
} from './shared/channel.ts';
import { keepTagCustomer, openTagHome } from './shared/customer.ts';
import type { RegisteredTag, TagResponse } from './shared/records.ts';
import './shared/entryBeforeLogin.ts';

belongsTo('customer', { members: () => ({ UpdateVehicleNumberDetails: {} }) });

/** The dashboard's entry: who isn't known to the tag issuer yet registers first. */
async function Fastag(): Promise<void> {
  reportTap('fastag');
  const options = { callId: '', result: { node: 'FastagRes' }, failure: tagFailure };
  if (await callBank('FasTagInitService', {}, options)) await verifyCustomer();
}

interface Verification {
  Status?: string;
  ErrorMessage?: string;
  error?: string;
  /** What the bank itself knows of the customer. */
  CustDemographicData?: object;
  FastTagRes?: { Response?: TagResponse; STATUS?: string };
}

const refusals: Record<string, string> = {
  'GIVEN MOBILENUMBER AND CUSTOMERID ALREADY REGISTERED WITH OTHER CUSTOMERS':
    'Given mobile number and customerid  already exist.',
  'INVALID MOBILENUMBER': 'Phone number is incorrect',
};

async function verifyCustomer(): Promise<void> {
  for (const key of ['CUST_DEMO', 'VERIFY_CUSTOMER_RES']) store(key, '');
  const request = { ...sender(), fromnewAppLogin: 'Y' };
  const reply = await callBank<Verification>(
    'FASTagVerifyCustDet',
    fernlight.app.common.getFASTagReqWrapper('FastTagReq', request)!,
    { failure: { codes: tagFailure.codes } },
  );
  if (!reply) return;
  const { Status, ErrorMessage, error, CustDemographicData, FastTagRes } = reply;
  const { Response, STATUS } = FastTagRes ?? {};
  const [first, ...details] = Response ?? [];
  const isNew = CustDemographicData && Status === '0';
  const isBare = !FastTagRes && !CustDemographicData;
  if (Status === '1' && isBare && (ErrorMessage || !error)) await tell('PLQ-ERROR-001', ErrorMessage);
  else if (Status === '1' && error) await tell('PLQ-INFORMATION', error);
  else if (['0', '2'].includes(first?.STATUSCODE ?? '') && 'CUSTOMERDETAILS' in (details[0] ?? {})) {
    keepTagCustomer(Response!);
    const hasVehicles = 'VEHICLEDETAILS' in (details[1] ?? {});
    await openTagHome(hasVehicles ? first! : { STATUSCODE: '0', STATUS: '' });
  } else if (first?.STATUSCODE === '1' && !isNew && !nothingFound.includes(first.STATUS)) {
    await tell('PLQ-ERROR-001', refusals[first.STATUS] ?? first.STATUS);
  } else if (!isNew && (STATUS === 'Fail to convert the response' || (Response && !first))) {
    await tell('PLQ-ERROR-001', 'Service not available.');
  } else if (Object.keys(reply).length === 0) await tell('QZR-LOGIN-TECH');
  else {
    store('CUST_DEMO', CustDemographicData ?? '');
    fernlight.util.launchScreen('FASTagNewRegistration', 9);
  }
}

interface TagLookUp {
  statusCode?: string;
  errorCode?: string;
  errorMessage?: string;
  response?: { STATUSCODE?: string; STATUS?: string; CHASSISDETAILS?: RegisteredTag[] }[];
}

/** Looks up the customer's tags, and opens the screen that changes the vehicle number of one. */
async function GetChassisnumberdetails(): Promise<void> {
  const event = isBeforeLogin() ? 'pre_login_fastag_updatevehicle' : 'fasttag_update_vehicle';
  reportStep(isBeforeLogin() ? `${event}_click` : event, `${event}_click`);
  const { MOBILENUMBER, QZRCUSTOMERID } = sender({ keepsDialCode: true });
  const FastagFetchDetailsReq = {
    MOBILENUMBER,
    QZRCUSTOMERID,
    PARAM5: '',
    PARAM2: '',
    PARAM1: channelCode(),
    PARAM4: '',
    PARAM3: '',
  };
  const reply = await callTags<TagLookUp>(
    'Fastag_FetchDetails',
    { FastagFetchDetailsReq },
    {
      callId: isBeforeLogin() ? undefined : '',
      afterFailure: () => isBeforeLogin() && reportStep(`${event}_failure`),
    },
  );
  if (!reply) return;
  const { statusCode, errorCode, errorMessage, response } = reply;
  const [first] = response ?? [];
  if (statusCode === '1' && errorMessage) {
    await tell(errorCode === 'VYL-ACTIONS-ERR' ? 'PLQ-ERROR' : 'PLQ-INFORMATION', errorMessage);
  } else if (first?.STATUSCODE === '1') await tell('PLQ-ERROR', first.STATUS);
  else if (statusCode === '1' || !response) await tell('QZR-LOGIN-TECH');
  else if (first?.STATUSCODE === '0' && first.CHASSISDETAILS) {
    store('UpdateVehicleNumberDetails', first.CHASSISDETAILS);
    Qzr.UpdateVehicleNumberDetails.data = first.CHASSISDETAILS;
    fernlight.util.launchScreen(screenOf('FASTagUpdateVehicleNumber'));
  } else await tell('PLQ-NETWORKERROR');
}

/** The customer was asked whether he wants a vehicle's number checked. */
function launchVRNValidationfromLogin(agreed: boolean): void {
  if (agreed) void GetChassisnumberdetails();
  else fernlight.util.launchScreen(screenOf('FASTagHome'), 9);
}

/** Leaves the toll tags before login, if the customer agrees, for the screen where he had begun. */
async function preFASTagHome(): Promise<void> {
  if (!(await ask('', undefined, 'VYL-PLQ-LOGOUT'))) return;
  const from = retrieve('Fastagback');
  const event = 'pre_login_fastag_home_click';
  if (from === 'SignUp') reportStep(event);
  const isKnown = !['SignUp', 'PreFASTagOTP'].includes(from) && Qzr.addUser.UserList?.length > 0;
  if (!isKnown) store('Fastagback', '');
  fernlight.util.launchScreen(isKnown ? 'Login' : 'SignUp', 10);
}

const app = { Fastag, launchVRNValidationfromLogin };
const common = {
  GetChassisnumberdetails,
  preFASTagHome,
};
publish(fernlight.app, app);
publish(fernlight.app.common, common);
type PublishedApp = typeof app;
type PublishedCommon = typeof common;
declare module '../../runtime/namespace.ts' {
  interface App extends PublishedApp {}
  interface Common extends PublishedCommon {}
}
