import type { Row } from '../../kit/rows/rows.ts';
import { isFilled } from '../../kit/rules/amountRules.ts';
import { checkField, firstBroken, type Rule } from '../../kit/rules/rules.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { accountRules } from './shared/accountFields.ts';
import { addressRules, isAadhaarNumber } from './shared/fields.ts';
import type { Booked } from './shared/paidView.ts';
import {
  aadhaarAddress,
  accountAddress,
  mapperAddress,
  mmidAddress,
  partsOfAddress,
} from './shared/payees.ts';

export type PayBy = 'VPA' | 'IFSC' | 'MMID' | 'Aadhaar' | 'Pay to Contacts';

interface Way {
  /** Fields of the form, in their order. */
  fields: (keyof typeof rules)[];
  /** Makes the payment address from what these fields hold. */
  address(...typed: string[]): string;
  /** The network gives the payee's name. */
  isLookedUp?: true;
  /** The payee's rows on the confirmation and the receipt. */
  lines(payee: Pick<Booked, 'name' | 'address'>): Row[];
}

const rules = {
  address: [[isFilled, 'Please enter Virtual ID.'], ...addressRules('Please enter valid Virtual ID.')],
  mobile: [
    [isFilled, 'Please enter the mobile number.'],
    [QzrPattern.phone, 'Please enter the valid mobile number.'],
  ],
  mmid: [
    [isFilled, 'Please enter the MMID.'],
    [(text) => /^\d{7}$/.test(text), 'Please enter the valid MMID.'],
  ],
  aadhaar: [
    [isFilled, 'Please enter the Aadhaar number.'],
    [isAadhaarNumber, 'Please enter the valid Aadhaar number.'],
  ],
  ...accountRules,
} satisfies Record<string, Rule[]>;

const byAddress: Way['lines'] = ({ name, address }) => [
  ['Pay to', name],
  ['UPI ID', address],
];

const inParts =
  (...labels: string[]): Way['lines'] =>
  ({ address = '' }) => {
    const parts = partsOfAddress(address);
    return labels.map((label, place) => [label, parts[place]]);
  };

export const ways: Record<PayBy, Way> = {
  VPA: { fields: ['address'], address: (typed) => typed, isLookedUp: true, lines: byAddress },
  IFSC: {
    fields: ['accountNumber', 'ifsc'],
    address: accountAddress,
    isLookedUp: true,
    lines: inParts('Account number', 'IFSC'),
  },
  MMID: { fields: ['mobile', 'mmid'], address: mmidAddress, lines: inParts('Mobile number', 'MMID') },
  Aadhaar: { fields: ['aadhaar'], address: aadhaarAddress, lines: inParts('Aadhaar number') },
  'Pay to Contacts': { fields: ['mobile'], address: mapperAddress, isLookedUp: true, lines: byAddress },
};

/** The payment address from the form, or undefined if something is missing or wrong. */
export function typedAddress(by: PayBy, { marks }: { marks: boolean }): string | undefined {
  const { fields, address } = ways[by];
  const typed = fields.map(typedIn);
  const isRight = (id: keyof typeof rules, place: number) =>
    marks ? checkField(id, typed[place], rules[id]) : !firstBroken(typed[place], rules[id]);
  return fields.map(isRight).every(Boolean) ? address(...typed) : undefined;
}
