import type Carousel from 'swiper';
import type { PhoneUser } from './userStore';

/** Position of the user whose card is in front on the login screen; -1 anywhere else. */
export function activeUserIndex(): number {
  const cards = document.querySelector<HTMLElement & { swiper?: Carousel }>('#userLogin_main_div .swiper');
  // The marks of the cards themselves still show the one before when the carousel says that it moves.
  return cards?.swiper?.activeIndex ?? -1;
}

export function activeUser(): PhoneUser | undefined {
  return Qzr.addUser.UserList[activeUserIndex()];
}
