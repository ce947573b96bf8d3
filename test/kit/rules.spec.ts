/*
 * Checks the rules for amounts and periods as plain functions, without opening the app. A rule
 * pairs a function or a pattern with the text for a value that breaks it. firstBroken goes through
 * a list of them and gives the text of the first broken rule, or undefined when the value passes.
 */
import { expect, test } from '@playwright/test';
import {
  hasNoFraction,
  isAmount,
  isAtLeast,
  isAtMost,
  isMultipleOf,
  isPositive,
} from '../../src/kit/rules/amountRules.ts';
import { isInOrder, isWithin, type Period } from '../../src/kit/rules/periods.ts';
import { firstBroken, ifAny, type Rule } from '../../src/kit/rules/rules.ts';

/**
 * The order decides which text appears: '0.00' is also below 0.10 but reads 'zero', because
 * isPositive stands before isAtLeast. No case expects the texts about unset limits, so such rules
 * have to let amounts through.
 */
const amountRules: Rule[] = [
  [Boolean, 'empty'],
  [isAmount, 'no amount'],
  [isPositive, 'zero'],
  [isAtLeast('0.10'), 'too little'],
  [isAtMost(100000.07), 'too much'],
  [isAtLeast(''), 'a limit that nobody has set'],
  [isAtMost(''), 'a limit that nobody has set'],
  [isMultipleOf('0.10'), 'no multiple'],
  [isMultipleOf(''), 'a step that nobody has set'],
  [hasNoFraction, 'fraction'],
];

test('the customer reads the first rule that an amount breaks, exact to the paisa', () => {
  // '100000.07' equals the upper limit and passes it, then fails as a multiple of 0.10. '0.30'
  // must pass as a multiple although 0.3 % 0.1 is not 0 in floating point, and so it gets as far
  // as 'fraction'.
  const cases: Record<string, string | undefined> = {
    '': 'empty',
    '-1': 'no amount',
    '1,000': 'no amount',
    '.': 'no amount',
    '0.00': 'zero',
    '0.09': 'too little',
    '0.10': 'fraction',
    '100000.08': 'too much',
    '100000.07': 'no multiple',
    '0.30': 'fraction',
    '500.00': undefined,
    '500': undefined,
  };
  for (const [amount, text] of Object.entries(cases)) {
    expect(firstBroken(amount, amountRules), amount).toBe(text);
  }
});

test('a pattern is for the whole text, and keeps its flags', () => {
  const breaks = (typed: string, rule: Rule) => firstBroken(typed, [rule]) !== undefined;
  expect(breaks('123456', [/\d{6}/, 'six digits'])).toBe(false);
  expect(breaks('1234567', [/\d{6}/, 'six digits'])).toBe(true);
  expect(breaks('', ifAny(/[a-z]+/i, 'letters'))).toBe(false);
  expect(breaks('Asha', ifAny(/[a-z]+/i, 'letters'))).toBe(false);
  expect(breaks('Asha 2', ifAny(/[a-z]+/i, 'letters'))).toBe(true);
});

test('a period counts days, whatever the time of day', () => {
  const rules: Rule<Period>[] = [
    [isInOrder, 'order'],
    [isWithin(180), 'length'],
  ];
  // From 1 January to 30 June 2026 is 180 days, to 1 July 181. The fourth case lasts almost a day
  // longer by the clock than the fifth, yet passes, because dates count and hours don't.
  const cases: [from: string, to: string, text?: string][] = [
    ['2026-03-02T10:00', '2026-03-01T23:00', 'order'],
    ['2026-03-02T23:00', '2026-03-02T01:00'],
    ['2026-01-01T23:59', '2026-06-30T00:00'],
    ['2026-01-01T00:00', '2026-06-30T23:59'],
    ['2026-01-01T23:59', '2026-07-01T00:00', 'length'],
  ];
  for (const [from, to, text] of cases) {
    expect(firstBroken({ from: new Date(from), to: new Date(to) }, rules), `${from} ${to}`).toBe(text);
  }
});
