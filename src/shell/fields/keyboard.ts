import { fernlight, publish } from '../../runtime/namespace.ts';

/** An iOS container keeps the page at keyboard height while a sheet is open; otherwise it moves the page. */
function setIOSAppScroll(mode: 'KEYBOARDHEIGHT' | ''): void {
  fernlight.plugin.nativeServiceExt({
    successCallback: 'fernlight.app.common.setIOSAppScrollSuccess',
    failureCallback: 'fernlight.app.common.setIOSAppScrollFailure',
    action: 'handleKeyboard',
    keyboardScrollMode: mode,
  });
  document.body.classList.toggle('modal-open', mode !== '');
}

export function keepPageAboveKeyboard(): void {
  setIOSAppScroll('KEYBOARDHEIGHT');
}

export function letKeyboardMovePage(): void {
  setIOSAppScroll('');
}

publish(fernlight.app.common, {
  setIOSAppScroll,
  setIOSAppKeyBoardFixeHeight: keepPageAboveKeyboard,
  setIOSAppKeyBoardHeightAuto: letKeyboardMovePage,
});
