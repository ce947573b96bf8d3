import { fernlight } from '../runtime/namespace.ts';
import { getHeader } from '../runtime/server/request.ts';
import { isNull } from '../runtime/values.ts';
import type { Fields } from './checks.ts';

/** Whether a transfer belongs to the customer's session. */
export type InSession = 'Y' | 'N';

/** The file is named by its path, or by the element of the page that holds the path. */
export const uploadFields =
  (isSession: InSession) =>
  ({ filePath, fieldID }: Fields): Fields => ({
    fieldID: isNull(filePath) ? fernlight.data.getElemValue(fieldID) : filePath,
    isSession,
  });

export const uploadHeader = (interfaceId: string) => (): string =>
  JSON.stringify(getHeader(interfaceId, fernlight.data.scrid));
