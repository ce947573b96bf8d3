import { fernlight, publish } from '../runtime/namespace.ts';

/** The one answer to the question which kind of phone this is. */
export function isIOS(): boolean {
  return fernlight.data.devicetype === 'IOS';
}

// biome-ignore lint/suspicious/noExplicitAny: card flows keep values of their own here.
const globals: Record<string, any> = {
  get deviceType() {
    return isIOS() ? 'IOS' : 'ANDROID';
  },
};

const app = { globals };
publish(fernlight.app, app);
type Published = typeof app;
declare module '../runtime/namespace.ts' {
  interface App extends Published {}
}
