/*
 * Puts a simulated phone around the app in a Playwright page. An init script sets `Android`,
 * `NSService` and `phone` on `window`; the app calls the first two, and a test drives the third.
 * Most requests arrive as JSON text and are answered by calling the global function whose dotted
 * name the request gives. SQL leaves the page through an exposed function and runs in sql.js
 * databases held by the test process. State inside the page starts afresh at each load, while
 * those databases stay.
 */
import type { Page } from '@playwright/test';
import initSqlJs, { type Database, type SqlValue } from 'sql.js';

/*
 * A container built by `src/bridge/CONTAINER.md` alone, for an app that may not rely on more. It has few members, keeps to
 * the letter of the page, and doesn't answer what it doesn't know.
 */

interface Options {
  device: 'ANDROID' | 'IOS';
  /** The phone's identity, by which the bank knows it. */
  id: string;
}

/** Opens the app in this container. The databases outlive a restart of the app. */
export async function openBareContainer(page: Page, address: string, options: Options): Promise<void> {
  await page.exposeFunction('runSql', await openDatabases(options.device));
  // An empty script is served in place of this one, so nothing in it can add to the members set
  // below or replace them.
  await page.route('**/standin/phone.js', (route) =>
    route.fulfill({ contentType: 'text/javascript', body: '' }),
  );
  // Playwright sends the function as source text and runs it again at each navigation, so
  // `beContainer` can use its argument and browser globals but nothing from this module. It must
  // be registered before `goto`.
  await page.addInitScript(beContainer, options);
  await page.goto(address);
}

/**
 * Comes in two shapes: a whole statement in `executeQuery`, or a bare verb there with `tableName`
 * and the other parts beside it.
 */
interface SqlRequest {
  databaseName: string;
  executeQuery: string;
  tableName?: string;
  columns?: string | string[];
  selection?: string;
  whereClause?: string;
  selectionArgs?: SqlValue[];
}

/**
 * The returned function keeps the databases in its closure and creates each on first use. An error
 * thrown here rejects the page's `runSql` promise, which `later` turns into a call of
 * `failureCallback`.
 */
async function openDatabases(device: Options['device']) {
  const engine = await initSqlJs();
  const databases: Record<string, Database> = {};
  return ({ databaseName, executeQuery, selectionArgs = [], ...parts }: SqlRequest) => {
    databases[databaseName] ??= new engine.Database();
    const { tableName, columns = '*', selection, whereClause } = parts;
    // `SELECT` with table `T`, columns `['A', 'B']` and selection `A = ?` becomes `SELECT A,B FROM
    // T WHERE A = ?`. With no condition the clause is empty and the statement covers the whole
    // table.
    const where = selection || whereClause ? `WHERE ${selection || whereClause}` : '';
    const whole: Record<string, string> = {
      SELECT: `SELECT ${columns} FROM ${tableName} ${where}`,
      DELETE: `DELETE FROM ${tableName} ${where}`,
    };
    const isRead = /^SELECT/.test(executeQuery);
    if (device === 'ANDROID' && isRead && !tableName) throw new Error('Android reads by parts');
    if (device === 'IOS' && tableName) throw new Error('iOS takes whole statements');
    // Android binds every value of a condition as text.
    const values = tableName ? selectionArgs.map(String) : selectionArgs;
    // Only an `executeQuery` that is exactly `SELECT` or `DELETE` is looked up; a longer statement
    // finds no entry and is used as it stands.
    const statement = databases[databaseName].prepare(whole[executeQuery] ?? executeQuery, values);
    const rows = [];
    // Preparing doesn't execute, so writes need this loop too: their first step does the work and
    // yields no row.
    while (statement.step()) rows.push(statement.getAsObject());
    statement.free();
    if (!isRead) return { sqlResult: 'success' };
    // Android gets the rows as JSON text, iOS as an array.
    return { sqlResult: device === 'ANDROID' ? JSON.stringify(rows) : rows };
  };
}

