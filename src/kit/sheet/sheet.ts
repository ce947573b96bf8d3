import { letKeysScroll } from '../../runtime/loader/scrollers.ts';
import { raiseMessage } from '../../runtime/messageBox.ts';
import { fernlight, publish, publishGlobals } from '../../runtime/namespace.ts';
import { ignoreDoubleTap } from '../../runtime/page/arriving.ts';
import { isBusy } from '../../shell/busy.ts';
import { isIOS } from '../../shell/device/device.ts';
import { keepPageAboveKeyboard, letKeyboardMovePage } from '../../shell/fields/keyboard.ts';
import { isMessageOpen } from '../../shell/question.ts';
import { sayBeginning } from '../page/beginning.ts';

/** Opens a sheet of the current page. The browser keeps the focus inside and gives it back at the end. */
export function openSheet(id: ElementId): void {
  const sheet = findSheet(id);
  if (!sheet || sheet.open) return;
  if (isIOS()) {
    keepPageAboveKeyboard();
    sheet.addEventListener('close', freeKeyboard, { once: true });
  }
  sayBeginning(sheet, id, 'p, dl');
  sheet.showModal();
  ignoreDoubleTap(sheet);
  raiseMessage();
  requestAnimationFrame(letKeysScroll);
  if (sheet.getAttribute('closedby') === 'none') return;
  takeBackKey(sheet);
  sheet.onclick = (event) => {
    // A tap around the sheet is a tap on the dialog element itself.
    const isAround = event.target === sheet && event.clientY < sheet.getBoundingClientRect().top;
    if (isAround && !sheet.matches('.arriving')) sheet.close();
  };
  sheet.onpointerdown = (event) => {
    if ((event.target as Element).closest('.sheet-head') && !(event.target as Element).closest('button')) {
      followFinger(sheet, event);
    }
  };
}

/** The browser reports the end of a sheet late: the next one may be open, with its field waiting for the keyboard. */
function freeKeyboard(): void {
  if (!document.querySelector('.sheet[open]')) letKeyboardMovePage();
}

export function closeSheet(id: ElementId): void {
  findSheet(id)?.close();
}

function toggleSheet(id: ElementId): void {
  if (findSheet(id)?.open) closeSheet(id);
  else openSheet(id);
}

function findSheet(id: ElementId): HTMLDialogElement | undefined {
  const sheet = document.getElementById(id);
  return sheet instanceof HTMLDialogElement ? sheet : undefined;
}

/** While a sheet is open, the back key closes it. After that, the key does again what the screen wants. */
function takeBackKey(sheet: HTMLDialogElement): void {
  const before = globalThis.backPressed;
  const closeFirst = () => {
    // If the customer has left the screen with its sheet open, the sheet is gone too.
    if (!sheet.isConnected || !sheet.open) before?.();
    // An order that is on its way can't be taken back by closing the sheet. A message above the sheet is answered
    // first.
    else if (!isBusy() && !isMessageOpen()) sheet.close();
  };
  globalThis.backPressed = closeFirst;
  const giveBack = () => {
    if (globalThis.backPressed === closeFirst) globalThis.backPressed = before;
  };
  sheet.addEventListener('close', giveBack, { once: true });
}

/** Lets the customer drag the sheet down by its head. If they let go low enough, it closes. */
function followFinger(sheet: HTMLDialogElement, start: PointerEvent): void {
  const farEnough = Math.min(120, sheet.offsetHeight / 3);
  const distance = (event: PointerEvent) => Math.max(0, event.clientY - start.clientY);
  sheet.setPointerCapture(start.pointerId);
  sheet.onpointermove = (event) => {
    sheet.style.transform = `translateY(${distance(event)}px)`;
  };
  sheet.onpointerup = sheet.onpointercancel = (event) => {
    sheet.onpointermove = sheet.onpointerup = sheet.onpointercancel = null;
    sheet.style.transform = '';
    if (event.type === 'pointerup' && distance(event) > farEnough) sheet.close();
  };
}

publishGlobals({ toggleModal: toggleSheet });
publish(fernlight.app, { openSheet, closeSheet });
declare global {
  var toggleModal: (id: ElementId) => void;
}
