/*
 * Works out mobile number lengths once, when the module loads, by testing ever shorter forms of
 * each country's example number with the library.
 */
import countries from 'intl-tel-input/data';
import utils from 'intl-tel-input/utils';
import type { Numbering } from '../../shell/mobileNumber.ts';

/** How each country's people write their mobile numbers, by its two letters. */
export const numberings: Record<string, Numbering> = Object.fromEntries(
  countries.map(({ iso2, dialCode: code, nationalPrefix }) => {
    const dialCode = `+${code}`;
    const example = utils.getExampleNumber(iso2, 'MOBILE', 'E164').slice(dialCode.length);
    let fewest = example.length;
    // Digits go from the end, one at a time; the first length that isn't valid ends the search,
    // even if a shorter one would be.
    while (utils.isValidNumber(dialCode + example.slice(0, fewest - 1), iso2, ['MOBILE'])) fewest--;
    return [iso2, { dialCode, prefix: nationalPrefix, fewest, usual: example.length }];
  }),
);
