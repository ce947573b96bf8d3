import { runHook } from '../hooks.ts';
import { fernlight, publish } from '../namespace.ts';

/** What the bank lets this customer use. A flag of "1" means that its list names what is allowed. */
interface Privileges {
  screensalwdordisalowd: string | number;
  interfacesalwdordisalowd?: string | number;
  controlsalwdordisalowd: string | number;
  screens: string[];
  interfaces?: string[];
  controls: string[];
}

function hasPrevilege(id: string, kind: 'screens' | 'controls'): boolean {
  const privileges = fernlight.data.previliges;
  const flag = privileges?.[`${kind}alwdordisalowd`];
  const list = privileges?.[kind] ?? [];
  const isListed = list.includes('*') || list.includes(id);
  // The flag comes as a number or as text.
  if (String(flag) === '1') return isListed;
  return String(flag) !== '0' || !isListed;
}

const accessScreen = (screenId: string): boolean => hasPrevilege(screenId, 'screens');
const accessControl = (controlId: string): boolean => hasPrevilege(controlId, 'controls');

/** Hides or disables the controls that the customer may not use. */
function applyPreviliges(): void {
  if (runHook(fernlight.app, 'preapplyPreviliges') && fernlight.data.previliges?.controls?.length) {
    for (const element of document.querySelectorAll<HTMLElement>('[vylcontrolid]:not([vylcontrolid=""])')) {
      if (!accessControl(element.getAttribute('vylcontrolid')!)) blockControl(element);
    }
  }
  runHook(fernlight.app, 'postapplyPreviliges');
}

const hiddenKinds = 'div, li, span, [readonly], :disabled';

function blockControl(element: HTMLElement): void {
  const next = element.nextElementSibling;
  if (element.parentElement?.classList.contains('tabs')) {
    element.classList.add('dispnone');
    const before = element.previousElementSibling;
    if (!before || before.classList.contains('dispnone')) next?.classList.add('current');
  } else if (element.classList.contains('tabcontent')) {
    element.classList.add('dispnone');
    element.classList.remove('visible');
    next?.classList.add('visible');
  } else if (element.matches(hiddenKinds)) element.classList.add('dispnone');
  else {
    element.setAttribute('disabled', 'disabled');
    element.style.pointerEvents = 'none';
  }
}

const util = { hasPrevilege, accessScreen, accessControl, applyPreviliges, blockControl };
publish(fernlight.util, util);
declare module '../namespace.ts' {
  interface Util extends Published<typeof util> {}
  interface Data {
    previliges?: Privileges;
  }
}
