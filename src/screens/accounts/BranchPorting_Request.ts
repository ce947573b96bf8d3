/*
 * Runs the request to move a savings account to another branch, from the form to the bank's
 * reference number. Selecting an account fetches its present branch into from; the separate branch
 * view narrows state, city and branch down to named, whose full address is then fetched into to.
 * readForm checks these module variables with the fields and builds the order, which the later
 * steps of the flow confirm and send. The variables and the form have to change together, so set
 * them through the functions that also paint them.
 */
import {
  type BranchAddress,
  type BranchName,
  fetchBranch,
  fetchBranchCities,
  fetchBranches,
  fetchBranchStates,
} from '../../bank/branches.ts';
import type { Service } from '../../bank/service.ts';
import type { Documents } from '../../bank/serviceRequests.ts';
import { leaveForm } from '../../kit/field/leaveForm.ts';
import { checkTerms, fillField } from '../../kit/field/values.ts';
import { orderFlow } from '../../kit/order/order.ts';
import type { ListChoice } from '../../kit/picker/growingList.ts';
import { pick } from '../../kit/picker/picker.ts';
import { paintRows, type Row } from '../../kit/rows/rows.ts';
import { checkField, readFields, showFault } from '../../kit/rules/rules.ts';
import { defineAdmission } from '../../kit/serviceRequest/admission.ts';
import { defineProof, isDeclared } from '../../kit/serviceRequest/proof.ts';
import { raiseRequest } from '../../kit/serviceRequest/request.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { findAccounts } from '../../shell/accounts/debit.ts';
import { reportStep } from '../../shell/analytics.ts';
import { offerTickets, requestTaken } from '../../shell/documents/serviceRequests.ts';
import { callBank } from '../../shell/requests/callBank.ts';

/**
 * Both branches are held whole, so the confirmation rows and the request need no further call to
 * the bank.
 */
interface Porting {
  account: string;
  from: BranchAddress;
  to: BranchAddress;
  documents: Documents;
}

/**
 * One name for the proof, the request and the admission, which all have to concern the same
 * service.
 */
const service = 'BRANCH_PORTING';
const submitted = 'account_porting_request';

const proof = defineProof({ service, typesFor: 'ACCOUNT_PORTING' });

/** The branches on the form: the selected account's branch, and the new one. */
let from: BranchAddress | undefined;
/**
 * Set only in showNewBranch, so that it agrees with the field and the summary on the form.
 */
let to: BranchAddress | undefined;
/** The branch selected in the view for the new branch. */
let named: BranchName | undefined;

/**
 * The strings name what is shown, and the functions between them do the work. The order matters:
 * readForm builds the order that the later steps read, and the declaration is checked after the
 * confirmation and before the request is raised.
 */
const flow = orderFlow<Porting>({
  steps: [
    'form',
    readForm,
    proof.documents,
    'confirm',
    () => {
      reportStep(submitted, `${submitted}_submit`);
      return isDeclared();
    },
    raiseRequest({
      service,
      step: 'SXE_RXT_BXH_PXG_UXE',
      parameters: ({ account, to }) => ({
        AccNo: account,
        NewBranchCode: to.V_BRANCH_CODE,
        BranchName: to.V_BRANCH_NAME,
      }),
      // The request is addressed to the branch that the account leaves; the new branch travels
      // only in the parameters.
      branch: (order) => order.from.V_BRANCH_CODE,
    }),
    async (_order, { reference }) => {
      const text = `${requestTaken('Account porting', reference)} is submitted successfully.Please be informed it may take 5-7 working days to process the request.Do you want to check the status of request?`;
      // The form is left from here only if offerTickets resolves to something falsy.
      if (!(await offerTickets(text))) leaveTo();
      return undefined;
    },
  ],
  rows: (order) => [
    ['Account', order.account],
    ['Current branch', order.from.V_BRANCH_NAME],
    ['New branch', order.to.V_BRANCH_NAME],
    ['Address', order.to.V_ADDRESS, { letter: true }],
  ],
  views: { branch: { title: 'New Branch Selection', back: 'form' } },
  exit: leaveForm(leaveTo),
});
export const { proceed, leave, backPressed } = flow;

export const load_BranchPorting_Request = defineAdmission({ service, restricted: 'Branch porting' }, leaveTo);

export async function AccountOpenSrch(): Promise<void> {
  const accounts = findAccounts({ kinds: ['SB'], relations: ['SOW', 'JAF', 'JOF'], currency: 'INR' });
  const account = await pick({
    title: 'Select Account',
    from: accounts,
    show: ({ Accountno, BRANCH_DET }) => ({ title: Accountno, detail: BRANCH_DET }),
    empty: 'You have no savings account that can be moved.',
  });
  // Selecting the same account again costs no call while its branch is known. If from is empty,
  // the same selection goes on and fetches the branch.
  if (!account || (account.Accountno === typedIn('SR_Accountno') && from)) return;
  fillField('SR_Accountno', account.Accountno);
  // Clears the previous account's branch before the wait, so that it never stands beside the new
  // account number.
  showOldBranch(undefined);
  const [branch] = (await callBank(fetchBranch, { BranchCode: account.BRN_CODE })) ?? [];
  // The request goes to the account's branch. Without the branch, the account can't be selected either.
  if (branch) showOldBranch(branch);
  else fillField('SR_Accountno');
}

function showOldBranch(branch: BranchAddress | undefined): void {
  from = branch;
  paintRows('oldBranch', branch ? [['Current branch', branch.V_BRANCH_NAME], ...placeOf(branch)] : []);
}

function showNewBranch(branch: BranchAddress | undefined): void {
  to = branch;
  fillField('SR_Branch', branch?.V_BRANCH_NAME);
  paintRows('newBranch', branch ? placeOf(branch) : []);
}

