/*
 * Sends SQL statements to the phone's database from inside an opened page and checks what the
 * callback receives. The tests share one helper that turns a callback named by text into a
 * promise, so they can await each statement before sending the next. The first test builds on its
 * own rows: it fills a table, reloads, clears the storage, then reads, filters and deletes.
 */
import type { Page } from '@playwright/test';
import { keys } from '../../src/appconfig/keys.ts';
import { expect, test } from '../desk.ts';

/** Runs a statement as a screen does, and returns what its callback gets. */
function runSql(page: Page, executeQuery: string, more: object = {}): Promise<{ sqlResult?: string }> {
  return page.evaluate(
    (request) =>
      new Promise((resolve) => {
        // The request carries only the callback's name, so the resolver needs a global path. It
        // has one slot: a second call made before the first is answered would replace its
        // resolver.
        fernlight.app.answered = resolve;
        const answered = 'fernlight.app.answered';
        // Success and failure share the callback, so a failing statement resolves with its
        // errorMessage instead of leaving the test waiting.
        fernlight.plugin.executeSql({ ...request, successCallback: answered, failureCallback: answered });
      }),
    { id: keys.databaseAccess, databaseName: 'QZRDB', executeQuery, ...more },
  );
}

/**
 * A value's index is also its rank, which the later comparisons rely on.
 */
const values = ['O\'Brien "; DROP TABLE users; --', 'before\0after', '👩‍🌾 नमस्ते', '', '?'];

test('a database takes any value unchanged and survives a reload and a logout', async ({ openApp }) => {
  const page = await openApp();
  expect(await runSql(page, 'CREATE TABLE users (name TEXT, rank INTEGER)')).toEqual({
    sqlResult: 'success',
  });
  for (const [rank, name] of values.entries()) {
    await runSql(page, 'INSERT INTO users VALUES (?, ?)', { selectionArgs: [name, rank] });
  }
  await page.reload();
  await page.locator('#scr_SignUp_main').waitFor();
  await page.evaluate(() => fernlight.plugin.clearStorage());

  const table = { tableName: 'users', columns: ['name', 'rank'] };
  const all = await runSql(page, 'SELECT', table);
  expect(JSON.parse(all.sqlResult!)).toEqual(values.map((name, rank) => ({ name, rank })));
  for (const [rank, name] of values.entries()) {
    const found = await runSql(page, 'SELECT', { ...table, selection: 'name = ?', selectionArgs: [name] });
    expect(JSON.parse(found.sqlResult!)).toEqual([{ name, rank }]);
  }
  // Ranks run from 0 to 4, so this removes four rows and leaves the one with rank 0.
  await runSql(page, 'DELETE', { tableName: 'users', whereClause: 'rank > ?', selectionArgs: [0] });
  expect(JSON.parse((await runSql(page, 'SELECT', table)).sqlResult!)).toHaveLength(1);
});

test('a statement that fails is answered, and the next one runs', async ({ openApp }) => {
  const page = await openApp();
  expect(await runSql(page, 'SELECT * FROM nowhere')).toEqual({ errorMessage: 'no such table: nowhere' });
  expect(await runSql(page, 'SELECT 1 AS one')).toEqual({ sqlResult: '[{"one":1}]' });
});
