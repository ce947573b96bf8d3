import { guiutils, publish, uibase } from '../../runtime/namespace';

/** Sets up the screen that has just been loaded. Doing so again changes nothing. */
function init(): void {
  uibase.handleCboxTools();
  uibase.handleAccordions();
  uibase.handleMenus();
  uibase.handleCalendar();
  guiutils.handleFernlightElements();
}

publish(uibase, { init });
declare module '../../runtime/namespace' {
  interface UiBase {
    init(): void;
  }
}
