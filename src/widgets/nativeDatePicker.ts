import { askContainer } from '../bridge/container';

/** For pages with the browser's own date inputs: on Android these open the container's picker instead. */
if (/android/i.test(navigator.userAgent)) {
  for (const input of document.querySelectorAll<HTMLInputElement>('input[type=date]')) {
    input.addEventListener('click', () => {
      if (input.readOnly) return;
      // Otherwise the browser's picker would open as well.
      input.type = '';
      askContainer('startDatePicker', input.id);
    });
  }
}
