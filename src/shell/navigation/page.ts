import { findFunction } from '../../runtime/hooks.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { hide } from '../../runtime/page/visibility.ts';
import { revealApp } from '../../runtime/reveal.ts';
import { isLoggedIn } from '../../runtime/server/mark.ts';
import { retrieve } from '../../runtime/store.ts';
import { isBusy } from '../busy.ts';
import { armLongSession } from '../session/longSession.ts';
import { pageReactions } from './reactions.ts';
import { openScreen, returnTo } from './screens.ts';
import { resumePage } from './way.ts';

/** Sets up a page. The loader calls it for each, before the screen's own hooks. */
function appUtilitiesInit(): void {
  if (document.getElementById('sidebar')) findFunction('initSwipeMenu')?.();
  // Only the first screen waits behind the splash screen, until it knows who uses this phone.
  if (fernlight.data.scrid !== 'SignUp') revealApp();
  // Home only exists after login.
  if (!isLoggedIn()) hide('HomeButton');
  armLongSession();
  resumePage();
}

/** Whether an overdue KYC keeps the customer on the screens that renew it. */
export const isHeldByKyc = (): boolean => retrieve('ENFREKYC') === 'Y';

/** The header's home control. */
export function openHome(): void {
  const { data } = fernlight;
  globalThis.KYCPopShown = false;
  if (data.scrid === 'LandingPage') {
    pageReactions().comeHome?.();
  } else if (isHeldByKyc()) {
    returnTo('UpdatePersonalDetails_Dashboard');
  } else {
    openScreen('LandingPage');
  }
}

/** Whether a sheet or a question covers the page, or is about to, once the page has moved in. */
export function isPageCovered(): boolean {
  return document.querySelector('dialog[open], #popup_container') !== null;
}

/** Whether the back key may act; with `always`, also while the page is busy. Closes the side menu on the way. */
function isAllowBackPressed(always = false): boolean {
  if (isPageCovered() || (!always && (isBusy() || fernlight.animation.isanimating))) return false;
  findFunction('closeSideMenu')?.();
  return true;
}

/** Returns to the app's start page: for a logged-in customer, for the phone's customers, or for a phone without any. */
export function returnToStart(): void {
  returnTo('LandingPage');
}

/** Where customers log in, or register if the phone knows nobody. */
export const loginScreen = (): ScreenId => (Qzr.addUser.UserList.length > 0 ? 'Login' : 'SignUp');

export function returnToLogin(): void {
  const start = loginScreen();
  if (fernlight.data.scrid !== start) returnTo(start);
}

publish(fernlight.app, {
  appUtilitiesInit,
  gCommonHome: openHome,
  isAllowBackPressed,
  checkModal: isPageCovered,
  routeLoginPage: (agreed: boolean): void => {
    if (agreed) returnToLogin();
  },
});
