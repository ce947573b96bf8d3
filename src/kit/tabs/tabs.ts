/*
 * Moves the selection within a tablist and keeps its state in the page itself: aria-selected,
 * tabIndex and the dispnone class of each panel. Taps and keys both end in tapTab, which shows the
 * panel, empties its searches and only then fires change. showTab by itself fires no event.
 */
import { fernlight, publish } from '../../runtime/namespace.ts';

/**
 * An unknown id changes nothing, because tabsBeside finds no tabs beside null.
 */
export function showTab(tabId: ElementId): void {
  const chosen = document.getElementById(tabId);
  for (const tab of tabsBeside(chosen)) {
    const isSelected = tab === chosen;
    tab.setAttribute('aria-selected', String(isSelected));
    tab.tabIndex = isSelected ? 0 : -1;
    document.getElementById(tab.getAttribute('aria-controls')!)?.classList.toggle('dispnone', !isSelected);
  }
  chosen?.scrollIntoView({ block: 'nearest', inline: 'nearest' });
}

function tabsBeside(tab: HTMLElement | null): HTMLElement[] {
  return [...(tab?.closest('[role=tablist]')?.querySelectorAll<HTMLElement>('[role=tab]') ?? [])];
}

/** A tap on the selected tab does nothing. Another one is selected, and the screen learns of it. */
export function tapTab(tab: HTMLElement): void {
  if (tab.getAttribute('aria-selected') === 'true') return;
  showTab(tab.id);
  endSearch(tab);
  tab.dispatchEvent(new Event('change', { bubbles: true }));
}

/** Each tab begins with all its records. */
function endSearch(tab: HTMLElement): void {
  const panel = document.getElementById(tab.getAttribute('aria-controls')!);
  for (const search of panel?.querySelectorAll<HTMLInputElement>('[type=search]') ?? []) {
    if (!search.value) continue;
    search.value = '';
    search.dispatchEvent(new Event('input', { bubbles: true }));
  }
}

export function moveAlongTabs(tab: HTMLElement, event: KeyboardEvent): void {
  const tabs = tabsBeside(tab).filter((one) => !one.classList.contains('dispnone'));
  const place = tabs.indexOf(tab);
  // The length is added because % keeps the sign: of three tabs, ArrowLeft on the first gives (0 -
  // 1 + 3) % 3 = 2, the last.
  const places: Record<string, number> = {
    ArrowRight: (place + 1) % tabs.length,
    ArrowLeft: (place - 1 + tabs.length) % tabs.length,
    Home: 0,
    End: tabs.length - 1,
  };
  // Other keys have no place here, so they keep their default action.
  const next = tabs[places[event.key]];
  if (!next) return;
  event.preventDefault();
  next.focus();
  tapTab(next);
}

publish(fernlight.app, { showTab, tapTab, moveAlongTabs });
