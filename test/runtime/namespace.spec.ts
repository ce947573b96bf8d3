import { expect, test } from '@playwright/test';
import { findFunction } from '../../src/runtime/hooks.ts';
import { fernlight, loader, publish } from '../../src/runtime/namespace.ts';
import { publishScreen } from '../../src/runtime/screenScript.ts';

test('what areas and screens have under one name adds up; what a screen opens again with is new', () => {
  publish(fernlight.app, { SerReq: { open: () => 'area', list: () => 'area' } });
  publishScreen({ SerReq: { submit: () => 'first' } });
  publishScreen({ SerReq: { submit: () => 'second' } });

  expect(findFunction('SerReq.open')?.()).toBe('area');
  expect(findFunction('SerReq.submit')?.()).toBe('second');
});

test('before the login, a page leaves nothing of what its customer has unlocked', () => {
  publish(loader, { type: 'PAGE' });
  publishScreen({ chooseCard: () => 'cards' });
  expect(findFunction('chooseCard')?.()).toBe('cards');
  publishScreen({});
  expect(findFunction('chooseCard')).toBeUndefined();
});
