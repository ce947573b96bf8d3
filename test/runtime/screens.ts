import type { Page } from '@playwright/test';
import type { VNode } from 'preact';
import { render } from '../../tools/build/render.ts';

/** A screen that only a test has. */
interface TestScreen {
  /** What its page shows, as markup or as a page file declares it. */
  body?: string | VNode;
  /** Its script. */
  script?: string;
  /** The page's answer waits for this. */
  after?: Promise<unknown>;
  missing?: boolean;
}

export async function addScreen(page: Page, id: string, screen: TestScreen = {}): Promise<void> {
  const { body = id } = screen;
  const { markup, facts } = typeof body === 'string' ? { markup: body, facts: undefined } : render(id, body);
  const list = `<script>loader.jsfiles = ["../scripts/app/${id}.js"];</script>`;
  const isWhole = markup.includes(`id="scr_${id}_main"`);
  const content = isWhole ? markup : `<div id="scr_${id}_main" class="rolepage">${markup}</div>`;
  await page.route(`**/${id}_Phone_en.html`, async (route) => {
    await screen.after;
    if (screen.missing) return route.fulfill({ status: 404 });
    return route.fulfill({ body: content + list });
  });
  await page.route(`**/scripts/app/${id}.js`, (route) =>
    route.fulfill({ contentType: 'text/javascript', body: screen.script ?? '' }),
  );
  await page.route(`**/definitions/${id}_Phone.json`, (route) =>
    facts ? route.fulfill({ json: facts.definition }) : route.fulfill({ status: 404 }),
  );
  await page.evaluate((screenId) => {
    const { storeNamed } = loader.modules[
      './src/runtime/store.ts'
    ] as typeof import('../../src/runtime/store.ts');
    storeNamed(`${screenId}_portrait`, 'Phone');
  }, id);
}

/** Opens a screen as a tap would. Does not wait for it. */
export function launch(page: Page, id: string, animation = 0): Promise<void> {
  return page.evaluate(([screenId, number]) => fernlight.util.launchScreen(screenId as ScreenId, number), [
    id,
    animation,
  ] as const);
}
