import type { Documents } from '../../../bank/serviceRequests.ts';
import type { Outcome } from '../../../kit/authorise/outcome.ts';
import { leaveForm } from '../../../kit/field/leaveForm.ts';
import { orderFlow } from '../../../kit/order/order.ts';
import type { Row } from '../../../kit/rows/rows.ts';
import { type DocumentProof, isDeclared } from '../../../kit/serviceRequest/proof.ts';
import { raiseRequest, type ServiceRequest } from '../../../kit/serviceRequest/request.ts';
import { reportTap } from '../../../shell/analytics.ts';
import { tellRequestTaken } from '../../../shell/documents/serviceRequests.ts';
import { returnTo } from '../../../shell/navigation/screens.ts';
import { endReKyc } from '../../../shell/session/afterLogin.ts';

export const showUpdates = (): void => returnTo('UpdatePersonalDetails_Dashboard');

export const cancelUpdate = leaveForm(showUpdates);

/** An update with a document renews the KYC as well. */
export function provenUpdateAnswered(outcome?: Outcome): void {
  if (outcome?.verdict === 'success') endReKyc();
}

/** The last step of an update. */
export const tellOfUpdate =
  (name: string) =>
  (_order: object, { reference }: Outcome): Promise<undefined> =>
    tellRequestTaken(name, reference);

interface Update<Draft> extends ServiceRequest<Draft> {
  /** Its name in the customer's requests. */
  name: string;
  readForm(): Partial<Draft> | undefined | Promise<Partial<Draft> | undefined>;
  proof: DocumentProof;
  rows(draft: Draft): Row[];
  /** Reported when the customer confirms. */
  confirmed: string;
}

/** The flow of an update whose form asks for the document, too. */
export function updateFlow<Draft extends { documents?: Documents }>({
  name,
  readForm,
  proof,
  rows,
  confirmed,
  ...request
}: Update<Draft>) {
  return orderFlow<Draft>({
    steps: [
      'form',
      readForm,
      () => proof.documents() as Partial<Draft>,
      'confirm',
      () => reportTap(confirmed) && isDeclared(),
      raiseRequest({ ...request, answered: provenUpdateAnswered }),
      tellOfUpdate(name),
    ],
    rows,
    exit: cancelUpdate,
  });
}
