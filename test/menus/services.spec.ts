/*
 * Opens services from the dashboard, from screens before the login, from the menus, and from the
 * side menu and the search, and checks that each leads somewhere and comes back. Every test turns
 * its labels into pairs of a name and a way to open it, and hands them to `faultsOf`. That
 * function reads the customer's place with `arrive`, goes back with `leave`, and compares the
 * place and the scroll position with those at the start. Faults are gathered as texts, so that one
 * run names all services that fail and not just the first.
 */
import type { Page } from '@playwright/test';
import { menuEntries } from '../../src/kit/sideMenu/entries.ts';
import { menu } from '../../src/screens/dashboard/shared/menu.ts';
import { searchList } from '../../standin/bank/service.ts';
import { allMenus } from '../areas.ts';
import { demoUser, expect, test } from '../desk.ts';
import { logIn, pressBack } from '../hands.ts';

/**
 * `open` only sets the service going; `faultsOf` does the waiting. The name has to be the label
 * exactly, because it is looked up in `answers` and compared with `closedByHand`.
 */
type Service = [name: string, open: () => Promise<unknown>];

/** Services that open nothing for the demo customer, or ask before they do something. */
const answers = [
  'Digital Re-KYC',
  'DIGITAL_REKYC',
  'Reset Menu',
  'Ask the bank to call you',
  'Digital channel claim request',
  'A digital payment went wrong',
  'Latest Bharat QR payment',
];

/** This partner's page switches the back key off. */
const closedByHand = 'Credit Card';

async function leave(page: Page, name: string): Promise<void> {
  if (name !== closedByHand) {
    await pressBack(page);
    return;
  }
  // Closing asks for confirmation, so it takes a second button to get out.
  await page.getByRole('button', { name: 'Close', exact: true }).click();
  await page.getByRole('button', { name: 'Leave', exact: true }).click();
}

/** The customer's screen once nothing is loading any more, and what is open above it. */
async function arrive(page: Page, from = ''): Promise<string> {
  // The result is a screen's id, such as 'OpenRD', followed by what lies above it, as in
  // 'LandingPage: partner'. As long as the function returns false, the page is asked again, for up
  // to 15 seconds. `from` is a place that doesn't count as an arrival. A caller who has just
  // tapped passes the old place, or the wait would end before anything has moved. With the empty
  // default, whatever place has settled will do.
  const place = await page.waitForFunction(
    (left) => {
      // Three things must hold: the loader is hidden, no animation is running, and exactly one
      // .rolepage is left. Two of them mean that the old page hasn't gone yet.
      const isFree = document.querySelector('#vylloader.dispnone') && !fernlight.animation.isanimating;
      if (!isFree || document.querySelectorAll('.rolepage').length !== 1) return false;
      const message = document.querySelector('#popup_container')?.checkVisibility();
      // The partner's page is drawn in a shadow root, which a plain query of the document doesn't
      // reach. An aside without a header in there doesn't count.
      const partner = [...document.querySelectorAll('aside')].some((above) =>
        above.shadowRoot?.querySelector('header'),
      );
      // A message comes first, so one that lies above a partner's page is reported by its text.
      const above =
        (message && document.querySelector('#popup_content')?.textContent) ||
        (partner && 'partner') ||
        document.querySelector('dialog[open]')?.id;
      const here = [fernlight.data.scrid, above].filter(Boolean).join(': ');
      return here !== left && here;
    },
    from,
    { polling: 30, timeout: 15_000 },
  );
  return place.jsonValue() as Promise<string>;
}

/** Records how far each page has scrolled when another one opens. */
const notePlaces = (page: Page) =>
  page.evaluate(() => {
    // A test may call `faultsOf` for several screens of the same page. Without this line, each
    // call would wrap `launchScreen` once more and start with an empty record.
    if ('places' in globalThis) return;
    const { data, util } = fernlight;
    const places: Record<string, number> = {};
    const { launchScreen } = util;
    util.launchScreen = (...opening) => {
      // The position has to be read before the real `launchScreen` runs, while the id and the
      // current page still belong to the screen that is being left.
      places[data.scrid] = document.querySelector('.pt-page-current .page-body')!.scrollTop;
      launchScreen(...opening);
    };
    Object.assign(globalThis, { places });
  });

/** Whether the page has scrolled to where the customer left it. */
const isAsLeft = (page: Page) =>
  page
    .waitForFunction(
      () => {
        const { places } = globalThis as unknown as { places: Record<string, number> };
        const { scrollTop } = document.querySelector('.pt-page-current .page-body')!;
        // A screen without a record is compared with itself and passes. Less than two pixels may
        // be missing: with 300 on record, 301 is as left and 302 isn't. The page has two seconds
        // to scroll back before the answer is false.
        return Math.abs(scrollTop - (places[fernlight.data.scrid] ?? scrollTop)) < 2;
      },
      undefined,
      { polling: 30, timeout: 2000 },
    )
    .catch(() => false);

/**
 * Waits until the place is the bare id, so a screen with a message or a partner's page above it
 * isn't accepted. The message tells in a failure which service came before.
 */
async function openScreen(page: Page, id: ScreenId, message?: string): Promise<void> {
  await page.evaluate((screen) => fernlight.util.launchScreen(screen, 0), id);
  await expect.poll(() => arrive(page), { message, intervals: [30] }).toBe(id);
}

/**
 * Opens one service after the other from the same screen. Returns those that open nothing, or return to another
 * screen.
 */
