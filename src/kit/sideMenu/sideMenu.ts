import { zoneMark } from '../../runtime/formats/bankNow.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { reportTap } from '../../shell/analytics.ts';
import { ratingState } from '../rating/rating.ts';
import { type EntryId, type MenuEntry, menuEntries, openEntry } from './entries.ts';
import { lastLoginText } from './lastLogin.ts';

/** Fills the side menu of the current page. */
function initSwipeMenu(): void {
  const { plugin } = fernlight;
  const version = plugin.getAppversion();
  const lastLogin = `Last Login : ${getLastLoginTime()}`;
  const name = Qzr.custDetails.custName;
  const texts: Record<string, string> = {
    last_login_menu: lastLogin,
    last_login_menu_sidebar: lastLogin,
    App_Version: version ? `Version : ${version}` : '',
    last_Unsuccesfull: lastFailedLogin(plugin.retrieve('QZRUSERLASTUNSUCCESSLOGIN')),
    welcome_user_menu: name,
    landing_welcometxt: name,
  };
  for (const [id, text] of Object.entries(texts)) {
    const element = document.getElementById(id);
    if (element) element.textContent = text;
  }
  const picture = document.getElementById('userImage') as HTMLImageElement | null;
  if (picture && Qzr.regn.usrImg) picture.src = Qzr.regn.usrImg;
  picture?.classList.toggle('dispnone', !Qzr.regn.usrImg);
  // Customers who have rated the app in this run aren't asked again, and nobody is if the bank doesn't ask.
  showIf(!submitbtnclicked && ratingState.feedback?.FeedbackRateusIsEnable !== 'N', 'LIT_RATE_US_li');
  document.getElementById('MenuButton')?.setAttribute('aria-expanded', 'false');
  const menu = document.getElementById('sidebar');
  if (menu) closeBySwipeOrKey(menu);
}

/** How far a finger goes to the left to push the menu out. */
const swipe = 50;

function closeBySwipeOrKey(menu: HTMLElement): void {
  let start: Touch;
  menu.ontouchstart = ({ touches }) => {
    start = touches[0];
  };
  menu.ontouchend = ({ changedTouches: [end] }) => {
    const left = start.clientX - end.clientX;
    // A thumb that scrolls the entries moves in an arc.
    if (left > swipe && left > Math.abs(start.clientY - end.clientY)) closeSideMenu();
  };
  menu.onkeydown = ({ key }) => {
    if (key === 'Escape') closeSideMenu();
  };
}

function lastFailedLogin(time: string): string {
  return time ? `Last Failed Login :  ${time}${zoneMark()}` : 'Last Failed Login : NA';
}

function getLastLoginTime(): string {
  return lastLoginText(fernlight.user.lastLogin);
}

export function menuClick(item: HTMLElement): void {
  const { event }: MenuEntry = menuEntries[item.id as EntryId];
  closeSideMenu();
  if (event) {
    item.parentElement?.querySelector('.current')?.classList.remove('current');
    item.classList.add('current');
    reportTap(event);
  }
  openEntry(item.id as EntryId);
}

export function toggleSideMenu(): void {
  const page = document.getElementById(fernlight.data.scrdiv);
  const isOpen = page?.classList.toggle('open-sidebar');
  const control = document.getElementById('MenuButton');
  control?.setAttribute('aria-expanded', String(Boolean(isOpen)));
  for (const part of page?.children ?? []) {
    if (!part.matches('dialog, .sidebar, .sidebar-veil')) part.toggleAttribute('inert', isOpen);
  }
  if (isOpen) document.querySelector<HTMLElement>('#sidebar button')?.focus();
  else control?.focus();
}

export function closeSideMenu(): void {
  if (document.getElementById(fernlight.data.scrdiv)?.classList.contains('open-sidebar')) toggleSideMenu();
}

publish(fernlight.app, { initSwipeMenu, menuClick, toggleSideMenu, closeSideMenu });
