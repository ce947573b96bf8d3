import type { Fields } from '../../bridge/checks.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { isNull } from '../../runtime/values.ts';

/** Controls of a page that start a service of the phone. The screen's definition has the values. */

const descriptionOf = (element: Element): Fields => fernlight.data.scrmetadata.elmsmap[element.id] ?? {};

const callbacksOf = ({ successcallback = '', failurecallback = '' }: Fields) => ({
  successCallback: successcallback,
  failureCallback: failurecallback,
});

/** The value of the element that the description names, else the fixed value. */
const valueIn = (htmlId: unknown, fixed: unknown): string =>
  isNull(htmlId) ? String(fixed ?? '') : fernlight.data.getElemValue(String(htmlId));

function barcode(element: Element): void {
  fernlight.plugin.barcode(callbacksOf(descriptionOf(element)));
}

/** Takes a picture into an image of the page. */
function camera(element: Element): void {
  const description = descriptionOf(element);
  const htmlId = description.htmlid || description.defaultvalue;
  fitPicture(document.getElementById(htmlId));
  const request = { action: 'srcUrl', fileName: 'VYL_IMG', htmlId };
  fernlight.plugin.camera({ ...callbacksOf(description), ...request });
}

/** An image that is empty, larger than the window or still the small placeholder gets its parent's width. */
function fitPicture(image: HTMLElement | null): void {
  if (!image?.parentElement) return;
  const { offsetWidth: width, offsetHeight: height } = image;
  const isPlaceholder = width === 28 && height === 30;
  const fits = width > 0 && width <= window.innerWidth && height > 0 && height <= window.innerHeight;
  if (!fits || isPlaceholder) image.style.width = `${image.parentElement.clientWidth}px`;
}

function mail(element: Element): void {
  const description = descriptionOf(element);
  const value = (name: string) => valueIn(description[`${name}htmlid`], description[`${name}value`]);
  const interfaceId = description.interfaceid ?? '';
  const isBanks = ['', 'fernlight'].includes(interfaceId.toLowerCase());
  fernlight.plugin.mail({
    ...callbacksOf(description),
    body: value('body'),
    ccIdList: value('cc'),
    id: value('mail'),
    recipientMailId: value('rec'),
    internal: description.internal,
    senderMailId: value('send'),
    subject: value('sub'),
    interfaceID: isBanks ? 'fernlightMailRequest' : `${interfaceId}_Req`,
  });
}

/** The four parts of a marker, with the node and the field that each comes from. */
const markerParts = {
  locationName: ['locnode', 'locelement'],
  locationDescription: ['locdescnode', 'locdescelement'],
  locationLatitude: ['latinode', 'latielement'],
  locationLongitude: ['longnode', 'longelement'],
} as const;

const markerOf = (read: (node: string, field: string) => unknown): Fields =>
  Object.fromEntries(Object.entries(markerParts).map(([part, [node, field]]) => [part, read(node, field)]));

function map(element: Element): void {
  const description = descriptionOf(element);
  fernlight.plugin.loadMap({ ...callbacksOf(description), markerInfo: markersOf(description) });
}

function markersOf(description: Fields): Fields[] {
  const { data, util } = fernlight;
  const hasNode = Object.values(markerParts).some(([node]) => !isNull(description[node]));
  if (!hasNode) {
    const text = util.getFile(`${data.dataJsonFilePath}${description.defaultvalue}.json`);
    return text ? JSON.parse(text) : [];
  }
  const places = description.latinode;
  if (data.scrmetadata.nodesmap[places]?.reltype === '1:1') {
    return [markerOf((node, field) => data.getElemValue(`${description[node]}__${description[field]}`))];
  }
  data.buildScreen();
  return Array.from({ length: data.getNoOfRecs(places) }, (_, index) => {
    const record = data.getDataPointer(places, index);
    return markerOf((_node, field) => record?.[description[field]]);
  });
}

function sms(element: Element): void {
  const description = descriptionOf(element);
  fernlight.plugin.smsSend({
    ...callbacksOf(description),
    phoneNo: valueIn(description.htmlid, description.defaultvalue),
    type: 'UI',
    message: '',
  });
}

const util = { barcode, camera, mail, map, sms };
publish(fernlight.util, util);
declare module '../../runtime/namespace.ts' {
  interface Util extends Published<typeof util> {}
}
