import { reportFault } from './fault.ts';
import { fernlight, isPublishedGlobal } from './namespace.ts';

// biome-ignore lint/suspicious/noExplicitAny: functions found by name take whatever their caller gives.
type AnyFunction = (...args: any[]) => any;

/**
 * Calls an extension point by name. Only a hook that returns false skips the step that it guards; a missing or failing
 * one doesn't.
 */
export function runHook(owner: object, name: string, ...args: unknown[]): boolean {
  const hook = (owner as Record<string, unknown>)[name];
  if (typeof hook !== 'function') return true;
  return guarded(`hook ${name}`, () => hook.apply(owner, args)) !== false;
}

/** Runs foreign code: what it throws goes to the console and no further. */
export function guarded<Result>(what: string, run: () => Result): Result | undefined {
  try {
    return run();
  } catch (error) {
    reportFault(what, error);
    return undefined;
  }
}

const appObjects = new Set(['fernlight', 'loader', 'guiutils', 'uibase']);

/**
 * The function behind a dotted name, such as "fernlight.app.common.hBack" or "common.hBack". Names can
 * come from outside, so only what the app itself has published is found.
 */
export function findFunction(name: string): AnyFunction | undefined {
  const path = name.split('.');
  const isGlobal = path.length > 1 ? appObjects.has(path[0]) : isPublishedGlobal(name);
  return memberAt(fernlight.app, path) ?? (isGlobal ? memberAt(globalThis, path) : undefined);
}

function memberAt(root: object, path: string[]): AnyFunction | undefined {
  let owner: object = root;
  for (const name of path.slice(0, -1)) {
    const next = Object.hasOwn(owner, name) ? (owner as Record<string, unknown>)[name] : undefined;
    if (typeof next !== 'object' || next === null) return undefined;
    owner = next;
  }
  const name = path[path.length - 1];
  const member = Object.hasOwn(owner, name) ? (owner as Record<string, unknown>)[name] : undefined;
  return typeof member === 'function' ? member.bind(owner) : undefined;
}
