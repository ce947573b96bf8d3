/*
 * What the oldest web views that the app runs in lack: those of iOS 13.4 and of Chromium 80. The build writes newer
 * syntax in their terms; here are the functions. Functions that the browser has stay as they are.
 */

// biome-ignore lint/suspicious/noExplicitAny: what is missing has no type to go by.
type Any = any;

function provide(owner: Any, members: Record<string, unknown>): void {
  for (const [name, value] of Object.entries(members)) {
    if (owner && !(name in owner))
      Object.defineProperty(owner, name, { value, writable: true, configurable: true });
  }
}

function at(this: ArrayLike<unknown>, index: number): unknown {
  return this[index < 0 ? this.length + index : index];
}

provide(Array.prototype, { at });
provide(String.prototype, {
  at,
  replaceAll(this: string, text: string | RegExp, by: string): string {
    const isPattern = typeof text !== 'string';
    return this.replace(isPattern ? text : new RegExp(text.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&'), 'g'), by);
  },
});
provide(Object, {
  hasOwn: (owner: object, name: string) => Object.getOwnPropertyDescriptor(owner, name) !== undefined,
});
provide(globalThis.AbortSignal, {
  timeout(time: number): AbortSignal {
    const controller = new AbortController();
    setTimeout(() => controller.abort(), time);
    return controller.signal;
  },
});

if (typeof Element !== 'undefined') {
  provide(Element.prototype, {
    replaceChildren(this: Element, ...content: (Node | string)[]): void {
      this.textContent = '';
      this.append(...content);
    },
  });
  if (!('inert' in HTMLElement.prototype)) {
    // The style sheet keeps taps away from what carries the attribute.
    Object.defineProperty(HTMLElement.prototype, 'inert', {
      get(this: Element) {
        return this.hasAttribute('inert');
      },
      set(this: Element, isInert: boolean) {
        this.toggleAttribute('inert', isInert);
      },
    });
  }
  const dialogs = (globalThis.HTMLDialogElement ?? HTMLUnknownElement).prototype;
  if (!('showModal' in dialogs)) provideDialogs(dialogs);
}

/** Sheets and messages. The style sheet puts one that carries "modal" above the page. */
function provideDialogs(dialogs: Any): void {
  const openers = new WeakMap<Element, Element | null>();
  globalThis.HTMLDialogElement ??= HTMLUnknownElement as Any;
  provide(dialogs, {
    showModal(this: HTMLElement): void {
      openers.set(this, document.activeElement);
      this.setAttribute('open', '');
      this.classList.add('modal');
      const first =
        this.querySelector<HTMLElement>('[autofocus]') ?? this.querySelector<HTMLElement>('button, input');
      first?.focus();
    },
    close(this: HTMLElement): void {
      if (!this.hasAttribute('open')) return;
      this.removeAttribute('open');
      this.classList.remove('modal');
      (openers.get(this) as HTMLElement | null)?.focus?.();
      this.dispatchEvent(new Event('close'));
    },
  });
  Object.defineProperty(dialogs, 'open', {
    get(this: Element) {
      return this.hasAttribute('open');
    },
  });
  document.addEventListener('keydown', ({ key }) => {
    const [last] = [...document.querySelectorAll<HTMLDialogElement>('dialog.modal')].slice(-1);
    const isKept = key !== 'Escape' || !last || last.getAttribute('closedby') === 'none';
    if (!isKept && last.dispatchEvent(new Event('cancel', { cancelable: true }))) last.close();
  });
  document.addEventListener('submit', (event) => {
    const form = event.target as HTMLFormElement;
    if (form.getAttribute('method') !== 'dialog') return;
    event.preventDefault();
    form.closest('dialog')?.close();
  });
}
