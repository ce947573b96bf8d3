import { readText } from './files.ts';
import { guarded } from './hooks.ts';
import { fernlight, loader, publish } from './namespace.ts';
import { showStartFailure } from './startFailure.ts';
import { retrieve, storeForRun, storeNamed } from './store.ts';

/** A kind of device, with its screen size at the standard density. */
interface DeviceGroup {
  name: string;
  width: number;
  height: number;
  orientation: string;
}

/** Layout ids by screen, device group and orientation. */
type LayoutMapping = Record<string, Record<string, Record<string, string>>>;

export const settingsFile = 'appconfig/Settingsdata.json';

const standardppi = 160;

/** The languages of the messages. On a phone set to another one, they are in English. */
const languages = ['en', 'hi'];

/** The current attempt to read the definition files. Late files of a failed one don't count. */
let tries = 0;

/** Reads the customer's settings, then the definition files. The last file to arrive opens the app. */
function loadProjectDetails(): void {
  const { data } = fernlight;
  tries += 1;
  const current = tries;
  data.loadUserSettings();
  data.contents = {};
  const files = {
    interfaces: 'Interfaces.json',
    messages: `Messages_${fernlight.user.language}.json`,
    lits: `LITCodes_${fernlight.user.language}.json`,
    los: 'LayoutMapping.json',
    devices: 'DeviceGroups.json',
  };
  data.nooffiles = Object.keys(files).length;
  for (const [id, name] of Object.entries(files)) {
    const file = { id, path: `${data.projdefpath}/${name}` };
    fernlight.util.loadFile(
      file,
      (...loaded) => current === tries && data.loadFileSuccess(...loaded),
      () => current === tries && data.loadFileFail(),
    );
  }
}

function loadFileSuccess(id: string, text: string): void {
  const { data } = fernlight;
  const content = JSON.parse(text);
  data.contents[id] = id === 'los' ? content : content[id];
  data.nooffiles -= 1;
  if (data.nooffiles !== 0) return;
  fernlight.util.getLayoutMapping();
  data.setProjectDetails();
  const services = data.contents.interfaces as { name?: string }[];
  // Services with rules of their own are rare. The rules must be there before the first request.
  if (services.some(({ name }) => name)) data.loadInterfaces();
  loader.launch();
}

function loadFileFail(): void {
  showStartFailure(fernlight.data.loadProjectDetails);
}

/** Makes the loaded content available to the rest of the runtime. */
function setProjectDetails(): void {
  const { data } = fernlight;
  data.messages = data.contents.messages as typeof data.messages;
  data.lits = data.contents.lits as typeof data.lits;
  data.dfltdecimals = 2;
  data.ccys = {};
  data.dataJsonFilePath = 'data/';
  data.styleResourcePath = 'styles/';
}

function loadUserSettings(): void {
  const { plugin, user, util } = fernlight;
  user.dateformat = util.userDateFormat() || 'dd-MMM-yyyy';
  user.timeformat = plugin.userTimeFormat() || '';
  user.datetimeformat = util.userDateTimeFormat();
  user.amountformat = '';
  // A container that lacks these must neither keep the app from starting nor garble its amounts.
  user.language = languages.find((language) => plugin.language()?.startsWith(language)) ?? 'en';
  user.numbermask = plugin.numberMask() || 'LAKH';
  user.decimalseperator = plugin.decimalSeparator() === ',' ? ',' : '.';
  user.thousandseperator = user.decimalseperator === '.' ? ',' : '.';
  user.theme = plugin.getCurrentTheme();
  // Containers write it as a text, which may be empty.
  user.enableanimations = String(retrieve('ENABLEANIMATIONS')) !== 'false';
  user.encryptionkey = retrieve('ENCRYPTIONKEY') ?? '';
  user.sslPinning = retrieve('SSLPINNING') ?? '';
  fernlight.data.defaultauth = retrieve('DEFAULTAUTHORIZATION') ?? '';
  user.sendLog = retrieve('FERNLIGHTSENDLOG') || 'N';
  user.logLevel = retrieve('FERNLIGHTLOGGINGLEVEL') || 'D';
  user.getLogLines = retrieve('NOOFLOGLINES') || '100';
  util.initLog(user.logLevel);
  user.trackLocation = retrieve('TRACKLOCATION') ?? '';
}

/** Chooses the device group closest to this screen and stores the layout of every screen for it. */
function getLayoutMapping(): void {
  const { plugin, util, data } = fernlight;
  const density = Number(plugin.getPPI()) / util.standardppi;
  const [width, height] = String(plugin.getScreenSize())
    .split('X')
    .map((pixels) => Math.round(Number(pixels) / density));
  const group = closestGroup(data.contents.devices as DeviceGroup[], width, height);
  storeForRun('ORIENTATION', group?.orientation ?? '');

  const mapping = data.contents.los as LayoutMapping;
  const layouts: Record<string, string> = {};
  for (const screenId in mapping) {
    const byOrientation = (group && mapping[screenId][group.name]) ?? {};
    for (const orientation in byOrientation) {
      const key = `${screenId}_${orientation}`;
      layouts[key] = byOrientation[orientation];
      storeNamed(key, layouts[key]);
    }
  }
  plugin.setScreenMapping(layouts);
}

function closestGroup(groups: DeviceGroup[], width: number, height: number): DeviceGroup | undefined {
  const distance = (group: DeviceGroup) => Math.abs(width - group.width) + Math.abs(height - group.height);
  return groups.reduce<DeviceGroup | undefined>(
    (closest, group) => (closest && !(distance(group) < distance(closest)) ? closest : group),
    undefined,
  );
}

/** First step of the app, once the start page is ready. */
async function startApp(): Promise<void> {
  fernlight.data.scrdefpath = '../screens/definitions';
  fernlight.data.projdefpath = '../screens/appconfig';
  // Reads the file in the background. Only after a logout does the app have to wait for it.
  const settings = await readText(settingsFile);
  guarded('start', () => fernlight.plugin.initializeStorage(settings ?? undefined));
}

/** Asks the container for the first screen. */
function launch(): void {
  globalThis.Android.loadFirstPage();
}

const data = { loadProjectDetails, loadFileSuccess, loadFileFail, setProjectDetails, loadUserSettings };
const util = {
  getLayoutMapping,
  standardppi,
  getScreenWidth: (): number => window.innerWidth,
  getScreenHeight: (): number => window.innerHeight,
};
publish(fernlight.data, data);
publish(fernlight.util, util);
publish(loader, { launch, loaded: startApp });

declare module './namespace.ts' {
  interface Util extends Published<typeof util> {}
  interface Data extends Published<typeof data> {
    scrdefpath: string;
    projdefpath: string;
    contents: Record<string, unknown>;
    nooffiles: number;
    dfltdecimals: number;
    /** The currencies whose decimals differ from the default. */
    ccys: Record<string, { decimals: number }>;
    dataJsonFilePath: string;
    styleResourcePath: string;
    defaultauth: string;
    /** "ANDROID" or "IOS". */
    devicetype: string;
    orientation: string;
  }
  interface User {
    dateformat: string;
    timeformat: string;
    datetimeformat: string;
    amountformat: string;
    decimalseperator: string;
    thousandseperator: string;
    numbermask: string;
    theme: string;
    language: string;
    enableanimations: boolean;
    encryptionkey: string;
    sslPinning: string;
    sendLog: string;
    logLevel: string;
    getLogLines: string;
    trackLocation: string;
  }
  interface Loader {
    launch(): void;
    /** The start of the app, until the first screen load: from then on whether a load is complete. */
    loaded: boolean | (() => void);
  }
}
