/*
 * Drives the phone's user storage in a running app, from registration to login and from old
 * records to protected ones. The tests act inside the page, through the app's globals and the
 * modules that its loader holds, and then compare two views: the raw table rows and the user list
 * that the app makes from them. Tables must exist before anyone registers, so a test either
 * creates them itself or waits until the app has started. Two tests replace the storage's answer
 * or its table to see how the app copes.
 */
import type { Page } from '@playwright/test';
import { expect, onPhone, test } from '../desk.ts';
import { onScreen } from '../hands.ts';
import { addScreen } from '../runtime/screens.ts';

/**
 * These types are erased before the test runs, so nothing of the store is loaded in the test
 * process. They only describe what the page's loader returns.
 */
type UserStore = typeof import('../../src/shell/users/userStore.ts');
type LoginRecords = typeof import('../../src/shell/users/loginRecords.ts');

async function createStore(page: Page): Promise<void> {
  await page.evaluate(async () => {
    await (loader.modules['./src/shell/users/userStore.ts'] as UserStore).createUserTable();
    await (loader.modules['./src/shell/users/loginRecords.ts'] as LoginRecords).createLoginTables();
  });
}

/**
 * Returns once the app has been told to store the user, not once it has done so. Callers must wait
 * for the dialog that follows.
 */
async function register(page: Page, custId: string, nickName: string): Promise<void> {
  await page.evaluate(
    ([id, name]) => {
      Object.assign(Qzr.regn, { custId: id, nickName: name, pin: '4821' });
      fernlight.app.common.storeUserDetailSqlite();
    },
    [custId, nickName] as const,
  );
}

/** Rows as the phone keeps them. */
const rows = (page: Page, table: string) =>
  page.evaluate(
    (name) =>
      new Promise<Record<string, unknown>[]>((resolve) => {
        const answer = ({ sqlResult }: { sqlResult: string | Record<string, unknown>[] }) =>
          resolve(typeof sqlResult === 'string' ? JSON.parse(sqlResult) : sqlResult);
        // The plugin takes the names of its callbacks, not functions, so the function has to hang
        // on a global object before the request goes out. The name is shared by all calls: await
        // one read before starting the next.
        Object.assign(fernlight.app, { answer });
        // Success and failure lead to the same function, so either callback settles the promise.
        const [successCallback, failureCallback] = ['fernlight.app.answer', 'fernlight.app.answer'];
        const request = { id: '', databaseName: 'QZRDB', executeQuery: `SELECT * FROM ${name}` };
        fernlight.plugin.executeSql({ ...request, successCallback, failureCallback });
      }),
    table,
  );

const users = (page: Page) => page.evaluate(() => Qzr.addUser.UserList);

for (const device of ['ANDROID', 'IOS'] as const) {
  test(`a registered customer can log in on ${device}`, async ({ openApp }) => {
    const page = await openApp({ device });
    // The first screen reads the users, too.
    await page.waitForFunction(() => Qzr.app.islaunched);
    await addScreen(page, 'Login');
    await onPhone(page, (phone) => {
      phone.biometrics = 'FACEID';
    });
    // Has to follow the change of the biometrics above, or the app would go on with what it
    // learned at the start.
    await page.evaluate(() => fernlight.app.common.checkbioavail());
    await createStore(page);

    await register(page, '90012345', 'Home');
    await expect(page.getByRole('heading', { name: 'User Added Successfully!' })).toBeVisible();
    await page.getByRole('button', { name: 'PROCEED TO LOGIN' }).click();
    await onScreen(page, 'Login');

    const [kept] = await rows(page, 'tb_user_details');
    // The last part of the stored name comes back below as isSubscription: 'Home~ENC~Y' is read as
    // 'Home' and 'Y'. The space in 'Y ' belongs to the stored value.
    expect(kept).toMatchObject({ nickName: 'Home~ENC~Y', customerType: 'Y ' });
    // Searches the whole row, so the plain ID may not turn up in another column either.
    expect(JSON.stringify(kept)).not.toContain('90012345');
    await expect
      .poll(() => users(page))
      .toMatchObject([{ custId: '90012345', nickName: 'Home', isSubscription: 'Y' }]);
    // Both devices report a face here, yet the table depends on the system: one row in the face
    // table on IOS, one in the other on ANDROID.
    const hasFace = device === 'IOS';
    expect(await rows(page, 'tb_user_FaceIDdetails')).toHaveLength(hasFace ? 1 : 0);
    expect(await rows(page, 'tb_user_FPTdetails')).toHaveLength(hasFace ? 0 : 1);
    expect(await page.evaluate(() => Qzr.regn.pin)).not.toBe('4821');
  });
}

