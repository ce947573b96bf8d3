import type { Service } from '../../bank/service.ts';
import { type CallOptions, callBank } from './callBank.ts';

/** Like `callBank`, for records that a customer may not have. If the bank has none, the reply is empty. */
export async function fetchRecords<Request extends object, Reply>(
  service: Service<Request, Reply> & { changes?: undefined },
  body: NoInfer<Request>,
  options?: CallOptions,
): Promise<Partial<Reply> | undefined> {
  let hasNone = false;
  const noRecords = () => {
    hasNone = true;
  };
  const reply = await callBank(service, body, { noRecords, ...options });
  return hasNone ? {} : reply;
}
