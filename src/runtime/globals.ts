import type { Fernlight, GuiUtils, Loader, UiBase } from './namespace.ts';

declare global {
  /** For the container, the pages and the console. Modules import these from the namespace module. */
  var fernlight: Fernlight;
  var loader: Loader;
  var guiutils: GuiUtils;
  var uibase: UiBase;

  /**
   * The ID or name of an element. Wherever a screen's script needs one, the build looks for it in the page. Without the
   * `{}`, the compiler would forget the type's name.
   */
  type ElementId = string & {};
  interface Document {
    getElementById(id: ElementId): HTMLElement | null;
  }
}
