import type { AccountReply } from '../../../src/screens/trains/accountReply.ts';
import type { FreeReply } from '../../../src/screens/trains/IRCTC_NewRegistration.ts';
import type { RegistrationChoices } from '../../../src/screens/trains/shared/state.ts';
import { authorised } from '../authorised.ts';
import type { Services } from '../service.ts';
import { done } from '../trainBookings.ts';

const choices: RegistrationChoices = {
  SecurityQuestions: ['Who was your first teacher?', 'What was your first pet called?'].map(
    (SecurityQuestion, index) => ({ Code: String(index), SecurityQuestion }),
  ),
  OccupationDetais: ['Private', 'Government', 'Student', 'Retired'].map((Occupation, index) => ({
    Code: String(index + 1),
    Occupation,
  })),
};

/** Names and addresses that begin with "x" belong to somebody already. */
const isFree = (text: string) => (/^x/i.test(text) ? 'FALSE' : 'TRUE');

/** The railway's answers about its users: new ones, and those who can't get into their accounts. */
export const services: Services = {
  IrctcUserRegistration: () => ({ ...done, ...choices }),
  IrctcCheckUserAvailability: ({ userAvailReq: { userId, Mob = '', Email = '' } }): FreeReply => ({
    Response: {
      useridAvailable: isFree(userId),
      mobileAvailable: Mob === '9999999999' ? 'FALSE' : 'TRUE',
      emailAvailable: isFree(Email),
    },
  }),
  IrctcUserRegnForgotPassThreefactor: authorised(({ Type, Request }): AccountReply => {
    const status =
      Type === 'USERREGN'
        ? `Welcome, ${Request.firstName}. Please open the link in the e-mail that we have sent you.`
        : `We have sent it to ${Request.email ?? Request.mobile}.`;
    return { applnResponse: { statusCode: '0', Response: { status } } };
  }),
};
