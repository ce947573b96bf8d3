import { createRequire } from 'node:module';
import { join } from 'node:path';
import { setTimeout } from 'node:timers/promises';
import { type Engine, phoneSize } from './engine.ts';
import { oldChromiumFolder } from './install.ts';

/** What is used of the library that drives it, which has no types. */
interface Page {
  goto(address: string): Promise<void>;
  setBypassCSP(isOn: boolean): Promise<void>;
  evaluate(script: string): Promise<unknown>;
  screenshot(): Promise<Buffer>;
  close(): Promise<void>;
  touchscreen: { tap(x: number, y: number): Promise<void> };
  keyboard: { type(text: string): Promise<void> };
}

/** The oldest Chromium that the app runs in. */
export async function openOldChromium(): Promise<Engine> {
  const puppeteer = createRequire(join(oldChromiumFolder, 'package.json'))('puppeteer-core');
  const browser = await puppeteer.launch({
    executablePath: join(oldChromiumFolder, 'browser/chromium'),
    args: [
      '--no-sandbox',
      '--headless',
      '--no-zygote',
      '--disable-dev-shm-usage',
      '--use-gl=swiftshader',
      '--hide-scrollbars',
      // For the database engine of the phone's stand-in.
      '--js-flags=--experimental-wasm-bigint',
    ],
    defaultViewport: { ...phoneSize, isMobile: true, hasTouch: true },
  });
  let page: Page | undefined;
  let lastTap = 0;
  return {
    async open(address) {
      await page?.close();
      page = (await browser.newPage()) as Page;
      // It has no word for the engine's right in a content security policy.
      await page.setBypassCSP(true);
      await page.goto(address);
    },
    run: (script) => page!.evaluate(script),
    async tap(x, y) {
      // Sooner it would be a double tap.
      await setTimeout(lastTap + 550 - Date.now());
      await page!.touchscreen.tap(x, y);
      lastTap = Date.now();
    },
    type: (text) => page!.keyboard.type(text),
    takePicture: () => page!.screenshot(),
    close: () => browser.close(),
  };
}
