/*
 * Checks how records are found and made in a tree of nodes, and how one screen's definition joins
 * another's, without opening a page. A lookup walks from scrdata down through the parents of a
 * node and uses currrec to choose among repeated records on the way. The definition and the
 * records live on the shared fernlight object, so both are set afresh before each test.
 */
import { expect, test } from '@playwright/test';
import '../../src/runtime/data/tree.ts';
import '../../src/runtime/page/tableColumns.ts';
import { type AuthoredDefinition, completeDefinition } from '../../src/runtime/definition.ts';
import { fernlight } from '../../src/runtime/namespace.ts';

const { data } = fernlight;
/**
 * A node marked 1:N holds an array, the others a single record. An entry is therefore reached
 * through Customer, one of its Accounts and a place in Entries.
 */
const nodes: AuthoredDefinition['nodes'] = [
  { name: 'Customer' },
  { name: 'Accounts', reltype: '1:N', parent: 'Customer' },
  { name: 'Holder', parent: 'Accounts' },
  { name: 'Entries', reltype: '1:N', parent: 'Accounts' },
];

test.beforeEach(() => {
  data.scrmetadata = completeDefinition({ containers: [], groups: [], nodes });
  data.scrdata = {
    Customer: {
      Accounts: [
        { id: 0, Entries: [{ no: 'a' }] },
        { id: 1, Holder: { name: 'Asha' }, Entries: [{ no: 'b' }, { no: 'c' }] },
      ],
    },
  };
});

test('records are found through the current records above them', () => {
  const { Accounts } = data.scrmetadata.nodesmap;
  expect(data.getDataPointer('', 0)).toBe(data.scrdata);
  expect(data.getDataPointer('Accounts', -1)).toBeNull();
  expect(data.getDataPointer('Unknown', 0)).toBeNull();
  // No account is current yet. Reading an entry then uses the first account, whereas counting
  // entries further down gives 0.
  expect(data.getDataPointer('Entries', 0)).toEqual({ no: 'a' });
  // Part of one account: the number counts accounts.
  expect(data.getDataPointer('Holder', 1)).toBe(data.scrdata.Customer.Accounts[1].Holder);
  // The first account has no Holder, and the lookup doesn't go on to the next account.
  expect(data.getDataPointer('Holder', 0)).toBeNull();
  expect([data.getNoOfRecs('Accounts'), data.getNoOfRecs('Entries')]).toEqual([2, 0]);
  Accounts.currrec = 1;
  expect(data.getDataPointer('Entries', 1)).toEqual({ no: 'c' });
  expect(data.getNoOfRecs('Entries')).toBe(2);
});

test('missing records are made, and inserted ones move the others down', () => {
  // No account is current, so an entry has nowhere to belong.
  expect(data.createDataPointer('Entries', 0, false)).toBeNull();
  // With true, the new record takes index 1 and the account with id 1 moves to index 2.
  const inserted = data.createDataPointer('Accounts', 1, true);
  expect(data.scrdata.Customer.Accounts.map(({ id }: { id?: number }) => id)).toEqual([0, undefined, 1]);
  expect(data.scrdata.Customer.Accounts[1]).toBe(inserted);

  data.scrdata = {};
  // Missing parents are made on the way. Number 5 is beyond the end of an empty list, so the
  // record lands at index 0 and leaves no gaps.
  const made = data.createDataPointer('Accounts', 5, false);
  expect(data.scrdata).toEqual({ Customer: { Accounts: [{}] } });
  expect(data.scrdata.Customer.Accounts[0]).toBe(made);
});

test('a screen inside another one joins it, once however often it is loaded', () => {
  const list = (id: string, node: string) => ({
    nodes: [{ name: node, reltype: '1:N' }],
    containers: [{ id, type: 'LIST', nodes: [node], elms: [] }],
    groups: [],
  });
  const files: Record<string, object> = { Host: list('accounts', 'Accounts'), Inner: list('cards', 'Cards') };
  // The screen's name is the second last piece of the path once it is cut at slashes and
  // underscores: an ending such as Host_Phone.json gives Host.
  fernlight.util.getFile = (path) => JSON.stringify(files[path.split(/[/_]/).at(-2)!]);
  data.loadScreenDetails('Host', 'Phone', 'PAGE');
  const { accounts } = data.scrmetadata.containersmap;
  // A host container that was rebuilt while the inner screen loads would lose this value.
  accounts.currrec = 3;
  for (const _time of [1, 2]) data.loadScreenDetails('Inner', 'Phone', 'SUBSCREEN');
  expect(data.scrmetadata.containers.map(({ id }) => id)).toEqual(['accounts', 'cards']);
  expect(data.scrmetadata.nodes.map(({ name }) => name)).toEqual(['Accounts', 'Cards']);
  expect(data.scrmetadata.containersmap.accounts).toBe(accounts);
  expect(accounts.currrec).toBe(3);
});
