/*
 * Checks how names are translated between a screen and a service. One set of definitions is loaded
 * into the shared `fernlight.data` before the tests, which then look up interfaces, build request
 * bodies and read a reply against it. The definitions are not reset in between, so a test that
 * changed them would affect those after it.
 */
import { expect, test } from '@playwright/test';
import { typeOf } from '../../src/dormant/requests/definitions.ts';
import { completeDefinition } from '../../src/runtime/definition.ts';
import '../../src/dormant/requests/rules.ts';
import { fernlight } from '../../src/runtime/namespace.ts';
import type { BankRequest } from '../../src/runtime/server/request.ts';

const { data, server, util } = fernlight;

test.beforeAll(() => {
  const soap = { servicetype: 'SOAP', ignorenamespaces: 'N' };
  // Lists here are parallel to `fields`: AcctNo has the alias ns2, while Kind has an empty one and
  // therefore goes out without a prefix. The many rules are filled with one empty entry for each
  // field.
  const account = {
    name: 'Account',
    interfaceid: '',
    extname: 'Acct',
    namespacealias: 'ns1',
    fields: ['AcctNo', 'Kind'],
    namespaces: ['b', ''],
    namespacealiases: ['ns2', ''],
    ...Object.fromEntries(
      ['dtyp', 'cents', 'pad', 'padchar', 'mand', 'pattern', 'casesensitive', 'splchr', 'lentyp', 'isarray']
        .concat(['maxdec', 'maxlen', 'minlen', 'maxval', 'minval'])
        .map((rule) => [rule, ['', '']]),
    ),
  };
  // Each interface gets its own copy of the node, so a change made to one while loading cannot
  // reach the other.
  data.contents = {
    interfaces: [
      { name: 'Soap', nodes: [structuredClone(account)], ...soap },
      { name: 'Plain', nodes: [structuredClone(account)] },
      { name: 'Favorite', nodes: [], servicetype: 'DATABASE' },
      { internalInterfaces: { Own: { session: 'Y' } } },
    ],
  };
  // Loading reads `contents`, which therefore has to be set first.
  data.loadInterfaces();
  // Keys of `ifaceextmap` are paths joined by two underscores: `A__B` is the B inside A.
  data.scrmetadata = completeDefinition({
    containers: [],
    groups: [],
    nodes: [{ name: 'Account' }, { name: 'Cards', reltype: '1:N' }],
    ifacedet: {
      Plain_Req: { correctionreqd: 'Y' },
      Plain_Res: { correctionreqd: 'Y', ifaceextmap: { A: 'Account', A__B: 'Bal' } },
    },
  });
});

test('an interface is found by the names of its requests and replies', () => {
  // An ending is not cut off blindly: `Favorite_Delete` loses it, but `X_Delete` keeps it, and a
  // bare `_Req` stays whole.
  const names = ['Favorite_Delete', 'DebitCardList_Req', 'X_Delete', 'OTP', '_Req', 'Favorite_Res'];
  const ids = ['Favorite', 'DebitCardList', 'X_Delete', 'OTP', '_Req', 'Favorite'];
  expect(names.map(util.getIfaceId)).toEqual(ids);
  expect(['Favorite_Delete', 'Nobody_Req'].map(typeOf)).toEqual(['DATABASE', '']);
});

test('a request takes the names of its service, as far as the definitions go', () => {
  // Each call makes a new request, so changes made while building a body cannot slip into the
  // expected value.
  const request = () => ({ Account: [{ AcctNo: '1', Kind: 'SB' }, { AcctNo: '2' }], Other: { Account: {} } });
  const sent = (name: string) => server.rules?.bodyFor(name, request());
  expect(sent('Unknown_Req')).toEqual(request());
  // The node is renamed at the top, while the Account inside Other keeps its name.
  expect(sent('Plain_Req')).toEqual({ Acct: request().Account, Other: { Account: {} } });
  expect(sent('Soap_Req')).toEqual({
    'ns1:Account': [{ 'ns2:AcctNo': '1', Kind: 'SB' }, { 'ns2:AcctNo': '2' }],
    Other: { Account: {} },
  });
});

test('a reply takes the names of the screen, and lists where the screen shows lists', () => {
  const body = { A: { B: { Cards: { No: 1 } } }, List: [{ Cards: { No: 2 } }, { Cards: [{ No: 3 }] }] };
  // The reply is changed in place. A becomes Account, its B becomes Bal, and a single Cards record
  // is wrapped in a list, because that node is defined as 1:N; the one that is a list already
  // stays as it is.
  server.rules?.read({ name: 'Plain_Req', reply: 'Plain_Res' } as BankRequest, body);
  expect(body).toEqual({
    Account: { Bal: { Cards: [{ No: 1 }] } },
    List: [{ Cards: [{ No: 2 }] }, { Cards: [{ No: 3 }] }],
  });
});
