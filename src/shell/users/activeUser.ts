import type Carousel from 'swiper';
import { fernlight } from '../../runtime/namespace.ts';
import { contactPayment } from './contactPayment.ts';
import type { PhoneUser } from './userStore.ts';

/** Position of the selected user on the login screen. -1 anywhere else. */
export function activeUserIndex(): number {
  const cards = document.querySelector<HTMLElement & { swiper?: Carousel }>('#userLogin_main_div .swiper');
  // When the carousel says that it moves, the marks of the cards still show the previous one.
  return cards?.swiper?.activeIndex ?? -1;
}

/** The selected user, or the one who logs in to pay a contact: that screen has no cards. */
export function activeUser(): PhoneUser | undefined {
  const payment = fernlight.data.scrid === 'PayToContacts' ? contactPayment() : undefined;
  return Qzr.addUser.UserList[payment?.user ?? activeUserIndex()];
}
