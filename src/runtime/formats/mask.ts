import { fernlight, publish } from '../namespace.ts';

const separators = '~`!#$%^&*+=-[]\\\';,/{}|":<>?';

/**
 * Shows a value through a mask, "87654321" through "XXXX9999" as "XXXX4321". Separators are added, digits
 * and blanks show a character of the value, anything else hides one. A longer value is shown as it is.
 */
function getMaskedValue(mask: string, value: string): string {
  if (value.length > (mask.match(/[\w ]/g) ?? []).length) return value;
  let position = 0;
  return [...mask]
    .map((sign) => {
      if (separators.includes(sign)) return sign;
      const shown = value.charAt(position);
      position += 1;
      return /[\d ]/.test(sign) ? shown : sign;
    })
    .join('');
}

const util = { getMaskedValue };
publish(fernlight.util, util);
declare module '../namespace.ts' {
  interface Util extends Published<typeof util> {}
}
