/*
 * Puts small screens into the app to check what the runtime does for a page: scrolling, folding,
 * tabs, privileges, dragging, and loading a page from the bank. Each test adds its screen before
 * launching it, and most then call the runtime's functions directly in the page. State such as
 * privileges or a replaced request carrier is set through the global fernlight object.
 */
import { Button } from '../../src/kit/button/Button.tsx';
import { Field } from '../../src/kit/field/Field.tsx';
import { Screen } from '../../src/kit/page/Screen.tsx';
import { expect, test } from '../desk.ts';
import { addScreen, launch } from '../runtime/screens.ts';

const fields = Array.from({ length: 12 }, (_, index) => `field${index}`);

test('a long form scrolls between header and footer, also with the keyboard open', async ({ openApp }) => {
  const page = await openApp();
  await addScreen(page, 'Long', {
    body: (
      <Screen title="Long" footer={<Button run="goBack">Submit</Button>}>
        {fields.map((id) => (
          <Field key={id} id={id} label={id} />
        ))}
      </Screen>
    ),
  });
  await launch(page, 'Long');
  const inSight = async () => {
    for (const part of ['#header', '#footer', '#field7']) {
      // A ratio of 1 asks for the whole element, so a field half under the footer fails.
      await expect(page.locator(`.pt-page-current ${part}`)).toBeInViewport({ ratio: 1 });
    }
  };
  await page.locator('.pt-page-current #field7').tap();
  await inSight();
  // The smaller window plays the part of the open keyboard. The tapped field must come back into
  // sight without another tap.
  await page.setViewportSize({ width: 360, height: 340 });
  await inSight();
});

test('setting a screen up again changes nothing', async ({ openApp }) => {
  const page = await openApp();
  await addScreen(page, 'Boxes', {
    body: `
      <div class="cbox"><div class="cbox-title"><span class="tools"><a class="collapse">Fold</a></span></div>
        <div class="cbox-body">Details</div></div>
      <div class="tabsection"><ul class="tabs"><li class="current">One</li><li>Two</li></ul>
        <div class="tabcontent">First</div><div class="tabcontent dispnone">Second</div></div>`,
  });
  await launch(page, 'Boxes');
  await expect(page.getByText('Details')).toBeVisible();
  // The launch has set the boxes up already. If this second time added another handler, one click
  // would fold the box and unfold it again.
  await page.evaluate(() => uibase.handleStructures());
  await page.getByText('Fold').click();
  await expect(page.getByText('Details')).toBeHidden();
  await page.getByText('Two').click();
  await expect(page.getByText('Second')).toBeVisible();
  await expect(page.getByText('First')).toBeHidden();
});

test("a control that the customer may not use can't be used", async ({ openApp }) => {
  const page = await openApp();
  await addScreen(page, 'Limited', {
    body: '<button vylcontrolid="pay">Pay</button><button vylcontrolid="view">View</button><div vylcontrolid="pay">Offer</div>',
  });
  await launch(page, 'Limited');
  // Seen before the privileges apply, so that its absence later is due to them.
  await expect(page.getByText('Offer')).toBeVisible();
  await page.evaluate(() => {
    // With 0 the controls listed are the forbidden ones: "pay" is blocked and "view" is not.
    fernlight.data.previliges = {
      screensalwdordisalowd: 1,
      screens: ['*'],
      controlsalwdordisalowd: 0,
      controls: ['pay'],
    };
    fernlight.util.applyPreviliges();
  });
  // Both elements carry "pay", but a div can't be disabled as a button can, so it is hidden
  // instead.
  await expect(page.getByText('Pay')).toBeDisabled();
  await expect(page.getByText('View')).toBeEnabled();
  await expect(page.getByText('Offer')).toBeHidden();
});

test('an item moves to where it is dropped', async ({ openApp }) => {
  const page = await openApp();
  await addScreen(page, 'Order', {
    body: '<ul class="order"><li id="first">First</li><li>Second</li><li>Third</li></ul>',
  });
  await launch(page, 'Order');
  await expect(page.getByText('Third')).toBeVisible();
  await page.evaluate(() => fernlight.util.setDraggable('first', 'order', () => false));
  await page.getByText('First').dragTo(page.getByText('Third'));
  // Dropped on Third, the item lands in front of it, and the count below shows that it was moved
  // and not copied.
  await expect(page.locator('.order > li')).toHaveText(['Second', 'First', 'Third']);
  await expect(page.getByText('First')).toHaveCount(1);
});

test('a page that the app lacks comes from the bank, without code of its own', async ({ openApp }) => {
  const page = await openApp();
  await addScreen(page, 'Fresh', { missing: true, script: "fernlight.app.ran.push('own script');" });
  // The image's error handler and the inline script would each add a word to "ran", and the inline
  // one also names a script file. Only the script that the app has for this screen may leave its
  // mark.
  const sent = `<div id="scr_Fresh_main" class="rolepage" vylcontrolid="fresh">नमस्ते
    <img src="none.png" onerror="fernlight.app.ran.push('markup')"></div>
    <script>loader.jsfiles = ["../scripts/app/Fresh.js"]; fernlight.app.ran.push('inline');</script>`;
  // This must be in place before the launch, which asks for the page. Whatever is requested from
  // then on gets this file as its answer.
  await page.evaluate((file) => {
    fernlight.app.ran = [];
    fernlight.util.store('OTAREQUIRED', 'Y');
    fernlight.plugin.carryRequest = ({ answered }) => {
      const body = { fernlightOTAFileDownloadResponse: { file, fileName: 'Fresh_Phone_en.html' } };
      answered?.({ status: 'success', errors: [], body });
    };
  }, Buffer.from(sent).toString('base64'));
  await launch(page, 'Fresh');
  // The file travels as base64 of UTF-8, so the Hindi text comes out right only if its bytes are
  // decoded as UTF-8.
  await expect(page.locator('.pt-page-current #scr_Fresh_main[vylcontrolid=fresh]')).toHaveText('नमस्ते');
  await expect.poll(() => page.evaluate(() => fernlight.app.ran)).toEqual(['own script']);
});
