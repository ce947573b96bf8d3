import { fernlight, publish } from '../../runtime/namespace';
import { markField } from '../../runtime/validation/marks';
import { showErrorBox } from '../patterns';

/** A request that the bank has noted. */
export interface Ticket {
  RequestType: string;
  TicketNumber: string;
  Time: string;
  Status: string;
}

function ViewTickets(): void {
  fernlight.util.launchScreen('ViewTickets', 9);
}

/** A request has been taken: the customer looks at his requests, or goes where he came from. */
const ticketsOr = (screenId?: string) => (looks: boolean) => {
  if (looks) ViewTickets();
  else if (screenId) fernlight.util.launchScreen(screenId, 10);
};

/** Newest first. */
export function timesorting<Row extends Pick<Ticket, 'Time'>>(tickets: Row[]): Row[] {
  return tickets.sort((one, other) => Date.parse(other.Time) - Date.parse(one.Time) || 0);
}

/** Empties the OTP panel of a request, and opens or closes it. */
function refreshOtpDivSR(): void {
  showErrorBox('ERROR_BOX', 'HIDE');
  const field = document.getElementById('enter_otp') as HTMLInputElement | null;
  if (field) field.value = '';
  markField(field, false);
  field?.blur();
  toggleModal('otp_modal_main_div');
}

const common = {
  ViewTickets,
  displaySRMsgCB: ticketsOr('ChangeDisplayName'),
  displaySRNomineeCB: ticketsOr('Nominee_View'),
  SRcheckauthMsgCB: ticketsOr(),
  timesorting,
  refreshOtpDivSR,
};
publish(fernlight.app.common, common);
type Published = typeof common;
declare module '../../runtime/namespace' {
  interface Common extends Published {}
}
