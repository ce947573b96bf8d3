import { fernlight } from '../src/runtime/namespace.ts';
import type { Answer, BankRequest } from '../src/runtime/server/request.ts';
import '../src/bridge/facts.ts';

/** Answers the app's requests before the phone gets them, for tests without a browser. Undefined leaves one unanswered. */
export function answerDirectly(answer: (request: BankRequest) => Partial<Answer> | undefined): void {
  const { app, plugin, server } = fernlight;
  server.appSecToken = 'Y';
  app.postGetHeader = (header: unknown) => header;
  plugin.carryRequest = (request) => {
    const given = answer(request);
    if (given) request.answered?.({ status: 'success', errors: [], body: undefined, ...given });
  };
}
