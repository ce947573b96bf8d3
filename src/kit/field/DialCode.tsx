import countries from 'intl-tel-input/data';
import utils from 'intl-tel-input/utils';
import type { Numbering } from '../../shell/formats/mobileNumber.ts';
import type { Actions } from '../page/actions.tsx';
import type { FieldProps } from './FieldFrame.tsx';
import { Select } from './Select.tsx';

const first = ['in', 'us'];
const names = new Intl.DisplayNames('en', { type: 'region' });

/** How people write mobile numbers in each country, by its two letters. The options below carry this to the phone. */
export const numberings: Record<string, Numbering> = Object.fromEntries(
  countries.map(({ iso2, dialCode: code, nationalPrefix: prefix }) => {
    const dialCode = `+${code}`;
    const example = utils.getExampleNumber(iso2, 'MOBILE', 'E164').slice(dialCode.length);
    let fewest = example.length;
    while (utils.isValidNumber(dialCode + example.slice(0, fewest - 1), iso2, ['MOBILE'])) fewest--;
    return [iso2, { dialCode, prefix, fewest, usual: example.length }];
  }),
);

const entries = Object.entries(numberings)
  .map(([iso2, { dialCode, prefix, fewest, usual }]) => {
    const name = names.of(iso2.toUpperCase());
    const facts = { 'data-prefix': prefix, 'data-fewest': fewest, 'data-usual': usual };
    return { iso2, name, val: dialCode, desc: `${name} (${dialCode})`, facts };
  })
  .sort((one, other) => place(one.iso2) - place(other.iso2) || one.name!.localeCompare(other.name!));

function place(iso2: string): number {
  return first.includes(iso2) ? first.indexOf(iso2) : first.length;
}

/** The country of a telephone number. Its value is the dial code, such as "+91". */
export function DialCode(props: FieldProps & Actions) {
  return <Select options={entries} value={entries[0].val} {...props} />;
}
