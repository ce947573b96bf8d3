/*
 * Checks how a screen's record is packed into the numbered fields of a message and read back from
 * them. Rules of fields say how each value is written, and the definition of nodes says which
 * message fields carry the record. Both are set anew in the shared `fernlight.data` before each
 * test, since conversion looks them up there. Two tests convert directly in the test's process;
 * the third hands the same definitions to the app in a page and sends through it.
 */
import { expect, test } from '@playwright/test';
import { test as deskTest } from '../desk.ts';
import '../../src/runtime/formats/convertDate.ts';
import { completeDefinition, type DataNode } from '../../src/runtime/definition.ts';
import { answerRequests } from './bank.ts';
import '../../src/dormant/requests/iso/convert.ts';
import { writeDate } from '../../src/runtime/formats/dates.ts';
import { fernlight } from '../../src/runtime/namespace.ts';

const { data, iso } = fernlight;

/** Rules of the fields of a node: its kind, its length, and where and with what it is filled up. */
const kinds = {
  text: { dtyp: 'STRING', minlen: 5, pad: 'R', padchar: 'SPACE' },
  code: { dtyp: 'STRING', minlen: 6, pad: 'L', padchar: 'ZERO' },
  count: { dtyp: 'INTEGER', minlen: 6, pad: 'L', padchar: 'ZERO' },
  moment: { dtyp: 'DATETIME', minlen: 10 },
  day: { dtyp: 'DATE', minlen: 4 },
  birthday: { dtyp: 'DATE', minlen: 8, pattern: 'yyyyMMdd' },
  amount: { dtyp: 'NUMBER', minlen: 8, pad: 'L', padchar: 'ZERO', cents: 'Y' },
};
/**
 * Field 48 has a fixed length and takes 29 characters of a packed record; what is left goes on in
 * 62, whose length varies.
 */
const tags = {
  4: { dtyp: 'NUMBER', cents: 'Y' },
  48: { lentyp: 'F', minlen: 29 },
  62: { lentyp: 'V', maxlen: 40 },
};

// A moment without its year is read as the nearest one.
const today = new Date();
/**
 * Both texts come from the one `today`, so they name the same day even if midnight passes
 * meanwhile.
 */
const day = writeDate(today, 'dd-MM-yyyy');
const monthAndDay = writeDate(today, 'MMdd');
/**
 * `code` and `count` are both filled up with zeros, but differ on the way back: the STRING keeps
 * '001234', while the INTEGER 000042 is read as '42'. The days carry 00:00:00 because their packed
 * form has no time.
 */
const record = {
  text: 'AB',
  code: '001234',
  count: '42',
  moment: `${day} 14:07:09`,
  day: `${day} 00:00:00`,
  birthday: '29-02-2000 00:00:00',
  amount: 12.34,
};

/** Puts an interface with the rules of its fields, by node and field, into the interface map. */
function loadRules(name: string, attributes: object, nodes: Record<string, Record<string, object>>): void {
  const nodesmap = Object.fromEntries(
    Object.entries(nodes).map(([node, fields]) => {
      // Each rule is reachable in two ways, by its place in `elms` and as `node__field` in
      // `elmsmap`, and both lead to the same object.
      const elms = Object.entries(fields).map(([field, rules]) => ({ name: field, ...rules }));
      return [
        node,
        { elms, elmsmap: Object.fromEntries(elms.map((rule) => [`${node}__${rule.name}`, rule])) },
      ];
    }),
  );
  // The whole map is replaced, so no interface of an earlier call stays.
  fernlight.data.interfacesmap = { [name]: { name, nodesmap, ...attributes } as never };
}

test.beforeEach(() => {
  // Requests and replies get the same rules under their own node names, so what one direction
  // packs the other can unpack.
  const ends = ['Req', 'Res'].map((end) => ({ [`Message_${end}`]: tags, [`Payment${end}`]: kinds }));
  loadRules(
    'Card',
    { servicetype: 'ISO8583', dateformat: 'dd-MM-yyyy HH:mm:ss' },
    Object.assign({}, ...ends),
  );
  // `isotags` lists the message fields that carry the packed record, in the order in which they
  // are filled.
  const nodes = ['Req', 'Res'].flatMap((end): (Pick<DataNode, 'name'> & Partial<DataNode>)[] => [
    { name: `Message_${end}`, ifaceid: `Card_${end}` },
    { name: `Payment${end}`, ifaceid: `Card_${end}`, parent: `Message_${end}`, isotags: '48,62' },
  ]);
  data.scrmetadata = completeDefinition({ containers: [], groups: [], nodes });
});

