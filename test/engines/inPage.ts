/*
 * What runs in the page. The functions go there as text, all of them together, so they use each other and nothing else.
 */

export function isSeen(one: Element): boolean {
  return one.getClientRects().length > 0 && getComputedStyle(one).visibility === 'visible';
}

/** What is on top: a message, a sheet, or the page. */
export function inFront(): HTMLElement {
  const sheets = [...document.querySelectorAll<HTMLElement>('dialog[open]')].filter(isSeen);
  return sheets[sheets.length - 1] ?? document.querySelector<HTMLElement>('.pt-page-current');
}

/** Why the app takes no taps yet. */
export function whyBusy(): string {
  if (!document.querySelector('#vylloader.dispnone')) return 'The app is busy';
  return document.querySelectorAll('.rolepage').length === 1 ? '' : 'A page moves in';
}

export function controlsIn(front: HTMLElement): HTMLInputElement[] {
  // The calendar's days are its own elements.
  const inside = [...front.querySelectorAll('*')].flatMap(({ shadowRoot }) => shadowRoot ?? []);
  return [front, ...inside]
    .flatMap((part) => [...part.querySelectorAll<HTMLInputElement>('button, a, input, select, textarea')])
    .filter(isSeen);
}

/** What a customer reads on a control. */
export function nameOf(control: HTMLInputElement): string {
  const label = control.matches('[aria-label]') ? control : control.querySelector('[aria-label]');
  const text = control.labels?.[0]?.textContent ?? (control.matches('select') ? '' : control.textContent);
  return (text || label?.getAttribute('aria-label') || control.value || '').trim().replace(/\s+/g, ' ');
}

/** The middle of a control where a finger reaches it, or what is in the way. */
export function reach(control: HTMLInputElement): [number, number] | string {
  control.scrollIntoView({ block: 'center', inline: 'nearest' });
  // Undoes scrolling that no finger could do.
  for (let box = control.parentElement; box; box = box.parentElement) {
    if (!/auto|scroll/.test(getComputedStyle(box).overflowY)) box.scrollTop = 0;
  }
  // A link can go on in the next line.
  const [{ left, top, width, height }] = control.getClientRects();
  const [x, y] = [left + width / 2, top + height / 2];
  let hit = document.elementFromPoint(x, y);
  while (hit?.shadowRoot?.elementFromPoint(x, y)) hit = hit.shadowRoot.elementFromPoint(x, y);
  if (!hit) return 'it is outside the window';
  const isReached = control.contains(hit) || control.labels?.[0]?.contains(hit);
  return isReached ? [x, y] : `${hit.tagName} ${hit.id} lies above it`;
}

/** Starts a new list of errors. */
export function hearErrors(): void {
  if (!globalThis.errors) {
    const tell = (error: unknown) => errors.push((error as Error)?.message ?? String(error));
    console.error = (...parts) => tell(parts.map((part) => part?.message ?? part).join(' '));
    addEventListener('error', ({ message }) => tell(message));
    addEventListener('unhandledrejection', ({ reason }) => tell(reason));
    addEventListener('securitypolicyviolation', ({ blockedURI, violatedDirective }) =>
      tell(`${violatedDirective} refuses ${blockedURI}`),
    );
  }
  globalThis.errors = [];
}

/** Answers the message that covers the app. Returns whether there was one. */
export function answerMessage(): boolean {
  const button = document.getElementById('popup_cancel') ?? document.getElementById('popup_ok');
  button?.click();
  return button !== null;
}

export function findControl(name: string): HTMLInputElement | string {
  const controls = controlsIn(inFront());
  const control = name.startsWith('#')
    ? controls.find(({ id }) => `#${id}` === name)
    : (controls.find((one) => nameOf(one) === name) ?? controls.find((one) => nameOf(one).startsWith(name)));
  return control ?? `There is no "${name}" among ${controls.map(nameOf).join(', ')}`;
}

