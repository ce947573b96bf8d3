import { expect, onPhone, test } from '../desk.ts';
import { isReady, onScreen, read } from '../hands.ts';
import { addScreen, launch } from './screens.ts';

test.use({ contextOptions: { reducedMotion: 'no-preference' } });

const hooks = (id: string) => `
  fernlight.app.ran = fernlight.app.ran || [];
  fernlight.app.load_${id} = () => { fernlight.app.ran.push('load ${id}'); };
  fernlight.app.${id}_Shown = () => { fernlight.app.ran.push('shown ${id}'); };`;

test('a fresh phone shows the first screen', async ({ openApp }) => {
  const page = await openApp();
  await expect(page.locator('#scr_SignUp_main')).toBeVisible();
  await isReady(page);
});

test('a container without any settings starts the app all the same', async ({ desk, page }) => {
  await page.route('**/standin/phone.js', async (route) => {
    const response = await route.fetch();
    const bare = 'window.Android.getSettingsValue = () => null;';
    await route.fulfill({ response, body: `${await response.text()};${bare}` });
  });
  await page.goto(desk.address);
  await expect(page.locator('.pt-page-current .rolepage')).toBeVisible();
  expect(await page.evaluate(() => fernlight.app.formatNumber('123456.5'))).toBe('1,23,456.50');
});

test('a phone in another language, or without its database, starts all the same', async ({ desk, page }) => {
  await page.route('**/standin/phone.js', async (route) => {
    const response = await route.fetch();
    const silent = "window.Android.storagePlugin = () => '';";
    await route.fulfill({ response, body: `${await response.text()};${silent}` });
  });
  await page.goto(`${desk.address}/?language=ta`);
  const register = page.getByRole('button', { name: 'Register with your customer ID' });
  await expect(register).toBeVisible({ timeout: 15_000 });
  await expect.poll(() => page.evaluate(() => fernlight.user.language)).toBe('en');
});

test('two launches in a row end on the newer screen, its hooks run once', async ({ openApp }) => {
  const page = await openApp();
  let release = () => {};
  await addScreen(page, 'Slow', {
    script: hooks('Slow'),
    after: new Promise<void>((done) => (release = done)),
  });
  await addScreen(page, 'Quick', { script: hooks('Quick') });
  await launch(page, 'Slow', 9);
  // The answer to something that runs in the background doesn't free the page that is about to go.
  await page.evaluate(() => loader.stopLoader());
  await expect(page.locator('#vylloader:not(.dispnone)')).toBeVisible();
  // Both before the first has its page.
  await Promise.all([launch(page, 'Quick', 9), launch(page, 'Quick', 9)]);
  await onScreen(page, 'Quick');
  release();
  await expect.poll(() => page.evaluate(() => fernlight.app.ran.at(-1))).toBe('shown Quick');
  await expect.poll(() => page.evaluate(() => fernlight.app.ran)).toEqual(['load Quick', 'shown Quick']);
  await expect.poll(() => page.evaluate(() => fernlight.data.prevscrid)).toBe('SignUp');
  await isReady(page);
});

test('the late script of an overtaken page takes no operation from the one that is open', async ({
  openApp,
}) => {
  const page = await openApp();
  for (const id of ['Former', 'Newer']) {
    await addScreen(page, id, { script: `fernlight.app.proceed = () => '${id}';` });
  }
  let release = () => {};
  const released = new Promise<void>((done) => (release = done));
  await page.route('**/scripts/app/Former.js', async (route) => {
    await released;
    await route.fallback();
  });
  await launch(page, 'Former');
  await page.locator('script[src$="Former.js"]').waitFor({ state: 'attached' });
  await launch(page, 'Newer');
  await onScreen(page, 'Newer');
  const isThere = page.waitForEvent('requestfinished', (request) => request.url().endsWith('Former.js'));
  release();
  await isThere;
  // If the late script runs at all, it has run by the time that another launch is answered.
  await launch(page, 'Plain');
  await read(page, /not available/);
  expect(await page.evaluate(() => fernlight.app.proceed())).toBe('Newer');
});

test('a missing page is reported, and leaves the current screen open and free', async ({ openApp }) => {
  const page = await openApp();
  await addScreen(page, 'Lost', { missing: true });
  // Also when another screen has led there without ever showing itself.
  await addScreen(page, 'Guide', {
    script: "fernlight.app.load_Guide = () => { fernlight.util.launchScreen('Lost', 9); };",
  });
  await launch(page, 'Guide', 9);
  await read(page, /This page is not available/);
  await isReady(page);
  await expect(page.locator('#scr_SignUp_main')).toBeVisible();
  await expect.poll(() => page.evaluate(() => fernlight.data.scrid)).toBe('SignUp');
});

test('a screen that is not in the app is named, not opened', async ({ openApp }) => {
  const page = await openApp();
  await launch(page, 'Nowhere');
  await expect(page.locator('#popup_content')).toContainText('This service is not available');
});

