/*
 * Drives a field's list of values against a bank that filters and pages a handful of branches.
 * `openScreen` builds the screen, defines the list in the page and returns an array that goes on
 * growing with each request, so tests can check afterwards what was asked. From there the list is
 * opened as a panel, skipped when typed text is enough to find one row, or used to fill a
 * drop-down.
 */
import type { Page } from '@playwright/test';
import { Field } from '../../src/kit/field/Field.tsx';
import { expect, test } from '../desk.ts';
import { isRead, isReady, onScreen } from '../hands.ts';
import { addScreen, launch } from '../runtime/screens.ts';
import { answerRequests } from './bank.ts';

/**
 * The names are chosen by how they begin: 'a' finds three, 'ko' two, 'kol' one and 'x' none. The
 * markup in one of them must show up as plain text.
 */
const branches = ['Aluva', 'Angamaly', 'Aroor', 'Kochi <b>Fort</b>', 'Kollam'];
const pageSize = 2;

type Asked = Record<string, string>;

/** A screen with a field whose list is the bank's branches. Answers the requests that the bank gets. */
async function openScreen(page: Page): Promise<Asked[]> {
  // `lovreturn` leads from a column to the field it fills, so choosing a row writes NAME into
  // `branch` and CODE into `code`. `lovbind` names a value sent along with the request, here the
  // language.
  const rules = { lovid: 'branches', lovreturn: { CODE: 'code', NAME: 'branch' }, lovbind: ['user.lang'] };
  await addScreen(page, 'Branch', {
    body: (
      <>
        <Field id="branch" label="Branch" rules={rules} />
        <Field id="code" label="Code" />
        <input id="branch_4" />
        <input id="code_4" />
        <select id="choice" />
      </>
    ),
  });
  await page.locator('#signup_options:not(.dispnone)').waitFor();
  await launch(page, 'Branch');
  await onScreen(page, 'Branch');
  // The arrays run in parallel, one place for each column: the second describes NAME, which is
  // titled Place and can be searched.
  await page.evaluate(() => {
    fernlight.data.lovs.branches = {
      columns: ['CODE', 'NAME'],
      titles: ['Number', 'Place'],
      dtypes: ['STRING', 'STRING'],
      filters: ['N', 'Y'],
      querybydefault: 'Y',
      sessionRequired: 'N',
    };
  });
  const requests: Asked[] = [];
  await answerRequests(page, {
    fernlightLOVReq: ({ fernlightLOVReqRequest: asked }) => {
      requests.push(asked);
      // Codes are given before filtering, so a branch keeps its code in every search: Kollam is 04
      // even as the single match. Just the names are put in lower case, which is why the tests
      // type small letters.
      const found = branches
        .map((NAME, index) => ({ CODE: `0${index}`, NAME }))
        .filter(({ NAME }) => NAME.toLowerCase().startsWith(asked.filterfieldvalstr));
      // Pages count from 1, so page 2 takes the rows from 2 up to, but not including, 4.
      const rows = found.slice((asked.currpage - 1) * pageSize, asked.currpage * pageSize);
      const totalpages = Math.ceil(found.length / pageSize);
      // One row comes without its list, and none as an empty text.
      const resultset = rows.length > 1 ? rows : (rows[0] ?? '');
      return { fernlightLOVReqResponse: { result: { resultset }, totalpages } };
    },
  });
  return requests;
}