export function findPlace(name: string): [number, number] | string {
  const control = findControl(name);
  if (whyBusy() || typeof control === 'string') return whyBusy() || (control as string);
  const place = reach(control);
  return typeof place === 'string' ? `"${name}" can't be tapped: ${place}` : place;
}

export function findText(text: string): true | string {
  // biome-ignore lint/performance/useDomNodeTextContent: what is hidden can't be read.
  const seen = inFront().innerText.replace(/\s+/g, ' ');
  return seen.includes(text) || `"${text}" doesn't appear in "${seen.slice(0, 500)}"`;
}

export function chooseOption(name: string, text: string): true | string {
  const list = findControl(name);
  if (typeof list === 'string') return list;
  const option = [...(list as unknown as HTMLSelectElement).options].find(({ label }) => label === text);
  if (!option) return `"${name}" doesn't offer "${text}"`;
  list.value = option.value;
  for (const type of ['input', 'change']) list.dispatchEvent(new Event(type, { bubbles: true }));
  return true;
}

/** What customers can't see or reach. */
export function findFaults(): string[] {
  const front = inFront();
  return [...unreachable(front), ...squeezed(front), ...outside(front), ...loose(front)];
}

export function unreachable(front: HTMLElement): string[] {
  const isMeant = (one: Element) =>
    one.closest('[inert], .sidebar, .swiper-slide') || one.matches(':disabled');
  return controlsIn(front).flatMap((control) => {
    if (isMeant(control)) return [];
    const place = reach(control);
    if (typeof place === 'string') return [`"${nameOf(control)}" can't be tapped: ${place}`];
    const { width, height } = (control.labels?.[0] ?? control).getBoundingClientRect();
    return Math.min(width, height) < 20 ? [`"${nameOf(control)}" is ${width} by ${height} pixels small`] : [];
  });
}

/** Sheets that open later are tried too. */
export function squeezed(front: HTMLElement): string[] {
  const sheets = front.matches('dialog') ? [front] : [...front.querySelectorAll('dialog')];
  return (sheets as HTMLDialogElement[]).flatMap((sheet) => {
    const isClosed = !sheet.open;
    if (isClosed) sheet.showModal();
    const body = sheet.querySelector('.sheet-body');
    const isSqueezed = body && body.clientHeight < Math.min(body.scrollHeight, 60);
    const isHigher = sheet.offsetHeight > innerHeight;
    if (isClosed) sheet.close();
    return [
      ...(isSqueezed ? [`${sheet.id} shows only ${body.clientHeight} pixels of what it holds`] : []),
      ...(isHigher ? [`${sheet.id} rises out of the window`] : []),
    ];
  });
}

export function outside(front: HTMLElement): string[] {
  const isMeant = '.sidebar, .swiper-slide, [role=tablist], [class*=scroll], nav, option, script, style';
  const texts = document.createTreeWalker(front, NodeFilter.SHOW_TEXT);
  const range = document.createRange();
  const found: string[] = [];
  while (texts.nextNode()) {
    const text = texts.currentNode as Text;
    const element = text.parentElement!;
    if (!text.data.trim() || element.closest(isMeant) || !isSeen(element)) continue;
    range.selectNodeContents(text);
    const { left, right, width } = range.getBoundingClientRect();
    if (width > 1 && (right > innerWidth + 1 || left < -1))
      found.push(`"${text.data.trim()}" leaves the window`);
  }
  return found;
}

/** A page scrolls one way. Engines differ in what they count as wider than it. */
export function loose(front: HTMLElement): string[] {
  const bodies = [...front.querySelectorAll('.page-body, .view-body')].filter(isSeen);
  return bodies.flatMap((body) => {
    const more = body.scrollWidth - body.clientWidth;
    const isLoose = more > 1 && /auto|scroll/.test(getComputedStyle(body).overflowX);
    return isLoose ? [`The page can be pushed ${more} pixels sideways`] : [];
  });
}

declare global {
  var errors: string[];
}
