import { fernlight, publish } from '../namespace.ts';

export interface Option {
  val: string;
  desc: string;
}

/** Replaces the options of a drop-down. */
export function populateDropdown(select: HTMLSelectElement, options: Option[]): void {
  select.replaceChildren(...options.map(({ val, desc }) => new Option(desc, val)));
}

/** Adds entries to a read-only choice: a list whose entries carry their code as an attribute. */
function populateROSelect(list: HTMLElement, options: Option[]): void {
  const first = list.firstElementChild;
  options.forEach(({ val, desc }, index) => {
    const entry = document.createElement('dd');
    entry.id = `${list.id}_${index}`;
    entry.className = first?.className ?? '';
    entry.setAttribute('value', val);
    entry.textContent = desc;
    list.append(entry);
  });
}

publish(fernlight.util, { populateDropdown, populateROSelect });