test('a screen that the customer may not open leaves the current one free', async ({ openApp }) => {
  const page = await openApp();
  await page.evaluate(() => {
    const denied = {
      screensalwdordisalowd: 0,
      screens: ['ContactUs'],
      controlsalwdordisalowd: 0,
      controls: [],
    };
    Object.assign(fernlight.data, { defaultauth: 'Y', previliges: denied });
    fernlight.app.common.startLoader();
    fernlight.util.launchScreen('ContactUs');
  });
  await read(page, 'You are not allowed to open this service.');
  await onScreen(page, 'SignUp');
});

test('messages, answers and what follows them wait until the page has moved in', async ({ openApp }) => {
  const page = await openApp();
  await page.evaluate(() => {
    const { showModal } = HTMLDialogElement.prototype;
    HTMLDialogElement.prototype.showModal = function () {
      fernlight.app.under = [...(fernlight.app.under ?? []), document.querySelectorAll('.rolepage').length];
      showModal.call(this);
    };
  });
  // The demo bank answers before the page has moved.
  const ask = `{
    const { isKnownToBank } = loader.modules['./src/shell/session/check.ts'];
    const { load_Asking } = fernlight.app;
    fernlight.app.load_Asking = async () => {
      load_Asking();
      fernlight.util.displayMessage('PLQ-INFORMATION', 'From the screen');
      await isKnownToBank();
      fernlight.util.launchScreen('Next', 9);
    };
  }`;
  await addScreen(page, 'Asking', { script: hooks('Asking') + ask });
  await addScreen(page, 'Next', { body: '<h1 tabindex="-1">Next</h1>', script: hooks('Next') });
  const canLeaveUnread = await page.evaluate(() => {
    fernlight.util.launchScreen('Asking' as ScreenId, 9);
    fernlight.util.displayMessage('PLQ-INFORMATION', 'From the session');
    return fernlight.app.isAllowBackPressed(true);
  });
  expect(canLeaveUnread).toBe(false);
  await read(page, 'From the screen');
  await read(page, 'From the session');
  await expect(page.locator('h1:focus')).toHaveText('Next');
  const { ran, under } = await page.evaluate(() => fernlight.app);
  expect(ran).toEqual(['load Asking', 'shown Asking', 'load Next', 'shown Next']);
  expect(under).toEqual([1, 1]);
});

test('no busy mark covers a page that moves in', async ({ openApp }) => {
  const page = await openApp();
  const script = `
    fernlight.app.load_Busy = fernlight.app.common.startLoader;
    fernlight.app.Busy_Shown = () => {
      fernlight.app.isMarked = !document.querySelector('.busy-mark').matches('.dispnone');
    };`;
  await addScreen(page, 'Busy', { script });
  await page.addStyleTag({ content: '.pt-page { animation-duration: 500ms !important }' });
  await launch(page, 'Busy', 9);
  await expect.poll(() => page.evaluate(() => fernlight.app.isMarked)).toBe(false);
  await expect(page.locator('.busy-mark')).toBeVisible();
});

test("a movement whose end is never reported doesn't strand the screen", async ({ openApp }) => {
  const page = await openApp();
  await addScreen(page, 'Still', { script: hooks('Still') });
  await page.addStyleTag({ content: '.pt-page { animation: none !important }' });
  await launch(page, 'Still', 9);
  await expect.poll(() => page.evaluate(() => fernlight.app.ran?.at(-1))).toBe('shown Still');
  await expect.poll(() => page.evaluate(() => fernlight.animation.isanimating)).toBe(false);
});

test('a screen opened again starts afresh, what the app shares stays, and nothing piles up', async ({
  openApp,
}) => {
  const page = await openApp();
  const script = `(() => { let opened = 0; fernlight.app.load_Again = () => {
    opened += 1; fernlight.app.total = (fernlight.app.total || 0) + 1; fernlight.app.opened = opened; }; })();`;
  await addScreen(page, 'Again', { script });
  const elements = () => page.evaluate(() => document.querySelectorAll('*').length);
  await launch(page, 'Again');
  await onScreen(page, 'Again');
  const before = await elements();
  for (const total of [2, 3, 4]) {
    await launch(page, 'Again');
    await expect.poll(() => page.evaluate(() => fernlight.app.total)).toBe(total);
  }
  await isReady(page);
  await expect.poll(() => page.evaluate(() => fernlight.app.opened)).toBe(1);
  await expect.poll(() => elements()).toBe(before);
});

for (const reducedMotion of ['no-preference', 'reduce'] as const) {
  test(`the keyboard begins where the new page says, else at its title: motion ${reducedMotion}`, async ({
    openApp,
  }) => {
    const page = await openApp();
    await page.emulateMedia({ reducedMotion });
    const title = '<h1 tabindex="-1">Title</h1>';
    const unseen = '<dialog><input autofocus></dialog><div class="dispnone"><input autofocus></div>';
    await addScreen(page, 'Plain', { body: title + unseen });
    await launch(page, 'Plain', 9);
    await expect(page.locator('h1:focus')).toHaveText('Title');
    await addScreen(page, 'Entry', { body: `${title}<input autofocus>` });
    await launch(page, 'Entry', 9);
    await expect(page.locator('#scr_Entry_main input')).toBeFocused();
    const script = "fernlight.app.Chosen_Shown = () => document.querySelector('button').focus();";
    await addScreen(page, 'Chosen', { body: `${title}<button>First</button>`, script });
    await launch(page, 'Chosen', 9);
    await expect(page.locator('#scr_Chosen_main button')).toBeFocused();
  });
}

