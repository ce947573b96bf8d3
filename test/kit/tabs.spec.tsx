/*
 * Checks that Tabs shows the panel of the chosen tab, hides the one before, and calls the function
 * named in run with the new tab. The screen keeps the ids it is told in fernlight.app.seen, so the
 * final list covers taps and keys together.
 */
import { renderToString } from 'preact-render-to-string';
import { Tabs } from '../../src/kit/tabs/Tabs.tsx';
import { expect, test } from '../desk.ts';
import { addScreen, launch } from '../runtime/screens.ts';

const tabs = ['Own', 'Other', 'Mobile'].map((label) => ({ id: label, label, panel: `${label}_panel` }));

test('tabs show their panel by tap and by keyboard, and tell the screen of each change', async ({
  openApp,
}) => {
  const page = await openApp();
  await addScreen(page, 'Transfers', {
    body: renderToString(
      <>
        <Tabs label="Transfers" tabs={tabs} run="tabChanged" />
        {tabs.map(({ panel }, index) => (
          <p key={panel} id={panel} class={index > 0 ? 'dispnone' : ''}>
            {panel}
          </p>
        ))}
      </>,
    ),
    script: 'fernlight.app.seen = []; fernlight.app.tabChanged = (tab) => fernlight.app.seen.push(tab.id);',
  });
  await launch(page, 'Transfers');
  // Own is already selected, so this tap changes nothing and must not appear in the list.
  await page.getByRole('tab', { name: 'Own' }).tap();
  await page.getByRole('tab', { name: 'Other' }).tap();
  await expect(page.locator('#Other_panel')).toBeVisible();
  await expect(page.locator('#Own_panel')).toBeHidden();

  await page.getByRole('tab', { name: 'Other' }).focus();
  // From Other the first arrow leads to Mobile, the second wraps round to Own, and End jumps to
  // Mobile again.
  for (const key of ['ArrowRight', 'ArrowRight', 'End']) await page.keyboard.press(key);
  await expect(page.getByRole('tab', { selected: true })).toHaveText('Mobile');
  await expect(page.getByRole('tab', { selected: true })).toBeFocused();
  await expect(page.locator('#Mobile_panel')).toBeVisible();
  await expect
    .poll(() => page.evaluate(() => fernlight.app.seen))
    .toEqual(['Other', 'Mobile', 'Own', 'Mobile']);
});
