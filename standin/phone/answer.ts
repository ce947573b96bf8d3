import type { Services } from '../../src/bridge/services.ts';

// biome-ignore lint/suspicious/noExplicitAny: each service has fields of its own.
export type Request = Record<string, any>;

/** Runs a task after all that runs now. No timer: a test may have stopped the page's clock. */
export function later(run: () => void): void {
  const { port1, port2 } = new MessageChannel();
  port1.onmessage = () => {
    port1.close();
    run();
  };
  port2.postMessage('');
}

/** The oldest web views have no `structuredClone`. */
const copy =
  globalThis.structuredClone ?? (<Value>(value: Value): Value => JSON.parse(JSON.stringify(value)));

/** Calls a function of the app by its dotted name, as a container does: the app gets copies, not objects. */
export function callApp(name: string | undefined, ...values: unknown[]): void {
  if (!name) return;
  const path = name.split('.');
  const member = path.pop() as string;
  // biome-ignore lint/suspicious/noExplicitAny: the container knows the app only by names.
  const owner = path.reduce<any>((found, part) => found?.[part], window);
  owner?.[member]?.(...values.map((value) => (value === undefined ? undefined : copy(value))));
}

/** Makes a member that answers after its call has returned: what `handle` throws goes to the failure callback. */
export function service(handle: (request: Request) => unknown): (...texts: string[]) => void {
  return (...texts) => {
    const request: Request = JSON.parse(texts.find((text) => text.startsWith('{')) ?? '{}');
    later(async () => {
      let reply: unknown;
      try {
        reply = await handle(request);
      } catch (error) {
        callApp(request.failureCallback, { errorMessage: (error as Error).message });
        return;
      }
      callApp(request.successCallback, reply ?? {});
    });
  };
}

/** The same for a service whose request and reply the screens rely on. */
export function answers<Name extends keyof Services>(
  handle: (request: Services[Name]['request']) => Services[Name]['reply'] | Promise<Services[Name]['reply']>,
): (...texts: string[]) => void {
  return service(handle as (request: Request) => unknown);
}

/** A listener: its answers come when something happens, so the call itself gets none. */
export function listener(listen: (request: Request) => void): (text?: string) => void {
  return (text = '{}') => listen(JSON.parse(text));
}

/** Ends a listener before the call returns, so that one started right after it stays. */
export function listenerEnd(end: () => void): (...texts: string[]) => void {
  const confirm = service(() => {});
  return (...texts) => {
    end();
    confirm(...texts);
  };
}
