import type { HolderSearch } from '../bank/payees.ts';
import type { Holder } from './accounts/holder.ts';
import { ofPage } from './leaving.ts';

/** What a page may do about things that the shell or a piece hears of first. */
interface Reactions {
  /** The customer is at home already, and has tapped the home control. */
  comeHome(): void;
  notificationCame(): void;
  /** Nothing that the bank wants to be seen comes before the login any more. */
  promotionsOver(): void;
  /** A login has ended before the bank has heard of it. */
  loginStopped(): void;
  /** The bank is to look up whom the customer has typed: whether that can be done yet. */
  isPayeeRight(): boolean;
  takeHolder(holder: Holder, asked: HolderSearch): void;
}

const reactions = ofPage<Partial<Reactions>>();

/** For the load hook of a page. */
export function reactWith(own: Partial<Reactions>): void {
  reactions.value = own;
}

export const pageReactions = (): Partial<Reactions> => reactions.value ?? {};
