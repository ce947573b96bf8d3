import { retrieve } from '../runtime/store.ts';

/*
 * Who leaves a service comes back to where he has tapped. A menu can stand between a service and the dashboard, or the
 * login screen; from there it is one step more. What the search, a link or a promotion has opened on the dashboard
 * leads back there, whatever menu the service belongs to.
 */

const menus = new Set<string>();
const starts = ['LandingPage', 'Login'];
let last: { menu: string; service: string } | undefined;
let found = '';
/** Where the customer is being led by a way back. */
let wayBack = '';

/** A menu says so before it opens anything. */
export function announceMenu(screen: string): void {
  menus.add(screen);
  // Another menu has led here on its own way back, and would be opened again from here.
  if (last?.service === screen) last = undefined;
}

/** One screen opens another, or leads back to it. */
export function noteOpening(from: string, to: string): void {
  const isBack = to === wayBack;
  wayBack = '';
  if (starts.includes(to)) {
    last = undefined;
    found = '';
  } else if (from === 'LandingPage') found = retrieve('SEARCHCLICK') === from ? to : '';
  else if (!isBack && menus.has(from) && !menus.has(to)) {
    last = { menu: from, service: to };
    if (to === found) found = '';
  }
}

/** Where a customer finds himself who leaves a screen. */
export function nextOnWayBack(from: string, to: string): string {
  if (from === found) wayBack = 'LandingPage';
  else wayBack = starts.includes(to) && last?.service === from ? last.menu : to;
  return wayBack;
}
