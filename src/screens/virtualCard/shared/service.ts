import type { Service } from '../../../bank/service.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { type CallOptions, callBank } from '../../../shell/requests/callBank.ts';

/** Asks a service of the virtual cards, which need the app's version. */
export const askVirtualCard = <Request extends object, Reply>(
  service: Service<Request & { AppVersion: string }, Reply>,
  body: NoInfer<Request>,
  options?: CallOptions,
): Promise<Reply | undefined> =>
  callBank(service, { ...body, AppVersion: fernlight.plugin.getAppversion() }, options);
