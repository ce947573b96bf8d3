import type { ElementDefinition } from '../../runtime/definition.ts';
import { fernlight, guiutils, publish } from '../../runtime/namespace.ts';
import { populateDropdown } from '../../runtime/page/options.ts';

interface Choice {
  value: string;
  description: string;
}

/** A drop-down is the phone's own. It gets a filter field above it if its definition asks for one. */
function initDropdown(elementId: string, htmlId: string): void {
  const definition = fernlight.data.scrmetadata.elmsmap[elementId];
  if (definition?.autocomplete === 'Y') guiutils.autocomplete(definition, htmlId);
}

/** Fills a drop-down with its choices and lets the customer narrow them by typing. */
function autocomplete({ options = [] }: Partial<ElementDefinition>, htmlId: string): void {
  const select = document.getElementById(htmlId) as HTMLSelectElement | null;
  if (!select || document.getElementById(`${htmlId}_filter`)) return;
  const filter = document.createElement('input');
  filter.id = `${htmlId}_filter`;
  filter.type = 'search';
  filter.placeholder = 'Type to filter...';
  filter.setAttribute('aria-controls', htmlId);
  filter.setAttribute('aria-label', filter.placeholder);
  filter.addEventListener('input', () => fill(select, filterChoices(options, filter.value)));
  select.before(filter);
  fill(select, options);
}

/** The choices in which the customer can read the typed text. */
export function filterChoices(options: Choice[], typed: string): Choice[] {
  const wanted = typed.trim().toLowerCase();
  return options.filter(({ value, description }) =>
    `${description}, ${value}`.toLowerCase().includes(wanted),
  );
}

/** The selected choice stays if the customer still sees it; otherwise the first remaining one replaces it. */
function fill(select: HTMLSelectElement, options: Choice[]): void {
  const chosen = select.value;
  const entries = options.map(({ value, description }) => ({ val: value, desc: description }));
  populateDropdown(select, entries.length > 0 ? entries : [{ val: '', desc: 'No results' }]);
  if (options.some(({ value }) => value === chosen)) select.value = chosen;
  else select.dispatchEvent(new Event('change', { bubbles: true }));
}

// Choices with pictures are radio buttons, which need no start.
const widgets = { initDropdown, autocomplete, initImageAndText: (): void => {} };
publish(guiutils, widgets);
declare module '../../runtime/namespace.ts' {
  interface GuiUtils extends Published<typeof widgets> {}
}
