import { fernlight, publish } from '../runtime/namespace.ts';
import { askContainer } from './container.ts';

/** The container keeps the layout of each screen and gives it back at the next start. */
function setScreenMapping(layouts: Record<string, string>): void {
  askContainer('setScreenMapping', JSON.stringify(layouts));
}

/** Called by the container at launch. */
function setDeviceOrientation(orientation: string): void {
  fernlight.data.orientation = orientation;
}

const plugin = {
  setScreenMapping,
  setDeviceOrientation,
};
publish(fernlight.plugin, plugin);
declare module '../runtime/namespace.ts' {
  interface Plugin extends Published<typeof plugin> {}
}
