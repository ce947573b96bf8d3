import { setText } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { maskedByBank } from '../../shell/masks.ts';

export interface HiddenNumberIds {
  row: string;
  number: string;
  show: string;
  hide: string;
}

/** Shows a number whole or in part. Without one its row isn't there. */
export function paintHiddenNumber(
  { row, number, show, hide }: HiddenNumberIds,
  { whole, masked }: { whole: string; masked: string },
  isWhole: boolean,
): void {
  showIf(Boolean(whole), row);
  if (whole) setText(number, isWhole ? whole : maskedByBank(masked));
  showIf(!isWhole, show);
  showIf(isWhole, hide);
}
