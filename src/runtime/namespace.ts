import { update } from './update.ts';

/**
 * The global objects through which the container, the pages and the screens reach the app.
 *
 * Every module adds what it publishes in its last lines. If code calls it here, its types belong there, too:
 *
 *     const util = { getFile, loadFile };
 *     publish(fernlight.util, util);
 *     declare module './namespace.ts' {
 *       interface Util extends Published<typeof util> {}
 *     }
 *
 * Screens replace some of these members while the app runs, so call such a member here, not through an import.
 */

/** An interface can extend a type only by a name. */
export type Published<Members> = Members;

export interface Data {}
export interface User {}
export interface Server {}
export interface Plugin {}
export interface Chart {}
export interface Gauge {}
export interface Util {}
export interface Validation {}
export interface Offline {}
export interface ListOfValues {}
export interface Workflow {}
export interface Iso {}
export interface Animation {}
export interface Template {}

/**
 * Operations and hooks, by the names that pages, links and the container know. Screens add theirs while the app runs.
 * Code imports what it calls.
 */
// biome-ignore lint/suspicious/noExplicitAny: whatever calls them only knows their names.
export type App = Record<string, any>;

export interface Fernlight {
  ver: string;
  data: Data;
  user: User;
  server: Server;
  def: object;
  ext: object;
  plugin: Plugin;
  chart: Chart;
  guage: Gauge;
  util: Util;
  val: Validation;
  app: App;
  offline: Offline;
  lov: ListOfValues;
  wf: Workflow;
  iso: Iso;
  animation: Animation;
  template: Template;
  keyValuePair: object;
}

export interface Loader {}
export interface GuiUtils {}
export interface UiBase {}

export const fernlight = {
  ver: '3.1',
  data: {},
  user: {},
  server: {},
  def: {},
  ext: {},
  plugin: {},
  chart: {},
  guage: {},
  util: {},
  val: {},
  app: { common: {}, upicommon: {} },
  offline: {},
  lov: {},
  wf: {},
  iso: {},
  animation: {},
  template: {},
  keyValuePair: {},
} as unknown as Fernlight;

export const loader = {} as Loader;
export const guiutils = {} as GuiUtils;
export const uibase = {} as UiBase;

update(globalThis, { fernlight, loader, guiutils, uibase });

/**
 * Puts a module's members on their part of the global object. Several modules and screens can have operations
 * under one name of the app, such as `DepositMenu`: they add up.
 */
export function publish(part: object, members: object): void {
  const known = part as Record<string, unknown>;
  for (const [name, member] of Object.entries(members)) {
    if (part === fernlight.app && isGroup(known[name]) && isGroup(member)) update(known[name], member);
    else known[name] = member;
  }
}

export const isGroup = (member: unknown): member is Record<string, unknown> =>
  typeof member === 'object' && member !== null && Object.getPrototypeOf(member) === Object.prototype;

const plainNames = new Set<string>();

/** Publishes plain global names, for the container and for screens that reach them without a prefix. */
export function publishGlobals(members: Record<string, unknown>): void {
  for (const name of Object.keys(members)) plainNames.add(name);
  update(globalThis, members);
}

export function isPublishedGlobal(name: string): boolean {
  return plainNames.has(name);
}
