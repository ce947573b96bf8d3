import { publishGlobals } from '../../runtime/namespace.ts';
import { type Stored, store } from '../../runtime/store.ts';
import { update } from '../../runtime/update.ts';

/**
 * Who owns what screens share. The session's things are reset at every login screen and every logout. The customer's
 * go when the customer goes. The phone's stay.
 */
type Owner = 'session' | 'customer' | 'phone';

interface Belongings<Members = Record<string, unknown>> {
  /** Members of `Qzr`, with their start values. */
  members?: () => Members;
  /** Plain global names, with their start values. */
  globals?: () => Record<string, unknown>;
  /** Keys of the store. */
  keys?: (keyof Stored)[];
  /** Empties variables of the module, and ends what it has begun. */
  forget?: () => void;
}

const belongings: Record<Owner, Belongings[]> = { session: [], customer: [], phone: [] };
const phoneMembers = new Set<string>();

globalThis.Qzr ??= {} as typeof Qzr;

/**
 * Says, beside its module, who owns the shared things of an area, and gives them their start values. An area can
 * arrive while a session runs: values that others have already set stay. Returns `Qzr` with the types of these members.
 */
export function belongsTo<Members extends object>(owner: Owner, things: Belongings<Members>): Members {
  belongings[owner].push(things as Belongings);
  for (const [name, value] of Object.entries(things.members?.() ?? {})) {
    if (!Object.hasOwn(Qzr, name)) update(Qzr, { [name]: value });
    if (owner === 'phone') phoneMembers.add(name);
  }
  const globals = { ...things.globals?.() };
  for (const name of Object.keys(globals)) {
    if (Object.hasOwn(globalThis, name)) globals[name] = (globalThis as Record<string, unknown>)[name];
  }
  publishGlobals(globals);
  return Qzr as unknown as Members;
}

function resetBelongings(owner: Owner): void {
  for (const { members, globals, keys = [], forget } of belongings[owner]) {
    update(Qzr, members?.());
    update(globalThis, globals?.());
    for (const key of keys) store(key, undefined);
    forget?.();
  }
}

export function startSession(): void {
  resetBelongings('session');
}

/** Leaves nothing of a customer behind, whatever screens have put into `Qzr`. */
export function forgetAllOfCustomer(): void {
  for (const name of Object.keys(Qzr)) {
    if (!phoneMembers.has(name)) Reflect.deleteProperty(Qzr, name);
  }
  resetBelongings('session');
  resetBelongings('customer');
}
