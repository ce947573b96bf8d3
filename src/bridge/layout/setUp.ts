import { guiutils, publish, publishGlobals, uibase } from '../../runtime/namespace.ts';
import { listenToPointer } from './tooltip.ts';

/** Sets up the screen that has just been loaded. A second call changes nothing. */
function init(): void {
  uibase.handleCboxTools();
  listenToPointer();
  uibase.handleAccordions();
  uibase.handleMenus();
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
