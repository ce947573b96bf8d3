import { fromBase64 } from '../../runtime/base64.ts';
import { isLoggedIn } from '../../runtime/server/mark.ts';

/*
 * What links, push notifications, promotions and the search may ask for. Names from outside only select a row here;
 * they never run. Areas add the rows that they offer.
 */
interface Row {
  open: () => void;
  beforeLogin: boolean;
}
const actions = new Map<string, Row>();

/** `beforeLogin` rows are for customers who haven't logged in, all others for those who have. */
export function offerActions(rows: Record<string, () => void>, { beforeLogin = false } = {}): void {
  for (const [name, open] of Object.entries(rows)) actions.set(name, { open, beforeLogin });
}

/** The name of an action as payloads carry it, in Base64. Undefined if that can't be read. */
export function actionName(text: unknown): string | undefined {
  try {
    return new TextDecoder('utf-8', { fatal: true }).decode(fromBase64(String(text)));
  } catch {
    return undefined;
  }
}

export function isOffered(name: string): boolean {
  return actions.has(name);
}

export function needsLogin(name: string): boolean {
  return actions.get(name)?.beforeLogin !== true;
}

/**
 * Performs the action with this name. Returns false if it doesn't belong here: before a login that it needs, or after
 * one.
 */
export function performAction(name: string): boolean {
  if (needsLogin(name) !== isLoggedIn()) return false;
  actions.get(name)?.open();
  return true;
}
