import type { Page } from '@playwright/test';

/** A screen that only a test has. */
interface TestScreen {
  /** What its page shows. */
  body?: string;
  /** Its script. */
  script?: string;
  /** The page's answer waits for this. */
  after?: Promise<unknown>;
  missing?: boolean;
}

export async function addScreen(page: Page, id: string, screen: TestScreen = {}): Promise<void> {
  const list = `<script>loader.jsfiles = ["../scripts/app/${id}.js"];</script>`;
  await page.route(`**/${id}_Phone_en.html`, async (route) => {
    await screen.after;
    if (screen.missing) return route.fulfill({ status: 404 });
    return route.fulfill({
      body: `<div id="scr_${id}_main" class="rolepage">${screen.body ?? id}</div>${list}`,
    });
  });
  await page.route(`**/scripts/app/${id}.js`, (route) =>
    route.fulfill({ contentType: 'text/javascript', body: screen.script ?? '' }),
  );
  await page.evaluate((screenId) => fernlight.util.store(`${screenId}_portrait`, 'Phone'), id);
}

/** Opens a screen as a tap would. Does not wait for it. */
export function launch(page: Page, id: string, animation = 0): Promise<void> {
  return page.evaluate(([screenId, number]) => fernlight.util.launchScreen(screenId, number), [
    id,
    animation,
  ] as const);
}
