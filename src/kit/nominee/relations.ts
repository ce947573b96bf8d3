/*
 * Keeps the bank's list of relations and lets a field choose from it. The list is shared by the
 * whole module: `fetchRelations` fills it, and `relationName` searches it without fetching. A
 * chosen relation is attached to its field as a record, from which `chosenRelation` reads the
 * code.
 */
import { listRelations } from '../../bank/nominees.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { chosenRecord } from '../../shell/chosenRecord.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { choose } from '../address/address.ts';
import type { Named } from '../address/places.ts';
import { fillChosen } from '../field/values.ts';

let relations: Named[] = [];

/** The possible relations to the customer, or to a minor. Kept after the bank's first answer. */
export async function fetchRelations(): Promise<Named[] | undefined> {
  // An empty list counts as not fetched, so after a failure or an empty answer the next call asks
  // the bank again.
  if (relations.length === 0) {
    const found = await callBank(listRelations, {});
    if (!found) return undefined;
    relations = found.map(({ COD_REL, TXT_RELATION }) => ({ name: TXT_RELATION, code: COD_REL }));
  }
  return relations;
}

/**
 * Gives an empty text for an unknown code, and for every code until the list has been fetched.
 */
export const relationName = (code: string | undefined): string =>
  relations.find((relation) => relation.code === code)?.name ?? '';

/** The relation that a `RelationField` shows. */
export function chosenRelation(id: ElementId): Named {
  // The text is checked first, so an empty field counts as no choice, whatever record it may have.
  return (typedIn(id) && chosenRecord<Named>(id)) || { name: '', code: '' };
}

export const fillRelation = (id: ElementId, relation?: Named): void =>
  fillChosen(id, relation?.name, relation);

export async function chooseRelation(field: HTMLInputElement): Promise<void> {
  const relation = await choose('Select Relationship', undefined, await fetchRelations());
  // Without a choice, the field keeps its previous relation.
  if (relation) fillRelation(field.id, relation);
}

publish(fernlight.app, { chooseRelation });
