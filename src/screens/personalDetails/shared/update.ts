import type { Documents } from '../../../bank/serviceRequests.ts';
import { leaveForm } from '../../../kit/field/leaveForm.ts';
import { orderRoad } from '../../../kit/order/order.ts';
import { offerLogout } from '../../../kit/page/page.ts';
import type { Row } from '../../../kit/rows/rows.ts';
import { isDeclared, type Proof } from '../../../kit/serviceRequest/proof.ts';
import { raiseRequest, type ServiceRequest } from '../../../kit/serviceRequest/request.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { reportTap } from '../../../shell/analytics.ts';
import { endBusy } from '../../../shell/busy.ts';
import { displaySRMsg } from '../../../shell/documents/serviceRequests.ts';
import { endReKyc } from '../../../shell/session/afterLogin.ts';

/** An update's form is on the screen. */
export function startUpdate(): void {
  offerLogout();
  endBusy();
}

export const showUpdates = (): void => fernlight.util.launchScreen('UpdatePersonalDetails_Dashboard', 10);

/** The way out of a form with these fields. */
export const cancelUpdate = (fields: string[]) => leaveForm(fields, showUpdates);

/** The last step of an update. What the app knows of the customer may be wrong from now on. */
export function tellOfUpdate(name: string) {
  return (_order: object, { reference }: { reference?: string }): Promise<undefined> => {
    Qzr.custDemographics = {};
    return displaySRMsg(name, reference);
  };
}

/** The same for an update with a document, which renews the KYC as well. */
export function tellOfProvenUpdate(name: string) {
  return (_order: object, outcome: { reference?: string }): Promise<undefined> => {
    endReKyc();
    return tellOfUpdate(name)(_order, outcome);
  };
}

interface Update<Order> extends ServiceRequest<Order> {
  /** How the customer's requests call it. */
  name: string;
  /** Fields that are lost when he leaves the form. */
  fields: string[];
  readForm(): Partial<Order> | undefined | Promise<Partial<Order> | undefined>;
  proof: Proof;
  rows(order: Order): Row[];
  /** Reported when he confirms. */
  confirmed: string;
}

/** The road of an update whose form asks for the document, too. */
export function updateRoad<Order extends { documents?: Documents }>({
  name,
  fields,
  readForm,
  proof,
  rows,
  confirmed,
  ...request
}: Update<Order>) {
  return orderRoad<Order>({
    steps: [
      'form',
      readForm,
      async () => (await proof.send()) as Partial<Order> | undefined,
      'confirm',
      () => reportTap(confirmed) && isDeclared(),
      raiseRequest(request),
      tellOfProvenUpdate(name),
    ],
    rows,
    exit: cancelUpdate(fields),
  });
}
