import type { HolderSearch } from '../../bank/payees.ts';
import type { Holder } from '../accounts/holder.ts';
import { ofPage } from './leaving.ts';

/** How a page reacts to events that the shell or a piece learns of first. */
interface Reactions {
  /** The customer has tapped the home control on the dashboard. */
  comeHome(): void;
  /** The customer has tapped it elsewhere. A page with unsaved changes asks first. */
  beforeHome(leave: () => void): void;
  notificationCame(): void;
  /** The bank's promotions no longer come before the login. */
  promotionsOver(): void;
  /** Whether the bank can already look up the payee that the customer has typed. */
  isPayeeRight(): boolean;
  takeHolder(holder: Holder, asked: HolderSearch): void;
}

const reactions = ofPage<Partial<Reactions>>();

/** For the load hook of a page. */
export function reactWith(own: Partial<Reactions>): void {
  reactions.value = own;
}

export const pageReactions = (): Partial<Reactions> => reactions.value ?? {};
