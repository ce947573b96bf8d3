import type { ChangeReply } from '../../../bank/registrations.ts';
import type { OrderService } from '../../../bank/service.ts';
import { showNetworkMark } from '../../../kit/billers/networkMark.ts';
import { type OrderFlow, type OrderStep, order, orderFlow } from '../../../kit/order/order.ts';
import { registrationOf } from './registrationList.ts';
import { type RegisteredBiller, registrationRows, seenInBillers } from './registrations.ts';

interface Chosen {
  registration: RegisteredBiller;
  isDone?: boolean;
}

interface Change<Request> extends Pick<OrderFlow<Chosen>, 'exit' | 'views' | 'panelBack'> {
  request(registration: RegisteredBiller): Request;
  titles: { success: string; failure: string };
  refused?: OrderStep<Chosen>['refused'];
  /** What the confirmation says about autopay. */
  autopay?: string;
}

/** Lets the customer choose a registered biller, see it, and delete it or stop its autopay, with MPIN and OTP. */
export function changeFlow<const Request extends object>(
  service: OrderService<Request, ChangeReply>,
  { request, exit, views, panelBack, autopay = 'Enable', ...rules }: Change<NoInfer<Request>>,
) {
  let chosen: RegisteredBiller | undefined;
  const flow = orderFlow<Chosen>({
    steps: [
      'form',
      () => chosen && { registration: chosen },
      'confirm',
      order(service, {
        request: ({ registration }) => request(registration),
        kind: 'change',
        seenIn: seenInBillers,
        keep: (_answer, { verdict }) => ({ isDone: verdict === 'success' }),
        ...rules,
      }),
      'result',
    ],
    rows: ({ registration, isDone }) => registrationRows(registration, isDone ? 'Stopped' : autopay),
    exit,
    views,
    panelBack,
    // The biller may have been chosen on another screen, and this screen's list may offer some that need no change.
    again: 'confirm',
  });

  function choose(registration: RegisteredBiller): Promise<void> {
    chosen = registration;
    showNetworkMark(registration.billerObj);
    return flow.proceed();
  }

  return { ...flow, choose, chooseRegistration: (row: Element) => choose(registrationOf(row)) };
}