test('a message packed and unpacked has the same value in every kind of field', () => {
  const request = { Message_Req: { 2: '4000', 4: 100, PaymentReq: record } };
  // The conversion changes the request in place: `PaymentReq` is gone afterwards, and its text is
  // in fields 48 and 62.
  iso.convertRequest('Card_Req', request);
  // Text, code, count and moment take 5 + 6 + 6 + 10 = 27 characters, so two of the day's four
  // still fit into 48 and the other two open field 62. Field 2 has no rule and passes unchanged,
  // and the amount 100 becomes 10000 cents.
  expect(request.Message_Req).toEqual({
    2: '4000',
    4: '10000',
    48: `AB   001234000042${monthAndDay}140709${monthAndDay.slice(0, 2)}`,
    62: `${monthAndDay.slice(2)}200002291234`,
  });
  const reply = { Message_Res: { ...request.Message_Req } };
  iso.convertResponse('Card_Res', reply);
  expect(reply).toEqual({ Message_Res: { 2: '4000', 4: 100, PaymentRes: record } });
});

test('fields are filled up, and a block is split, by their rules', () => {
  // These are the live rules that `padField` reads, so each case below can swap in its own rule
  // for `text`.
  const { elmsmap } = data.interfacesmap.Card.nodesmap.PaymentReq;
  // An empty number is filled up to 000000, but one in cents becomes a single 0. A text longer
  // than `minlen` is not cut, and a date without a pattern stays as it is.
  const cases: [object, unknown, string][] = [
    [{ dtyp: 'NUMBER', minlen: 6, pad: 'L', padchar: 'ZERO' }, '', '000000'],
    [{ dtyp: 'NUMBER', minlen: 6, pad: 'L', padchar: 'ZERO', cents: 'Y' }, '', '0'],
    [{ dtyp: 'STRING', minlen: 5, pad: 'N', padchar: 'SPACE' }, 'AB', 'AB'],
    [{ dtyp: 'STRING', minlen: 2, pad: 'L', padchar: '*' }, 'ABC', 'ABC'],
    [{ dtyp: 'DATE', minlen: 8 }, '05-01-2026 00:00:00', '05-01-2026 00:00:00'],
  ];
  for (const [rule, value, text] of cases) {
    elmsmap.PaymentReq__text = rule as never;
    expect(iso.padField('PaymentReq', 'text', value)).toBe(text);
  }

  // Three records are one block. A variable field takes 99 characters or 999, whatever else its limit is.
  loadRules('Card', {}, { Message_Req: tags, PaymentReq: { text: { dtyp: 'STRING' } } });
  // The letters make 150 characters, far more than both fields hold. The nodes set before the test
  // still apply, since `loadRules` replaces just the rules.
  const texts = ['a', 'b', 'c'].map((letter) => ({ text: letter.repeat(50) }));
  const request: { Message_Req: Record<string, string | object> } = { Message_Req: { PaymentReq: texts } };
  iso.convertRequest('Card_Req', request);
  expect(Object.values(request.Message_Req).map((text) => String(text).length)).toEqual([29, 99]);
});

deskTest('a screen sends and shows messages, and its own amounts stay as they are', async ({ openApp }) => {
  const page = await openApp();
  await page.locator('#signup_options:not(.dispnone)').waitFor();
  const sent: object[] = [];
  await answerRequests(page, {
    Card: (body) => {
      sent.push(body);
      return { Message_Res: { 4: '1250', 48: 'AB   001234000042' } };
    },
  });
  // Definitions cross into the page as an argument and arrive as copies there.
  const shown = await page.evaluate(
    async ([scrmetadata, interfacesmap]) => {
      const { data, server } = fernlight;
      data.loadInterfaces();
      Object.assign(data, { scrmetadata, interfacesmap, scrdata: { Message_Req: { 4: '12.5' } } });
      // Two calls show that the screen's own data is not converted in place: if it were, 12.5
      // would become 1250 the first time and 125000 the second.
      for (const callId of ['one', 'two']) {
        await new Promise<void>((resolve) => server.callOperation('Card', callId, false, () => resolve()));
      }
      return data.scrdata;
    },
    [data.scrmetadata, data.interfacesmap] as const,
  );
  expect(sent).toEqual([{ Message_Req: { 4: '1250' } }, { Message_Req: { 4: '1250' } }]);
  // Field 48 of the reply has 17 characters, which is enough for text, code and count; the fields
  // after them are not compared.
  expect(shown).toMatchObject({
    Message_Req: { 4: '12.5' },
    Message_Res: { 4: 12.5, PaymentRes: { text: 'AB', code: '001234', count: '42' } },
  });
});
