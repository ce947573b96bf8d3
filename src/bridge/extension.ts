import { fernlight, publish } from '../runtime/namespace';

/** Hands the container an action of its extension service. Answers go to the functions that it names. */
function nativeServiceExt(request: object): void {
  globalThis.NSService.nativeServiceExt(JSON.stringify(request));
}

const plugin = { nativeServiceExt };
publish(fernlight.plugin, plugin);
type Published = typeof plugin;
declare module '../runtime/namespace' {
  interface Plugin extends Published {}
}
