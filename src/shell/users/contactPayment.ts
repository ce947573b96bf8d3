import { belongsTo } from '../session/owners.ts';

/** A contact whom one of the phone's users wants to pay, selected before the login. */
interface ContactPayment {
  /** Index of the user who must log in, among the phone's users. */
  user: number;
  /** Missing while the user is looking through the contacts. */
  contact?: { name: string; number: string };
}

let waiting: ContactPayment | undefined;
belongsTo('customer', { forget: forgetContactPayment });

export const contactPayment = (): ContactPayment | undefined => waiting;

export function letContactWait(payment: ContactPayment | undefined): void {
  waiting = payment;
}

export function forgetContactPayment(): void {
  waiting = undefined;
}
