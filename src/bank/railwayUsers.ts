/*
 * Defines the requests by which a customer registers with the railway or recovers a user ID or
 * password there. An INIT request opens the registration, and single details can be checked for
 * availability. Registering and both recoveries come from one factory, so they share a service
 * name and one reading of the reply.
 */
import { asReceived } from '../runtime/server/usualForms.ts';
import {
  type Answer,
  allOf,
  codes,
  meant,
  type Reason,
  reasonOf,
  technical,
  vouchedReasonOf,
} from './answers.ts';
import type { OrderService, Service } from './service.ts';
import { railwayService, readRailway, type ThisApp } from './trains.ts';

export interface RegistrationChoices {
  SecurityQuestions?: { Code: string; SecurityQuestion: string }[];
  OccupationDetais?: { Code: string; Occupation: string }[];
}

/** The railway registers a customer on its own page. */
export const onOwnPage = '2';

/**
 * Code '2' is a success here too, while readRailway decides on every other code. The verdict
 * doesn't tell the two apart, so a caller has to compare the code with onOwnPage.
 */
export const startRegistration = railwayService<
  { type: 'INIT' } & ThisApp,
  RegistrationChoices & { IRCTC_USERREGURL?: string; IRCTC_USERREGURL_CONTENT?: string }
>('IrctcUserRegistration', (answer) => ({
  verdict: answer.statusCode === onOwnPage ? 'success' : readRailway(answer).verdict,
  ...vouchedReasonOf(answer),
}));

export type Free = 'TRUE' | 'FALSE';

/** A user ID, mobile number or e-mail address belongs to one railway user only. */
export const checkRailwayDetail: Service<
  { userAvailReq: { userId: string; Mob?: string; Email?: string } },
  { Response?: { useridAvailable?: Free; mobileAvailable?: Free; emailAvailable?: Free } } & Reason
> = {
  name: 'IrctcCheckUserAvailability',
  // Both words count as success, because the verdict says only that the question was answered:
  // FALSE is a success with an unavailable ID. The flags for mobile and e-mail don't affect it.
  says: ({ Response, ...answer }) => ({
    verdict: meant(Response?.useridAvailable, { true: 'success', false: 'success' }),
    ...reasonOf(answer),
  }),
  failure: { otherStatus: technical },
};

interface AccountReply {
  applnResponse: Answer & {
    /** "failure", or what the railway has done, in its own words. */
    Response?: Reason & { status?: string; error?: string };
  };
}

const account = <Type extends string, Request extends object>(
  alias: string,
  screen: string,
): OrderService<{ Type: Type; Request: Request }, AccountReply> => ({
  name: 'IrctcUserRegnForgotPassThreefactor',
  changes: [],
  alias,
  names: [`${screen}.launchAuthDiv`, `${screen}.validateAuthCB`],
  says({ applnResponse: { statusCode, Response, ...answer } }) {
    // The first text that isn't empty wins: the inner reason, the inner error, then the reason
    // beside Response.
    const refusal = reasonOf(Response).reason || Response?.error || reasonOf(answer).reason;
    // A text alone makes it a refusal, even beside a good status code; so does the status
    // "failure" without a text.
    const isRefused = Boolean(refusal) || Response?.status === 'failure';
    // Without a refusal, the reason carries the railway's words from status, so a filled reason
    // doesn't mean failure.
    return {
      verdict: allOf(meant(statusCode, codes, 'failure'), isRefused ? 'failure' : Response && 'success'),
      reason: isRefused ? refusal : Response && asReceived(Response).status,
    };
  },
});

export const registerUser = account<'USERREGN', Record<string, string>>(
  'IRCTCUSRREGN',
  'IRCTC_NewRegistration',
);

const recovery = <Known extends object>(alias: string) =>
  account<'FORGOTPASSWORD', Known>(alias, 'IRCTC_ForgetPassword');
export const recoverUserId = recovery<{ email: string; dob: string }>('IRCTCFORGOTUSERID');
/** The railway sends it by text message ("M") or e-mail ("E"). */
export const recoverPassword = recovery<
  { userLoginId: string } & ({ mobile: string; otpType: 'M' } | { email: string; otpType: 'E' })
>('IRCTCFORGOTPASS');