test('what is longer than the phone and has no control can be scrolled by keyboard', async ({ openApp }) => {
  const page = await openApp();
  const text = '<p style="height: 200vh">Long</p>';
  for (const [id, content, stops] of [
    ['Text', text, 1],
    ['Form', `${text}<button>Go</button>`, 0],
  ] as const) {
    await addScreen(page, id, { body: `<main class="page-body">${content}</main>` });
    await launch(page, id);
    await expect(page.locator(`#scr_${id}_main`)).toBeVisible();
    await expect(page.locator('.pt-page-current .page-body[tabindex="0"]')).toHaveCount(stops);
  }
  await page.evaluate(() => fernlight.util.displayMessage('PLQ-INFORMATION', 'Long text. '.repeat(500)));
  await expect(page.locator('#popup_content[tabindex="0"]')).toBeVisible();
});

test('hooks and scripts that fail do not stop a screen', async ({ openApp }) => {
  const page = await openApp();
  const script = "fernlight.app.load_Broken = () => { throw new Error('load'); }; throw new Error('script');";
  await addScreen(page, 'Broken', { script });
  await launch(page, 'Broken', 10);
  await onScreen(page, 'Broken');
});

for (const [files, count] of [
  [/Settingsdata/, 1],
  [/Interfaces|Messages|LITCodes|LayoutMapping|DeviceGroups/, 5],
] as const) {
  test(`unreadable files are reported once; another try starts the app: ${files}`, async ({ desk, page }) => {
    await page.route(files, (route) => route.fulfill({ body: '{ "Settings": ' }), { times: count });
    await page.goto(desk.address);
    await expect(page.locator('#popup_title')).toHaveText('Mavro could not start');
    expect(await onPhone(page, (phone) => phone.splash)).toBe(false);
    await page.locator('#popup_ok').click();
    await expect(page.locator('#scr_SignUp_main')).toBeVisible();
    await expect(page.locator('#popup_container')).toHaveCount(0);
  });
}

test('sub-screens take turns in their division and leave the page around them alone', async ({ openApp }) => {
  const page = await openApp();
  await addScreen(page, 'Host', { body: '<div id="place">old</div><p id="beside">beside</p>' });
  await addScreen(page, 'First', { body: '<div id="page-body" class="page-body">first</div>' });
  await addScreen(page, 'Second', { body: 'second' });
  await launch(page, 'Host');
  await expect(page.locator('#beside')).toBeVisible();
  for (const [id, text] of [
    ['First', 'first'],
    ['Second', 'second'],
  ]) {
    await page.evaluate((screenId) => loader.loadSubScreen(screenId as ScreenId, 'Phone', 'place', 9), id);
    await expect(page.locator('#place')).toHaveText(text, { useInnerText: true });
  }
  await expect(page.locator('#place .rolepage, #place .page-body')).toHaveCount(0);
  await expect(page.locator('#beside')).toBeVisible();
});

test("no foreign script runs, the app's own still do", async ({ context, desk }) => {
  // A page of its own, as a refusal fails the test of the usual one.
  const page = await context.newPage();
  const foreign = 'https://elsewhere.example/script.js';
  await page.route(foreign, (route) => route.fulfill({ body: 'document.title = "Foreign";' }));
  const addScripts = (src: string) => {
    const [inline, script] = [0, 1].map(() => document.createElement('script'));
    inline.text = 'document.title = "Inline";';
    const refused = new Promise((resolve) =>
      Object.assign(script, { src, onload: resolve, onerror: resolve }),
    );
    document.head.append(inline, script);
    return refused;
  };
  for (const name of ['Map', 'fernlightfirstpage']) {
    await page.goto(`${desk.address}/screens/${name}.html`);
    await page.evaluate(addScripts, foreign);
    await expect(page).toHaveTitle(/Mavro|Map/);
  }

  // The app's own guard, which containers can call, removes them from the page. It must leave the app's scripts alone.
  await page.locator('.pt-page-current .rolepage').waitFor();
  const late = `${foreign}?late`;
  const isRemoved = page.waitForEvent('console', (message) => message.text().endsWith(`at ${late}`));
  await page.evaluate((src) => {
    loader.preventTPSInclude();
    document.head.append(Object.assign(document.createElement('script'), { src }));
  }, late);
  await isRemoved;
  await expect(page.locator(`script[src="${late}"]`)).toHaveCount(0);
  await addScreen(page, 'Own', { script: hooks('Own') });
  await launch(page, 'Own');
  await expect.poll(() => page.evaluate(() => fernlight.app.ran)).toEqual(['load Own', 'shown Own']);
});
