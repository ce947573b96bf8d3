import { isObjectEmpty } from '../runtime/values.ts';
import {
  type Answer,
  codes,
  meant,
  type ServiceResult,
  statuses,
  technical,
  verdictOf,
  vouchedReasonOf,
} from './answers.ts';
import type { UserId } from './ids.ts';
import type { Promotion } from './promotions.ts';
import type { FailureRules, Said, Service } from './service.ts';

/** The bank's arrangement of tiles for one part of the dashboard. */
export interface PreferenceRow {
  header: string;
  /** Labels, separated by commas. */
  dashboardDisplay: string;
  /** Further labels, shown in the category's own menu. */
  seeMoreDisplay?: string;
}

interface ArrangementRequest {
  appId: 'QZRLogin';
  custId: UserId;
  appVersion: string;
  /** The category that the customer has changed, and the labels that it now shows. */
  UserPreference: { Header: string; Type: string; DashboardDisplay: string; SeeMoreDisplay: string };
}

export interface Arrangement {
  Status: string;
  ErrorMessage?: string;
  loginPromotion?: { displayPromoRes?: Promotion[] };
  userPreferenceRes?: PreferenceRow[];
}

interface Change {
  Status: string;
  ErrorMessage?: string;
  Response?: PreferenceRow;
}

const difficulties = 'We are facing some technical issues, please try after some time.';
const failure: FailureRules = { network: ['PLQ-ERROR', difficulties] };
const unsaved: FailureRules = { ...failure, any: ['PLQ-NETWORKERROR'] };

/** A customer without an arrangement gets the bank's own. */
export const fetchArrangement: Service<ArrangementRequest, Arrangement> = {
  name: 'GetNewUserPreferences_Req',
  callId: 'GetNewUserPreferences',
  says: ({ Status }) => ({ verdict: meant(Status, statuses) === 'success' ? 'success' : 'empty' }),
  failure,
};

/** An arrangement without a single tile is none. */
function arranged({ Status, ErrorMessage }: Arrangement | Change, tiles?: object): Said {
  const isTaken = meant(Status, statuses) === 'success';
  if (isTaken && !isObjectEmpty(tiles)) return { verdict: 'success' };
  const reason = isTaken ? 'Error while processing request.' : ErrorMessage || difficulties;
  return { verdict: 'failure', notice: ['PLQ-ERROR', reason] };
}

export const resetArrangement: Service<ArrangementRequest, Arrangement> = {
  name: 'GetNewUserPreferences_Req',
  callId: 'Reset',
  says: (answer) => arranged(answer, answer.userPreferenceRes),
  failure: unsaved,
};

/** The same at the login. There an arrangement without tiles counts too, or the customer couldn't get in. */
export const fetchBankArrangement: typeof resetArrangement = {
  ...resetArrangement,
  says: (answer) => arranged(answer, answer),
};

/** Saves the customer's arrangement of one part. */
export const changeArrangement: Service<ArrangementRequest, Change> = {
  name: 'GetNewUserPreferences_Req',
  callId: 'GetNewUserPreferences',
  says: (answer) => arranged(answer, answer.Response),
  failure: unsaved,
};

export interface SearchEntry {
  moduleName: string;
  keywords: string;
  priority: string;
  /** Name of its navigation action, as Base64 text. */
  moduleRedirect: string;
}

export const listServices: Service<
  { searchReq: { appId: 'QZRRLogin'; custId: UserId; type: 'FETCHALL'; appversion: string } },
  { status: string; searchMaster?: SearchEntry[] }
> = {
  name: 'SearchMasterService_Req',
  callId: 'SearchMasterService',
  says: ({ status }) => ({ verdict: meant(status, statuses) }),
};

/** Whether a feature is open now. */
export const checkFeature: Service<{ BlockOutCheckReq: { Module: string } }, Answer> = {
  name: 'AppCommonBlockOut',
  says: (answer) => ({ verdict: meant(answer.statusCode, codes), ...vouchedReasonOf(answer) }),
  failure: { otherStatus: technical },
};

/** What is new in a menu. */
export const listBadges: Service<
  { ModuleNewBadgeInitReq: { Type: 'DEPOSIT' | 'SERVICE_REQUEST' } },
  { ModuleNewBadgeInitRes: { statusCode: string; response?: { NewBadge: string }[] } }
> = {
  name: 'ModuleNewBadgeInit',
  says: ({ ModuleNewBadgeInitRes: answer }) => ({ verdict: meant(answer.statusCode, codes) }),
};

/** Whether a customer must renew their KYC before they can continue. */
export const checkReKyc: Service<
  { ReKyc: { RequestType: 'reKycEnquiry'; appVersion: string } },
  ServiceResult & { mandatoryReKyc?: string }
> = {
  name: 'ReKycAlert',
  says: (answer) => ({ verdict: verdictOf(answer) }),
};
