import countries from 'intl-tel-input/data';
import type { JSX } from 'preact';
import type { Actions } from '../page/actions.tsx';
import type { FieldProps } from './FieldFrame.tsx';
import { numberings } from './numbering.ts';
import { Select } from './Select.tsx';

const first = ['in', 'us'];
const names = new Intl.DisplayNames('en', { type: 'region' });

const entries = countries
  .map(({ iso2 }) => {
    const name = names.of(iso2.toUpperCase());
    const { dialCode, prefix, fewest, usual } = numberings[iso2];
    const facts = { 'data-prefix': prefix, 'data-fewest': fewest, 'data-usual': usual };
    return { iso2, name, val: dialCode, desc: `${name} (${dialCode})`, facts };
  })
  .sort((one, other) => place(one.iso2) - place(other.iso2) || one.name!.localeCompare(other.name!));

function place(iso2: string): number {
  return first.includes(iso2) ? first.indexOf(iso2) : first.length;
}

/** The country of a telephone number. Its value is the dial code, such as "+91". */
export function DialCode(props: FieldProps & Actions): JSX.Element {
  return <Select options={entries} value={entries[0].val} {...props} />;
}
