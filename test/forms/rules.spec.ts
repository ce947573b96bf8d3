/*
 * Checks the rules that forms and screens share, without opening a page. Each test calls functions
 * of the shared `fernlight` objects, or an imported one, and compares plain results. The imports
 * without names are there for what they do when loaded. Settings on `user` and `data` stay as they
 * were last set, so a test sets the ones it depends on before it calls.
 */
import { expect, test } from '@playwright/test';
import '../../src/bridge/layout/pickerPatterns.ts';
import { filterChoices } from '../../src/dormant/layout/dropdown.ts';
import { fernlight, uibase } from '../../src/runtime/namespace.ts';
import '../../src/runtime/page/privileges.ts';
import '../../src/dormant/formats/records.ts';

const { data, user, util } = fernlight;

test("pickers get their patterns from the customer's formats", () => {
  const dates = { 'dd-MMM-yyyy': 'dd-M-yy', 'dd/MM/yyyy': 'dd/mm/yy', 'dd-MMM-yy': 'dd-M-y' };
  // The format is also the message of the assertion, so that a failure in the loop names its case.
  for (const [format, pattern] of Object.entries(dates)) {
    user.dateformat = format;
    expect(uibase.handleDateFormat(), format).toBe(pattern);
  }
  // Two spaces separate date and time in the patterns. Minutes become "ii", since "mm" already
  // stands for the month. A format without a time gives a date alone.
  const times = {
    'dd-MMM-yyyy HH-mm-ss': 'dd-M-yy  HH-ii-ss',
    'dd-MMM-yyyy hh:mm tt': 'dd-M-yy  hh:ii A',
    'dd-MMM-yyyy': 'dd-M-yy',
  };
  for (const [format, pattern] of Object.entries(times)) {
    user.datetimeformat = format;
    expect(uibase.handleDateTimeFormat(), format).toBe(pattern);
  }
});

test('typing narrows a list to what the customer reads, taken literally', () => {
  const choices = [
    { value: '01', description: 'Rent (monthly)' },
    { value: 'O.2', description: 'School fees' },
  ];
  const found = (typed: string) => filterChoices(choices, typed).map(({ value }) => value);
  // As a regular expression "." would match both choices and "(" would be invalid. Here each finds
  // only the text that contains it, and nothing typed keeps the whole list.
  expect([found('RENT'), found('o.2'), found('.'), found('('), found('option'), found('')]).toEqual([
    ['01'],
    ['O.2'],
    ['O.2'],
    ['01'],
    [],
    ['01', 'O.2'],
  ]);
});

test('privileges name what is allowed or what is denied, their flag a number or text', () => {
  // With flag 1 the list holds what is allowed, so ['Services'] shuts Payment out; with 0 it holds
  // what is denied, so the same list lets Payment through. "*" covers every screen.
  const cases: [string | number, string[], boolean][] = [
    [1, ['Payment'], true],
    ['1', ['Services'], false],
    [1, ['*'], true],
    [0, ['Payment'], false],
    ['0', ['Services'], true],
    [0, ['*'], false],
  ];
  for (const [flag, list, allowed] of cases) {
    data.previliges = {
      screensalwdordisalowd: flag,
      screens: list,
      controlsalwdordisalowd: '',
      controls: [],
    };
    expect(util.accessScreen('Payment'), `${flag} ${list}`).toBe(allowed);
  }
  // A customer without privileges is denied nothing.
  data.previliges = undefined;
  expect(util.accessScreen('Payment')).toBe(true);
});

test('a record becomes XML with its attributes, lists and namespaces', () => {
  // "@" marks an attribute and "$" the text. The inner element leaves out the default namespace it
  // shares with its parent, but declares p again because that now means urn:q. An attribute with
  // no element around it gives null.
  const cases: [Parameters<typeof util.json2xml>[0], string | null][] = [
    [{ a: { '@id': '1', $: 'x < y' } }, '<a id="1">x &lt; y</a>'],
    [{ a: { b: [{ $: '1' }, {}] } }, '<a><b>1</b><b/></a>'],
    [
      { a: { '@xmlns': { $: 'urn:a', p: 'urn:p' }, b: { '@xmlns': { $: 'urn:a', p: 'urn:q' } } } },
      '<a xmlns="urn:a" xmlns:p="urn:p"><b xmlns:p="urn:q"/></a>',
    ],
    [{ '@a': '1' }, null],
  ];
  for (const [record, text] of cases) expect(util.json2xml(record)).toBe(text);
});
