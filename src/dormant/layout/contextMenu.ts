import { fernlight, guiutils, publish } from '../../runtime/namespace.ts';
import { update } from '../../runtime/update.ts';

/** Makes a tap on an element open the menu that its definition names. */
function initContextMenu(elementId: string, htmlId: string): void {
  const element = document.getElementById(htmlId);
  const menu = fernlight.data.scrmetadata.elmsmap[elementId]?.contextmenuid;
  if (!element || !menu) return;
  element.classList.add('addedContextMenu');
  element.onclick = (event) => guiutils.handleContextMenu(`${menu}_main_div`, event);
}

/** Opens a menu with a corner at the tap, on the sides where the window has room for it. */
function handleContextMenu(menuId: string, { clientX, clientY }: MouseEvent): void {
  const menu = document.getElementById(menuId);
  if (!menu) return;
  menu.popover = 'auto';
  menu.showPopover();
  const { width, height } = menu.getBoundingClientRect();
  const left = clientX + width > window.innerWidth ? clientX - width : clientX;
  const top = clientY + height > window.innerHeight ? clientY - height : clientY;
  update(menu.style, {
    inset: 'auto',
    margin: '0',
    left: `${Math.max(0, left)}px`,
    top: `${Math.max(0, top)}px`,
  });
}

/** Turns the list of an opened drop-down menu to the sides where its part of the page has room for it. */
function handlePopupMenu(trigger: HTMLElement): void {
  const menu = trigger.closest('li')?.querySelector('ul');
  const area = menu?.closest('#page-body, #footer, #header')?.getBoundingClientRect();
  if (!menu || !area) return;
  menu.style.inset = '';
  const { right, bottom } = menu.getBoundingClientRect();
  if (bottom > area.bottom) update(menu.style, { top: 'auto', bottom: `${trigger.offsetHeight}px` });
  if (right > area.right) update(menu.style, { left: 'auto', right: '0' });
}

const menus = { initContextMenu, handleContextMenu, handlePopupMenu };
publish(guiutils, menus);
declare module '../../runtime/namespace.ts' {
  interface GuiUtils extends Published<typeof menus> {}
}
