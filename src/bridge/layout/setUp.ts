import { guiutils, publish, publishGlobals, uibase } from '../../runtime/namespace.ts';

/** What a page marks up by class or attribute. No screen of the app does, but a page that the bank sends may. */
const structures = '.cbox, .tabsection, .vmenu, .page-sidebar, [data-toggle], [data-title]';

/** Sets up the screen that has just been loaded. A second call changes nothing. */
function init(): void {
  if (document.querySelector(structures)) uibase.handleStructures();
  uibase.handleCalendar();
  guiutils.handleFernlightElements();
}

/** Opens or closes the panel in which a customer looks up a value. */
function toggleLov(): void {
  globalThis.toggleModal('lovModal');
}

publish(uibase, { init });
publishGlobals({ toggleLov });
declare module '../../runtime/namespace.ts' {
  interface UiBase {
    init(): void;
  }
}