/** Runs in the page, before the app. */
function beContainer({ device, id }: Options): void {
  // biome-ignore lint/suspicious/noExplicitAny: a container knows the app, and its requests, only by names.
  type Any = any;
  const receivedSms: { text: string }[] = [];
  let isListening = false;
  let idleTimer: Any;
  let notifications: Any;

  // `fernlight.util.launchScreen` is walked to `window.fernlight.util`, and `launchScreen` is
  // called on that owner, so `this` is kept. A missing owner or function throws.
  const call = (path: string, ...values: unknown[]): void => {
    const names = path.split('.');
    const name = names.pop()!;
    names.reduce((owner: Any, member) => owner[member], window)[name](...values);
  };
  /** A member that answers later. */
  const later = (answer: (request: Any) => unknown) => (text: string) => {
    // Parsed before the promise starts, so malformed text throws straight to the caller rather
    // than reaching `failureCallback`.
    const request = JSON.parse(text);
    void Promise.resolve(request)
      .then(answer)
      .then((reply) => request.successCallback && call(request.successCallback, reply ?? {}))
      .catch(() => request.failureCallback && call(request.failureCallback, {}));
  };
  const returns = (text: string | null) => () => text;
  const ignores = () => {};

  async function callBank(envelope: string, record: string): Promise<void> {
    const answer = await fetch('/middleware', { method: 'POST', body: envelope });
    // The header holds a URI-encoded JSON array of texts; without it the list is empty. Each text
    // is recorded even when nobody listens, and is handed over before the bank's response.
    for (const text of JSON.parse(decodeURIComponent(answer.headers.get('x-sms') ?? '[]'))) {
      receivedSms.push({ text });
      if (isListening) call('fernlight.plugin.smsReceive', 'MAVROB', text);
    }
    const response = await answer.json();
    call('fernlight.plugin.nativeServerCallback', { response, serverInfo: JSON.parse(record) });
  }

  const sim = { displayName: 'SIM', icc_id: '8991', imei: '35', slot: 0, subscriptionId: '1' };
  // An unknown action gets a promise that never settles, so neither callback is called.
  const library = (request: Any): unknown => {
    const answers: Record<string, object> = {
      getChallenge: { challenge: '2.3-v1.8|a', Challenge: '2.3-v1.8|a' },
      getToken: { hmac: 'hmac' },
      registration: { hmac: 'hmac' },
    };
    return answers[request.action] ?? new Promise(() => {});
  };

  const both = {
    // The timeout lets the app's own call return before `launchScreen` runs.
    loadFirstPage: () => void setTimeout(() => call('fernlight.util.launchScreen', 'SignUp')),
    getSettingsValue: returns(null),
    initLocalStorage: () => {
      for (const key of ['DEVICEID', 'HASHKEY1', 'HASHKEY2']) {
        call('fernlight.plugin.store', `PLUGIN.${key}`, id);
      }
    },
    getDeviceType: returns(device),
    getAppVersion: returns('1.0.0'),
    getScreenMap: returns(''),
    closeWebview: ignores,
    nativeCallServer: callBank,
    login: callBank,
    refreshServerNonce: later(() => ({ serverNonce: 'nonce' })),
    storagePlugin: later((request) => (window as Any).runSql(request)),
    getDeviceInformation: later(() => ({ osVersion: '17.2', connectionType: 'MOBILE' })),
    // Nothing counts down here: the request is kept until `fireIdleTimer` answers it. After
    // `stopIdleTimeout` there is none to answer, and firing throws.
    appIdleTimeout: (text: string) => {
      idleTimer = JSON.parse(text);
    },
    stopIdleTimeout: () => {
      idleTimer = undefined;
    },
  };
  const android = {
    getBuildversion: returns('14'),
    getSubscriptionInfo: later(() => [sim]),
    sendSMSBySId: later(() => ({ isAndroid10Above: true })),
    startSMSReceiveListener: () => {
      isListening = true;
    },
  };
  // These members also go on `window.Android`, whichever device is chosen.
  const iphone = {
    checkSIMAvailability: later(() => ({ SIM_AVAILABLE: 'Y', simDetails: [sim] })),
    sendSms: later(() => ({ iOS_VERSION: '17.2', UPI_STATUS: '1' })),
    upiPayment: later(library),
    startNotificationListener: (text: string) => {
      notifications = JSON.parse(text);
    },
  };

  Object.assign(window, {
    Android: { ...both, ...(device === 'ANDROID' ? android : iphone) },
    NSService: { nativeServiceExt: later(library) },
    phone: {
      receivedSms,
      fireIdleTimer: () => call(idleTimer.successCallback, { message: 'Timer Exceeded' }),
      // On iOS the app must have called `startNotificationListener` first, since its callback
      // receives the payload; Android uses a fixed function name.
      push: (payload: object) => {
        const params = JSON.stringify(payload);
        if (device === 'ANDROID') call('fernlight.plugin.notify', 'News', true, params);
        else call(notifications.successCallback, { params });
      },
    },
  });
}
