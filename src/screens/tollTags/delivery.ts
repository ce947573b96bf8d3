/*
 * Finds out where a new tag goes, in one of two ways. With the bank's records, fetchAddresses puts
 * the addresses on the page and into known, and readTagAddress later looks up the chosen one
 * there. Before login, resetDelivery and checkAddressCheckBox prepare the page, takeBranch notes a
 * tapped branch, and readCourierOrBranch gives the result. Both ways end in a TagDelivery, or in
 * undefined as long as there is nothing to continue with.
 */
import { fetchBidder } from '../../bank/shares.ts';
import { clearFields, fillOption } from '../../kit/field/values.ts';
import { recordOf } from '../../kit/list/list.ts';
import { type FoundPlace, forgetPlaces } from '../../kit/placeSearch/placeSearch.ts';
import { readFields, showFault } from '../../kit/rules/rules.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { hide, showIf } from '../../runtime/page/visibility.ts';
import { reportStep } from '../../shell/analytics.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { ask } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';

/**
 * Says where the tag goes: if there is a branch, the address is empty text.
 */
export interface TagDelivery {
  address: string;
  branch?: FoundPlace;
}

/** Addresses in the bank's records, by the options of the page. */
let known: Record<string, string> = {};

/**
 * Gives true only if at least one address was found and the page is filled. A failed call and a
 * customer without addresses both give false, the latter after the offer to add one.
 */
export async function fetchAddresses(): Promise<boolean> {
  const InputValues = { CusId: Qzr.custDetails.userId, PARAM1: '1', KycMode: '1' } as const;
  const reply = await callBank(fetchBidder, { InputValues });
  if (!reply) return false;
  const { CUST_PERMANENTADDRESS: permanent = '', CUST_TEMPORARYADDRESS: communication = '' } =
    reply.Envelope.Body.OutputValues;
  if (!permanent && !communication) {
    await offerChange('The bank has no address to send the tag to. Would you like to add one first?');
    return false;
  }
  // The keys must equal the values of the page's options, as readTagAddress looks the choice up
  // here. If only the communication address exists, permanent is '' and choosing it fails the rule
  // there.
  known = { permanent, communication };
  fillOption('permanentAddress', permanent);
  fillOption('communicationAddress', communication);
  // Neither choice outlives a new load, so the customer confirms the addresses that were just
  // fetched.
  clearChoice('deliveryAddress');
  clearChoice('isAddressRight');
  return true;
}

function clearChoice(id: ElementId): void {
  for (const option of document.querySelectorAll<HTMLInputElement>(`[name="${id}"]`)) option.checked = false;
  showFault(id);
}

export async function readTagAddress(): Promise<TagDelivery | undefined> {
  const chosen = readFields({
    address: [
      'deliveryAddress',
      [(choice) => Boolean(known[choice]), 'Please select any one of the address.'],
    ],
    isRight: ['isAddressRight', [Boolean, 'Please select any one of the options to proceed.']],
  });
  if (!chosen) return undefined;
  // Any answer but 'yes' ends in undefined, whether or not the customer accepts the offer to
  // change the address.
  if (chosen.isRight === 'yes') return { address: known[chosen.address] };
  await offerChange(
    'The tag is sent to an address in your bank records. Would you like to change your address first?',
  );
  return undefined;
}

async function offerChange(question: string): Promise<void> {
  const isWanted = await ask(`${question} You will have to enter the vehicle and its pictures again.`);
  if (isWanted) openScreen('UpdatePersonalDetails_Dashboard');
}

/** Before login the bank shows no addresses: the customer types one, or chooses a branch. */
export function resetDelivery(): boolean {
  // Cleared first, because checkAddressCheckBox reads this choice; with none selected it hides the
  // courier and branch parts alike.
  clearChoice('deliveryWay');
  checkAddressCheckBox();
  return true;
}

/** Shows the fields of the selected delivery, empty. A tap on a branch continues automatically. */
export function checkAddressCheckBox(): void {
  const way = typedIn('deliveryWay');
  clearFields('ipt_communication_address', 'CityDrop', 'BranchDrop', 'PinBox');
  hide('BranchDrop');
  forgetPlaces();
  showIf(way === 'courier', 'courierWay');
  showIf(way === 'branch', 'branchWay');
  // For 'branch' the button is hidden, as the tap on a branch continues. For 'courier' or no
  // choice it stays, so that readCourierOrBranch can ask for what is missing.
  showIf(way !== 'branch', 'deliveryNext');
  // readCourierOrBranch looks at the branch before the fields, so one left from an earlier choice
  // would win over a typed address.
  branch = undefined;
}

let branch: FoundPlace | undefined;

export function takeBranch(control: Element): void {
  branch = recordOf<FoundPlace>(control);
}

/**
 * A tapped branch is enough by itself and skips the rules. Otherwise the way is checked first and
 * the address only after that, so a customer who chose nothing isn't told about an empty address.
 */
export function readCourierOrBranch(): TagDelivery | undefined {
  if (branch) return { address: '', branch };
  const way = readFields({
    courier: ['deliveryWay', [Boolean, 'Please select any one of the options to proceed.']],
  });
  if (!way) return undefined;
  reportStep('pre_login_fastag_addvehicle_addrsubmit');
  return readFields({
    address: [
      'ipt_communication_address',
      [Boolean, 'Please Enter your Communication Address.'],
      [QzrPattern.address, 'Please Enter Valid Communication Address.'],
    ],
  });
}