test('a phone with an empty answer has no users, and has made the requested change', async ({ openApp }) => {
  const page = await openApp();
  const answers = await page.evaluate(() => {
    Android.storagePlugin = (request) => {
      // The last part of the dotted callback name is the key under which the plugin keeps the
      // waiting answer. It is called before this function returns, so the answer even comes ahead
      // of the request's own return value.
      const name = JSON.parse(String(request)).successCallback.split('.').at(-1);
      fernlight.plugin.answers[name]({ sqlResult: '' });
      return '';
    };
    const { readUsers, makePrimary } = loader.modules['./src/shell/users/userStore.ts'] as UserStore;
    return Promise.all([readUsers(), makePrimary('90012345')]);
  });
  expect(answers).toEqual([[], true]);
});

test("a customer who can't be saved on the phone reads so", async ({ openApp }) => {
  const page = await openApp();
  await expect(page.locator('#signup_options')).toBeVisible();
  await page.evaluate(async () => {
    const sql = loader.modules['./src/bridge/sql.ts'] as typeof import('../../src/bridge/sql.ts');
    // The table exists but accepts no user.
    await sql.runSql('QZRDB', 'DROP TABLE tb_user_details');
    // With a single column, the table has no place for a nickname or the other values of a user.
    await sql.runSql('QZRDB', 'CREATE TABLE tb_user_details (custId)');
  });
  await register(page, '90012345', 'Home');
  await expect(page.getByRole('dialog')).toContainText('could not be saved on this phone');
  await expect(page.getByRole('dialog')).not.toContainText('User Added Successfully!');
});

test('the first user stays first after registering again, and old IDs become protected', async ({
  openApp,
}) => {
  const page = await openApp();
  await createStore(page);
  const result = await page.evaluate(async () => {
    const store = loader.modules['./src/shell/users/userStore.ts'] as UserStore;
    const sql = loader.modules['./src/bridge/sql.ts'] as typeof import('../../src/bridge/sql.ts');
    const insert = 'INSERT INTO tb_user_details VALUES (?, ?, ?, ?)';
    // Not every old record says that the user is the first.
    await sql.runSql('QZRDB', insert, ['90012345', 'Home', 'her picture', null]);
    await sql.runSql('QZRDB', insert, [btoa('811111'), "D'Souza~Y~N", '', 'N ']);
    // An unreadable record doesn't keep other users from logging in.
    await sql.runSql('QZRDB', insert, ['100%', 'Ravi~Y~N', '', 'N ']);
    await sql.runSql('QZRDB', "INSERT INTO tb_user_details (custId) VALUES ('822222')");
    // The second run meets records that the first has already protected, and must leave them
    // readable.
    await store.protectOldUsers();
    await store.protectOldUsers();
    await store.storeUser({ custId: '833333', nickName: 'Meera' });
    // The tildes separate the parts of a stored name, so those that a customer types are dropped:
    // 'Beach~x~N' below becomes 'BeachxN' instead of passing for a name with two flags.
    await store.storeUser({ custId: '90012345', nickName: 'Home~x~N' });
    await store.renameUser('90012345', 'Beach~x~N');
    // Nobody has this ID, so the removal must leave the others alone.
    await store.removeUser('722222');
    return { users: await store.readUsers(), needsSim: await store.needsSim('811111') };
  });
  // An array has to match in length, too, so this also shows that '100%' and the record without a
  // nickname are left out. The first user keeps picture and rank through the second registration.
  expect(result).toMatchObject({
    users: [
      { custId: '90012345', nickName: 'BeachxN', usrImg: 'her picture', customerType: 'Y ' },
      { custId: '811111', nickName: "D'Souza", isSubscription: 'N' },
      { custId: '833333', isSubscription: 'Y', customerType: 'N ' },
    ],
    needsSim: false,
  });
});
