import type { Page } from '@playwright/test';

type Box = Record<'top' | 'right' | 'bottom' | 'left', number>;

/** What an iPhone's clock, camera and home bar take of the screen, upright and sideways. */
const iPhones = [
  { size: { width: 393, height: 852 }, taken: { top: 59, right: 0, bottom: 34, left: 0 } },
  { size: { width: 852, height: 393 }, taken: { top: 0, right: 59, bottom: 21, left: 59 } },
];

/**
 * Names the texts and controls of the open screen that they cover, in all of its views, sheets and menus. The phone is
 * still held sideways afterwards.
 */
export async function findCovered(page: Page): Promise<string[]> {
  const phone = await page.context().newCDPSession(page);
  const covered = new Set<string>();
  for (const { size, taken } of iPhones) {
    await phone.send('Emulation.setSafeAreaInsetsOverride', { insets: taken });
    await page.setViewportSize(size);
    for (const part of await page.evaluate(listCovered, taken)) covered.add(`${part} is covered`);
  }
  await phone.detach();
  return [...covered];
}

/** Runs in the app. */
function listCovered(taken: Box): string[] {
  const covered: string[] = [];
  const page = document.querySelector<HTMLElement>('.pt-page-current .rolepage')!;

  const [width, height] = [innerWidth - taken.right, innerHeight - taken.bottom];
  /** Hidden elements are clear, and so are texts for screen readers, which are one pixel large. */
  const isClear = ({ top, right, bottom, left }: Box) =>
    right - left <= 1 ||
    bottom - top <= 1 ||
    (top >= taken.top && left >= taken.left && right <= width && bottom <= height);

  /** The part of an element that nothing around it cuts off. */
  function visibleBox(element: Element, within: Element) {
    let { top, right, bottom, left } = element.getBoundingClientRect();
    for (let box = element; box !== within; ) {
      box = box.parentElement!;
      if (getComputedStyle(box).overflowY === 'visible') continue;
      const edge = box.getBoundingClientRect();
      [top, left] = [Math.max(top, edge.top), Math.max(left, edge.left)];
      [bottom, right] = [Math.min(bottom, edge.bottom), Math.min(right, edge.right)];
    }
    return { top, right, bottom, left };
  }

  function look(name: string, within: Element): void {
    for (const movement of document.getAnimations()) movement.finish();
    for (const part of within.querySelectorAll<HTMLElement>('*')) {
      if (isClear(part.getBoundingClientRect())) continue;
      const { overflowY, visibility } = getComputedStyle(part);
      // What scrolls gets to every edge of its box.
      const scrolls = /auto|scroll/.test(overflowY) && part.scrollHeight > part.clientHeight;
      const says = [...part.childNodes].some((node) => node instanceof Text && node.data.trim());
      const counts = scrolls || says || part.matches('a, button, input, select, svg');
      if (visibility === 'hidden' || !counts || isClear(visibleBox(part, within))) continue;
      covered.push(`${name}: ${part.id || part.getAttribute('class') || part.tagName}`);
    }
  }

  look('page', page);
  // Every view may have the page to itself, without a header.
  const parts = [...page.querySelectorAll<HTMLElement>('#header, [data-view]')];
  const viewsOf = (part: HTMLElement) => part.dataset.view?.split(' ') ?? [];
  const wereHidden = parts.map((part) => part.matches('.dispnone'));
  for (const view of new Set(parts.flatMap(viewsOf))) {
    for (const part of parts) part.classList.toggle('dispnone', !viewsOf(part).includes(view));
    look(view, page);
  }
  for (const [index, part] of parts.entries()) part.classList.toggle('dispnone', wereHidden[index]);

  // What covers the page has edges of its own.
  page.classList.add('open-sidebar');
  for (const cover of page.querySelectorAll('.sidebar, .promotion-slides')) {
    const wasHidden = cover.matches('.dispnone');
    cover.classList.remove('dispnone');
    look(cover.id, cover);
    cover.classList.toggle('dispnone', wasHidden);
  }
  page.classList.remove('open-sidebar');

  const { showMessageBox, dropMessages } = loader.modules[
    './src/runtime/messageBox.ts'
  ] as typeof import('../src/runtime/messageBox.ts');
  showMessageBox({ kind: 'alert', title: 'Message', message: 'A long message. '.repeat(200) });
  look('message', document.getElementById('popup_container')!);
  dropMessages();

  for (const sheet of page.querySelectorAll('dialog')) {
    if (sheet.open) continue;
    const longText = document.createElement('p');
    longText.style.height = '200vh';
    sheet.querySelector('.sheet-body')!.append(longText);
    sheet.showModal();
    look(sheet.id, sheet);
    sheet.close();
    longText.remove();
  }
  return covered;
}
