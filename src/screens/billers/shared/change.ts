import type { FlowName } from '../../../kit/authorise/flows';
import type { SeenIn } from '../../../kit/authorise/unseen';
import { showNetworkMark } from '../../../kit/billers/billerForm';
import { orderRoad, type Road, type Sending } from '../../../kit/order/order';
import { registrationOf } from './registeredList';
import { type RegisteredBiller, readChange, registrationRows, seenInBillers } from './registrations';

interface Chosen {
  registration: RegisteredBiller;
}

interface Change extends Pick<Road<Chosen>, 'exit' | 'views'> {
  flow: FlowName;
  request(registration: RegisteredBiller): object;
  titles: { success: string; failure: string };
  refused?: Sending<Chosen>['refused'];
  /** Further rows of the confirmation. */
  more?: Road<Chosen>['rows'];
  seenIn?: SeenIn;
}

/** One of the registered billers is chosen, shown and changed, with MPIN and OTP. */
export function changeRoad({ flow, request, exit, views, more, seenIn = seenInBillers, ...rules }: Change) {
  let chosen: RegisteredBiller | undefined;
  const road = orderRoad<Chosen>({
    steps: [
      'form',
      () => chosen && { registration: chosen },
      'confirm',
      {
        flow,
        request: ({ registration }) => request(registration),
        read: readChange,
        seenIn,
        ...rules,
      },
      'result',
    ],
    rows: (order) => [...registrationRows(order.registration), ...(more?.(order) ?? [])],
    exit,
    views,
    search: false,
  });

  function choose(registration: RegisteredBiller): Promise<void> {
    chosen = registration;
    showNetworkMark(registration.billerObj);
    return road.proceed();
  }

  return { ...road, choose, chooseRegistration: (row: Element) => choose(registrationOf(row)) };
}
