import { fernlight, guiutils, publish } from '../../runtime/namespace.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { birthLimits, isMinor } from '../../shell/formats/births.ts';
import { tell } from '../../shell/question.ts';
import { type Address, type AddressTexts, fillAddress, readAddress } from '../address/address.ts';
import type { Named } from '../address/places.ts';
import { fillField, fillKnown } from '../field/values.ts';
import { readFields, showFault } from '../rules/rules.ts';
import { chosenRelation, fillRelation } from './relations.ts';

export interface Person {
  name: string;
  /** The nominee's relation to the customer, or the guardian's to the nominee. */
  relation: Named;
  address: Address;
}

export interface Nominee extends Person {
  /** As the customer typed it, or as the bank sent it. */
  birth: string;
  guardian?: Person;
  /** Only for a nominee who is a customer of the bank too. */
  customerId?: string;
}

/** Error texts, for a form that has its own. */
export interface NomineeTexts extends Omit<AddressTexts, 'lines'> {
  relation?: string;
  line?: string;
}

/** Returns the people in a `NomineeFields`, or undefined after telling the customer everything that is wrong. */
export function readNominee(texts: NomineeTexts = {}): Nominee | undefined {
  const typed = readFields({ birth: ['nomineeBirth', [Boolean, 'Please enter valid Date of Birth.']] });
  const needsGuardian = typed !== undefined && isMinor(typed.birth);
  const nominee = readPerson('nominee', 'Please enter  valid Nominee Name.', texts);
  const guardian = needsGuardian
    ? readPerson('guardian', 'Please enter the valid Guardian Name.', texts)
    : undefined;
  if (!typed || !nominee || (needsGuardian && !guardian)) return undefined;
  return { ...nominee, ...typed, guardian };
}

function readPerson(id: 'nominee' | 'guardian', nameText: string, texts: NomineeTexts): Person | undefined {
  const who = id === 'nominee' ? 'Nominee' : 'Guardian';
  const relation = chosenRelation(`${id}Relation`);
  const { relation: relationText = `Please select the ${who} Relationship.`, line } = texts;
  const lines = [1, 2, 3].map((number) => line ?? `Please enter valid ${who} Address ${number}.`);
  const typed = readFields({ name: [`${id}Name`, [QzrPattern.nameWithSpace, nameText]] });
  showFault(`${id}Relation`, !relation.code && relationText);
  const address = readAddress(id, { ...texts, lines });
  return typed && relation.code && address ? { ...typed, relation, address } : undefined;
}

/** Writes a nominee into the fields, or empties them. */
export function fillNominee(nominee?: Nominee): void {
  for (const id of ['nomineeBirth', 'guardianBirth'] as const) guiutils.initCalendar('', id, birthLimits());
  fillField('nomineeBirth', nominee?.birth);
  fillField('guardianBirth');
  fillPerson('nominee', nominee);
  fillPerson('guardian', nominee?.guardian);
  askForGuardian();
}

function fillPerson(id: 'nominee' | 'guardian', person?: Person): void {
  fillKnown(`${id}Name`, person?.name);
  fillRelation(`${id}Relation`, person?.relation);
  fillAddress(id, person?.address);
}

/** Only a minor needs a guardian. */
export function askForGuardian(): void {
  const birth = typedIn('nomineeBirth');
  const needsGuardian = birth !== '' && isMinor(birth);
  showIf(needsGuardian, 'guardianFields');
  if (!needsGuardian) fillPerson('guardian');
}

export async function checkGuardianAge(field: HTMLInputElement): Promise<void> {
  if (!field.value || !isMinor(field.value)) return;
  await tell('PLQ-ERROR', 'Guardian should be Major.');
  fillField(field.id);
}

publish(fernlight.app, { askForGuardian, checkGuardianAge });