async function faultsOf(page: Page, start: ScreenId, services: Service[]): Promise<string[]> {
  await notePlaces(page);
  const faults: string[] = [];
  for (const [name, open] of services) {
    // Away from the top, a lost position shows. A page too short for this stops earlier, and the
    // position it reached is the one recorded.
    await page.locator('.pt-page-current .page-body').evaluate((body) => body.scrollTo(0, 300));
    await open();
    // When the place hasn't changed in 15 seconds, the wait fails and the service counts as
    // leading nowhere.
    const there = await arrive(page, start).catch(() => 'nowhere');
    const message = page.locator('#popup_container');
    // A message is a fault unless the service is listed in `answers`. Either way its last button
    // closes it, and the way back isn't checked.
    if (await message.isVisible()) {
      if (!answers.includes(name)) faults.push(`${start}, ${name}: ${there}`);
      await message.getByRole('button').last().click();
    } else if (there === 'nowhere') {
      faults.push(`${start}, ${name} leads nowhere`);
    } else {
      await leave(page, name);
      const back = await arrive(page, there).catch(() => 'nowhere');
      // Closing what is open above a screen may leave the screen itself open.
      const [below] = there.split(': ');
      // From 'OpenRD: partner', a return to the start or to 'OpenRD' is accepted. The scroll
      // position is compared only when the customer is back at the start.
      if (![start, below].includes(back)) faults.push(`${start}, ${name} leads back to ${back}`);
      else if (back === start && !(await isAsLeft(page))) faults.push(`${start}, ${name}: its place is lost`);
    }
    // The next service has to begin at the start, whatever this one did. Otherwise one fault would
    // bring about others.
    if ((await arrive(page)) !== start) await openScreen(page, start, `After ${name}, which led to ${there}`);
  }
  return faults;
}

const labels = Object.keys(menu);
/**
 * An odd number of labels does no harm, because slice drops the fraction. With 5 labels, half is
 * 2.5, and the parts get the labels 0 to 1 and 2 to 4, with none lost or repeated.
 */
const half = labels.length / 2;
for (const [part, device, some] of [
  ['first', 'ANDROID', labels.slice(0, half)],
  ['second', 'IOS', labels.slice(half)],
] as const) {
  test(`the ${part} half of the dashboard's services open and return`, async ({ openApp }) => {
    test.setTimeout(240_000);
    const page = await openApp({ users: demoUser, device });
    await logIn(page);
    const services = some.map(
      (label): Service => [label, () => page.evaluate((name) => fernlight.app.launchMenu(name), label)],
    );
    expect(await faultsOf(page, 'LandingPage', services)).toEqual([]);
  });
}

test('the services without a login open and return', async ({ openApp }) => {
  test.setTimeout(240_000);
  const page = await openApp({ users: demoUser, device: 'IOS' });
  // Returns a function that taps when it is called, since `faultsOf` decides when each service is
  // opened.
  const tap = (row: string) => (): Promise<void> =>
    page.locator('.pt-page-current').getByRole('button', { name: row }).click();
  const offered = [
    'Add another user',
    'Scan & Pay',
    'Contacts',
    'Recharge',
    'Bills',
    'FASTag',
    'Locator',
    'More',
  ];
  const more = ['Scan & Pay', 'Calculator', 'Insurance', 'Locator', 'Contact Us'];
  const faults: string[] = [];
  for (const [start, names] of [
    ['Login', [...offered, 'Contact us']],
    ['ContactUs_New', more],
  ] as const) {
    await openScreen(page, start);
    faults.push(
      ...(await faultsOf(
        page,
        start,
        names.map((name): Service => [name, tap(name)]),
      )),
    );
  }
  expect(faults).toEqual([]);
});

test('the items of all menus open and return', async ({ openApp }) => {
  test.setTimeout(240_000);
  const page = await openApp({ users: demoUser });
  await logIn(page);
  const faults: string[] = [];
  for (const [id, { items }] of await allMenus()) {
    // Some services are on several menus. Straight from one to the next, each must find the right way back.
    await openScreen(page, id);
    for (const name of ['Menu', 'Home'])
      await expect(page.getByRole('button', { name, exact: true })).toBeVisible();
    // The items are kept in groups, which are joined here into one list of services. The exact
    // label keeps a row from matching when its text merely contains the words.
    const services = Object.values(items)
      .flat()
      .map(
        ({ label }): Service => [
          label,
          () =>
            page
              .locator('.list-row')
              .filter({ has: page.getByText(label, { exact: true }) })
              .click(),
        ],
      );
    faults.push(...(await faultsOf(page, id, services)));
  }
  expect(faults).toEqual([]);
});

test('the side menu, the search and links open their services', async ({ openApp }) => {
  test.setTimeout(240_000);
  const page = await openApp({ users: demoUser });
  await logIn(page);
  const ownWay = ['LIT_HOME_li', 'LIT_RATE_US_li', 'LIT_LOGOUT_li'];
  const entries = Object.entries(menuEntries)
    .filter(([id]) => !ownWay.includes(id))
    .map(
      ([id, { title }]): Service => [
        title,
        async () => {
          // The side menu is toggled, so it has to be closed when a service starts.
          await page.evaluate(() => fernlight.app.toggleSideMenu());
          await page.locator(`#${id}`).click();
        },
      ],
    );
  // The dashboard's labels have a test of their own. The others open here without their menu.
  const found = searchList.filter(({ action }) => !labels.includes(action));
  const results = found.map(
    ({ name, action }): Service => [
      name,
      () =>
        page.evaluate((wanted) => {
          // The module is taken from the app's own loader, so the code under test is the one that
          // is running. The import is only a type and loads nothing.
          const { performAction } = loader.modules[
            './src/shell/links/actions.ts'
          ] as typeof import('../../src/shell/links/actions.ts');
          performAction(wanted);
        }, action),
    ],
  );
  expect(await faultsOf(page, 'LandingPage', [...entries, ...results])).toEqual([]);
});
