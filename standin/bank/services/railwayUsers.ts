/*
 * Answers for the railway when a customer registers as its user or has forgotten their password.
 * Registration starts with the lists to choose from, then checks whether the user ID, mobile
 * number and e-mail address are free, and ends with an authorised request. Nothing is stored, so a
 * user ID stays free after someone has registered with it.
 */
import type { Free, RegistrationChoices } from '../../../src/bank/railwayUsers.ts';
import * as bank from '../../../src/bank/railwayUsers.ts';
import { authorised } from '../authorised.ts';
import { answers, type Services } from '../service.ts';
import { done } from '../trainBookings.ts';

/**
 * The codes are places in the lists, but the questions count from 0 and the occupations from 1:
 * the first question is 0, while Private is 1.
 */
const choices: RegistrationChoices = {
  SecurityQuestions: ['Who was your first teacher?', 'What was your first pet called?'].map(
    (SecurityQuestion, index) => ({ Code: String(index), SecurityQuestion }),
  ),
  OccupationDetais: ['Private', 'Government', 'Student', 'Retired'].map((Occupation, index) => ({
    Code: String(index + 1),
    Occupation,
  })),
};

/** Names and addresses that begin with "x" are already taken. */
const isFree = (text: string): Free => (/^x/i.test(text) ? 'FALSE' : 'TRUE');

/**
 * Wraps a message for the customer in the form that both authorised services answer with.
 */
const told = (status: string) => ({ applnResponse: { statusCode: '0', Response: { status } } });

/** The railway's answers about its users: new ones, and those who can't get into their accounts. */
export const services: Services = {
  IrctcUserRegistration: answers(bank.startRegistration, () => ({ ...done, ...choices })),
  IrctcCheckUserAvailability: answers(
    bank.checkRailwayDetail,
    ({ userAvailReq: { userId, Mob = '', Email = '' } }) => ({
      Response: {
        useridAvailable: isFree(userId),
        mobileAvailable: Mob === '9999999999' ? ('FALSE' as const) : ('TRUE' as const),
        emailAvailable: isFree(Email),
      },
    }),
  ),
  'IrctcUserRegnForgotPassThreefactor USERREGN': authorised(bank.registerUser, ({ Request }) =>
    told(`Welcome, ${Request.firstName}. Please open the link in the e-mail that we have sent you.`),
  ),
  'IrctcUserRegnForgotPassThreefactor FORGOTPASSWORD': authorised(bank.recoverPassword, ({ Request }) =>
    told(`We have sent it to ${'mobile' in Request ? Request.mobile : Request.email}.`),
  ),
};
