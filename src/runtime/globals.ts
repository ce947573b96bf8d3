import type { Fernlight, GuiUtils, Loader, UiBase } from './namespace.ts';

declare global {
  /** For the container, the pages and the console. Modules import these from the namespace module. */
  var fernlight: Fernlight;
  var loader: Loader;
  var guiutils: GuiUtils;
  var uibase: UiBase;
}
