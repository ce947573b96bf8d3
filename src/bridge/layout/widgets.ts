import type { ElementDefinition } from '../../runtime/definition.ts';
import { fernlight, guiutils, publish } from '../../runtime/namespace.ts';

/** Starts what an element's definition asks for beyond the browser's own control. */
function startWidget(definition: ElementDefinition, htmlId: string): void {
  const element = document.getElementById(htmlId);
  if (!element) return;
  const { id, dtyp, contextmenuid, autocomplete } = definition;
  if (element.matches('input') && ['DATE', 'DATETIME', 'TIME'].includes(dtyp ?? '')) {
    guiutils.initCalendar(id, htmlId);
  }
  if (contextmenuid) guiutils.initContextMenu(id, htmlId);
  if (autocomplete === 'Y') guiutils.initDropdown(id, htmlId);
}

/** Starts the widgets of the screen's fields. */
function handleFernlightElements(): void {
  for (const definition of Object.values(fernlight.data.scrmetadata.elmsmap)) {
    startWidget(definition, definition.id);
  }
  document.addEventListener('change', markChosen);
  markChosen();
}

/** The label around a chosen radio carries the class "checked"; screens read it. */
function markChosen(): void {
  for (const radio of document.querySelectorAll<HTMLInputElement>('label > input[type=radio]')) {
    radio.parentElement!.classList.toggle('checked', radio.checked);
  }
}

/** Starts the widgets of a list's newest row. */
function initRow(containerId: string): void {
  const container = fernlight.data.scrmetadata.containersmap[containerId];
  for (const definition of container.elms) {
    startWidget(definition, `${definition.id}_${container.pagerows - 1}`);
  }
}

publish(guiutils, { handleFernlightElements });
publish(fernlight.util, { initRow });
declare module '../../runtime/namespace.ts' {
  interface GuiUtils {
    handleFernlightElements(): void;
  }
  interface Util {
    initRow(containerId: string): void;
  }
}
