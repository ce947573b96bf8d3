import { fernlight, publish } from '../namespace.ts';

const databaseActions = ['Query', 'New', 'Modify', 'Delete', 'Authorize'];

/** The interface that a request's or reply's name belongs to. */
function getIfaceId(name: string): string {
  if (name.length <= 4) return name;
  if (/_Re[qs]$/.test(name)) return name.slice(0, -4);
  const end = name.lastIndexOf('_');
  const owner = name.slice(0, Math.max(0, end));
  const isAction = databaseActions.includes(name.slice(end + 1));
  return isAction && fernlight.data.interfacesmap[owner]?.servicetype === 'DATABASE' ? owner : name;
}

/** "DATABASE", "ISO8583", "SOAP", or anything else for a plain service. */
function getIfaceType(name: string): string {
  return fernlight.data.interfacesmap[getIfaceId(name)]?.servicetype ?? '';
}

/** "Y" when an interface is only for customers who are logged in. */
function getSessionFlag(name: string): string {
  const { interfacesmap, internalInterfaces } = fernlight.data;
  if (name === fernlight.lov.lovInterfaceID) return fernlight.lov.isSession;
  return internalInterfaces?.[name]?.session ?? interfacesmap[getIfaceId(name)]?.sessionrequired ?? 'N';
}

/** "Y" when a request may be kept in the phone until the bank can be reached. */
function getOfflineSupportFlag(name: string): 'Y' | 'N' {
  const { offlinesupport, movesmoney } = fernlight.data.interfacesmap[getIfaceId(name)] ?? {};
  return offlinesupport === 'Y' && movesmoney === 'N' ? 'Y' : 'N';
}

const util = { getIfaceId, getIfaceType };
const server = { getSessionFlag, getOfflineSupportFlag };
publish(fernlight.util, util);
publish(fernlight.server, server);
type PublishedUtil = typeof util;
type PublishedServer = typeof server;
declare module '../namespace.ts' {
  interface Util extends PublishedUtil {}
  interface Server extends PublishedServer {}
}
