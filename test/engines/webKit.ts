/*
 * Drives WebKit over HTTP through its WebDriver, on a virtual X display. The display and the
 * driver run from the start until close, while the browser is started anew by each open. An open
 * has to come first, because it makes the session that run, tap, type and takePicture name in
 * their requests. It also leaves the driver inside the phone's frame, so that later scripts and
 * taps apply to the app and not to the page around it.
 */
import { execFileSync, spawn } from 'node:child_process';
import { setTimeout } from 'node:timers/promises';
import { type Engine, phoneSize } from './engine.ts';

/** The engine of every iPhone, as Debian ships it, on a screen of its own. */
export async function openWebKit(number: number): Promise<Engine> {
  // The number keeps parallel workers apart: worker 3 gets display :103 and port 24003.
  const display = `:${100 + number}`;
  const port = 24_000 + number;
  const screen = spawn('Xvfb', [display, '-screen', '0', '1000x900x24'], { stdio: 'ignore' });
  const env = {
    ...process.env,
    DISPLAY: display,
    WEBKIT_DISABLE_COMPOSITING_MODE: '1',
    WEBKIT_DISABLE_SANDBOX_THIS_IS_DANGEROUS: '1',
  };
  const driver = spawn('WebKitWebDriver', [`--port=${port}`], { env, stdio: 'ignore' });
  // If the run ends without a close, the two processes would otherwise outlive it.
  process.once('exit', () => {
    driver.kill();
    screen.kill();
  });

  // WebDriver wraps answers and errors alike in "value", so the error is looked for there and not
  // in the HTTP status. Without a body JSON.stringify gives undefined, and fetch sends none.
  const send = async (method: string, path: string, body?: object) => {
    const address = `http://127.0.0.1:${port}/session${path}`;
    const signal = AbortSignal.timeout(20_000);
    const { value } = await (await fetch(address, { method, body: JSON.stringify(body), signal })).json();
    if (value?.error) throw new Error(`${value.error}: ${value.message}`);
    return value;
  };
  const browserOptions = { binary: findBrowser(), args: ['--automation'] };
  const capabilities = { alwaysMatch: { 'webkitgtk:browserOptions': browserOptions } };
  let session = '';
  const ask = (path: string, body: object) => send('POST', session + path, body);
  // The script must be a single expression, as "return" is put in front of it.
  const run = (script: string) => ask('/execute/sync', { script: `return ${script}`, args: [] });
  const act = (type: string, actions: object[]) =>
    ask('/actions', { actions: [{ type, id: type, actions }] });
  const closeBrowser = async () => {
    if (session) await send('DELETE', session);
    session = '';
  };

  return {
    async open(address) {
      // A browser that has held many phones runs out of memory.
      await closeBrowser();
      session = `/${(await untilItAnswers(() => send('POST', '', { capabilities }))).sessionId}`;
      await ask('/window/rect', { width: 1000, height: 900, x: 0, y: 0 });
      // No window is as narrow as a phone, so the app runs in the frame that it has on a desk.
      const desk = new URL('/standin/desk.html', address);
      // The app's query, with its phone, device and users, moves to the page that holds the frame.
      desk.search = new URL(address).search;
      await ask('/url', { url: desk.href });
      const { width, height } = phoneSize;
      // This has to come before the switch to the frame, after which scripts no longer see the
      // element that holds it.
      await run(`document.getElementById('phone').style.cssText =
        'position:fixed;left:0;top:0;width:${width}px;height:${height}px;margin:0;padding:0;border:0;border-radius:0'`);
      await ask('/frame', { id: await ask('/element', { using: 'css selector', value: '#phone' }) });
    },
    run,
    async tap(x, y) {
      await act('pointer', [
        { type: 'pointerMove', duration: 0, x: Math.round(x), y: Math.round(y) },
        { type: 'pointerDown', button: 0 },
        { type: 'pointerUp', button: 0 },
      ]);
    },
    async type(text) {
      // All at once, a digit could overtake the step to its box.
      for (const value of text) {
        await act('key', [
          { type: 'keyDown', value },
          { type: 'keyUp', value },
        ]);
      }
    },
    takePicture: async () => Buffer.from(await send('GET', `${session}/screenshot`), 'base64'),
    async close() {
      // An error here is dropped so that the driver and the display are stopped in any case.
      await closeBrowser().catch(() => {});
      driver.kill();
      screen.kill();
    },
  };
}

/**
 * No shell is involved, so find itself gets the patterns with their asterisks. Of several matches
 * the first one printed is taken.
 */
function findBrowser(): string {
  const found = execFileSync('find', ['/usr/lib', '-name', 'MiniBrowser', '-path', '*webkit2gtk*']);
  return found.toString().split('\n')[0];
}

/** The driver takes a moment to start. */
async function untilItAnswers<Answer>(ask: () => Promise<Answer>): Promise<Answer> {
  for (let time = 0; ; time += 1) {
    try {
      return await ask();
    } catch (error) {
      // After 50 waits of 200 ms, about ten seconds, the last error is passed on.
      if (time === 50) throw error;
      await setTimeout(200);
    }
  }
}
