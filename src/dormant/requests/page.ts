import { putRecords } from '../../runtime/data/response.ts';
import { fernlight } from '../../runtime/namespace.ts';
import type { Answer, BankRequest } from '../../runtime/server/request.ts';

/*
 * Containers find the reply to a request in the data of the page that was open when they sent it. The app's own requests
 * leave nothing there.
 */

/** For a request that is sent now. With "Y", the lists and forms of the page show the reply. */
export const pageNow = (paint: string): BankRequest['page'] => ({
  opening: fernlight.data.opening,
  paint: paint === 'Y',
});

/** The latest reply, also that of a failure. */
export function keepReply({ page }: BankRequest, { body }: Answer): void {
  if (page && body) fernlight.server.storeResponse(body);
}

export function showReply({ page, reply }: BankRequest): void {
  const { data, server } = fernlight;
  // A customer who has gone on is on a page with data of its own.
  if (!page || page.opening !== data.opening) return;
  if (page.paint) server.loadResponse(reply);
  else putRecords(Object.keys(data.scrresp).filter((name) => !isShown(name)));
}

/** Whether a node holds what the page shows, such as the rows of a list. A reply may use the same name for something else. */
function isShown(name: string): boolean {
  const { scrdata, scrmetadata } = fernlight.data;
  return name in scrdata && name in scrmetadata.nodesmap;
}
