import type { IconName } from '../../theme/icons.ts';
import { openSheet } from './sheet.ts';

/** An icon as markup. Without a label it is decoration. */
export function icon(name: IconName, label?: string): string {
  const meaning = label ? `role="img" aria-label="${label}"` : 'aria-hidden="true"';
  return `<svg class="icon" ${meaning}><use href="#icon-${name}"/></svg>`;
}

/** Makes a closed sheet in the current page. */
export function newSheet(id: string, title: string, content: HTMLElement): HTMLDialogElement {
  const sheet = document.createElement('dialog');
  sheet.id = id;
  // The previous one is only removed once the browser has reported that it closed.
  document.getElementById(sheet.id)?.remove();
  sheet.className = 'sheet';
  sheet.setAttribute('aria-labelledby', `${id}_title`);
  sheet.innerHTML = `
    <div class="sheet-head">
      <h2 id="${id}_title"></h2>
      <button type="button" class="header-button" data-run="closeSheet" data-with='["${id}"]'>
        ${icon('close', 'Close')}
      </button>
    </div>
    <div class="sheet-body"></div>`;
  sheet.querySelector('h2')!.textContent = title;
  sheet.querySelector('.sheet-body')!.append(content);
  (document.querySelector('.pt-page-current .rolepage') ?? document.body).append(sheet);
  return sheet;
}

/** Opens a sheet that a script has filled. Closing it removes it. */
export function openNewSheet(id: string, title: string, content: HTMLElement): HTMLDialogElement {
  const sheet = newSheet(id, title, content);
  sheet.addEventListener('close', () => sheet.remove());
  openSheet(sheet.id);
  return sheet;
}
