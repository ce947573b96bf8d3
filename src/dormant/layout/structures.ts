import { fernlight, guiutils, loader, publish, publishGlobals, uibase } from '../../runtime/namespace.ts';
import { listenToPointer } from './tooltip.ts';

/*
 * Boxes, tabs and menus that a page marks up by class. One listener on the document serves them all, so
 * setting a screen up again changes nothing.
 */
type Tap = (control: HTMLElement, event: Event) => void;

const taps: Record<string, Tap> = {
  '.cbox .tools .remove': removeBox,
  '.cbox .tools .reload': reloadBox,
  '.cbox .tools .collapse, .cbox .tools .expand': foldBox,
  '.tabsection .tabs > li': changeTab,
  '.vmenu li > a': openMenu,
  '.page-sidebar .has-sub > a': openSidebarEntry,
};

function runTaps(event: Event): void {
  for (const [selector, tap] of Object.entries(taps)) {
    const control = (event.target as Element).closest<HTMLElement>(selector);
    if (control) tap(control, event);
  }
}

function listenToTaps(): void {
  document.addEventListener('click', runTaps);
}

function setShown(element: Element | null | undefined, shown: boolean): void {
  element?.classList.toggle('dispnone', !shown);
}

/** Removes a box, and its row if no other box is in it. */
function removeBox(control: HTMLElement): void {
  const box = control.closest('.cbox')!;
  const hasNeighbour = [box.previousElementSibling, box.nextElementSibling].some((one) =>
    one?.matches('.cbox'),
  );
  (hasNeighbour ? box : box.parentElement!).remove();
}

function reloadBox(control: HTMLElement): void {
  const body = control.closest('.cbox')!.querySelector<HTMLElement>('.cbox-body');
  if (!body) return;
  uibase.blockUI(body);
  setTimeout(() => uibase.unblockUI(body), 1000);
}

function foldBox(control: HTMLElement): void {
  const folds = control.classList.contains('collapse');
  control.classList.toggle('collapse', !folds);
  control.classList.toggle('expand', folds);
  setShown(control.closest('.cbox')!.querySelector('.cbox-body'), !folds);
  guiutils.readjustHeight();
}

function changeTab(tab: HTMLElement): void {
  if (tab.classList.contains('current')) return;
  const tabs = [...tab.parentElement!.children];
  for (const one of tabs) one.classList.toggle('current', one === tab);
  const contents = tab.closest('.tabsection')!.querySelectorAll(':scope > .tabcontent');
  for (const content of contents) setShown(content, content === contents[tabs.indexOf(tab)]);
  loader.scrSize();
}

/** A link with a list below it opens that list and closes the others; any other link works as it is. */
function openMenu(link: HTMLElement, event: Event): void {
  const list = link.nextElementSibling;
  if (!list?.matches('ul')) return;
  event.preventDefault();
  for (const other of document.querySelectorAll('.vmenu ul')) setShown(other, other.contains(list));
}

function openSidebarEntry(link: HTMLElement): void {
  const entry = link.parentElement!;
  const opens = !entry.classList.contains('open');
  for (const one of document.querySelectorAll('.page-sidebar .has-sub')) {
    const isOpen = one === entry && opens;
    one.classList.toggle('open', isOpen);
    one.querySelector('.arrow')?.classList.toggle('open', isOpen);
    setShown(one.querySelector('.sub'), isOpen);
  }
}

/** Accordion sections start closed unless they say otherwise. */
function handleAccordions(): void {
  for (const body of document.querySelectorAll('.accordion .cbox-body')) {
    setShown(body, body.matches('.expandview'));
  }
}

/** The list with the menu's current entry is open. */
function handleMenus(): void {
  for (const list of document.querySelectorAll('.vmenu ul')) {
    if (list.querySelector(':scope > .current')) setShown(list, true);
    else if (loader.type === 'PAGE') setShown(list, false);
  }
}

/** Opens or closes the side menu of the parts of the page that the control names. */
function handleSidebar(control: HTMLElement): void {
  const name = control.dataset.toggle;
  for (const part of name ? document.getElementsByClassName(name) : []) part.classList.toggle('open-sidebar');
  guiutils.readjustHeight();
  fernlight.util.resizeTables();
}

/** Covers a part of the page while it is refreshed. */
function blockUI(element: HTMLElement): void {
  element.inert = true;
  element.classList.add('blocked');
}

function unblockUI(element: HTMLElement): void {
  element.inert = false;
  element.classList.remove('blocked');
}

/** Sets up all that the page has of these. */
function handleStructures(): void {
  listenToTaps();
  listenToPointer();
  handleAccordions();
  handleMenus();
}

const structures = {
  handleStructures,
  handleCboxTools: listenToTaps,
  handleTabs: listenToTaps,
  handleMainMenu: listenToTaps,
  handleAccordions,
  handleMenus,
  blockUI,
  unblockUI,
};
publish(uibase, structures);
publishGlobals({ handleSidebar });
declare module '../../runtime/namespace.ts' {
  interface UiBase extends Published<typeof structures> {}
}
