import { fetchKnownNominees, type KnownNominee } from '../../bank/nominees.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { callArea } from '../../shell/callArea.ts';
import { chosenRecord, setChosen } from '../../shell/chosenRecord.ts';
import { ask, tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { fillList, recordOf } from '../list/list.ts';
import { fillNominee, type Nominee, type NomineeTexts, readNominee } from './nominee.ts';
import { fetchNominee, nomineeOf } from './records.ts';

/** The customer's answer about a nominee. Without one, they have agreed that there is none. */
export interface Nomination {
  nominee?: Nominee;
  /** Entered here, not registered with the bank. */
  isNew?: boolean;
}

export interface NominationTexts extends NomineeTexts {
  /** Asked before the customer goes on without a nominee. */
  without: string;
  /** Said if the customer hasn't chosen between the registered nominees and a new one. */
  undecided: string;
}

/** Prepares the step. Only runs once, so that customers who come back to it find their nominee. Returns true, as a step itself. */
export function startNomination(): true {
  for (const radio of radiosOf('nomineeFacility')) radio.checked = radio.defaultChecked;
  chooseFacility();
  return true;
}

/** Returns the answer to the step, or undefined after telling the customer what is missing. */
export async function readNomination(texts: NominationTexts): Promise<Nomination | undefined> {
  const facility = typedIn('nomineeFacility');
  const kind = typedIn('nomineeKind');
  if (facility === 'N') return (await ask(texts.without)) ? {} : undefined;
  if (!facility) await tell('PLQ-ERROR', 'Please choose the nomination facility to be availed.');
  else if (!kind) await tell('PLQ-ERROR', texts.undecided);
  else {
    const isNew = kind === 'New';
    const nominee = isNew ? readNominee(texts) : chosenRecord<Nominee>('nomineeList');
    if (nominee) return { nominee, isNew };
  }
  return undefined;
}

const radiosOf = (id: string) => document.querySelectorAll<HTMLInputElement>(`[name="${id}"]`);

export function chooseFacility(): void {
  showIf(typedIn('nomineeFacility') === 'Y', 'nomineeKind');
  fillNominee();
  forgetKind();
}

/** Selects neither a registered nominee nor a new one. */
function forgetKind(): void {
  for (const radio of radiosOf('nomineeKind')) radio.checked = false;
  showPart();
}

function showPart(part?: 'nomineeList' | 'nomineeFields'): void {
  showIf(part === 'nomineeList', 'nomineeList');
  showIf(part === 'nomineeFields', 'nomineeFields');
  // The flow continues with a tap on a registered nominee.
  showIf(part !== 'nomineeList', 'nomineeNext');
}

const conditions = [
  'Nomination can be made in favour of a single individual only.',
  'Nomination can be registered, if your debit account is self operated and not in joint names.',
  'If the nominee is minor, then another major individual/Guardian should be appointed to receive the amount in case of claim during the minority of the nominee',
].join('<br>');

export async function chooseNomineeKind(deposit: string, { value }: HTMLInputElement): Promise<void> {
  if (value === 'New') {
    await tell('PLQ-INFORMATION', conditions);
    showPart('nomineeFields');
  } else if (await offerNominees(deposit)) showPart('nomineeList');
  else forgetKind();
}

/** Lists the nominees that the bank knows. Returns false after telling the customer why there are none. */
async function offerNominees(depositType: string): Promise<boolean> {
  fillNominee();
  const reply = await callBank(fetchKnownNominees, { appReq: { depositType } });
  if (!reply) return false;
  const { Response: entries = [] } = reply.appRes;
  const nominees = entries.filter(({ nomineeName }) => nomineeName);
  if (entries.length === 0) await tell('PLQ-INFORMATION', 'No nominee has been registered.');
  else if (nominees.length === 0) await tell('PLQ-INFORMATION', 'No Existing Nominee found.');
  else {
    fillList('registeredNominees', nominees);
    return true;
  }
  return false;
}

/** Selects a registered nominee, and goes on. */
export async function takeNominee(row: Element): Promise<void> {
  const { nomineeId } = recordOf<KnownNominee>(row);
  if (!nomineeId) {
    const text = 'Nominee Id is not present.Please choose the other nominee to continue this transaction.';
    await tell('PLQ-INFORMATION', text);
    return;
  }
  const record = await fetchNominee(nomineeId);
  const list = document.getElementById('nomineeList');
  if (!record || !list) return;
  setChosen(list, nomineeOf(record));
  void callArea('proceed');
}

publish(fernlight.app, { chooseFacility, chooseNomineeKind, takeNominee });
