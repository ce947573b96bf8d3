/*
 * Gives one customer 5,000 statement entries and 2,500 contacts, then times opening the statement
 * and searching the contacts. The entries are changed in the desk's bank, before the dashboard
 * opens; the contacts are added to the `phone` object inside the page, before the contacts screen
 * opens. The statement is judged by its median, the search by its slowest step.
 */
import type { Browser } from '@playwright/test';
import type { Desk } from '../../standin/bank/server.ts';
import type { Phone } from '../../standin/phone/index.ts';
import { median, openDashboard } from './browser.ts';

const runs = 5;

/** What customers with a great many records wait for, in milliseconds on a phone's processor. */
export async function measurePlenty(browser: Browser, { address, bank }: Desk): Promise<string[]> {
  const [account] = bank.phone('plenty').ledger;
  const [entry] = account.entries;
  // All 5,000 places hold the same entry object, so a change to one would show in all.
  account.entries = Array.from({ length: 5000 }, () => entry);
  const page = await openDashboard(browser, address, 'plenty');
  const statements: number[] = [];
  for (let run = 0; run < runs; run += 1) {
    statements.push(await page.evaluate(openStatement, account.number));
  }
  const phone = await page.evaluateHandle<Phone>('phone');
  await phone.evaluate(addContacts);
  await page.evaluate(() => fernlight.app.payContacts());
  await page.locator('.pt-page-current #fgp_contacts_row_1').waitFor();
  const letters = await page.evaluate(searchContacts);
  await page.context().close();
  return [
    `first rows of a statement of 5,000 entries: ${Math.round(median(statements))} ms`,
    `slowest letter of a search among 2,500 contacts: ${Math.round(Math.max(...letters))} ms`,
  ];
}

/** From the launch of the statement until its first rows are laid out. */
function openStatement(accNo: string): Promise<number> {
  const { util } = fernlight;
  const order = { accNo, fromDate: '01-Jan-2000', toDate: '31-Dec-2099', direction: 'Both' };
  // Left over from the previous statement.
  document.getElementById('fgp_acc_stmt_list_row_1')?.remove();
  const began = performance.now();
  util.launchScreen('EpassbookView', 0, order);
  return new Promise((resolve) => {
    const poll = () => {
      const row = document.querySelector('.pt-page-current #fgp_acc_stmt_list_row_1');
      // A row can be in the document without being laid out, and then its height is 0. Polling
      // goes on, once a frame, until it has one.
      if (row && row.getBoundingClientRect().height > 0) resolve(performance.now() - began);
      else requestAnimationFrame(poll);
    };
    poll();
  });
}

function addContacts({ contacts }: Phone): void {
  const [first] = contacts;
  for (let number = 0; number < 2500; number += 1) {
    const displayName = `Shop ${number}`;
    // Number 7 becomes "Shop 7" with the phone number "9000000007"; other properties come from the
    // first contact.
    contacts.push({ ...first, displayName, firstName: displayName, phoneMobile: `${9000000000 + number}` });
  }
}

function searchContacts(): number[] {
  const field = document.querySelector<HTMLInputElement>('.pt-page-current input[type=search]')!;
  // Types "shop 12" in steps, then empties the field. Dispatching runs the listeners at once, so
  // their work falls within the time, but anything they put off until later doesn't.
  return ['s', 'sh', 'sho', 'shop', 'shop 1', 'shop 12', ''].map((text) => {
    const began = performance.now();
    field.value = text;
    field.dispatchEvent(new Event('input', { bubbles: true }));
    document.body.getBoundingClientRect();
    return performance.now() - began;
  });
}
