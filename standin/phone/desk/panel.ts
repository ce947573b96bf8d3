/** The desk around the phone: in a wide window the app runs in a frame, with a panel beside it. */
import type { Phone } from '../index.ts';

const frame = document.getElementById('phone') as HTMLIFrameElement;
const panel = document.getElementById('panel') as HTMLElement;
const messages = document.createElement('ol');

/**
 * Taken from the page's address, without a check that the phone knows the value.
 */
const connection = (new URLSearchParams(location.search).get('connection') ??
  'MOBILE') as Phone['connection'];

/**
 * Looked up at each use, because every load of the frame brings a new phone; a kept reference
 * would act on the old one.
 */
const thePhone = () => (frame.contentWindow as unknown as { phone: Phone }).phone;

/**
 * `more` sets properties, not attributes, hence `className` and `onclick` as a function.
 */
function element(tag: string, text: string, more: object = {}): HTMLElement {
  return Object.assign(document.createElement(tag), { textContent: text }, more);
}

function group(title: string, ...content: HTMLElement[]): void {
  panel.append(element('h2', title), ...content);
}

function buttons(actions: Record<string, () => void>): HTMLElement {
  const row = element('div', '', { className: 'buttons' });
  row.append(...Object.entries(actions).map(([name, onclick]) => element('button', name, { onclick })));
  return row;
}

/** A switch that keeps its position when the app starts again. */
function toggle(name: string, isOn: boolean, change: (phone: Phone, isOn: boolean) => void): HTMLElement {
  const box = element('input', '', { type: 'checkbox', checked: isOn }) as HTMLInputElement;
  const apply = () => change(thePhone(), box.checked);
  box.addEventListener('change', apply);
  // Each load starts a phone with its own defaults, so the box's present position is applied to it
  // again. This also sets the first one.
  frame.addEventListener('load', apply);
  const label = element('label', '');
  label.append(box, ` ${name}`);
  return label;
}

function entry(placeholder: string, action: string, send: (text: string) => void): HTMLElement {
  const input = element('input', '', { placeholder, ariaLabel: placeholder }) as HTMLInputElement;
  const form = element('form', '') as HTMLFormElement;
  form.append(input, element('button', action));
  form.addEventListener('submit', (event) => {
    // Submitting would otherwise load the desk's page again, and the app with it.
    event.preventDefault();
    send(input.value);
  });
  return form;
}

function showMessages(): void {
  const { receivedSms } = thePhone();
  // The last four, then turned round: of six messages the sixth stands on top and the third at the
  // bottom.
  const rows = receivedSms.slice(-4).map(({ sender, text }) => {
    const row = element('li', '');
    row.append(element('strong', sender), text);
    return row;
  });
  messages.replaceChildren(...rows.reverse());
  if (rows.length === 0) messages.append(element('li', 'No messages yet. One-time passwords arrive here.'));
}

function openAs(device: string): void {
  const address = new URLSearchParams(location.search);
  address.set('device', device);
  // Assigning the search reloads the whole desk; other parameters, such as the connection, stay in
  // the address.
  location.search = String(address);
}

group('Messages', messages);
group(
  'Phone',
  buttons({
    Back: () => thePhone().pressBack(),
    'Left alone': () => thePhone().fireIdleTimer(),
  }),
  buttons({ 'Be Android': () => openAs('ANDROID'), 'Be iOS': () => openAs('IOS') }),
  toggle('Wi-Fi', connection === 'WIFI', (phone, isOn) => {
    if (isOn) phone.connection = 'WIFI';
    else phone.connection = connection === 'WIFI' ? 'MOBILE' : connection;
  }),
  toggle('Flight mode', false, (phone, isOn) => {
    phone.flightMode = isOn;
  }),
  toggle('Recognises finger and face', true, (phone, isOn) => {
    phone.recognised = isOn;
  }),
);
group(
  'From outside',
  entry('Payment or bank link', 'Open', (link) => thePhone().openIntent(link)),
  entry('Message from the bank', 'Push', (text) => thePhone().push({ pushId: Date.now() }, text)),
  entry('Code before the camera', 'Scan', (code) => thePhone().showCode(code)),
);

// The listener sits on the window of the loaded page and goes with it, so each load needs a new
// one. The list is drawn first for messages that are already there.
frame.addEventListener('load', () => {
  showMessages();
  frame.contentWindow?.addEventListener('sms', showMessages);
});
// Set last, when the load listeners above are in place, so that the first load reaches them. The
// app gets the desk's own parameters.
frame.src = `/${location.search}`;
