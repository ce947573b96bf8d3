import { setText } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { isIOS } from '../../shell/device/device.ts';

export interface HiddenNumberIds {
  row: ElementId;
  number: ElementId;
  show: ElementId;
  hide: ElementId;
}

/** Shows a number in whole or in part. Without a number, its row is hidden. */
export function paintHiddenNumber(
  { row, number, show, hide }: HiddenNumberIds,
  { whole, masked }: { whole: string; masked: string },
  isWhole: boolean,
): void {
  showIf(Boolean(whole), row);
  if (whole) setText(number, isWhole ? whole : masked);
  showIf(!isWhole, show);
  showIf(isWhole, hide);
  // On an iPhone, the keyboard for the OTP has moved the page.
  if (isWhole && isIOS()) {
    document.getElementById(number)?.scrollIntoView({ behavior: 'smooth', block: 'center' });
  }
}
