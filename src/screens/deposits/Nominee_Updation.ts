/*
 * Adds a nominee to a deposit or updates the one it has. The record given on opening decides
 * which: with it the form starts filled, without it the customer first chooses between an empty
 * form and a copy from another deposit. The entered nominee then passes through confirmation and
 * terms into one order for the bank, which ends with a message giving the reference.
 */
import { type NomineeRecord, updateNominee } from '../../bank/nominees.ts';
import type { Address } from '../../kit/address/address.ts';
import { checkTerms } from '../../kit/field/values.ts';
import { fillNominee, type Nominee, readNominee } from '../../kit/nominee/nominee.ts';
import { fetchNominee, nomineeOf } from '../../kit/nominee/records.ts';
import { fetchRelations, relationName } from '../../kit/nominee/relations.ts';
import { nomineeBlock } from '../../kit/nominee/request.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { pick } from '../../kit/picker/picker.ts';
import { forClerks } from '../../kit/serviceRequest/request.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { setText } from '../../runtime/page/text.ts';
import { hide, show, showIf } from '../../runtime/page/visibility.ts';
import { tellRequestTaken } from '../../shell/documents/serviceRequests.ts';
import { tell } from '../../shell/question.ts';
import { nomineeDepositNumber, nominees } from './shared/nominees.ts';
import { nomineeForm } from './shared/screens.ts';

/**
 * Nominee_View gives `known` only for an update, so its absence marks an addition throughout.
 */
const { deposit, known } = nomineeForm.given();
const isUpdate = known !== undefined;

export const { proceed, leave, backPressed } = orderFlow<{ nominee: Nominee }>({
  steps: [
    'form',
    () => {
      const nominee = readNominee();
      return nominee && { nominee };
    },
    'confirm',
    () => checkTerms('terms'),
    order(updateNominee, {
      ...forClerks,
      // The block is built with `isNew` true for updates too; srxfnxds and nomineeID tell the two
      // requests apart. An addition starts from a deposit without a nomineeId, so that field goes
      // out empty.
      request: ({ nominee }) => ({
        depositID: deposit.depositNo ?? '',
        srxfnxds: isUpdate ? 'SXE_RXT_NXE_MXD' : 'SXE_RXT_NXE_AXD',
        nomineeID: deposit.nomineeId ?? '',
        accountID: deposit.customerAccountNo,
        externalReferenceNo: '' as const,
        nominee: nomineeBlock({ nominee, isNew: true })!,
      }),
    }),
    (_order, { reference }) =>
      tellRequestTaken(isUpdate ? 'Nominee Updation' : 'Nominee Addition', reference),
  ],
  // Without a guardian the three guardian entries are false together, so no half of that group is
  // listed.
  rows: ({ nominee: { name, birth, relation, address, guardian } }) => [
    ['Deposit', nomineeDepositNumber(deposit)],
    ['Nominee', name],
    ['Date of birth', momentText(birth)],
    ['Relation', relation.name],
    ['Address', textOf(address), { letter: true }],
    guardian !== undefined && ['Guardian', guardian.name],
    guardian !== undefined && ['Relation to the nominee', guardian.relation.name],
    guardian !== undefined && ['Address of the guardian', textOf(guardian.address), { letter: true }],
  ],
  views: { form: { title: isUpdate ? 'Update Nominee' : 'Add Nominee' } },
  exit: { screen: 'Nominee_View' },
});

/**
 * Empty parts are dropped before joining, so lines "12 Hill Road" and "" with Pune, Maharashtra
 * and 411001 give "12 Hill Road, Pune, Maharashtra, 411001", without a doubled comma.
 */
const textOf = ({ lines, city, state, pin }: Address): string =>
  [...lines, city.name, state.name, pin].filter(Boolean).join(', ');

export function Nominee_Updation_Shown(): void {
  setText('header_title', isUpdate ? 'Update Nominee' : 'Add Nominee');
  showIf(!isUpdate, 'update_radio');
  if (isUpdate) showForm(known);
}

/** The form, empty or with a nominee whom the bank knows. */
function showForm(record?: NomineeRecord): void {
  // Relation names are added before filling, because nomineeOf works from a record that has only
  // codes.
  fillNominee(record && withRelations(nomineeOf(record)));
  show('updateDetails', 'nomineeProceed');
}

/** The bank's records have only the relations' codes. */
function withRelations(nominee: Nominee): Nominee {
  // relationName answers at once, without a promise, so fetchRelations must have finished before
  // this runs. Both ways to a record see to that: Nominee_View before it opens the form,
  // copyNominee before it returns.
  const named = <Person extends Pick<Nominee, 'relation'>>(person: Person): Person => ({
    ...person,
    relation: { ...person.relation, name: relationName(person.relation.code) },
  });
  return { ...named(nominee), guardian: nominee.guardian && named(nominee.guardian) };
}

/**
 * Whether the latest tap was on "New". RadioClick compares it with the new tap to tell a repeat
 * from a switch.
 */
let isNew = false;

/** A second tap on "Copy" offers the nominees again; one on "New" keeps what was entered. */
export async function RadioClick(radio: HTMLInputElement): Promise<void> {
  // The old value must be read before it is replaced. "New" after "New" leaves the form alone;
  // "New" after "Copy" empties it, so copied details don't pass for new ones.
  const wasNew = isNew;
  isNew = radio.value === 'New';
  if (isNew) {
    if (!wasNew) showForm();
    return;
  }
  // Hidden before the wait, so the customer can't proceed with the earlier details while choosing
  // another nominee.
  hide('updateDetails', 'nomineeProceed');
  const record = await copyNominee();
  // While the list or the bank was awaited, the customer may have left the screen or tapped "New".
  // A late answer would then overwrite what they are entering.
  if (!radio.isConnected || !radio.checked) return;
  // Without a record the choice is cleared again, and the form stays hidden until the next tap.
  if (record) showForm(record);
  else radio.checked = false;
}

async function copyNominee(): Promise<NomineeRecord | undefined> {
  const known = await nominees.latest();
  if (!known) return undefined;
  // This `known` is the list of deposits, not the record given to the screen. Deposits without a
  // nominee have nothing to copy.
  const others = known.Response.filter(({ nomineeId }) => nomineeId);
  if (others.length === 0) {
    await tell('PLQ-INFO-001', 'No nominee has been registered');
    return undefined;
  }
  const chosen = await pick({
    title: 'Copy a nominee',
    from: others,
    show: (deposit) => ({
      title: deposit.nomineeName ?? '',
      detail: `Of deposit ${nomineeDepositNumber(deposit)}`,
    }),
  });
  // The assertion holds because `others` contains only deposits with a nomineeId.
  const record = chosen ? await fetchNominee(chosen.nomineeId!) : undefined;
  // A record whose relation can't be named is treated as no copy at all.
  return record && (await fetchRelations()) ? record : undefined;
}