const placeOf = ({ V_BRANCH_CODE, V_ADDRESS }: BranchAddress): Row[] => [
  ['Branch code', V_BRANCH_CODE],
  ['Address', V_ADDRESS, { letter: true }],
];

export function BranchOpenDiv(): void {
  // The empty text gets past the check for an unchanged value in chooseIn, so the view starts with
  // all three fields and named cleared. The new branch already on the form stays until another is
  // chosen.
  chooseIn('SR_State', '');
  flow.begin({}, 'branch');
}

/**
 * Ordered from the widest place to the narrowest; chooseIn relies on this to find what lies below
 * a field.
 */
const fields = ['SR_State', 'SR_City', 'SR_Branch1'] as const;
type PlaceField = (typeof fields)[number];

/** Each state has its own cities, and each city its own branches. */
function chooseIn(field: PlaceField, text: string): void {
  // Selecting the same place again keeps the selections below it.
  if (text && text === typedIn(field)) return;
  // The slice includes the field itself. For SR_City, at index 1, it clears SR_City and SR_Branch1
  // and leaves SR_State alone.
  for (const below of fields.slice(fields.indexOf(field))) fillField(below);
  named = undefined;
  fillField(field, text);
}

const hasState = (text: string) => checkField('SR_State', [Boolean, text]);
const hasCity = (text: string) => checkField('SR_City', [Boolean, text]);

/** Lets the customer select from one of the bank's lists of places. */
async function choosePlace<Request extends object, Place>(
  service: Service<Request, Place[]>,
  request: NoInfer<Request>,
  title: string,
  show: (place: Place) => ListChoice,
): Promise<Place | undefined> {
  // This from is the list of places and hides the module's from, the account's branch. If the call
  // gives nothing, no picker opens and the result is undefined, as when nothing is selected.
  const from = await callBank(service, request);
  return from && pick({ title, from, show, search: 'Search' });
}

export async function StateOpenSrch(): Promise<void> {
  const state = await choosePlace(fetchBranchStates, {}, 'Select State', ({ STATE: title }) => ({ title }));
  if (state) chooseIn('SR_State', state.STATE);
}

export async function CityOpenSrch(): Promise<void> {
  if (!hasState('Please enter a valid State.')) return;
  // The request carries the text shown in the field, so SR_State has to hold the bank's own name
  // for the state.
  const request = { StateName: typedIn('SR_State') };
  const city = await choosePlace(fetchBranchCities, request, 'Select City', ({ CITY: title }) => ({ title }));
  if (city) chooseIn('SR_City', city.CITY);
}

export async function BranchOpenSrch(): Promise<void> {
  if (!hasCity('Please enter a valid City.')) return;
  const request = { City: typedIn('SR_City') };
  const branch = await choosePlace(
    fetchBranches,
    request,
    'Select Branch',
    ({ V_BRANCH_NAME: title, V_BRANCH_CODE: detail }) => ({ title, detail }),
  );
  if (!branch) return;
  // chooseIn clears named, so named has to be set after it. In the other order the field would
  // show a branch that fetchBranchAddress takes as missing.
  chooseIn('SR_Branch1', branch.V_BRANCH_NAME);
  named = branch;
}

export async function fetchBranchAddress(): Promise<void> {
  // Both checks run before the result is looked at, so a missing state and a missing city are
  // marked at the same time.
  const areChosen = [hasState('Please choose the State'), hasCity('Please choose the City')];
  showFault('SR_Branch1', !named && 'Please choose the Branch');
  if (!named || areChosen.includes(false)) return;
  // The list gave only the name and code of the branch; this call gets the address that the form
  // shows and wrongBranch compares. If no branch comes back, the view stays open and to is
  // unchanged.
  const [branch] = (await callBank(fetchBranch, { BranchCode: named.V_BRANCH_CODE })) ?? [];
  if (!branch) return;
  showNewBranch(branch);
  flow.begin({}, 'form');
}

/** Asks for the rest only once both branches are known. */
function readForm(): Partial<Porting> | undefined {
  const old = readFields({ account: ['SR_Accountno', [Boolean, 'Please select valid account number']] });
  // Has to come before showNewBranch, which empties to: afterwards the reason would always be a
  // missing branch, even when the customer had chosen the old one again.
  const wrong = wrongBranch();
  if (wrong) showNewBranch(undefined);
  showFault('SR_Branch', wrong);
  if (!old || wrong) return undefined;
  // The customer has to answer these, but the request carries neither.
  const answers = readFields({
    address: ['Address_radio', [Boolean, 'Please select either of two fields.']],
    reason: ['branch_reason', [Boolean, 'Please enter the reason for branch porting']],
  });
  // An array and not &&, so that the proof and the consent are both checked and the customer sees
  // all that is lacking at once.
  const areRight = [proof.isComplete(), checkTerms('branch_checkbox_1')];
  return answers && !areRight.includes(false) ? { ...old, from, to } : undefined;
}

/**
 * Returns the message to show, or an empty text if the new branch can be used; readForm relies on
 * that text being falsy.
 */
function wrongBranch(): string {
  if (!to?.V_BRANCH_NAME || !to.V_BRANCH_CODE) return 'Please enter valid branch';
  if (!to.V_ADDRESS) return 'Please enter valid branch ';
  // Either match is enough. A branch with another name but the same address as the old one is
  // refused too.
  const isSame = to.V_BRANCH_NAME === from?.V_BRANCH_NAME || to.V_ADDRESS === from?.V_ADDRESS;
  return isSame
    ? 'Your porting request for new branch should not be same as Old branch. Please select different branch.'
    : '';
}