test('a list pages, searches and returns a row into the screen', async ({ openApp }) => {
  const page = await openApp();
  const asked = await openScreen(page);
  const panel = page.getByRole('dialog', { name: 'Branch' });
  const rows = panel.locator('tbody tr');
  await page.evaluate(() => fernlight.lov.callLov('branch', 'page'));
  await expect(rows).toHaveText(['00Aluva', '01Angamaly']);
  const next = panel.getByRole('button', { name: 'Next' });
  await next.click();
  await expect(rows).toHaveText(['02Aroor', '03Kochi <b>Fort</b>']);
  await next.click();
  await expect(rows).toHaveText(['04Kollam']);
  // This click is on the last page already. It asks for page 3 again and goes no further.
  await next.click();
  const goTo = async (number: string) => {
    await isReady(page);
    await panel.getByLabel('Page').fill(number);
    await panel.getByRole('button', { name: 'Go', exact: true }).last().click();
  };
  await goTo('7');
  await goTo('1');
  await expect(rows).toHaveText(['00Aluva', '01Angamaly']);
  await panel.getByRole('button', { name: 'Previous' }).click();
  // The pages asked for, in order: 1 on opening, 2 and 3 by Next, 3 again at the end, 3 for the 7
  // that is too high, 1 by number, and 1 again because Previous stops there.
  await expect.poll(() => asked.map(({ currpage }) => currpage).join('')).toBe('1233311');
  expect(asked[0]).toMatchObject({
    elementid: 'branch',
    lovid: 'branches',
    resultfieldcolumnstr: 'CODE|NAME',
    bindvariablevaluestr: 'en',
  });

  await panel.getByLabel('Place').fill('ko');
  await panel.getByLabel('Place').press('Enter');
  // A search starts over with its own first page, and both matches fit on it.
  await expect(rows).toHaveText(['03Kochi <b>Fort</b>', '04Kollam']);
  await rows.first().click();
  await expect(panel).toBeHidden();
  // The value reaches the field with its markup as typed characters.
  await expect(page.locator('#branch')).toHaveValue('Kochi <b>Fort</b>');
  await expect(page.getByLabel('Code')).toHaveValue('03');
});

test('a typed value that matches once fills the screen, any other opens the list', async ({ openApp }) => {
  const page = await openApp();
  await openScreen(page);
  const panel = page.getByRole('dialog', { name: 'Branch' });
  const check = async (typed: string) => {
    await page.locator('#branch').fill(typed);
    // Returning the call's result lets `evaluate` wait for it if it is a promise.
    await page.evaluate(() => fernlight.lov.validateLovData('branch', 'page'));
  };
  await check('kol');
  await expect(page.locator('#branch')).toHaveValue('Kollam');
  await expect(panel).toBeHidden();
  // Three branches match, so the panel opens with the first page of two, and the typed text is
  // carried over into its search field.
  await check('a');
  await expect(panel.locator('tbody tr')).toHaveCount(2);
  await expect(panel.getByLabel('Place')).toHaveValue('a');
  await panel.getByLabel('Place').fill('x');
  await isRead(panel.getByLabel('Place'));
  await panel.getByLabel('Place').press('Enter');
  // The bank sends an empty text in place of rows here, which must end as no rows.
  await expect(panel.locator('tbody tr')).toHaveCount(0);
});

test('a list fills the row that it was opened from, and drop-downs', async ({ openApp }) => {
  const page = await openApp();
  const asked = await openScreen(page);
  await page.locator('#branch_4').fill('kol');
  // With `multirec` the container holds repeated rows, whose fields carry the row's number at
  // their end. The drop-down borrows the definition of `branch` and thereby the same list.
  await page.evaluate(() => {
    const { containersmap, elmsmap } = fernlight.data.scrmetadata;
    containersmap.rows = { ...containersmap.page, multirec: 'Y' };
    elmsmap.choice = elmsmap.branch;
    return fernlight.lov.validateLovData('branch_4', 'rows');
  });
  expect(asked[0].elementid).toBe('branch_4');
  await expect(page.locator('#code_4')).toHaveValue('04');
  // The unnumbered field must stay empty, as the list was opened from row 4.
  await expect(page.locator('#code')).toHaveValue('');

  // Each entry joins a field and its container with a tilde. The options show the code but have
  // the name as their value, so the first one reads 00 and yields Aluva.
  await page.evaluate(() => fernlight.lov.callSelectLov(['choice~page']));
  await expect(page.locator('#choice option')).toHaveText(['00', '01']);
  await expect(page.locator('#choice')).toHaveValue('Aluva');
});
