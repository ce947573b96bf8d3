/*
 * A menu can stand between a service and the dashboard, or the login screen. Who leaves the service comes back to the
 * menu in which he has tapped; from there it is one step more.
 */

const menus = new Set<string>();
const starts = ['LandingPage', 'Login'];
let last: { menu: string; service: string } | undefined;

/** A menu says so before it opens anything. */
export function announceMenu(screen: string): void {
  menus.add(screen);
  // Another menu has led here on its own way back, and would be opened again from here.
  if (last?.service === screen) last = undefined;
}

/** One screen opens another. */
export function noteOpening(from: string, to: string): void {
  if (starts.includes(to)) last = undefined;
  else if (menus.has(from) && !menus.has(to)) last = { menu: from, service: to };
}

/** Where a customer finds himself who leaves a screen. */
export function nextOnWayBack(from: string, to: string): string {
  return starts.includes(to) && last?.service === from ? last.menu : to;
}
