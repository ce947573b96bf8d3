import { fillField } from '../../kit/field/values.ts';
import type { Row } from '../../kit/rows/rows.ts';
import { checkField, firstBroken, type Rule } from '../../kit/rules/rules.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { accountRules } from './shared/accountFields.ts';
import { addressRules, isAadhaarNumber } from './shared/fields.ts';
import type { Booked } from './shared/paidView.ts';
import { partsOfAddress, shownAddress } from './shared/payees.ts';
import type { PaidBefore } from './shared/screens.ts';

export type PayBy = 'VPA' | 'IFSC' | 'MMID' | 'Aadhaar' | 'Pay to Contacts';

interface Way {
  /** The fields of the form. Their texts, joined by "@", begin the payment address. */
  fields: (keyof typeof rules)[];
  /** What completes the address. */
  ending: string;
  /** The network gives the payee's name. */
  isLookedUp?: true;
  /** The payee's rows on the confirmation and the receipt. */
  lines(payee: Pick<Booked, 'name' | 'address'>): Row[];
}

const rules = {
  address: [[Boolean, 'Please enter Virtual ID.'], ...addressRules('Please enter valid Virtual ID.')],
  mobile: [
    [Boolean, 'Please enter the mobile number.'],
    [QzrPattern.phone, 'Please enter the valid mobile number.'],
  ],
  mmid: [
    [Boolean, 'Please enter the MMID.'],
    [/^\d{7}$/, 'Please enter the 7 digits of the MMID.'],
  ],
  aadhaar: [
    [Boolean, 'Please enter the Aadhaar number.'],
    [isAadhaarNumber, 'Please check the 12 digits of the Aadhaar number.'],
  ],
  ...accountRules,
} satisfies Record<string, Rule[]>;

const byAddress: Way['lines'] = ({ name, address }) => [
  ['Pay to', name],
  ['UPI ID', address],
];

const inParts =
  (...labels: string[]): Way['lines'] =>
  ({ name, address = '' }) => {
    const parts = partsOfAddress(address);
    return [Boolean(name) && ['Pay to', name], ...labels.map((label, place): Row => [label, parts[place]])];
  };

export const ways: Record<PayBy, Way> = {
  VPA: { fields: ['address'], ending: '', isLookedUp: true, lines: byAddress },
  IFSC: {
    fields: ['accountNumber', 'ifsc'],
    ending: '.ifsc.npci',
    isLookedUp: true,
    lines: inParts('Account number', 'IFSC'),
  },
  MMID: {
    fields: ['mobile', 'mmid'],
    ending: '.mmid.npci',
    lines: inParts('Mobile number', 'MMID'),
  },
  Aadhaar: {
    fields: ['aadhaar'],
    ending: '@aadhaar.npci',
    lines: inParts('Aadhaar number'),
  },
  'Pay to Contacts': {
    fields: ['mobile'],
    ending: '@mapper.npci',
    isLookedUp: true,
    lines: byAddress,
  },
};

/** Who is paid again, and how. Their fields hold what the history shows, so a masked number stays masked. */
let repeated: { payee: PaidBefore; by: PayBy; shown: string[] } | undefined;

/** Fills the form with somebody who was paid before, in the same way. */
export function fillPayee(payee: PaidBefore): void {
  const { address } = payee;
  const known = Object.entries(ways).find(([, { ending }]) => ending && address.endsWith(ending));
  const by = (known?.[0] ?? 'VPA') as PayBy;
  const option = document.querySelector<HTMLOptionElement>(`#payBy option[value="${by}"]`);
  // The bank may have closed this way since.
  if (!option) return;
  option.selected = true;
  const shown = known ? partsOfAddress(shownAddress(address)) : [address];
  const { fields } = ways[by];
  for (const [place, id] of fields.entries()) fillField(id, shown[place]);
  repeated = { payee, by, shown: fields.map(typedIn) };
}

/** The address on the confirmation: a number that the form masks stays masked. */
export const asInForm = (address: string): string =>
  address === repeated?.payee.address ? shownAddress(address) : address;

/** The payee from the form, or undefined if something is missing or wrong. */
export function typedPayee(by: PayBy, { marks }: { marks: boolean }): PaidBefore | undefined {
  const { fields, ending } = ways[by];
  const typed = fields.map(typedIn);
  if (by === repeated?.by && typed.join() === repeated.shown.join()) return repeated.payee;
  const isRight = (id: keyof typeof rules) =>
    marks ? checkField(id, ...rules[id]) : !firstBroken(typedIn(id), rules[id]);
  return fields.map(isRight).every(Boolean) ? { address: typed.join('@') + ending } : undefined;
}
