import type { PhoneUser } from './userStore';

/** Position of the user whose card is in front on the login screen; -1 anywhere else. */
export function activeUserIndex(): number {
  const card = document.querySelector('#userLogin_main_div .swiper-slide-active');
  return Number(card?.getAttribute('rowno') ?? -1);
}

export function activeUser(): PhoneUser | undefined {
  return Qzr.addUser.UserList[activeUserIndex()];
}
