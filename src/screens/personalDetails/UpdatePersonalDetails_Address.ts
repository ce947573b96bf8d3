/*
 * Changes either the communication or the permanent address, with one flow for both. The kind is
 * settled once, when the module is evaluated, and the texts, analytics events, document types and
 * service name all follow from it. The flow reads the form, shows the new address for
 * confirmation, checks the proof, gathers the documents, raises the request and tells the customer
 * of the outcome.
 */
import type { Documents } from '../../bank/serviceRequests.ts';
import { type Address, readAddress } from '../../kit/address/address.ts';
import { addressParameters } from '../../kit/address/parameters.ts';
import { orderFlow } from '../../kit/order/order.ts';
import { offerLogout } from '../../kit/page/page.ts';
import { defineProof, isDeclared } from '../../kit/serviceRequest/proof.ts';
import { raiseRequest } from '../../kit/serviceRequest/request.ts';
import { setText } from '../../runtime/page/text.ts';
import { reportStep, reportTap } from '../../shell/analytics.ts';
import { newAddress } from './shared/screens.ts';
import { cancelUpdate, provenUpdateAnswered, tellOfUpdate } from './shared/update.ts';

interface NewAddress {
  address: Address;
  /**
   * Optional because readForm returns the address alone; the documents are gathered by a later
   * step.
   */
  documents?: Documents;
}

/**
 * The dashboard opens this screen with the service name of the tapped row. Whatever isn't
 * PERM_ADDR_UPDATE, even no value at all, counts as the communication address.
 */
const isCommunication = newAddress.given() !== 'PERM_ADDR_UPDATE';
const kind = isCommunication ? 'communication' : 'permanent';
/**
 * Stem of the event names, the same as in details.ts. For a permanent address it gives
 * update_paddr_submit and update_paddr_confirm.
 */
const event = isCommunication ? 'update_caddr' : 'update_paddr';

/**
 * The proof uses one service name for both addresses; only the list of document types differs. The
 * request below has a service name for each.
 */
const proof = defineProof({
  service: 'ADDRESS_UPDATE',
  typesFor: isCommunication ? 'COMMUNICATION_ADDRESS' : 'PERMANENT_ADDRESS',
});

export const { proceed, leave, backPressed } = orderFlow<NewAddress>({
  steps: [
    'form',
    readForm,
    'confirm',
    isProven,
    proof.documents,
    reportConfirmation,
    raiseRequest({
      service: isCommunication ? 'COMM_ADDR_UPDATE' : 'PERM_ADDR_UPDATE',
      step: 'SXE_RXT_AXS_UXE',
      parameters: ({ address }) => addressParameters(address),
      answered: provenUpdateAnswered,
    }),
    tellOfUpdate(isCommunication ? 'communication Address' : 'Permanent Address'),
  ],
  // Blank address lines are dropped before joining, so three lines with an empty second one show
  // as two lines without a gap.
  rows: ({ address: { lines, city, state, pin } }) => [
    ['Address', lines.filter(Boolean).join('\n'), { letter: true }],
    ['City', city.name],
    ['State', state.name],
    ['PIN code', pin],
  ],
  exit: cancelUpdate,
});

export function load_UpdatePersonalDetails_Address(): void {
  const { CUST_TEMPORARYADDRESS, CUST_PERMANENTADDRESS } = Qzr.custDemographics;
  setText('Address_label', `${isCommunication ? 'Communication' : 'Permanent'} Address with bank records `);
  // An address that is missing or empty shows as a dash.
  setText('SR_old_Address', (isCommunication ? CUST_TEMPORARYADDRESS : CUST_PERMANENTADDRESS) || '-');
  setText('ADDRESS_label_2', `Enter the new ${kind} address to be updated`);
}

export const UpdatePersonalDetails_Address_Shown = offerLogout;

function readForm(): NewAddress | undefined {
  const address = readAddress('newAddress');
  // Passes undefined on as it is. Wrapping it in an object would make an unusable address look
  // like a filled form.
  return address && { address };
}

/** Marks everything that is missing at once. */
function isProven(): boolean {
  reportTap(`${event}_submit`);
  // Called on its own line because && would skip it when the declaration is missing.
  const hasDocument = proof.isComplete();
  return isDeclared() && hasDocument;
}

/** The analytics event for a communication address has no ending. */
function reportConfirmation(): true {
  const name = `${event}_confirm`;
  if (!isCommunication) return reportTap(name);
  reportStep(name);
  // Both branches must end in true, and reportStep's result isn't relied on for that.
  return true;
}
