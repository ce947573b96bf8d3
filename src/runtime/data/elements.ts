import { fernlight, publish } from '../namespace.ts';
import { markLanguage } from '../page/language.ts';
import { asText } from '../values.ts';

/** How the value of one kind of page element is read and written. What was written reads back the same. */
interface ElementKind {
  read(element: never): string;
  write(element: never, text: string): void;
}

const hasValue: ElementKind = {
  read: (element: HTMLInputElement) => String(element.value),
  write: (element: HTMLInputElement, text) => {
    element.value = text;
  },
};

const hasText: ElementKind = {
  read: (element: HTMLElement) => element.textContent ?? '',
  write: (element: HTMLElement, text) => {
    // Repainting a list changes few of its texts, and writing the others costs time.
    if (element.textContent === text) return;
    element.textContent = text;
    markLanguage(element, text);
  },
};

const checkbox: ElementKind = {
  read: (box: HTMLInputElement) => box.getAttribute(box.checked ? 'checkedval' : 'uncheckedval') ?? '',
  write: (box: HTMLInputElement, text) => {
    box.checked = text !== '' && text === box.getAttribute('checkedval');
  },
};

/** The stored half of a date field. The next element shows the date as text. */
const dateField: ElementKind = {
  read: (input: HTMLInputElement) => input.nextElementSibling?.firstChild?.nodeValue ?? '',
  write: (input: HTMLInputElement, text) => {
    input.value = text;
    if (input.nextElementSibling) input.nextElementSibling.textContent = text;
  },
};

const hidden: ElementKind = { read: () => '', write: hasValue.write };

const select: ElementKind = {
  read: (list: HTMLSelectElement) => (list.selectedIndex < 0 ? '' : list.value),
  write: hasValue.write,
};

const image: ElementKind = {
  read: (picture: HTMLImageElement) => {
    const source = picture.getAttribute('src') ?? '';
    return source.includes('.') ? source : source.slice('data:image/png;base64,'.length);
  },
  write: (picture: HTMLImageElement, text) => {
    if (text) picture.setAttribute('src', text);
    else picture.removeAttribute('src');
  },
};

const toggleSwitch: ElementKind = {
  read: ({ id }: HTMLElement) => {
    const [on, off] = switchInputs(id);
    return (on?.checked ? on : off)?.value ?? '';
  },
  write: ({ id }: HTMLElement, text) => {
    for (const input of switchInputs(id)) if (input) input.checked = input.value === text;
  },
};

function switchInputs(id: string): (HTMLInputElement | null)[] {
  return [`${id}0`, `${id}1`].map((name) => document.getElementById(name) as HTMLInputElement | null);
}

const radioGroup: ElementKind = {
  read: (group: HTMLElement) =>
    [...group.querySelectorAll<HTMLInputElement>('input[type=radio]')].find((radio) => radio.checked)
      ?.value ?? '',
  write: (group: HTMLElement, text) => {
    for (const radio of group.querySelectorAll<HTMLInputElement>('input[type=radio]')) {
      radio.checked = text !== '' && radio.value === text;
      // As when the customer selects it.
      radio.closest('label')?.classList.toggle('checked', radio.checked);
    }
  },
};

/** A read-only choice: one DD for each option, all hidden except the selected one. */
const shownOption: ElementKind = {
  read: (list: HTMLElement) => list.querySelector('dd:not(.dispnone)')?.getAttribute('value') ?? '',
  write: (list: HTMLElement, text) => {
    for (const option of list.querySelectorAll('dd')) {
      option.classList.toggle('dispnone', text === '' || option.getAttribute('value') !== text);
    }
  },
};

/** Spans of a block that act as its options: a widget marks the chosen one as checked. */
type OptionSpan = HTMLSpanElement & { checked?: boolean };
const optionsOf = (block: HTMLElement) => [...block.querySelectorAll<OptionSpan>('span[id][value]')];

const block: ElementKind = {
  read: (element: HTMLElement) => {
    if (element.childElementCount === 0) return hasText.read(element as never);
    const chosen = optionsOf(element).filter((option) => option.checked);
    return chosen.at(-1)?.getAttribute('value') ?? '';
  },
  write: (element: HTMLElement, text) => {
    const options = optionsOf(element);
    if (options.length === 0) hasText.write(element as never, text);
    for (const option of options) option.checked = option.getAttribute('value') === text;
  },
};

const unread: ElementKind = { read: () => '', write: hasText.write };

const kindsByTag: Record<string, ElementKind> = {
  SELECT: select,
  TEXTAREA: hasValue,
  PROGRESS: hasValue,
  DD: hasText,
  P: hasText,
  SPAN: hasText,
  A: hasText,
  DL: shownOption,
  IMG: image,
};

function kindOf(element: Element): ElementKind {
  const { tagName } = element;
  if (tagName === 'INPUT') {
    const { type } = element as HTMLInputElement;
    if (type === 'checkbox') return checkbox;
    if (type !== 'hidden') return hasValue;
    return element.classList.contains('fernlight_date') ? dateField : hidden;
  }
  if (tagName !== 'LI' && tagName !== 'DIV') return kindsByTag[tagName] ?? unread;
  const widget = element.getAttribute('vyltype');
  if (widget === 'toggleswitch') return toggleSwitch;
  return widget === 'radiogroup' ? radioGroup : block;
}

/** The value of a page element as it is shown. */
function getObjValue(element: Element): string {
  return kindOf(element).read(element as never);
}

/** Shows a value in a page element, always as text; no value empties the element. */
function setObjValue(element: Element, value?: unknown): void {
  kindOf(element).write(element as never, asText(value));
}

/** The shown value of an element by its id. A reply can outlive its screen: a missing element reads as empty. */
function getElemValue(id: string): string {
  const element = document.getElementById(id);
  return element ? getObjValue(element) : '';
}

function setElemValue(id: string, value?: unknown): void {
  const element = document.getElementById(id);
  if (element) setObjValue(element, value);
}

const data = { getObjValue, setObjValue, getElemValue, setElemValue };
publish(fernlight.data, data);
declare module '../namespace.ts' {
  interface Data extends Published<typeof data> {}
}
